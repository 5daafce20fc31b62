import { Pressable, ScrollView } from 'react-native'
import { translate } from '@/i18n/translate'
import { CloseCircle } from '@/icons'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type FilterChipsProps = {
  chips: readonly { key: string; text: string }[]
  onRemove: (key: string) => void
}

/**
 * The chosen values of a filter panel in one row; a tap removes one. The row is there without them too, or the first
 * one would push the list down while a finger is on its way to the next value.
 */
export function FilterChips({ chips, onRemove }: FilterChipsProps) {
  const colors = useThemeColors()
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{
        flexGrow: 0,
        flexShrink: 0,
        minHeight: 61,
        borderBottomWidth: 1,
        borderColor: chips.length > 0 ? colors.borderLight : 'transparent',
      }}
      contentContainerStyle={{ gap: 8, padding: 8 }}
    >
      {chips.map(({ key, text }) => (
        <Pressable
          key={key}
          role="button"
          aria-label={`${translate('Remove')} ${text}`}
          onPress={() => onRemove(key)}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            minHeight: 44,
            paddingHorizontal: 12,
            borderRadius: 22,
            backgroundColor: colors.defaultHoverFill,
          }}
        >
          <Text variant="F400S14" color="textPrimary">
            {text}
          </Text>
          <CloseCircle color={colors.textPrimary} />
        </Pressable>
      ))}
    </ScrollView>
  )
}
