import { createContext, use, type Ref } from 'react'
import { Text as PlatformText, type TextProps as PlatformTextProps } from 'react-native'
import { textVariants } from '@/theme/textVariants'
import { useThemedProps, type TypeProps } from '@/theme/useThemedProps'

const IsInsideText = createContext(false)

export type TextVariant = Exclude<keyof typeof textVariants, 'defaults'>
export type TextProps = TypeProps & PlatformTextProps & { variant?: TextVariant; ref?: Ref<PlatformText> }

const PLAIN = { color: 'textPrimary' }

/** Android's "Bold text" setting widens a text without a `fontWeight`, but only after React Native has measured it. */
const REGULAR = { fontWeight: '400' } as const

/** The user's text size enlarges no text beyond this size: a single word would not fit on a small phone. */
const LARGEST = 40

/** The themed text. Without a variant it has the colour of the scheme's text, or that of the text around it. */
export function Text({ variant, style, ...props }: TextProps) {
  const isInside = use(IsInsideText)
  const type = variant ? textVariants[variant] : isInside ? undefined : PLAIN
  const [themed, others] = useThemedProps(props, type)
  const limit = themed.fontSize && Math.max(1, LARGEST / themed.fontSize)
  const text = (
    <PlatformText maxFontSizeMultiplier={limit} {...others} style={[!isInside && REGULAR, themed, style]} />
  )
  return isInside ? text : <IsInsideText value>{text}</IsInsideText>
}
