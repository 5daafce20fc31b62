import { Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { HomeHeading } from '@/components/home/HomeHeading'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { ExternalLinkOpenIcon } from '@/icons'
import { device } from '@/platform/device'
import { supportChat } from '@/platform/supportChat'

const openSupportSite = () => void LinkHelper(URLs.supportURL)

function openHelpCentre() {
  const version = `rn_app_version_${device.version}_${device.buildNumber}`.replaceAll(' ', '_')
  supportChat
    .openHelpCentre({
      subject: 'Vellomi App Support',
      tags: ['rn_app', device.platform, version],
      hideContactSupport: true,
      groupType: 0,
    })
    .catch(openSupportSite)
}

export function HelpSection() {
  const colors = useThemeColors()
  return (
    <View>
      <HomeHeading title={translate('HelpSupport')} />
      <Button
        label={translate('SupportCenter')}
        marginHorizontal="m"
        paddingVertical="sm"
        onPress={openSupportSite}
      />
      <Pressable
        role="link"
        onPress={openHelpCentre}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          alignSelf: 'center',
          gap: 8,
          minHeight: 44,
          paddingHorizontal: 16,
        }}
      >
        <Text variant="F500S14" textDecorationLine="underline">
          {translate('FAQs')}
        </Text>
        <ExternalLinkOpenIcon width={14} height={14} color={colors.textPrimary} />
      </Pressable>
    </View>
  )
}
