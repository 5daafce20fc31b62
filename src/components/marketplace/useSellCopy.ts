import { actOrOfferSignIn } from '@/components/routing/actOrOfferSignIn'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import { addToInventoryAPI } from '@/state/actions/inventory'
import type { NewListing } from '@/state/records'
import { store } from '@/state/store'
import type { ShowToast } from '../notices/useToast'

/** "Sell a copy": opens the form, lists what the seller has filled in, and tells in a toast how it ended. */
export function useSellCopy(showToast: ShowToast) {
  /** Resolves to whether the copy is on sale. */
  const addToInventory = async (releaseId: number, listing: NewListing) => {
    const sent = await store.dispatch(addToInventoryAPI({ release_id: releaseId, ...listing }))
    if (sent?.status === 201) {
      showToast(translate('AddedListing'))
      void logEvent(AnalyticsGeneralEventKey.LISTING_NEW, { item_id: releaseId })
    } else if (sent && sent.end !== 'unclear') {
      showToast(translate('CouldNotAddListing'), 'error', sent.reason)
    }
    return sent?.status === 201
  }

  /** Offers sign-in instead while nobody is signed in. */
  const openSellForm = (releaseId: number) =>
    actOrOfferSignIn(() =>
      openScreen(ROUTES.SELL_A_COPY, {
        releaseId,
        addToInventory: (listing) => addToInventory(releaseId, listing),
      }),
    )

  return { addToInventory, openSellForm }
}
