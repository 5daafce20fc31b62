import { Keyboard } from 'react-native'
import { BusyFields } from '@/components/forms/BusyFields'
import { DropDown } from '@/components/forms/DropDown'
import { LabelledField } from '@/components/forms/LabelledField'
import { StarRating } from '@/components/forms/StarRating'
import { Text } from '@/components/primitives/Text'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { CollectionField, Folder } from '@/state/records'
import { NotesList } from './NotesList'
import type { CopyFormValues } from './useCopyForm'

type CopyFormProps = {
  releaseId: number
  isBusy: boolean
  discard?: () => void
  form: Pick<CopyFormValues, 'values' | 'change' | 'changeNote'>
  folders: readonly Folder[]
  fields?: readonly CollectionField[]
  /** The return key starts a new line. */
  allowsLineBreaks?: boolean
}

/** Rating, folder and notes of a copy. */
export function CopyForm({
  releaseId,
  isBusy,
  discard,
  form,
  folders,
  fields,
  allowsLineBreaks,
}: CopyFormProps) {
  const { values, change, changeNote } = form
  const folder = folders.find(({ id }) => id === values.folder_id)

  const rate = (rating: number) => {
    Keyboard.dismiss()
    void logEvent(AnalyticsGeneralEventKey.RATING_SET, { item_id: releaseId, value: rating })
    change({ rating })
  }

  return (
    <BusyFields isBusy={isBusy} discard={discard} style={{ gap: 16 }}>
      <Text variant="F700S18" accessibilityRole="header">
        {translate('Myrating')}
      </Text>
      <StarRating
        rating={values.rating}
        starSize={28}
        selectedStar={rate}
        starContainerStyle={{ alignSelf: 'flex-start', marginStart: -8 }}
      />
      <LabelledField label={translate('Folder')}>
        <DropDown
          label={translate('Folder')}
          data={folders.map((option) => ({ ...option, value: option.name }))}
          title={folder?.name ?? 'Select option'}
          onPress={Keyboard.dismiss}
          selectItem={({ id }) => change({ folder_id: id })}
        />
      </LabelledField>
      <NotesList
        fields={fields}
        notes={values.notes}
        updateNote={changeNote}
        allowsLineBreaks={allowsLineBreaks}
      />
    </BusyFields>
  )
}
