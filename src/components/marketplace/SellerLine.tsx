import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { TagIcon } from '@/icons'
import { clearInventory } from '@/state/actions/inventory'
import { useAppDispatch } from '@/state/hooks'
import type { MarketplaceItem, SellerSummary } from '@/state/records'
import { counted } from '@/utils/counted'
import { ratingsText } from '@/utils/ratingsText'

type RowProps = {
  /** Called before the row opens its page, for the screen's event. */
  onOpen?: () => void
  testID?: string
}

type SellerLineProps = RowProps & {
  seller: SellerSummary | null | undefined
  /** The seller's words on the copy, cut at two lines. */
  comments?: string
  /** Further lines of the same button. */
  children?: ReactNode
}

/** A seller's picture, name and ratings. A tap opens the seller's profile. */
export function SellerLine({ seller, comments, onOpen, testID, children }: SellerLineProps) {
  if (!seller) return null
  const { username, avatar_url, stats } = seller
  const open = () => {
    onOpen?.()
    openScreen(ROUTES.PUBLIC_PROFILE, { userName: username })
  }
  const ratings = stats && ratingsText(stats.rating, stats.total)
  return (
    <Pressable role="button" testID={testID} onPress={open} style={{ gap: 6, paddingVertical: 12 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <CommonImage
          source={avatar_url}
          defaultSource={Images.common_user}
          resizeMode="cover"
          style={{ width: 20, height: 20, borderRadius: 10 }}
        />
        <Text variant="F400S12" color="textPrimary" numberOfLines={2} flexShrink={1}>
          {username}{' '}
          <Text variant="F700S12" color="textPrimary">
            {ratings}
          </Text>
        </Text>
      </View>
      {!!comments && (
        <Text variant="textSecondarySmall" numberOfLines={2} style={{ fontStyle: 'italic' }}>
          {comments}
        </Text>
      )}
      {children}
    </Pressable>
  )
}

const usualWording = (offer: string) => `${translate('SellerOffer')}: ${offer}`

/** The band with a seller's free-shipping offer, if there is one. `word` lets a page phrase it differently. */
export function FreeShippingBand({
  seller,
  word = usualWording,
}: {
  seller: SellerSummary | null | undefined
  word?: (offer: string) => string
}) {
  const colors = useThemeColors()
  const offer = seller?.free_shipping_status?.free_shipping_description
  if (!offer) return null
  return (
    <Text
      variant="F400S12"
      color="lockedBlack"
      style={{ marginTop: 12, padding: 8, borderRadius: 4, backgroundColor: colors.blueE9EEFB }}
    >
      {word(offer)}
    </Text>
  )
}

/** How many of the user's wanted releases the seller has, if any. A tap opens them in the seller's storefront. */
export function WantsFromSeller({ item, onOpen, testID }: RowProps & { item: MarketplaceItem }) {
  const colors = useThemeColors()
  const dispatch = useAppDispatch()
  const { num_wants_from_seller: count, seller } = item
  if (!count || !seller) return null
  const open = () => {
    dispatch(clearInventory())
    onOpen?.()
    openScreen(ROUTES.SELLER_INVENTORY, { seller, filterApplied: true })
  }
  const text = `This seller has ${counted(count, 'item')} from your Wantlist`
  return (
    <Pressable
      role="button"
      aria-label={`${text}, ${seller.username}`}
      testID={testID}
      onPress={open}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 44,
        borderTopWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <View style={{ padding: 3, borderRadius: 2, backgroundColor: colors.lockedBlack }}>
        <TagIcon width={14} height={14} color={colors.yellow400} />
      </View>
      <Text variant="F400S12" color="textPrimary" textDecorationLine="underline" flexShrink={1}>
        {text}
      </Text>
    </Pressable>
  )
}
