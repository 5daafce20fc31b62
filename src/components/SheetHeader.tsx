import { Pressable, View } from 'react-native'
import { CloseIcon } from '@/icons'
import { translate } from '@/i18n/translate'
import { useThemeColors } from './hooks/useThemeColors'
import { Spacer } from './Spacer'
import { Text } from './Text'

const size = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const

/** The top of a sheet: a close button and the centred title, with a line below. */
export function SheetHeader({ title, onClose }: { title: string; onClose: () => void }) {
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
      <Pressable role="button" aria-label={translate('Close')} onPress={onClose} style={size}>
        <CloseIcon color={colors.primaryMain} />
      </Pressable>
      <Text variant="F500S18" accessibilityRole="header" textAlign="center" flex={1} paddingVertical="s">
        {title}
      </Text>
      <Spacer style={size} />
    </View>
  )
}
