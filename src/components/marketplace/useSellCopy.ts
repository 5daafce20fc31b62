import { useRef } from 'react'
import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { addToInventoryAPI } from '@/state/api/addToInventoryAPI'
import type { NewListing } from '@/state/records'

/** "Sell a copy": opens the form, lists what the seller has filled in, and tells in a toast how it ended. */
export function useSellCopy(showToast: (message: string, variant?: 'success' | 'error') => void) {
  // The form has closed when the answer comes. What was typed waits here, by release, for the next attempt.
  const refused = useRef(new Map<number, NewListing>())

  const addToInventory = async (releaseId: number, listing: NewListing) => {
    refused.current.delete(releaseId)
    const status = await addToInventoryAPI({ release_id: releaseId, ...listing })
    if (status !== 201) {
      refused.current.set(releaseId, listing)
      showToast(translate('CouldNotAddListing'), 'error')
      return
    }
    showToast(translate('AddedListing'))
    void logEvent(AnalyticsGeneralEventKey.LISTING_NEW, { item_id: releaseId })
  }

  /** Offers sign-in instead while nobody is signed in. */
  const openSellForm = (releaseId: number) =>
    actOrOfferSignIn(() =>
      openScreen(ROUTES.SELL_A_COPY, {
        releaseId,
        addToInventory: (listing) => void addToInventory(releaseId, listing),
        refused: refused.current.get(releaseId),
      }),
    )

  return { addToInventory, openSellForm }
}
