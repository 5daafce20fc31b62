import { View } from 'react-native'
import { z } from 'zod'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { URLs } from '@/constants/URLs'
import { useNotificationPermission } from '@/core/notifications'
import { useStoredRecord } from '@/core/storage'
import { translate } from '@/i18n/translate'
import { ExclamationIcon, ExternalLinkOpenIcon } from '@/icons'
import { links } from '@/platform/links'
import { notifications } from '@/platform/notifications'
import { SettingBar, SettingBlock, SettingText, SwitchRow, SystemSettingsBar } from '../settings/SettingRows'
import { SettingsPage } from '../settings/SettingsPage'

const notificationSettings = z.object({ liveEventMusicAppNews: z.boolean() })

const displayNotification = () =>
  void notifications
    .show({ title: translate('TestNotification'), body: translate('NotificationSent') })
    .catch(() => {})

export function Notification() {
  const colors = useThemeColors()
  const isPermitted = useNotificationPermission()
  const [stored, setStored] = useStoredRecord('notificationSettings', notificationSettings)
  const isOn = stored?.liveEventMusicAppNews ?? false
  const toggleSwitchLiveEventMusicAppNews = () => setStored({ liveEventMusicAppNews: !isOn })

  return (
    <SettingsPage title={translate('Notification')}>
      {(isPermitted || links.hasSystemSettings) && (
        <SettingBlock heading={translate('Appnotifications')}>
          <View style={{ flexDirection: 'row', gap: 12 }}>
            {!isPermitted && <ExclamationIcon color={colors.textPrimary} />}
            <View style={{ flex: 1 }}>
              <SettingText>{translate(isPermitted ? 'EnableApp' : 'NotificationPermission')}</SettingText>
            </View>
          </View>
          <SwitchRow
            label={translate('LiveEvents')}
            isOn={isOn}
            disabled={!isPermitted}
            onChange={toggleSwitchLiveEventMusicAppNews}
          />
          {isPermitted ? (
            <SettingBar
              text={translate('Showanexamplenotification')}
              disabled={!isOn}
              onPress={displayNotification}
            />
          ) : (
            <SystemSettingsBar />
          )}
        </SettingBlock>
      )}
      <SettingBlock heading={translate('Notificationtypes')} text={translate('SelectWhich')}>
        <SettingBar
          text={translate('Customizenotifications')}
          Icon={ExternalLinkOpenIcon}
          onPress={() => void LinkHelper(URLs.notification)}
        />
      </SettingBlock>
    </SettingsPage>
  )
}
