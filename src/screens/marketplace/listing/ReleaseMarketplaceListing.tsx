import { useRef, useState } from 'react'
import { View } from 'react-native'
import { ReportButton } from '@/components/buttons/ReportButton'
import { useCartIcon } from '@/components/headers/CartButton'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { decodeReferences } from '@/components/markup/readHTML'
import { BuyingSafety } from '@/components/marketplace/BuyingSafety'
import { useToast } from '@/components/notices/useToast'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { useRouteParams } from '@/components/routing/navigate'
import { openRelease } from '@/components/routing/openPage'
import { ReportReleaseButtonClickHandler } from '@/components/routing/ReportReleaseButtonClickHandler'
import type { RouteParams } from '@/components/routing/routeParams'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { ShareSheet } from '@/components/sheets/ShareSheet'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { ShareIcon } from '@/icons'
import { getServiceRecord } from '@/state/api/releaseRequests'
import type { Release } from '@/state/records'
import { BuyingBlock } from './BuyingBlock'
import { SoldOutDialog } from './listingDialogs'
import { LinkRow, MessageSentBanner, Section } from './listingParts'
import { ListingSelectedMusicItemDetail } from './ListingSelectedMusicItemDetail'
import { ListingSummary } from './ListingSummary'
import { MakeOfferSheet } from './MakeOfferSheet'
import { MoreCopies, useMoreCopies } from './MoreCopies'
import { SellerSection } from './SellerSection'
import { useListing } from './useListing'

const BANNER_TIME = 6000

function releaseIdOf({ item, release_id }: RouteParams['RELEASE_MARKETPLACE_LISTING']) {
  const ofItem = ('release' in item && item.release?.id) || ('release_id' in item && item.release_id)
  return release_id || ofItem || undefined
}

/** The page of one copy for sale. */
export function ReleaseMarketplaceListing() {
  const params = useRouteParams(ROUTES.RELEASE_MARKETPLACE_LISTING)
  const loaded = useListing(params.item.id)
  const listing = loaded.data
  const releaseId = releaseIdOf(params) ?? listing?.release.id
  const releaseAddress = listing?.release.resource_url ?? ''
  const release = useLoaded(releaseAddress, async () =>
    releaseAddress ? getServiceRecord<Release>(releaseAddress) : undefined,
  ).data
  const copies = useMoreCopies(releaseId, params.item.id)

  const shareSheet = useRef<SheetHandle>(null)
  const offerSheet = useRef<SheetHandle>(null)
  const { toast, showToast } = useToast(BANNER_TIME)
  const [isNoteSent, setNoteSent] = useState(false)
  const hideNoteBanner = useDelayedCall(() => setNoteSent(false), BANNER_TIME)

  const offered = (note: string) => {
    loaded.change((held) => ({ ...held, offer_submitted: true }))
    void loaded.reload()
    showToast(translate('OfferSubmitted'))
    setNoteSent(note !== '')
    hideNoteBanner.call()
  }

  const header = (
    <CommonHeader
      titleText="For Sale"
      {...useCartIcon()}
      SecondIconLogo={listing && Share}
      secondIconLabel={translate('ShareIcon')}
      secondIconClick={() => shareSheet.current?.open()}
    />
  )

  if (loaded.isSoldOut && !listing)
    return (
      <AuthInteractionGuard>
        <Page header={header}>
          <SoldOutDialog />
        </Page>
      </AuthInteractionGuard>
    )
  return (
    <AuthInteractionGuard>
      <Page header={header} loaded={loaded}>
        {(listing) => (
          <>
            {isNoteSent && (
              <MessageSentBanner to={listing.seller?.username} onHide={() => setNoteSent(false)} />
            )}
            <TabScrollView>
              <View style={{ gap: 16, padding: 16 }}>
                <ListingSummary listing={listing} artists={release?.artists} />
                <ListingSelectedMusicItemDetail listingItem={listing} releaseData={release} />
                <BuyingBlock
                  listing={listing}
                  isFromWantlist={params.isFromWantlist}
                  onAdded={() => loaded.change((held) => ({ ...held, in_cart: true }))}
                  onOffer={() => offerSheet.current?.open()}
                />
                {!!listing.comments && (
                  <Section title={translate('ItemDetails')}>
                    <Text variant="F400P14lh20">{decodeReferences(listing.comments)}</Text>
                  </Section>
                )}
                <LinkRow
                  label={translate('LearnReleaseVersion')}
                  onPress={() => openRelease({ id: releaseId, resource_url: releaseAddress })}
                />
                <SellerSection listing={listing} />
                <MoreCopies
                  copies={copies}
                  listingId={params.item.id}
                  releaseId={releaseId}
                  country={release?.country}
                />
                <BuyingSafety />
              </View>
              <ReportButton
                label={translate('Reportitem')}
                onPress={() => ReportReleaseButtonClickHandler(releaseId ?? listing.release.id)}
              />
            </TabScrollView>
            {toast}
            <MakeOfferSheet
              ref={offerSheet}
              listing={listing}
              onOffered={offered}
              onRefused={() => void loaded.reload()}
            />
            <ShareSheet ref={shareSheet} record={{ title: release?.title, uri: listing.uri }} />
          </>
        )}
      </Page>
      {loaded.isSoldOut && <SoldOutDialog />}
    </AuthInteractionGuard>
  )
}

const Share = ({ color }: { color?: string }) => <ShareIcon width={24} height={24} color={color} />
