import { useState } from 'react'
import { Keyboard } from 'react-native'
import { DropDown } from '@/components/forms/DropDown'
import { LabelledField } from '@/components/forms/LabelledField'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { editableStatuses, editFaultOf, editFormOf, editOf } from './listingEdit'
import { ListingFormPage } from './ListingFormPage'

const statusOptions = editableStatuses.map((value) => ({ value }))

/** The form by which a listing is changed. Who opens it sends the changes, and tells how that ended. */
export function EditInventoryBottomsheet() {
  const params = useRouteParams(ROUTES.EDIT_INVENTORY) ?? {}
  const [status, setStatus] = useState(
    editableStatuses.find((value) => value === params.initialStatus) ?? 'For Sale',
  )
  const statusField = (
    <LabelledField label={translate('Status')}>
      <DropDown
        label={translate('Status')}
        data={statusOptions}
        title={status}
        onPress={Keyboard.dismiss}
        selectItem={({ value }) => setStatus(value)}
      />
    </LabelledField>
  )
  return (
    <ListingFormPage
      title={translate('EditListingDetails')}
      initial={editFormOf(params)}
      mediaGrades={params.availableMediaConditions ?? []}
      sleeveGrades={params.availableSleeveConditions ?? []}
      mostNotes={500}
      withWeight={(weight) => ({ weight })}
      withDefaultWeight={(usesDefaultWeight) => ({
        usesDefaultWeight,
        weight: usesDefaultWeight ? '' : String(params.estimatedWeight ?? ''),
      })}
      editing={{ currency: params.currAbbr ?? '', statusField }}
      faultOf={editFaultOf}
      onSave={(form) => params.onSave?.(editOf(form, status, params.initialWeight))}
    />
  )
}
