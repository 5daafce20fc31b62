import { Image } from 'expo-image'
import { useState, type ReactNode } from 'react'
import { Pressable, View, type TextStyle } from 'react-native'
import { useTheme } from '@/theme/ThemeProvider'
import { Foldable, type Fold } from './Foldable'
import { htmlLinkClickHandler, linkAddress } from './htmlLinkClickHandler'
import { beginning, readHTML, type HTMLBlockContent, type TextLook } from './readHTML'
import { useMore } from './useMore'
import { Text, type TextProps, type TextVariant } from '@/components/primitives/Text'

/** More pieces than fit into the lines that `fold` or `maxLines` shows. */
const FIRST_LINES = 200

type HTMLBlockProps = {
  html?: string
  variant?: TextVariant
  color?: TextProps['color']
  lineHeight?: number
  textAlign?: TextStyle['textAlign']
  /** For a text inside a button: links are drawn as plain text. */
  withoutLinks?: boolean
  /** Shows only the beginning at first, with "Read more". */
  fold?: Fold
  /** Shows only the beginning, as one text of at most so many lines. */
  maxLines?: number
  linkStyle?: TextStyle
}

/** Draws HTML of the service. Links open the app's own page where it has one. */
export function HTMLBlock({
  html,
  variant = 'F400S14LH22',
  color = 'textPrimary',
  lineHeight,
  textAlign,
  withoutLinks,
  fold,
  maxLines,
  linkStyle,
}: HTMLBlockProps) {
  const { colors, textVariants } = useTheme()
  const whole = readHTML(html ?? '').map((block) => (withoutLinks ? unlinked(block) : block))
  const blocks = maxLines ? asOneText(beginning(whole, FIRST_LINES)) : whole
  const pieces = blocks.reduce((sum, block) => sum + ('runs' in block ? block.runs.length : 1), 0)
  const [count, moreButton] = useMore(pieces)
  if (blocks.length === 0) return null

  const look = (run: TextLook): TextStyle => ({
    fontWeight: run.bold && '700',
    fontStyle: run.italic && 'italic',
    color: run.href ? colors.linkPrimaryEnabled : undefined,
  })

  const draw = (most: number, after?: ReactNode) => (
    <View style={{ gap: 8 }}>
      {beginning(blocks, most).map((block, index) => {
        if ('image' in block) return <Picture key={index} {...block} />
        const text = (
          <Text
            variant={variant}
            color={color}
            {...(lineHeight && { lineHeight })}
            textAlign={textAlign}
            flexShrink={1}
            numberOfLines={maxLines}
            accessibilityRole={block.heading ? 'header' : undefined}
            style={
              block.heading && { fontWeight: '700', fontSize: 2 + (textVariants[variant].fontSize ?? 14) }
            }
          >
            {block.runs.map((run, place) => {
              const { href } = run
              return (
                <Text
                  key={place}
                  textDecorationLine={
                    run.strike ? 'line-through' : run.underline || run.href ? 'underline' : undefined
                  }
                  style={[look(run), !!href && linkStyle]}
                  // In browsers the address makes it a real link, which the keyboard reaches.
                  {...(href && {
                    href: linkAddress(href),
                    role: 'link',
                    onPress: (event) => {
                      event.preventDefault()
                      htmlLinkClickHandler(href)
                    },
                  })}
                >
                  {run.text}
                </Text>
              )
            })}
          </Text>
        )
        return (
          <View
            key={index}
            style={[
              { flexDirection: 'row', gap: 8, marginStart: 16 * (block.indent ?? 0) },
              block.quoted && { paddingStart: 12, borderStartWidth: 3, borderColor: colors.borderMedium },
            ]}
          >
            {block.marker && (
              <Text variant={variant} color={color}>
                {block.marker}
              </Text>
            )}
            {text}
          </View>
        )
      })}
      {after}
    </View>
  )
  if (!fold) return draw(count, moreButton)
  return (
    <Foldable {...fold} hasMore={pieces > FIRST_LINES}>
      {(isOpen) => (isOpen ? draw(count, moreButton) : draw(FIRST_LINES))}
    </Foldable>
  )
}

function asOneText(blocks: HTMLBlockContent[]): HTMLBlockContent[] {
  const runs = blocks
    .flatMap((block) => ('runs' in block ? [{ text: '\n' }, ...block.runs] : []))
    // Empty lines would use up the few that there are.
    .filter(({ text }, index, all) => text !== '\n' || (index > 0 && all[index - 1]?.text !== '\n'))
  return runs.length > 0 ? [{ runs }] : []
}

const unlinked = (block: HTMLBlockContent): HTMLBlockContent =>
  'image' in block
    ? { ...block, href: undefined }
    : { ...block, runs: block.runs.map((run) => ({ ...run, href: undefined })) }

function Picture({ image, alt, href }: { image: string; alt?: string; href?: string }) {
  const [aspectRatio, setAspectRatio] = useState(1)
  const picture = (
    <Image
      source={image}
      alt={alt ?? ''}
      style={{ width: 150, aspectRatio }}
      onLoad={({ source }) => setAspectRatio(source.width / source.height || 1)}
    />
  )
  if (!href) return picture
  return (
    <Pressable
      role="link"
      aria-label={alt || href}
      onPress={() => htmlLinkClickHandler(href)}
      style={{ alignSelf: 'flex-start' }}
    >
      {picture}
    </Pressable>
  )
}
