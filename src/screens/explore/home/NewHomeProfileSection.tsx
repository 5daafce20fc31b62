import { View } from 'react-native'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { Star } from '@/icons'
import type { CollectionValue, UserProfile } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { CollectionValueBar } from '@/components/collection/CollectionValueBar'
import { useHomeStyles } from '@/components/home/homeStyles'
import { formatCount } from '@/utils/formatCount'
import { formatDate } from '@/utils/formatDate'

const AVATAR = 70

type NewHomeProfileSectionProps = {
  userName: string
  profile: UserProfile | null
  collectionValue: CollectionValue | null
  isSeller: boolean
}

/** Who the user is to others: picture, ratings, and what the collection is worth. */
export function NewHomeProfileSection({
  userName,
  profile,
  collectionValue,
  isSeller,
}: NewHomeProfileSectionProps) {
  const { colors, isDark } = useTheme()
  const styles = useHomeStyles()
  const registered = formatDate(profile?.registered, 'MMM DD, YYYY')
  return (
    <View>
      <CommonImage
        source={profile?.banner_url || (isDark ? Images.ShareableTexture1 : Images.ShareableTexture1Black)}
        resizeMode="cover"
        style={{ height: 72, backgroundColor: colors.white }}
      />
      <View style={{ alignItems: 'center', marginTop: -AVATAR / 2, paddingHorizontal: 16 }}>
        <CommonImage
          source={profile?.avatar_url}
          defaultSource={Images.UserProfileBg}
          resizeMode="cover"
          style={{
            width: AVATAR,
            height: AVATAR,
            borderRadius: AVATAR / 2,
            borderWidth: 4,
            borderColor: colors.backgroundDefault,
            backgroundColor: colors.backgroundDefault,
          }}
        />
        <Text variant="F700S24" numberOfLines={1} marginTop="s">
          {profile?.username ?? userName}
        </Text>
        {!!registered && (
          <Text variant="F400S14" color="black" marginTop="xs">
            Member Since {registered}
          </Text>
        )}
      </View>
      <View style={[styles.card, { flexDirection: 'row', paddingVertical: 16, marginTop: 16 }]}>
        <Rating
          label={translate('BuyerRatingTitle')}
          stars={profile?.buyer_rating_stars}
          count={profile?.buyer_num_ratings}
          starColor={colors.textPrimary}
        />
        {isSeller && (
          <>
            <View style={{ width: 1, backgroundColor: colors.borderLight }} />
            <Rating
              label={translate('SellerRatingTitle')}
              stars={profile?.seller_rating_stars}
              count={profile?.seller_num_ratings}
              starColor={colors.black}
            />
          </>
        )}
      </View>
      <SectionBoundary name="NewHomeScreen|draw|value">
        <View style={[styles.card, { padding: 16, gap: 16, marginTop: 12 }]}>
          <Text variant="F700S16">{translate('CollectionValueTitle')}</Text>
          <CollectionValueBar value={collectionValue} />
        </View>
      </SectionBoundary>
    </View>
  )
}

type RatingProps = { label: string; stars?: number; count?: number; starColor: string }

function Rating({ label, stars, count, starColor }: RatingProps) {
  return (
    <View accessible style={{ flex: 1, alignItems: 'center', gap: 8 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
        <Star width={16} height={16} fill={starColor} />
        <Text variant="F700S14">{stars?.toFixed(1)}</Text>
        <Text variant="F400S14" color="grey555555">
          ({formatCount(count || 0)})
        </Text>
      </View>
      <Text variant="F400S14">{label}</Text>
    </View>
  )
}
