import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useLoaded } from '@/components/loading/useLoaded'
import { useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { availableMediaConditions, availableSleeveConditions } from '@/constants/conditions'
import { ROUTES } from '@/constants/routes'
import { formDrafts } from '@/core/formDrafts'
import { translate } from '@/i18n/translate'
import { sellersCurrency } from '@/state/actions/inventory'
import {
  EMPTY_LISTING,
  faultOf,
  listingOf,
  withDefaultWeight,
  withWeight,
  type ListingForm,
} from './listingForm'
import { ListingFormPage } from './ListingFormPage'

/** Keyed by release id. */
const newListings = formDrafts<ListingForm>()

/** The form that puts a copy up for sale. The screen that opens it sends the listing and returns whether that worked. */
export function AddInventoryBottomsheet() {
  const { releaseId, addToInventory } = useRouteParams(ROUTES.SELL_A_COPY)
  const { values, isSending, change, send } = useFormDraft(newListings, String(releaseId), EMPTY_LISTING)
  useWhenAccepted(newListings, String(releaseId), useCloseScreen())
  const { data: currency } = useLoaded('currency', sellersCurrency)
  return (
    <ListingFormPage
      title={translate('SellCopy')}
      form={values}
      isBusy={isSending}
      currency={currency}
      change={change}
      mediaGrades={availableMediaConditions}
      sleeveGrades={availableSleeveConditions}
      maxNotesLength={499}
      withWeight={withWeight}
      withDefaultWeight={withDefaultWeight}
      fault={faultOf(values)}
      onSave={() => send(() => addToInventory(listingOf(values)))}
    />
  )
}
