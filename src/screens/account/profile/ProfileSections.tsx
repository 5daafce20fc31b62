import { useState, type ComponentType, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { HomeHeading } from '@/components/home/HomeHeading'
import { useHomeStyles } from '@/components/home/homeStyles'
import { NewHomeFriendsSection } from '@/components/home/NewHomeFriendsSection'
import { NewHomeListsSection } from '@/components/home/NewHomeListsSection'
import { NewHomePurchasesSection } from '@/components/home/NewHomePurchasesSection'
import { NewHomeSellingSection } from '@/components/home/NewHomeSellingSection'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { CommonEmptyState } from '@/components/lists/CommonEmptyState'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { Loader } from '@/components/loading/Loader'
import type { Loaded } from '@/components/loading/Page'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen } from '@/components/routing/navigate'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { URLs } from '@/constants/URLs'
import type { GetUserSellerDetailsData } from '@/core/graphqlDocuments'
import { translate, type TranslationKey } from '@/i18n/translate'
import { DocumentIcon, GroupIcon, NewShopIcon, PurchaseFilledIcon, TagIcon } from '@/icons'
import { clearUserFriends } from '@/state/actions/community'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import type { Offer, UserProfile } from '@/state/records'
import { canUserSell } from '@/utils/canUserSell'

type Retry = { retry: () => void }

type EmptyState = {
  Icon: ComponentType<{ color?: string; width?: number; height?: number }>
  iconSize?: number
  title: TranslationKey
  description: TranslationKey
  button?: TranslationKey
}

const emptyStates = {
  Purchases: {
    Icon: PurchaseFilledIcon,
    title: 'EmptyPurchase',
    description: 'EmptyPurchaseDescription',
    button: 'StartSearching',
  },
  Offers: {
    Icon: TagIcon,
    title: 'EmptyOffers',
    description: 'NoOfferDescription',
    button: 'StartSearching',
  },
  Selling: { Icon: NewShopIcon, title: 'OpenShop', description: 'OpenShopDescription', button: 'SetUpStore' },
  Friends: {
    Icon: GroupIcon,
    iconSize: 30,
    title: 'EmptyFriendsActivity',
    description: 'EmptyFriendsActivityDescription',
    button: 'AddFriends',
  },
  Lists: { Icon: DocumentIcon, title: 'EmptyLists', description: 'EmptyListsDescription' },
} satisfies Record<string, EmptyState>

type SectionProps = Retry & {
  name: keyof typeof emptyStates
  isEmpty: boolean
  isLoading: boolean
  error: unknown
  onEmptyPress?: () => void
  children: ReactNode
}

/** A section, or in its place the invitation to fill it or the error. */
function Section({ name, isEmpty, isLoading, error, retry, onEmptyPress, children }: SectionProps) {
  const colors = useThemeColors()
  // Other pages fill the same slices with other lists; the reload after such a visit empties them for a moment.
  const isKnownEmpty = isEmpty && !isLoading && !error
  const [wasEmpty, setWasEmpty] = useState(isKnownEmpty)
  if (!isLoading && wasEmpty !== isKnownEmpty) setWasEmpty(isKnownEmpty)

  if (!isEmpty) return <SectionBoundary name={`AccountProfile|draw|${name}`}>{children}</SectionBoundary>
  const { Icon, iconSize = 24, title, description, button }: EmptyState = emptyStates[name]
  return (
    <View>
      <HomeHeading title={translate(name)} />
      {wasEmpty ? (
        <CommonEmptyState
          Icon={<Icon width={iconSize} height={iconSize} color={colors.textSecondary} />}
          title={translate(title)}
          description={translate(description)}
          buttonLabel={button && translate(button)}
          onButtonPress={onEmptyPress}
        />
      ) : isLoading ? (
        <Loader size="small" wrapperStyle={{ height: 90 }} />
      ) : (
        <View style={{ marginHorizontal: 16 }}>
          <ErrorNotice onRetry={retry} />
        </View>
      )}
    </View>
  )
}

export function PurchasesSection({ retry }: Retry) {
  const slice = useAppSelector((state) => state.userPurchase)
  return (
    <Section
      name="Purchases"
      isEmpty={!slice.getUserPurchasesSuccess.length}
      isLoading={slice.getUserPurchasesLoading}
      error={slice.getUserPurchasesError}
      retry={retry}
      onEmptyPress={() => openScreen(ROUTES.ITEMS_I_WANT)}
    >
      <NewHomePurchasesSection purchases={slice.getUserPurchasesSuccess} />
    </Section>
  )
}

const openOffers = () => openScreen(ROUTES.OFFER_MADE)

export function OffersSection({ retry }: Retry) {
  const slice = useAppSelector((state) => state.offerMade)
  const [offer] = slice.offerMadeData
  return (
    <Section
      name="Offers"
      isEmpty={!offer}
      isLoading={slice.offerMadeLoading}
      error={slice.offerMadeError}
      retry={retry}
      onEmptyPress={openOffers}
    >
      <HomeHeading title={translate('MyOffers')} onPress={openOffers} />
      {offer && <OfferRow offer={offer} />}
    </Section>
  )
}

function OfferRow({ offer }: { offer: Offer }) {
  const styles = useHomeStyles()
  const release = offer.item?.release
  return (
    <Pressable
      role="button"
      onPress={() => openScreen(ROUTES.OFFER_DETAILS, { item: offer })}
      style={[styles.card, { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 }]}
    >
      <CommonImage
        source={release?.thumbnail}
        defaultSource={Images.DefaultRelease}
        resizeMode="cover"
        style={{ width: 64, height: 64, borderRadius: 4 }}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F500S14" lineHeight={18} numberOfLines={1}>
          {release?.title}
        </Text>
        <Text variant="textSecondarySmall" numberOfLines={1}>
          {release?.artist}
        </Text>
      </View>
    </Pressable>
  )
}

export function SellingSection({
  seller,
  profile,
}: {
  seller: Loaded<GetUserSellerDetailsData>
  profile: Partial<UserProfile>
}) {
  if (seller.isLoading) return null
  return (
    <Section
      name="Selling"
      isEmpty={!canUserSell(seller.data?.getMarkSellItemsForSale)}
      isLoading={false}
      error={seller.hasFailed}
      retry={() => void seller.retry()}
      onEmptyPress={() => void LinkHelper(URLs.SellerOptions)}
    >
      <NewHomeSellingSection profile={profile} />
    </Section>
  )
}

export function FriendsSection({ retry }: Retry) {
  const dispatch = useAppDispatch()
  const slice = useAppSelector((state) => state.activityList)
  const { activity } = slice.activityListSuccess
  const openFriends = () => {
    dispatch(clearUserFriends())
    openScreen(ROUTES.FRIENDS)
  }
  return (
    <Section
      name="Friends"
      isEmpty={!activity?.length}
      isLoading={slice.activityListLoading}
      error={slice.activityListError}
      retry={retry}
      onEmptyPress={openFriends}
    >
      <NewHomeFriendsSection activity={activity} />
    </Section>
  )
}

export function ListsSection({ userName, retry }: Retry & { userName: string }) {
  const slice = useAppSelector((state) => state.getUserLists)
  return (
    <Section
      name="Lists"
      isEmpty={!slice.getUserListSuccess.length}
      isLoading={slice.getUserListLoading}
      error={slice.getUserListError}
      retry={retry}
    >
      <NewHomeListsSection lists={slice.getUserListSuccess} userName={userName} />
    </Section>
  )
}
