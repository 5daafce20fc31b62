import type { ComponentType } from 'react'

/** On phones the navigator moves the focus between screens itself. */
export const withKeyboardFocus = (Screen: ComponentType): ComponentType => Screen
