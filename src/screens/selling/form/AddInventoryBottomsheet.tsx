import { useRouteParams } from '@/components/routing/navigate'
import { availableMediaConditions, availableSleeveConditions } from '@/constants/conditions'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { faultOf, formOf, listingOf, withDefaultWeight, withWeight } from './listingForm'
import { ListingFormPage } from './ListingFormPage'

/** The form by which a copy is put up for sale. Who opens it sends the listing, and tells how that ended. */
export function AddInventoryBottomsheet() {
  const { addToInventory, refused } = useRouteParams(ROUTES.SELL_A_COPY)
  return (
    <ListingFormPage
      title={translate('SellCopy')}
      initial={formOf(refused)}
      mediaGrades={availableMediaConditions}
      sleeveGrades={availableSleeveConditions}
      mostNotes={499}
      withWeight={withWeight}
      withDefaultWeight={withDefaultWeight}
      faultOf={faultOf}
      onSave={(form) => addToInventory(listingOf(form))}
    />
  )
}
