import { Pressable, View } from 'react-native'
import { OptionalButton } from '@/components/buttons/OptionalButton'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useIsTaller } from '@/components/hooks/useIsTaller'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'

type ExpandableTextProps = {
  text?: string
  isExpanded: boolean
  onToggle: () => void
  onPress: (() => void) | null
}

const LINES = 2
const look = { variant: 'textSecondarySmall', lineHeight: 18 } as const

/** Two lines of a text, with "see more" when it has more. */
export function ExpandableText({ text, isExpanded, onToggle, onPress }: ExpandableTextProps) {
  const { isTaller: isLong, measured } = useIsTaller((LINES + 0.5) * look.lineHeight * useFontScale())
  if (!text) return null
  return (
    <View style={{ overflow: 'hidden' }}>
      {/* Browsers don't report the number of lines, so an invisible copy of the text is measured. */}
      <View
        {...measured}
        aria-hidden
        style={{ position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' }}
      >
        <Text {...look}>{text}</Text>
      </View>
      <OptionalButton onPress={onPress} style={{ paddingBottom: isLong ? 0 : 12 }}>
        <Text {...look} numberOfLines={isExpanded ? undefined : LINES}>
          {text}
        </Text>
      </OptionalButton>
      {isLong && (
        <Pressable
          role="button"
          aria-expanded={isExpanded}
          onPress={onToggle}
          style={{ alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' }}
        >
          <Text variant="F400S12" color="textPrimary" textDecorationLine="underline">
            {translate(isExpanded ? 'SeeLess' : 'SeeMore').toLowerCase()}
          </Text>
        </Pressable>
      )}
    </View>
  )
}
