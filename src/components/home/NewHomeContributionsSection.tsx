import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { Text } from '@/components/primitives/Text'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { ExternalLinkOpenIcon } from '@/icons'
import { HomeHeading } from './HomeHeading'

/** Leads to the user's contributions to the database, which are shown on the web site. */
export function NewHomeContributionsSection({ userName }: { userName: string }) {
  const colors = useThemeColors()
  return (
    <View>
      <HomeHeading title={translate('Contributions')} />
      <Pressable
        role="button"
        onPress={() => void LinkHelper(URLs.contributions + encodeURIComponent(userName))}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 8,
          minHeight: 44,
          marginHorizontal: 16,
          borderRadius: 4,
          backgroundColor: colors.secondaryMain,
        }}
      >
        <Text variant="F500S14" color="black">
          {translate('GotoContributions')}
        </Text>
        <ExternalLinkOpenIcon width={14} height={14} color={colors.black} />
      </Pressable>
    </View>
  )
}
