import type { ReactNode } from 'react'

/** Draws its children above all else. Here the last child of the root view already lies there. */
export const FullWindowLayer = ({ children }: { children: ReactNode }) => children
