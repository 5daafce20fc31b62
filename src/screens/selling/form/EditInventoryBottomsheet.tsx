import { Keyboard } from 'react-native'
import { DropDown } from '@/components/forms/DropDown'
import { LabelledField } from '@/components/forms/LabelledField'
import { useFormDraft, useWhenAccepted } from '@/components/forms/useFormDraft'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLoaded } from '@/components/loading/useLoaded'
import { useRouteParams } from '@/components/routing/navigate'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { ROUTES } from '@/constants/routes'
import { formDrafts } from '@/core/formDrafts'
import { getAPIRequest } from '@/core/restClient'
import { translate } from '@/i18n/translate'
import { listingPath } from '@/state/actions/inventory'
import type { Listing } from '@/state/records'
import {
  editableStatuses,
  editFaultOf,
  editFormOf,
  editOf,
  editParamsOf,
  type EditForm,
  type EditParams,
} from './listingEdit'
import { ListingFormPage } from './ListingFormPage'

const statusOptions = editableStatuses.map((value) => ({ value }))

async function readListing({ item_id }: EditParams) {
  if (item_id === undefined) return undefined
  return editParamsOf((await getAPIRequest<Listing>(listingPath(item_id))).data)
}

/** Keyed by listing id. */
const editedListings = formDrafts<EditForm>()

/** The form that edits a listing. The screen that opens it sends the changes and returns whether that worked. */
export function EditInventoryBottomsheet() {
  const params = useRouteParams(ROUTES.EDIT_INVENTORY) ?? {}
  const { item_id = 0, onSave } = params
  const newest = useLoaded(String(item_id), () => readListing(params))
  useWhenChanged(['visit', 'return'], newest.reload)
  const listing = newest.data ?? params

  // The page below may still show the listing as it was before the earlier attempt.
  const { values, changes, hasChanges, isSending, change, send, drop, discard } = useFormDraft(
    editedListings,
    String(item_id),
    editFormOf(listing),
    { isLoaded: !!newest.data },
  )
  useWhenAccepted(editedListings, String(item_id), useCloseScreen())

  const save = async () => (await onSave?.(editOf(changes, values))) ?? false

  const statusField = (
    <LabelledField label={translate('Status')}>
      <DropDown
        label={translate('Status')}
        data={statusOptions}
        title={values.status}
        onPress={Keyboard.dismiss}
        selectItem={({ value }) => change({ status: value })}
      />
    </LabelledField>
  )
  return (
    <ListingFormPage
      title={translate('EditListingDetails')}
      form={values}
      currency={listing.currAbbr}
      isBusy={isSending}
      discard={discard}
      change={change}
      mediaGrades={listing.availableMediaConditions ?? []}
      sleeveGrades={listing.availableSleeveConditions ?? []}
      maxNotesLength={500}
      withWeight={(weight) => ({ weight })}
      withDefaultWeight={(usesDefaultWeight) => ({
        usesDefaultWeight,
        weight: usesDefaultWeight ? '' : String(listing.estimatedWeight ?? ''),
      })}
      editing={{ statusField }}
      fault={editFaultOf(changes)}
      onSave={() => (hasChanges ? send(save) : void save())}
      onCancel={drop}
    />
  )
}
