import { useState } from 'react'
import { Pressable, View } from 'react-native'
import { CaretDownIcon, ShowLessIcon } from '@/icons'
import { toggleProps } from '@/components/primitives/accessibilityProps'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { htmlLinkClickHandler } from './htmlLinkClickHandler'
import { parseLink, type PageKind } from '@/components/routing/parseLink'
import { readAnchors } from './readHTML'
import { useMore } from './useMore'
import { Text } from '@/components/primitives/Text'

const kindNames: { [Kind in PageKind]?: string } = {
  release: 'Release',
  label: 'Label',
  artist: 'Artist',
  master: 'Master',
}

/** The links of an HTML text as buttons below it, since screen readers do not reach links inside a text. */
export function AccessibleFootnotes({ htmlContent }: { htmlContent?: string }) {
  const colors = useThemeColors()
  const [isOpen, setOpen] = useState(true)
  const anchors = readAnchors(htmlContent)
  const [count, moreButton] = useMore(anchors.length)
  if (anchors.length === 0) return null

  const toggleLabel = `${isOpen ? 'Hide' : 'Show'} links`
  return (
    <View style={{ gap: 8 }}>
      <Pressable
        {...toggleProps(isOpen)}
        aria-label={toggleLabel}
        onPress={() => setOpen(!isOpen)}
        style={{ flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8, minHeight: 44 }}
      >
        <Text variant="F400S16" color="primaryMain">
          {toggleLabel}
        </Text>
        {isOpen ? (
          <ShowLessIcon width={10} height={15} color={colors.primaryMain} />
        ) : (
          <CaretDownIcon width={10} height={10} color={colors.secondaryMain} />
        )}
      </Pressable>
      {isOpen && (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {anchors.slice(0, count).map(({ url, text }, index) => {
            const page = parseLink(url)?.page
            const kindName = page && kindNames[page.kind]
            const label = kindName ? `${kindName}, ${text}` : text
            return (
              <Pressable
                key={index}
                role={kindName ? 'button' : 'link'}
                aria-label={label}
                onPress={() => htmlLinkClickHandler(url)}
                style={{
                  justifyContent: 'center',
                  maxWidth: '100%',
                  minHeight: 44,
                  paddingHorizontal: 12,
                  borderRadius: 4,
                  backgroundColor: colors.backgroundBackground1,
                }}
              >
                <Text variant="F400S14" color="textPrimary">
                  {label}
                </Text>
              </Pressable>
            )
          })}
          {moreButton}
        </View>
      )}
    </View>
  )
}
