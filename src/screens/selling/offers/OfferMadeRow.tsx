import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { AngleRightIcon } from '@/icons'
import type { Offer } from '@/state/records'
import { formatDate } from '@/utils/formatDate'
import { joined } from '@/utils/joined'
import { StatusPill } from '../facts'
import { buyerPillColors } from './buyerPillColors'

export function OfferMadeRow({ offer }: { offer: Offer }) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const { seller, status } = offer
  const isPending = status === 'Pending'
  const release = offer.item?.release
  const price = offer.price?.formatted ?? ''
  const date = formatDate(offer.ts, 'MMM D, YYYY')
  const open = () => openScreen(ROUTES.OFFER_DETAILS, { item: offer })

  const sellerName = (
    <>
      <CommonImage
        source={seller?.avatar_url}
        defaultSource={Images.common_user}
        resizeMode="cover"
        style={{ width: 24, height: 24, borderRadius: 12 }}
      />
      <Text variant="F500S14" numberOfLines={1} flex={1}>
        {seller?.username}
      </Text>
    </>
  )

  return (
    <View style={[frame, card, !isPending && { borderWidth: 0, borderBottomWidth: 1 }]}>
      {isPending ? (
        <View style={line}>
          {sellerName}
          <Pressable
            role="button"
            aria-label={joined(', ', translate('OfferDetails'), release?.title)}
            onPress={open}
            style={[line, { gap: 2 }]}
          >
            <Text variant="F400S14" color="textPrimary" textDecorationLine="underline">
              {translate('OfferDetails')}
            </Text>
            <AngleRightIcon width={16} height={16} color={colors.textPrimary} />
          </Pressable>
        </View>
      ) : (
        <Pressable
          role="button"
          disabled={!seller}
          onPress={() => seller && openScreen(ROUTES.PUBLIC_PROFILE, { userName: seller.username })}
          style={line}
        >
          {sellerName}
        </Pressable>
      )}
      <Pressable
        role="button"
        testID="offer-made-release"
        onPress={open}
        style={[
          line,
          { gap: 12, padding: 8, borderWidth: 1, borderRadius: 4, borderColor: colors.borderLight },
        ]}
      >
        <CommonImage
          source={release?.thumbnail}
          defaultSource={Images.DefaultLabel}
          resizeMode="cover"
          style={{ width: 48, height: 48, borderRadius: 4 }}
        />
        <View style={{ flex: 1, gap: 4 }}>
          <Text variant="F500S14" numberOfLines={2}>
            {release?.title}
          </Text>
          <Text variant="textSecondarySmall" numberOfLines={2}>
            {release?.artist}
          </Text>
        </View>
      </Pressable>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          justifyContent: 'space-between',
          gap: 8,
          marginTop: 12,
        }}
      >
        <View accessible role="group" aria-label={joined(', ', translate('offer'), price)} style={{ gap: 4 }}>
          <Text variant="textSecondarySmall" textTransform="capitalize">
            {translate('offer')}
          </Text>
          <Text variant="F700S18">{price}</Text>
        </View>
        <View
          accessible
          role="group"
          aria-label={joined(', ', date, status)}
          style={{ alignItems: 'flex-end', gap: 4 }}
        >
          <Text variant="textSecondarySmall">{date}</Text>
          {isPending ? (
            <StatusPill status={status} isOutlined minWidth={100} {...buyerPillColors(status)} />
          ) : (
            <Text variant="F700S14">{status}</Text>
          )}
        </View>
      </View>
    </View>
  )
}

const card = { paddingHorizontal: 12, paddingBottom: 12, boxShadow: '0 1px 3px rgba(0, 0, 0, 0.12)' } as const
const line = { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 } as const
