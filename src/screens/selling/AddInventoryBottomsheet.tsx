import { useRef, useState } from 'react'
import { Keyboard, Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CheckBoxRow } from '@/components/forms/CheckBoxRow'
import { DropDown } from '@/components/forms/DropDown'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { KeyboardAwareScrollView } from '@/components/forms/keyboard'
import { LabelledField } from '@/components/forms/LabelledField'
import { useRouteParams } from '@/components/routing/navigate'
import { PriceInput } from '@/components/forms/PriceInput'
import { SafeAreaView } from '@/components/primitives/SafeAreaView'
import { SheetHeader } from '@/components/sheets/SheetHeader'
import { Text } from '@/components/primitives/Text'
import { TextField } from '@/components/forms/TextField'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { useToast } from '@/components/notices/useToast'
import { availableMediaConditions, availableSleeveConditions } from '@/constants/conditions'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { faultOf, formOf, listingOf, withDefaultWeight, withWeight, type ListingForm } from './listingForm'

const grades = [
  { field: 'condition', label: translate('MediaCondition'), choices: availableMediaConditions },
  { field: 'sleeve_condition', label: translate('SleeveCondition'), choices: availableSleeveConditions },
] as const

const notes = [
  { field: 'comments', label: translate('ListingNotes'), most: 499, testID: 'inventory-listing-notes-input' },
  { field: 'external_id', label: translate('PrivateNotes'), most: 255, testID: undefined },
  { field: 'location', label: translate('Location'), most: 255, testID: undefined },
] as const

/** The form by which a copy is put up for sale. Who opens it sends the listing, and tells how that ended. */
export function AddInventoryBottomsheet() {
  const { addToInventory, refused } = useRouteParams(ROUTES.SELL_A_COPY)
  const colors = useThemeColors()
  const close = useCloseScreen()
  const { toast, showToast } = useToast()
  const [form, setForm] = useState(() => formOf(refused))
  const isHandedOver = useRef(false)
  const change = (part: Partial<ListingForm>) => setForm((now) => ({ ...now, ...part }))

  const save = () => {
    Keyboard.dismiss()
    const fault = faultOf(form)
    if (fault) return showToast(translate(fault), 'error')
    // The form takes a moment to slide away, and a second tap must not list the copy twice.
    if (isHandedOver.current) return
    isHandedOver.current = true
    addToInventory(listingOf(form))
    close()
  }

  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      <SheetHeader title={translate('SellCopy')} onClose={close} />
      <View style={{ flex: 1 }}>
        <KeyboardAwareScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{ gap: 16, padding: 16 }}
        >
          <LabelledField label={translate('Pricing')}>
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
          <LabelledField label={translate('WeightInGrams')}>
            <TextField
              label={translate('WeightInGrams')}
              testID="inventory-weight-input"
              inputMode="numeric"
              value={form.weight}
              onChangeText={(weight) => change(withWeight(weight))}
            />
            <CheckBoxRow
              label={translate('UseDefaultWeight')}
              isChecked={form.usesDefaultWeight}
              onChange={(isChecked) => change(withDefaultWeight(isChecked))}
            />
          </LabelledField>
          {notes.map(({ field, label, most, testID }) => (
            <LabelledField key={field} label={label}>
              <TextField
                multiline
                label={label}
                testID={testID}
                maxLength={most}
                value={form[field]}
                onChangeText={(text) => change({ [field]: text })}
              />
              <Text variant="F400S12" color="textSecondary" textAlign="right">
                {`${form[field].length}/${most}`}
              </Text>
            </LabelledField>
          ))}
        </KeyboardAwareScrollView>
        {toast}
      </View>
      <View style={[footer, { borderColor: colors.borderLight }]}>
        <Pressable role="button" onPress={close} style={{ minHeight: 44, justifyContent: 'center' }}>
          <Text variant="F400S16" textDecorationLine="underline">
            {translate('Cancel')}
          </Text>
        </Pressable>
        <Button label={translate('Save')} onPress={save} />
      </View>
      <SafeAreaView edges={['bottom']} />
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
