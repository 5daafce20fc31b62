import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { Toggle } from '@/components/forms/Toggle'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'
import { LEGAL_PAGES, URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { CookiesIcon, ExternalLinkOpenIcon } from '@/icons'
import { consentPlatform } from '@/platform/consentPlatform'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import { useTheme } from '@/theme/ThemeProvider'

/** The second page of the promotion sheet: settings that need no account. */
export function AuthPromotionSettings() {
  const { colors, isDark, toggleDarkMode } = useTheme()

  return (
    <BottomSheetScrollView contentContainerStyle={{ paddingHorizontal: 24, paddingBottom: 32 }}>
      <Text variant="F700S34" role="heading">
        {translate('Settings')}
      </Text>

      <Section title={translate('Preferences')}>
        <View flexDirection="row" alignItems="center" justifyContent="space-between" minHeight={44}>
          <Text variant="F400S16">{translate('EnableDarkMode')}</Text>
          <Toggle aria-label={translate('EnableDarkMode')} value={isDark} onValueChange={toggleDarkMode} />
        </View>
      </Section>
      <View height={1} backgroundColor="borderLight" marginTop="m" />

      {links.hasSystemSettings && (
        <Section title={translate('Permissions')}>
          <Text variant="F400S14">{translate('ManageApp')}</Text>
          <Button
            label={translate('Opensystem')}
            backgroundColor="backgroundBackground2"
            textStyle={{ color: colors.textPrimary }}
            rightIcon={<ExternalLinkOpenIcon width={16} height={16} color={colors.textPrimary} />}
            onPress={() => void links.openSystemSettings()}
          />
        </Section>
      )}

      <Section title={translate('AppVersion')}>
        <Text variant="F400S14">{`v${device.version} (${device.buildNumber})`}</Text>
      </Section>

      <Section title={translate('Cookies')}>
        <Button
          label={translate('ManageCookiePreferences')}
          backgroundColor="backgroundBackground2"
          textStyle={{ color: colors.textPrimary }}
          icon={<CookiesIcon color={colors.textPrimary} />}
          onPress={consentPlatform.showPreferenceCentre}
        />
      </Section>

      <View alignItems="center" marginTop="xl">
        {LEGAL_PAGES.map((page) => (
          <Pressable
            key={page}
            role="link"
            onPress={() => void LinkHelper(URLs[page])}
            style={{ minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 }}
          >
            <Text variant="F400S14" style={{ textDecorationLine: 'underline' }}>
              {translate(page)}
            </Text>
            <ExternalLinkOpenIcon width={12} height={12} color={colors.textPrimary} />
          </Pressable>
        ))}
      </View>
    </BottomSheetScrollView>
  )
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View marginTop="xl">
      <Text variant="F700S18" role="heading" marginBottom="s">
        {title}
      </Text>
      {children}
    </View>
  )
}
