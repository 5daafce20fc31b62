import type { ReactNode } from 'react'
import { Keyboard, Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { BusyFields } from '@/components/forms/BusyFields'
import { CheckBoxRow } from '@/components/forms/CheckBoxRow'
import { DropDown } from '@/components/forms/DropDown'
import { HomeIndicatorSpacer } from '@/components/forms/HomeIndicatorSpacer'
import { KeyboardAwareScrollView } from '@/components/forms/keyboard'
import { LabelledField } from '@/components/forms/LabelledField'
import { PriceInput } from '@/components/forms/PriceInput'
import { TextField } from '@/components/forms/TextField'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { showTooLate } from '@/components/notices/flashMessages'
import { useToast } from '@/components/notices/useToast'
import { Text } from '@/components/primitives/Text'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { SheetHeader } from '@/components/sheets/SheetHeader'
import type { Grade } from '@/constants/conditions'
import { translate, type TranslationKey } from '@/i18n/translate'
import type { ListingForm } from './listingForm'

type ListingFormPageProps = {
  title: string
  form: ListingForm
  /** Of the price, where it is known. */
  currency: string | undefined
  /** It is being sent. */
  isBusy: boolean
  discard?: () => void
  change: (part: Partial<ListingForm>) => void
  mediaGrades: readonly Grade[]
  sleeveGrades: readonly Grade[]
  maxNotesLength: number
  /** What typing a weight and ticking its box change. */
  withWeight: (weight: string) => Partial<ListingForm>
  withDefaultWeight: (usesDefaultWeight: boolean) => Partial<ListingForm>
  /** Only when editing: the default weight locks its field, and labels tell what is private. */
  editing?: { statusField: ReactNode }
  /** The key of the message for the first error. */
  fault: TranslationKey | undefined
  onSave: () => void
  onCancel?: () => void
}

/** The form of a listing, new or old. It hands its values over and closes. */
export function ListingFormPage(props: ListingFormPageProps) {
  const { form, currency, change, editing, withWeight, withDefaultWeight } = props
  const colors = useThemeColors()
  const close = useCloseScreen()
  const { toast, showToast } = useToast()

  const save = () => {
    Keyboard.dismiss()
    if (props.fault) return showToast(translate(props.fault), 'error')
    props.onSave()
    close()
  }
  const cancel = () => {
    if (props.isBusy) showTooLate()
    props.onCancel?.()
    close()
  }

  const grades = [
    { field: 'condition', label: translate('MediaCondition'), choices: props.mediaGrades },
    { field: 'sleeve_condition', label: translate('SleeveCondition'), choices: props.sleeveGrades },
  ] as const
  const privately = { maxLength: 255, testID: undefined, note: editing && '(Private)' }
  const notes = [
    {
      field: 'comments',
      label: translate('ListingNotes'),
      maxLength: props.maxNotesLength,
      testID: 'inventory-listing-notes-input',
      note: undefined,
    },
    { field: 'external_id', label: translate('PrivateNotes'), ...privately },
    { field: 'location', label: translate('Location'), ...privately },
  ] as const
  const isWeightLocked = !!editing && form.usesDefaultWeight

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      <SheetHeader title={props.title} onClose={cancel} />
      <View style={{ flex: 1 }}>
        <KeyboardAwareScrollView keyboardShouldPersistTaps="handled" bounces={!editing}>
          <BusyFields isBusy={props.isBusy} discard={props.discard} style={{ gap: 16, padding: 16 }}>
            <LabelledField label={translate('Pricing')} note={currency && `(In ${currency})`}>
              <PriceInput
                label={translate('Pricing')}
                testID="inventory-pricing-input"
                value={form.price}
                onChangeText={(price) => change({ price })}
              />
              <CheckBoxRow
                label={translate('AllowOffers')}
                isChecked={form.allow_offers}
                onChange={(allow_offers) => change({ allow_offers })}
              />
            </LabelledField>
            {grades.map(({ field, label, choices }) => (
              <LabelledField key={field} label={label}>
                <DropDown
                  label={label}
                  data={choices}
                  title={form[field] || 'Select option'}
                  onPress={Keyboard.dismiss}
                  selectItem={({ value }) => change({ [field]: value })}
                />
              </LabelledField>
            ))}
            {editing?.statusField}
            <LabelledField label={translate('WeightInGrams')}>
              <TextField
                label={translate('WeightInGrams')}
                testID="inventory-weight-input"
                inputMode="numeric"
                readOnly={isWeightLocked}
                style={isWeightLocked && { backgroundColor: colors.backgroundBackground1 }}
                value={form.weight}
                onChangeText={(weight) => change(withWeight(weight))}
              />
              <CheckBoxRow
                label={translate('UseDefaultWeight')}
                isChecked={form.usesDefaultWeight}
                onChange={(isChecked) => change(withDefaultWeight(isChecked))}
              />
            </LabelledField>
            {notes.map(({ field, label, maxLength, testID, note }) => (
              <LabelledField key={field} label={label} note={note}>
                <TextField
                  multiline
                  label={label}
                  testID={testID}
                  maxLength={maxLength}
                  value={form[field]}
                  onChangeText={(text) => change({ [field]: text })}
                />
                <Text variant="F400S12" color="textSecondary" textAlign="right">
                  {`${form[field].length}/${maxLength}`}
                </Text>
              </LabelledField>
            ))}
          </BusyFields>
        </KeyboardAwareScrollView>
        {toast}
      </View>
      <View style={[footer, { borderColor: colors.borderLight }]}>
        <Pressable role="button" onPress={cancel} style={{ minHeight: 44, justifyContent: 'center' }}>
          <Text variant="F400S16" textDecorationLine="underline">
            {translate('Cancel')}
          </Text>
        </Pressable>
        <Button label={translate('Save')} loading={props.isBusy} disable={props.isBusy} onPress={save} />
      </View>
      <HomeIndicatorSpacer />
    </View>
  )
}

const footer = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: 16,
  borderTopWidth: 1,
} as const
