import { Pressable, View } from 'react-native'
import { CommonImage } from '@/components/images/CommonImage'
import { ShipsFrom } from '@/components/marketplace/ShipsFrom'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import type { SellerSummary } from '@/state/records'
import { ratingsText } from '@/utils/ratingsText'

type SellerHeaderProps = {
  seller: SellerSummary
  shipsFrom: string | undefined
  testID?: string
  onPress: () => void
}

/** Heads an order. Screen readers take its texts one by one, so that they can jump from seller to seller. */
export function SellerHeader({ seller, shipsFrom, testID, onPress }: SellerHeaderProps) {
  const { username, avatar_url, stats } = seller
  return (
    <Pressable
      role="button"
      accessible={false}
      testID={testID}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 }}
    >
      <CommonImage
        source={avatar_url}
        defaultSource={Images.common_user}
        resizeMode="cover"
        style={{ width: 32, height: 32, borderRadius: 16 }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 4 }}>
          <Text variant="F500S16" accessibilityRole="header" textDecorationLine="underline" flexShrink={1}>
            {username}
          </Text>
          {stats && (
            <Text variant="F700S12" color="textPrimary">
              {ratingsText(stats.rating, stats.total)}
            </Text>
          )}
        </View>
        <ShipsFrom country={shipsFrom} />
      </View>
    </Pressable>
  )
}
