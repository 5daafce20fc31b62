import { Platform, type TextStyle, type ViewStyle } from 'react-native'
import { lineHeight } from './lineHeight'
import { useTheme, type AppTheme } from './ThemeProvider'

type SpacingName = `${'margin' | 'padding'}${string}` | 'gap' | 'rowGap' | 'columnGap'
type ThemedStyle<Style> = {
  [Name in keyof Style]?: Name extends SpacingName
    ? keyof AppTheme['spacing']
    : Name extends 'color' | `${string}Color`
      ? keyof AppTheme['colors']
      : Style[Name]
}

/** The style props of a themed box. Spacings and colours are names from the theme. */
export type BoxProps = Omit<ThemedStyle<ViewStyle>, 'pointerEvents'>
/** The same for a themed text. */
export type TypeProps = Omit<ThemedStyle<TextStyle>, 'pointerEvents' | 'userSelect'>

const isStyle = new RegExp(
  '^(background|border|margin|padding|gap$|rowGap|columnGap|(min|max)?(width|height)$|flex|align|justify|aspectRatio|' +
    'overflow|opacity|display|position|(top|right|bottom|left|start|end)$|inset|zIndex|shadow|box|elevation|' +
    'transform|filter|cursor|outline|backface|isolation|mixBlend|(writing)?direction$|' +
    'color$|font|includeFont|letterSpacing|lineHeight|text(Align|Decoration|Transform|Shadow)|verticalAlign)',
  'i',
)
const isSpacing = /^(margin|padding|gap|rowGap|columnGap)/
const isColor = /color$/i

/** Splits props into one style, which begins with the variant's, and the props that are not styles. */
export function useThemedProps(props: Record<string, unknown>, variant: Record<string, unknown> = {}) {
  const theme = useTheme()
  const colors: Record<string, string> = theme.colors
  const spacing: Record<string, number> = theme.spacing
  const style: TextStyle & Record<string, unknown> = {}
  const others: Record<string, unknown> = {}

  for (const [name, value] of [...Object.entries(variant), ...Object.entries(props)]) {
    if (!isStyle.test(name)) others[name] = value
    else if (value === undefined) continue
    else if (isSpacing.test(name)) style[name] = spacing[value as string]
    else if (isColor.test(name)) style[name] = colors[value as string]
    else style[name] = value
  }
  // Browsers would otherwise extend the underline past the last word of each line.
  if (Platform.OS === 'web' && style.textDecorationLine === 'underline') style['whiteSpace'] = 'pre-line'
  if (style.lineHeight) style.lineHeight = lineHeight(style.lineHeight)
  return [style, others] as const
}
