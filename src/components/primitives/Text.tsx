import { createContext, use, type Ref } from 'react'
import { Text as PlatformText, type TextProps as PlatformTextProps } from 'react-native'
import { textVariants } from '@/theme/textVariants'
import { useThemedProps, type TypeProps } from '@/theme/useThemedProps'

const IsInsideText = createContext(false)

export type TextVariant = Exclude<keyof typeof textVariants, 'defaults'>
export type TextProps = TypeProps & PlatformTextProps & { variant?: TextVariant; ref?: Ref<PlatformText> }

const PLAIN = { color: 'textPrimary' }

/** The themed text. Without a variant it has the colour of the scheme's text, or that of the text around it. */
export function Text({ variant, style, ...props }: TextProps) {
  const isInside = use(IsInsideText)
  const type = variant ? textVariants[variant] : isInside ? undefined : PLAIN
  const [themed, others] = useThemedProps(props, type)
  const text = <PlatformText {...others} style={[themed, style]} />
  return isInside ? text : <IsInsideText value>{text}</IsInsideText>
}
