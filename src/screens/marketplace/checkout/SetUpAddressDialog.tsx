import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Overlay } from '@/components/notices/Overlay'
import { useAfterClosing } from '@/components/notices/useAfterClosing'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'

/** Stops an order that has no address to go to. */
export function SetUpAddressDialog({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const colors = useThemeColors()
  const afterClosing = useAfterClosing()
  const setUp = () => {
    onClose()
    afterClosing(() => openScreen(ROUTES.SHIPPING_ADDRESS))
  }

  if (!isOpen) return null
  return (
    <Overlay label={translate('SetUpAddressText')} isOpen animationType="none" onClose={onClose}>
      <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={backdrop}>
        <View style={{ width: '85%', borderRadius: 12, backgroundColor: colors.backgroundBackground1 }}>
          <View style={{ gap: 8, padding: 16 }}>
            <Text variant="F700S16" lineHeight={22} accessibilityRole="header" textAlign="center">
              {translate('SetUpAddressText')}
            </Text>
            <Text variant="F400P14lh20" textAlign="center">
              {translate('addressAlertMessage')}
            </Text>
          </View>
          <View style={{ flexDirection: 'row', borderTopWidth: 1, borderColor: colors.borderLight }}>
            <Pressable role="button" onPress={onClose} style={button}>
              <Text variant="F400S16">{translate('Cancel')}</Text>
            </Pressable>
            <Pressable role="button" onPress={setUp} style={button}>
              <Text variant="F700S16">{translate('Setup')}</Text>
            </Pressable>
          </View>
        </View>
      </Pressable>
    </Overlay>
  )
}

const centred = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const
const backdrop = { ...centred, backgroundColor: 'rgba(0, 0, 0, 0.5)' }
const button = { ...centred, minHeight: 52 }
