import { StyleSheet } from 'react-native'
import { darkColors, lightColors, type ColorSet } from '@/theme/colors'
import { lineHeight } from '@/theme/lineHeight'
import { useTheme } from '@/theme/ThemeProvider'

const detail = {
  marginTop: 2,
  marginStart: 1,
  fontSize: 12,
  fontWeight: '400',
  lineHeight: lineHeight(14),
} as const

/** The height of the texts below a title: the artist, the year, and two lines each of label and format. */
export const WANTED_TEXTS = 6 * 14 + 4 * 2

/** The look of a wanted release, in the list and above its notes. */
export const wantlistCardStyle = (colors: ColorSet, isDark: boolean) =>
  StyleSheet.create({
    card: {
      marginBottom: 12,
      borderRadius: 4,
      borderWidth: isDark ? 0 : 1,
      borderColor: colors.borderLight,
      backgroundColor: isDark ? colors.backgroundBackground1 : colors.backgroundDefault,
      boxShadow: '0 2px 4px rgba(10, 10, 9, 0.08)',
    },
    release: { flexDirection: 'row', alignItems: 'center', paddingStart: 8, paddingEnd: 12 },
    cover: { width: 93, height: 93, borderRadius: 2 },
    wantTitleView: { flex: 1, justifyContent: 'center', marginStart: 8, marginEnd: 20, paddingVertical: 6 },
    title: { fontSize: 14, fontWeight: '400', lineHeight: lineHeight(18), color: colors.textPrimary },
    wantTextDetails: { ...detail, color: colors.textSecondary },
    wantTextColor: { color: colors.textPrimary },
    freeText: { fontStyle: 'italic', color: colors.textSecondary },
    menu: {
      position: 'absolute',
      end: 0,
      top: 25,
      width: 40,
      height: 50,
      alignItems: 'center',
      justifyContent: 'center',
    },
  })

const lightStyles = wantlistCardStyle(lightColors, false)
const darkStyles = wantlistCardStyle(darkColors, true)

export const useWantlistCardStyle = () => (useTheme().isDark ? darkStyles : lightStyles)
