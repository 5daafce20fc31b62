import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { consentPlatform } from '@/platform/consentPlatform'
import { SettingBar, SettingBlock } from '../settings/SettingRows'
import { SettingsPage } from '../settings/SettingsPage'

// The settings pages that lead on to others.

export const UserSettings = () => (
  <SettingsPage
    title={translate('User')}
    rows={[
      [translate('Profile'), ROUTES.EDIT_PROFILE],
      [translate('Account'), ROUTES.ACCOUNT_SETTING],
      [translate('CloseAccount'), ROUTES.CLOSE_ACCOUNT],
    ]}
  />
)

export const PrivacySetting = () => (
  <SettingsPage
    title={translate('Privacy')}
    rows={[
      [translate('Sharing'), ROUTES.SHARING_SETTING],
      [translate('History'), ROUTES.HISTORY_SETTING],
      [translate('BlockedUsers'), ROUTES.BLOCKED_USER],
    ]}
  >
    <SettingBlock heading={translate('Cookies')} text={translate('CustomizeHow')}>
      <SettingBar
        text={translate('ManageCookiePreferences')}
        onPress={consentPlatform.showPreferenceCentre}
      />
    </SettingBlock>
  </SettingsPage>
)

export const SellingSettings = () => (
  <SettingsPage
    title={translate('Selling')}
    rows={[
      ['Payment methods', ROUTES.PAYMENT_METHODS],
      ['Seller options', ROUTES.SELLER_OPTIONS],
      ['Shipping policies', ROUTES.SHIPPING_POLICIES],
    ]}
  />
)
