import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { currentOwner } from '@/core/userData'
import { userMap } from '@/core/userMap'
import { translate } from '@/i18n/translate'
import { addToInventoryAPI } from '@/state/actions/inventory'
import type { NewListing } from '@/state/records'
import { store } from '@/state/store'
import type { ShowToast } from '../notices/useToast'

/** By release. The form has closed when the answer comes, and what was typed waits here for the next attempt. */
export const unsentListings = userMap<number, NewListing>()

/** "Sell a copy": opens the form, lists what the seller has filled in, and tells in a toast how it ended. */
export function useSellCopy(showToast: ShowToast) {
  const addToInventory = async (releaseId: number, listing: NewListing) => {
    unsentListings.delete(releaseId)
    const owner = currentOwner()
    const sent = await store.dispatch(addToInventoryAPI({ release_id: releaseId, ...listing }))
    if (sent?.status !== 201 && owner === currentOwner()) unsentListings.set(releaseId, listing)
    if (!sent) return
    if (sent.status !== 201) {
      if (sent.end !== 'unclear') showToast(translate('CouldNotAddListing'), 'error', sent.reason)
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
      }),
    )

  return { addToInventory, openSellForm }
}
