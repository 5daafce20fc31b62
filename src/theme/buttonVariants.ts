import type { ColorSet } from './colors'

interface ButtonVariantStyle {
  backgroundColor?: keyof ColorSet
  borderColor?: keyof ColorSet
  borderWidth?: number
}

/** The looks of the themed button. The text variant "button_" and the same name styles its label. */
export const buttonVariants = {
  defaults: {},
  primary: { backgroundColor: 'primaryMain' },
  secondary: { backgroundColor: 'background', borderColor: 'primaryMain', borderWidth: 1 },
  outline: { backgroundColor: 'background', borderColor: 'primaryMain', borderWidth: 1 },
  signin: { backgroundColor: 'darkIconPrimary' },
  signup: { borderColor: 'darkIconPrimary', borderWidth: 1 },
} as const satisfies Record<string, ButtonVariantStyle>
