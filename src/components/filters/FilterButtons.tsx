import { Pressable, View } from 'react-native'
import { translate } from '@/i18n/translate'
import { Button } from '@/components/buttons/Button'
import { Chevron } from './FilterSection'
import { Text } from '@/components/primitives/Text'

/** "Clear all" and "Apply", for the foot of a filter sheet. */
export function FilterButtons({ onClear, onApply }: { onClear: () => void; onApply: () => void }) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
      <Pressable
        role="button"
        hitSlop={10}
        onPress={onClear}
        style={({ pressed }) => ({
          minHeight: 44,
          paddingHorizontal: 8,
          justifyContent: 'center',
          opacity: pressed ? 0.5 : 1,
        })}
      >
        <Text variant="F500S16" textDecorationLine="underline">
          {translate('ClearAll')}
        </Text>
      </Pressable>
      <Button
        label={translate('Apply')}
        accessibilityLabel="Apply Filters"
        onPress={onApply}
        marginVertical="zero"
      />
    </View>
  )
}

/** Closes long groups of a filter sheet whose own buttons are out of sight. */
export function ShowLessButton({ onPress }: { onPress: () => void }) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
        minHeight: 60,
      }}
    >
      <Text variant="F500S14">{translate('ShowLess')}</Text>
      <Chevron isUp />
    </Pressable>
  )
}
