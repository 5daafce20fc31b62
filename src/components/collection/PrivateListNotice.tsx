import { Pressable, View } from 'react-native'
import { Dialog, dialogCard } from '@/components/notices/Dialog'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { useAfterClosing } from '@/components/notices/useAfterClosing'

type PrivateListNoticeProps = { title: string; text: string; isShown: boolean; onClose: () => void }

const button = { flex: 1, minHeight: 54, alignItems: 'center', justifyContent: 'center' } as const

/** Tells why the collection or the wantlist can't be shared, and where to change that. */
export function PrivateListNotice({ title, text, isShown, onClose }: PrivateListNoticeProps) {
  const { backgroundDefault, borderLight: borderColor, navyBlue } = useThemeColors()
  const afterClosing = useAfterClosing()
  const openSettings = () => {
    onClose()
    afterClosing(() => openScreen(ROUTES.SHARING_SETTING))
  }

  if (!isShown) return null
  return (
    <Dialog label={title} isOpen closesOnBackdropPress onClose={onClose}>
      <View style={[dialogCard, { overflow: 'hidden', borderRadius: 8, backgroundColor: backgroundDefault }]}>
        <View style={{ gap: 12, padding: 16 }}>
          <Text variant="F700S18" role="heading" textAlign="center">
            {title}
          </Text>
          <Text variant="F400S14lh20" textAlign="center">
            {text}
          </Text>
        </View>
        <View style={{ flexDirection: 'row', borderTopWidth: 1, borderColor }}>
          <Pressable role="button" onPress={onClose} style={[button, { borderEndWidth: 1, borderColor }]}>
            <Text variant="F400S16" style={{ color: navyBlue }}>
              {translate('Cancel')}
            </Text>
          </Pressable>
          <Pressable role="button" onPress={openSettings} style={button}>
            <Text variant="F500S16" style={{ color: navyBlue }}>
              {translate('Settings')}
            </Text>
          </Pressable>
        </View>
      </View>
    </Dialog>
  )
}
