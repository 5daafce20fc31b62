import { useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { TabScrollView } from '@/components/lists/TabScrollView'
import { Page } from '@/components/loading/Page'
import { useLoaded } from '@/components/loading/useLoaded'
import { ReleaseLines } from '@/components/marketplace/ReleaseLines'
import { SellerLine } from '@/components/marketplace/SellerLine'
import { showErrorMessage, showSuccessMessage } from '@/components/notices/flashMessages'
import { Divider } from '@/components/primitives/Divider'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { RemoveConfirmationModal } from '@/components/sheets/RemoveConfirmationModal'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { Images } from '@/constants/images'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { CheckNewIcon, CloseCircle } from '@/icons'
import { answerOffer, offerPath, type OfferAnswer } from '@/state/actions/offers'
import { getSellerOffer } from '@/state/api/offerRequests'
import { useAppDispatch } from '@/state/hooks'
import type { Identifier, Offer } from '@/state/records'
import { pendingWrite } from '@/state/request'
import { useTheme } from '@/theme/ThemeProvider'
import { ButtonRow, Fact, StatusPill, useGreyButton } from '../facts'
import { SellerHeader } from '../SellerHeader'
import { listPriceOf, longDate } from './SellerOfferCard'
import { getItemStyles } from './sellerOfferTables'

const answers = {
  accept: {
    button: 'Accept',
    header: 'AcceptOffer',
    subHeader: 'OfferSubHeader2',
    event: AnalyticsGeneralEventKey.OFFER_SELLER_ACCEPTED,
    tell: () => showSuccessMessage(translate('OfferAccepted')),
  },
  decline: {
    button: 'Decline',
    header: 'DeclineOffer',
    subHeader: 'OfferSubHeader',
    event: AnalyticsGeneralEventKey.OFFER_SELLER_REJECTED,
    tell: () => showErrorMessage(translate('OfferDeclined')),
  },
} as const

async function loadOffer(id: Identifier | undefined) {
  // An answer from an earlier visit may still be on its way. Until it has ended, the offer would look open.
  if (id) await pendingWrite(offerPath(id))
  const result = id ? await getSellerOffer(id) : undefined
  if (!result?.success) throw new Error('The offer could not be loaded.')
  return result.data
}

/** An offer received, which the seller accepts or declines here. */
export function SellerOfferDetails() {
  const itemId = useRouteParams(ROUTES.SELLER_OFFER_DETAILS)?.itemId
  const dispatch = useAppDispatch()
  const close = useCloseScreen()
  const question = useRef<SheetHandle>(null)
  const [chosen, setChosen] = useState<OfferAnswer>('decline')
  const loaded = useLoaded(String(itemId), () => loadOffer(itemId))
  const answer = answers[chosen]
  const release = loaded.data?.item?.release

  const [updateStatus, isAnswering] = useOneAtATime(async () => {
    question.current?.close()
    if (!itemId) return
    const end = await dispatch(answerOffer(itemId, chosen))
    void logEvent(answer.event, { item_id: itemId })
    // It may have expired, or been answered elsewhere.
    if (end !== 'done') return loaded.reload()
    answer.tell()
    close()
  })
  // The listing can be edited and removed above this page. An answer given here reloads or closes it by itself.
  useWhenChanged('inventory', () => !isAnswering && loaded.reload())

  const ask = (which: OfferAnswer) => {
    setChosen(which)
    question.current?.open()
  }

  return (
    <AuthInteractionGuard>
      <Page
        header={<SellerHeader titleText={translate('OfferDetails')} />}
        loaded={isAnswering ? { ...loaded, data: undefined, isLoading: true } : loaded}
        errorMessage={translate('CouldNotFindOffer')}
      >
        {(offer) => <ReceivedOffer offer={offer} ask={ask} />}
      </Page>
      <RemoveConfirmationModal
        ref={question}
        variant={chosen}
        header={answer.header}
        subHeader={answer.subHeader}
        boldText={`${release?.title ?? ''} ${release?.artist ? `- ${release.artist}` : ''}`}
        buttonText1={translate(answer.button)}
        buttonText2={translate('Cancel')}
        onRemove={() => updateStatus()}
        onClose={() => question.current?.close()}
      />
    </AuthInteractionGuard>
  )
}

function ReceivedOffer({ offer, ask }: { offer: Offer; ask: (answer: OfferAnswer) => void }) {
  const { colors, isDark } = useTheme()
  const frame = useCardFrame()
  const grey = useGreyButton()
  const { item, status } = offer
  const listPrice = listPriceOf(offer)
  const check = (
    <View style={{ padding: 3.5, borderRadius: 10, backgroundColor: colors.primaryContrastText }}>
      <CheckNewIcon width={13} height={13} color={colors.textPrimary} />
    </View>
  )
  return (
    <TabScrollView>
      <View style={{ gap: 16, padding: 16 }}>
        <Pressable
          role="button"
          onPress={() => item && openScreen(ROUTES.SELF_INVENTORY_DETAILS, { item_id: item.id })}
          style={[frame, { padding: 12 }]}
        >
          <ReleaseLines
            {...item?.release}
            placeholder={Images.DefaultSellerPlaceholder}
            showsFormatLabel={false}
            lines={1}
          />
        </Pressable>
        <Heading title={translate('OfferDetails')} />
        <Fact label={translate('Status')}>
          <StatusPill status={status} {...getItemStyles(status, isDark)} />
        </Fact>
        <Fact label={translate('Received')} value={longDate(offer.ts)} />
        <Fact label="Expires" value={longDate(offer.expiration)} />
        <Fact label="Offered price" value={offer.price?.formatted} />
        <Fact label="Buyer">
          <View style={{ marginVertical: -8 }}>
            <SellerLine seller={offer.buyer} />
          </View>
        </Fact>
        <Fact label="Ships to:" value={offer.shipping_address} />
        <Fact label="Buyer's note" value={offer.comments} />
        {!!listPrice && (
          <>
            <Heading title={translate('ItemDetails')} />
            <Fact label={translate('ListPrice')} value={listPrice} />
          </>
        )}
        {status === 'Pending' && (
          <ButtonRow
            buttons={[
              {
                label: translate('Decline'),
                icon: <CloseCircle width={20} height={20} color={colors.textPrimary} />,
                ...grey,
                onPress: () => ask('decline'),
              },
              {
                label: translate('Accept'),
                icon: check,
                backgroundColor: 'textPrimary',
                onPress: () => ask('accept'),
              },
            ]}
          />
        )}
      </View>
    </TabScrollView>
  )
}

const Heading = ({ title }: { title: string }) => (
  <View style={{ gap: 8, marginTop: 8 }}>
    <Text variant="F700S18" accessibilityRole="header">
      {title}
    </Text>
    <Divider />
  </View>
)
