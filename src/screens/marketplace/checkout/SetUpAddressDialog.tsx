import { useEffect, useRef } from 'react'
import { Modal, Pressable, View } from 'react-native'
import { useBackButton } from '@/components/hooks/useBackButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'

/** Stops an order that has no address to go to. */
export function SetUpAddressDialog({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const colors = useThemeColors()
  useBackButton(isOpen, onClose)

  // The form opens only once the dialog is gone: a screen that is out of sight is frozen, and could not close it.
  const wantsForm = useRef(false)
  const setUp = () => {
    wantsForm.current = true
    onClose()
  }
  useEffect(() => {
    if (isOpen || !wantsForm.current) return
    wantsForm.current = false
    openScreen(ROUTES.SHIPPING_ADDRESS)
  }, [isOpen])

  if (!isOpen) return null
  return (
    <Modal
      transparent
      supportedOrientations={['portrait', 'landscape']}
      aria-label={translate('SetUpAddressText')}
      onRequestClose={onClose}
    >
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
    </Modal>
  )
}

const centred = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const
const backdrop = { ...centred, backgroundColor: 'rgba(0, 0, 0, 0.5)' }
const button = { ...centred, minHeight: 52 }
