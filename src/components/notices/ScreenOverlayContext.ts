import { createContext } from 'react'

/** Tells the screen whether an overlay of its own is open, which must close before the screen is frozen. */
export const ScreenOverlayContext = createContext<(isOpen: boolean) => void>(() => {})
