import type { ReactNode } from 'react'

/** On phones the navigator itself freezes the screens that are out of sight. */
export const FreezeHidden = ({ children }: { children: ReactNode }) => children
