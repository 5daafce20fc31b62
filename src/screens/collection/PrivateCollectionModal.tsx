import { Pressable, View } from 'react-native'
import { Dialog, dialogCard } from '@/components/notices/Dialog'
import { openScreen } from '@/components/routing/navigate'
import { Text } from '@/components/primitives/Text'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { useCollectionStyles } from './collectionStyles'

const TITLE = 'Collection is private'

/** Tells why the collection can't be shared, and where to change that. */
export function PrivateCollectionModal({ isShown, onClose }: { isShown: boolean; onClose: () => void }) {
  const styles = useCollectionStyles()
  const openSettings = () => {
    onClose()
    openScreen(ROUTES.SHARING_SETTING)
  }
  return (
    <Dialog label={TITLE} isOpen={isShown} closesOnVeil onClose={onClose}>
      <View style={[dialogCard, styles.modalContent]}>
        <View style={{ gap: 12, padding: 16 }}>
          <Text variant="F700S18" role="heading" textAlign="center">
            {TITLE}
          </Text>
          <Text variant="F400S14lh20" textAlign="center">
            In order to share your Collection, please update your Privacy Settings to “Allow others to browse
            my collection.”
          </Text>
        </View>
        <View style={styles.buttonWrapper}>
          <Pressable role="button" onPress={onClose} style={styles.cancelButtonWrapper}>
            <Text variant="F400S16" style={styles.navyBlueColor}>
              {translate('Cancel')}
            </Text>
          </Pressable>
          <Pressable role="button" onPress={openSettings} style={styles.settingButtonWrapper}>
            <Text variant="F500S16" style={styles.navyBlueColor}>
              {translate('Settings')}
            </Text>
          </Pressable>
        </View>
      </View>
    </Dialog>
  )
}
