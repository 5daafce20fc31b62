import { useState } from 'react'
import { useKeptForSignIn } from '@/components/forms/useDraft'
import { unsentListings } from '@/components/marketplace/useSellCopy'
import { useLoaded } from '@/components/loading/useLoaded'
import { useRouteParams } from '@/components/routing/navigate'
import { availableMediaConditions, availableSleeveConditions } from '@/constants/conditions'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { sellersCurrency } from '@/state/actions/inventory'
import { faultOf, formOf, listingOf, withDefaultWeight, withWeight, type ListingForm } from './listingForm'
import { ListingFormPage } from './ListingFormPage'

/** What is kept of the form. Its price may not be one yet. */
const asTyped = (form: ListingForm) => ({ ...listingOf(form), price: form.price })

/** The form by which a copy is put up for sale. Who opens it sends the listing, and tells how that ended. */
export function AddInventoryBottomsheet() {
  const { releaseId, addToInventory } = useRouteParams(ROUTES.SELL_A_COPY)
  const [start] = useState(() => formOf(unsentListings.get(releaseId)))
  const [form, setForm] = useState(start)
  useKeptForSignIn(unsentListings, releaseId, form === start ? undefined : asTyped(form))
  const { data: currency } = useLoaded('currency', sellersCurrency)
  const change = (part: Partial<ListingForm>) => {
    const changed = { ...form, ...part }
    setForm(changed)
    if (unsentListings.has(releaseId)) unsentListings.set(releaseId, asTyped(changed))
  }
  return (
    <ListingFormPage
      title={translate('SellCopy')}
      form={form}
      currency={currency}
      change={change}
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
