import { useRef } from 'react'
import { MessageSheet, type MessageSheetHandle } from '@/components/forms/MessageSheet'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { clearInventory } from '@/state/actions/inventory'
import { useAppDispatch } from '@/state/hooks'
import type { Listing } from '@/state/records'
import { LinkRow, Section } from './listingParts'
import { namedSeller, questionAbout } from './listingTexts'
import { MusicSellerListingDetails } from './MusicSellerListingDetails'

/** The seller, and the ways to the storefront, the terms and a message. */
export function SellerSection({ listing }: { listing: Listing }) {
  const seller = namedSeller(listing)
  const dispatch = useAppDispatch()
  const messageSheet = useRef<MessageSheetHandle>(null)
  if (!seller) return null

  const openStorefront = () => {
    dispatch(clearInventory())
    void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_SELLER_INVENTORY, { seller })
    openScreen(ROUTES.SELLER_INVENTORY, { seller })
  }

  return (
    <Section title={translate('SellerInformation')}>
      <MusicSellerListingDetails listingItem={listing} />
      <LinkRow label={translate('ShopSellerInventory')} onPress={openStorefront} />
      <LinkRow
        label={translate('ViewShipping&SellerTerms')}
        onPress={() => openScreen(ROUTES.SHIPPINGANDSELLERTERMS, { itemDetails: listing })}
      />
      <LinkRow
        label={translate('ContactSellerAboutThisItem')}
        onPress={() => messageSheet.current?.open(questionAbout(listing))}
      />
      <MessageSheet
        ref={messageSheet}
        height="70%"
        isRecipientFixed
        onSending={({ recipient }) =>
          void logEvent(AnalyticsGeneralEventKey.LISTING_CLICK_SELLER_MESSAGE, { message_to: recipient })
        }
      />
    </Section>
  )
}
