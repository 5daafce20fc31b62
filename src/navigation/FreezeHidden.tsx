import type { ReactNode } from 'react'

/** On phones the navigator itself keeps screens that are out of sight from going on. */
export const FreezeHidden = ({ children }: { children: ReactNode }) => children
