import { Pressable, View } from 'react-native'
import { TitleHeader } from '@/components/headers/TitleHeader'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { arrLegalInfoData } from '@/constants/legalInfo'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { ExternalLinkOpenIcon } from '@/icons'
import { consentPlatform } from '@/platform/consentPlatform'
import { links } from '@/platform/links'
import { colors } from '@/theme/colors'
import { SettingNavItem } from '../settings/SettingRowsIndex'
import { SettingsPage, useTitleFocus } from '../settings/SettingsPage'

// No page leads to these two; the settings menu has the legal links in its footer.

const documents = [
  'CookiePolicy',
  'TermsofService',
  'PrivacyPolicy',
  'AppPrivacyPolicy',
  'CaliforniaPrivacyNotice',
  'AccessibilityStatement',
] as const

export const Legals = () => (
  <SettingsPage title="Legal">
    <View>
      <SettingNavItem
        title={translate('Cookiepreferences')}
        Icon={null}
        onPress={consentPlatform.showPreferenceCentre}
      />
      {documents.map((key) => (
        <SettingNavItem
          key={key}
          title={translate(key)}
          Icon={ExternalLinkOpenIcon}
          onPress={() => void LinkHelper(URLs[key])}
        />
      ))}
    </View>
  </SettingsPage>
)

async function openIfPossible(url: string) {
  if (await links.canOpen(url).catch(() => false)) await LinkHelper(url)
}

export function LegalInfo() {
  const headerRef = useTitleFocus()
  const row = { padding: 16, borderBottomWidth: 1, borderColor: colors.borderLight }
  return (
    <View style={{ flex: 1, backgroundColor: colors.white }}>
      <TitleHeader title="Settings" headerRef={headerRef} />
      <TabScrollView>
        {arrLegalInfoData.map(({ id, name, url }) =>
          url ? (
            <Pressable key={id} role="link" onPress={() => void openIfPossible(url)} style={row}>
              <Text fontSize={16} color="lockedBlack">
                {name}
              </Text>
            </Pressable>
          ) : (
            <Text
              key={id}
              accessibilityRole="header"
              fontSize={20}
              fontWeight="600"
              color="skyBlue87ceeb"
              style={row}
            >
              {name}
            </Text>
          ),
        )}
      </TabScrollView>
    </View>
  )
}
