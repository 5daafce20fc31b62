import { createText } from '@shopify/restyle'
import type { ComponentProps } from 'react'
import type { AppTheme } from '@/theme/ThemeProvider'

/** The themed text. Without a variant or a colour it is black, in the dark scheme too. */
export const Text = createText<AppTheme>()

export type TextProps = ComponentProps<typeof Text>
export type TextVariant = Exclude<keyof AppTheme['textVariants'], 'defaults'>
