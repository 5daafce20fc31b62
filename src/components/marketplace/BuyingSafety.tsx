import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { URLs } from '@/constants/URLs'
import { translate } from '@/i18n/translate'
import { ExternalLinkIcon, QuestionIcon } from '@/icons'

/** Says who is responsible for a listing, and links to tips on safe buying. */
export function BuyingSafety() {
  const colors = useThemeColors()
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 12,
        padding: 16,
        paddingBottom: 4,
        borderRadius: 8,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <QuestionIcon width={20} height={20} color={colors.textPrimary} />
      <View style={{ flex: 1 }}>
        <Text variant="F400P14lh20">{translate('buyingSafety')}</Text>
        <Pressable
          role="link"
          onPress={() => void LinkHelper(URLs.buyingSafetyTips)}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 }}
        >
          <Text variant="F500S14" textDecorationLine="underline" flexShrink={1}>
            {translate('LearnMoreSafeBuying')}
          </Text>
          <ExternalLinkIcon width={16} height={16} color={colors.textPrimary} />
        </Pressable>
      </View>
    </View>
  )
}
