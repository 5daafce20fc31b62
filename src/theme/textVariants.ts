import type { TextStyle } from 'react-native'
import { keysOf, recordOf } from '@/utils/record'
import { type ColorSet, darkColors, lightColors } from './colors'
import { helveticaNeue } from './fontFamily'

type TextVariantStyle = Omit<TextStyle, 'color'> & { color?: keyof ColorSet }

/** The type styles of the app. F is followed by the weight, S by the size and LH by the line height. */
export const textVariants = {
  defaults: {},
  header: {
    fontFamily: helveticaNeue,
    fontWeight: 'bold',
    fontSize: 22,
    lineHeight: 42.5,
    color: 'textPrimary',
  },
  subheader: {
    fontFamily: helveticaNeue,
    fontWeight: '600',
    fontSize: 28,
    lineHeight: 36,
    color: 'textPrimary',
  },
  body: { fontFamily: helveticaNeue, fontSize: 15, lineHeight: 24, color: 'textPrimary' },
  button_primary: { fontFamily: helveticaNeue, fontSize: 16, lineHeight: 22, color: 'textPrimaryInverse' },
  button_secondary: {
    fontFamily: helveticaNeue,
    fontWeight: '500',
    fontSize: 16,
    lineHeight: 22,
    color: 'greyF5F5F5',
  },
  button_outline: {
    fontFamily: helveticaNeue,
    fontWeight: '400',
    fontSize: 16,
    lineHeight: 22,
    color: 'black31312F',
  },
  button_signin: {
    fontFamily: helveticaNeue,
    fontWeight: '400',
    fontSize: 16,
    lineHeight: 22,
    color: 'black31312F',
  },
  button_signup: {
    fontFamily: helveticaNeue,
    fontWeight: '400',
    fontSize: 16,
    lineHeight: 22,
    color: 'darkIconPrimary',
  },
  label01: { fontFamily: helveticaNeue, fontSize: 16, lineHeight: 20, color: 'textPrimary' },
  label: { fontFamily: helveticaNeue, fontSize: 16, lineHeight: 20, color: 'textPrimary' },
  F500S28: { fontWeight: '500', fontSize: 28, lineHeight: 30, color: 'textPrimary' },
  F500S14: { fontWeight: '500', fontSize: 14, lineHeight: 16, color: 'textPrimary' },
  F400S8: { fontWeight: '600', fontSize: 8, lineHeight: 8, color: 'textPrimary' },
  F400S14: {
    fontFamily: helveticaNeue,
    fontWeight: '400',
    fontSize: 14,
    lineHeight: 16,
    color: 'textSecondary',
  },
  F400S14lh20: { fontWeight: '400', fontSize: 14, lineHeight: 20, color: 'textSecondary' },
  F400P14lh20: { fontWeight: '400', fontSize: 14, lineHeight: 20, color: 'textPrimary' },
  F400S12: { fontWeight: '400', fontSize: 12, lineHeight: 14, color: 'textPrimary' },
  textSecondarySmall: { fontWeight: '400', fontSize: 12, lineHeight: 14, color: 'textSecondary' },
  textLinkSecondary: {
    fontWeight: '400',
    fontSize: 12,
    lineHeight: 14,
    color: 'textSecondary',
    textDecorationLine: 'underline',
  },
  F400S13: { fontWeight: '400', fontSize: 13, lineHeight: 16, color: 'textPrimary' },
  F400S10: { fontWeight: '400', fontSize: 10, lineHeight: 12, color: 'textPrimary' },
  F500S10: { fontWeight: '500', fontSize: 10, lineHeight: 12, color: 'textPrimary' },
  F400S10LHL14: { fontWeight: '400', fontSize: 10, lineHeight: 14, color: 'textSecondary' },
  F400S14LHL20: { fontWeight: '400', fontSize: 12, lineHeight: 14, color: 'textSecondary' },
  F400S14LH18: { fontWeight: '400', fontSize: 14, lineHeight: 18, color: 'textPrimary' },
  F400S14LH22: { fontWeight: '400', fontSize: 14, lineHeight: 22, color: 'textPrimary' },
  F400S16: {
    fontFamily: helveticaNeue,
    fontWeight: '400',
    fontSize: 16,
    lineHeight: 18,
    color: 'textPrimary',
  },
  F400S18: { fontWeight: '400', fontSize: 18, lineHeight: 20, color: 'textPrimary' },
  F400S22: { fontWeight: '400', fontSize: 22, color: 'textPrimary' },
  F500S12: { fontWeight: '500', fontSize: 12, lineHeight: 14, color: 'textPrimary' },
  F500S15: { fontFamily: helveticaNeue, fontWeight: '500', fontSize: 15, lineHeight: 22 },
  F500S16: {
    fontFamily: helveticaNeue,
    fontWeight: '500',
    fontSize: 16,
    lineHeight: 18,
    color: 'textPrimary',
  },
  headline2: { fontWeight: '500', fontSize: 16, lineHeight: 18, color: 'textPrimary' },
  F500S18: { fontWeight: '500', fontSize: 18, lineHeight: 20, color: 'textPrimary' },
  F500S20: { fontWeight: '500', fontSize: 20, lineHeight: 26, color: 'textPrimary' },
  F500S22: { fontWeight: '500', fontSize: 22, color: 'textPrimary' },
  F500S24: { fontWeight: '500', fontSize: 24, lineHeight: 28, color: 'textPrimary' },
  F700S24: { fontWeight: '700', fontSize: 24, lineHeight: 30, color: 'textPrimary' },
  F700S12: { fontWeight: '700', fontSize: 12, lineHeight: 16, color: 'textPrimary' },
  F700S14: { fontWeight: '700', fontSize: 14, lineHeight: 16, color: 'textPrimary' },
  F700S16: {
    fontFamily: helveticaNeue,
    fontWeight: '700',
    fontSize: 16,
    lineHeight: 18,
    color: 'textPrimary',
  },
  F700S18: { fontWeight: '700', fontSize: 18, lineHeight: 20, color: 'textPrimary' },
  F500S18LH24: { fontWeight: '500', fontSize: 18, lineHeight: 24, color: 'textPrimary' },
  F300S14: { fontWeight: '300', fontSize: 14, lineHeight: 16, color: 'textPrimary' },
  signinLabel: { fontFamily: helveticaNeue, fontSize: 16, lineHeight: 20, color: 'greyF5F5F5' },
  unerlinedLink: {
    fontWeight: '400',
    fontSize: 14,
    lineHeight: 18,
    color: 'textPrimary',
    position: 'absolute',
    textDecorationLine: 'underline',
  },
  F700S34: { fontWeight: '700', fontSize: 34, lineHeight: 40, color: 'textPrimary' },
  F700S32: { fontWeight: '700', fontSize: 32, lineHeight: 38, color: 'textPrimary' },
} as const satisfies Record<string, TextVariantStyle>

export type TextVariantName = keyof typeof textVariants

/** The same styles with their colours looked up, for texts that are styled without the theme. */
export function getTextVariants(mode?: string): Record<TextVariantName, TextStyle> {
  const colors = mode === 'dark' ? darkColors : lightColors
  const variants = recordOf(keysOf(textVariants), (name): TextStyle => {
    const { color, ...style }: TextVariantStyle = textVariants[name]
    return color ? { ...style, color: colors[color] } : style
  })
  return {
    ...variants,
    button_primary: { ...variants.button_primary, color: colors.greyF5F5F5 },
    button_outline: { ...variants.button_outline, color: colors.textPrimary },
  }
}
