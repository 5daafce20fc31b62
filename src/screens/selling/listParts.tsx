// What the list of listings and the list of offers received have in common.
import type { ReactNode, Ref } from 'react'
import { View } from 'react-native'
import { Button, type ButtonProps } from '@/components/buttons/Button'
import { SortItem } from '@/components/filters/SortItem'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { ChoiceList } from '@/components/sheets/ChoiceList'
import { ChoiceSheet } from '@/components/sheets/ChoiceSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'

type StatusSheetProps = {
  ref: Ref<SheetHandle>
  title: string
  statuses: readonly string[]
  applied: string
  onApply: (status: string) => void
  onTap?: (status: string) => void
  onCancel?: () => void
}

export function StatusSheet({ statuses, onTap, ...sheet }: StatusSheetProps) {
  return (
    <ChoiceSheet {...sheet}>
      {(chosen, choose) => (
        <ChoiceList heading={translate('Status')}>
          {statuses.map((status) => (
            <SortItem
              key={status}
              title={status}
              isActive={status === chosen}
              onPress={() => {
                choose(status)
                onTap?.(status)
              }}
            />
          ))}
        </ChoiceList>
      )}
    </ChoiceSheet>
  )
}

export const NoMatch = () => (
  <Text variant="F400S16" lineHeight={22} textAlign="center" padding="l">
    {translate('CouldntMatchFilter')}
  </Text>
)

type NothingYetProps = { icon: ReactNode; title: string; description: string; button: ButtonProps }

export function NothingYet({ icon, title, description, button }: NothingYetProps) {
  const borderColor = useThemeColors().borderLight
  return (
    <View style={{ gap: 12, marginTop: 16, padding: 16, borderWidth: 1, borderRadius: 4, borderColor }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 }}>
        {icon}
        <Text variant="F700S16" flexShrink={1}>
          {title}
        </Text>
      </View>
      <Text variant="F400S14lh20" textAlign="center">
        {description}
      </Text>
      <Button borderRadius={4} marginVertical="zero" paddingHorizontal="m" {...button} />
    </View>
  )
}
