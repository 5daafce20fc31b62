import { useState } from 'react'
import { useKeptForSignIn } from '@/components/forms/useDraft'
import { unsentListings } from '@/components/marketplace/useSellCopy'
import { useRouteParams } from '@/components/routing/navigate'
import { availableMediaConditions, availableSleeveConditions } from '@/constants/conditions'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { faultOf, formOf, listingOf, withDefaultWeight, withWeight } from './listingForm'
import { ListingFormPage } from './ListingFormPage'

/** The form by which a copy is put up for sale. Who opens it sends the listing, and tells how that ended. */
export function AddInventoryBottomsheet() {
  const { releaseId, addToInventory } = useRouteParams(ROUTES.SELL_A_COPY)
  const [start] = useState(() => formOf(unsentListings.get(releaseId)))
  const [form, setForm] = useState(start)
  // The price as it was typed, which may not be one yet.
  const typed = { ...listingOf(form), price: form.price }
  useKeptForSignIn(unsentListings, releaseId, form === start ? undefined : typed)
  return (
    <ListingFormPage
      title={translate('SellCopy')}
      form={form}
      change={(part) => setForm((now) => ({ ...now, ...part }))}
      mediaGrades={availableMediaConditions}
      sleeveGrades={availableSleeveConditions}
      mostNotes={499}
      withWeight={withWeight}
      withDefaultWeight={withDefaultWeight}
      fault={faultOf(form)}
      onSave={() => addToInventory(listingOf(form))}
    />
  )
}
