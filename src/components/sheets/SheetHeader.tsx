import { View } from 'react-native'
import { CloseButton } from '@/components/buttons/CloseButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Spacer } from '@/components/primitives/Spacer'
import { Text } from '@/components/primitives/Text'

type SheetHeaderProps = { title: string; onClose: () => void; closeTestID?: string }

/** The top of a sheet: a close button and the centred title, with a line below. */
export function SheetHeader({ title, onClose, closeTestID }: SheetHeaderProps) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        paddingHorizontal: 8,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <CloseButton color={colors.primaryMain} onPress={onClose} testID={closeTestID} />
      <Text variant="F500S18" accessibilityRole="header" textAlign="center" flex={1} paddingVertical="s">
        {title}
      </Text>
      <Spacer style={{ width: 44 }} />
    </View>
  )
}
