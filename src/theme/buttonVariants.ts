import type { ColorSet } from './colors'

interface ButtonVariantStyle {
  backgroundColor?: keyof ColorSet
  borderColor?: keyof ColorSet
  borderWidth?: number
}

/** The styles of the themed button. Its label has the text variant "button_" plus the same name. */
export const buttonVariants = {
  defaults: {},
  primary: { backgroundColor: 'primaryMain' },
  secondary: { backgroundColor: 'background', borderColor: 'primaryMain', borderWidth: 1 },
  outline: { backgroundColor: 'background', borderColor: 'primaryMain', borderWidth: 1 },
  signin: { backgroundColor: 'darkIconPrimary' },
  signup: { borderColor: 'darkIconPrimary', borderWidth: 1 },
} as const satisfies Record<string, ButtonVariantStyle>
