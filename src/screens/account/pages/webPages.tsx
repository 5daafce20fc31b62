import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { CloseAccountIcon } from '@/icons'
import { useTheme } from '@/theme/ThemeProvider'
import { SettingBlock, SettingText } from '../settings/SettingRows'
import { AccountSettingsType, ExternalLinkSetting } from '../settings/SettingRowsIndex'
import { SettingsPage } from '../settings/SettingsPage'

// For what can only be managed on the web site: each page explains it and links there.

export const AccountSettings = () => (
  <SettingsPage title={translate('Account')}>
    <AccountSettingsType
      settingHeader={translate('LogInoptions')}
      settingDetails={translate('LoginOptionsSubtitle')}
      settingLinkText="Change login settings"
      settingLink={URLs.LoginSetting}
    />
    <AccountSettingsType
      settingHeader={translate('Exportaccount')}
      settingDetails={translate('DownloadData')}
      settingLinkText="Request and view exports"
      settingLink={URLs.ViewUserData}
    />
  </SettingsPage>
)

export const CollectionSetting = () => (
  <SettingsPage title={translate('Collection')}>
    <AccountSettingsType
      settingHeader={translate('Folders')}
      settingDetails={translate('FoldersCanBe')}
      settingLinkText="Manage folders"
      settingLink={URLs.ManageFolders}
    />
    <AccountSettingsType
      settingHeader={translate('CustomFields')}
      settingDetails={translate('CreateFields')}
      settingLinkText="Manage custom fields"
      settingLink={URLs.ManageCustomFields}
    />
  </SettingsPage>
)

export const SharingSetting = () => (
  <SettingsPage title={translate('Sharing')}>
    <SettingBlock text={translate('sharingSettingsDescription')}>
      <ExternalLinkSetting settingLinkText="Sharing settings" settingLink={URLs.SharingSetting} />
    </SettingBlock>
  </SettingsPage>
)

export const SellerOptions = () => (
  <SettingsPage title={translate('Setselleroptions')}>
    <SettingBlock text={translate('SetYourShipping')}>
      <ExternalLinkSetting settingLinkText={translate('Setselleroptions')} settingLink={URLs.SellerOptions} />
    </SettingBlock>
  </SettingsPage>
)

export const PaymentMethods = () => (
  <SettingsPage title={translate('PaymentMethods')}>
    <SettingBlock text={translate('paymentMethodSettingsDescription')}>
      <ExternalLinkSetting settingLinkText={translate('ConnectPayPal')} settingLink={URLs.PaymentMethods} />
    </SettingBlock>
  </SettingsPage>
)

export function BlockedUser() {
  const { isDark } = useTheme()
  return (
    <SettingsPage title={translate('BlockedUsers')}>
      <SettingBlock text={translate('BlockedUsersDescription')}>
        <ExternalLinkSetting settingLinkText="Manage blocked users" settingLink={URLs.BlockedUser} />
      </SettingBlock>
      <SettingText>
        {translate('BlockUserIfYou')}{' '}
        <Text
          role="link"
          color={isDark ? 'B2DDFF' : 'blue2653D9'}
          textDecorationLine="underline"
          onPress={() => void LinkHelper(URLs.SellerOptions)}
        >
          {translate('SellerOptions')}
        </Text>{' '}
        {translate('BlockedUserAndAddThem')}
      </SettingText>
    </SettingsPage>
  )
}

export function CloseAccount() {
  const { colors } = useTheme()
  return (
    <SettingsPage title={translate('CloseAccount')}>
      <View accessible style={{ gap: 16 }}>
        <SettingText>{translate('closeAccountDescription1')}</SettingText>
        <SettingText>{translate('closeAccountDescription2')}</SettingText>
      </View>
      <View accessible style={{ gap: 24 }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
          <CloseAccountIcon backgroundColor={colors.errorMain} iconColor={colors.white} />
          <Text variant="F700S14" lineHeight={20} flex={1}>
            {translate('closeAccountWarning')}
          </Text>
        </View>
        <SettingText>{translate('closeAccountBtnPrompt')}</SettingText>
      </View>
      <Button
        label={translate('DeleteAccount')}
        borderRadius={0}
        marginVertical="zero"
        backgroundColor="errorMain"
        textProps={{ color: 'white' }}
        onPress={() => void LinkHelper(URLs.DeleteAccount)}
      />
    </SettingsPage>
  )
}
