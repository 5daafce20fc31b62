import { createContext } from 'react'

/** Whether the surrounding sheet has been dismissed and is sliding away. */
export const SheetClosingContext = createContext(false)
