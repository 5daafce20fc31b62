import { useEffect } from 'react'
import { Keyboard, Platform, View, type TextInputProps } from 'react-native'
import { DropDown } from '@/components/forms/DropDown'
import { FieldError } from '@/components/forms/FieldError'
import { LabelledField } from '@/components/forms/LabelledField'
import { TextField } from '@/components/forms/TextField'
import { ErrorNotice } from '@/components/loading/ErrorNotice'
import { useLoaded } from '@/components/loading/useLoaded'
import { findCountryByName } from '@/constants/countryFlags'
import { translate } from '@/i18n/translate'
import { getCountry, getRegionList } from '@/state/actions/account'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import {
  NOT_LOADED,
  type AddressErrors,
  type AddressField,
  type AddressForm,
  type AddressValues,
} from './useAddressForm'

const required = [
  ['name', 'NameErrorMessage'],
  ['address1', 'AddressErrorMessage'],
  ['city', 'CityErrorMessage'],
  ['postal_code', 'PostalCodeErrorMessage'],
] as const

/** A missing country is reported only once the text fields are filled in. */
export function checkPostalAddress(values: AddressValues): AddressErrors {
  const missing = required.filter(([field]) => !values[field].trim())
  if (missing.length)
    return Object.fromEntries(missing.map(([field, message]) => [field, translate(message)]))
  return values.country ? {} : { country: translate('CountryErrorMessage') }
}

const isBrowser = Platform.OS === 'web'

// React Native on Android takes 'address-line1' and 'address-line2' for region and city. iOS uses `textContentType`.
const inputs: { readonly [Field in AddressField]?: TextInputProps } = {
  name: { placeholder: 'Name', autoComplete: 'name' },
  address1: {
    placeholder: 'Address line 1',
    autoComplete: isBrowser ? 'address-line1' : 'street-address',
    textContentType: 'streetAddressLine1',
  },
  address2: {
    placeholder: 'Address line 2',
    autoComplete: isBrowser ? 'address-line2' : 'postal-address-extended',
    textContentType: 'streetAddressLine2',
  },
  city: {
    placeholder: 'City',
    autoComplete: isBrowser ? undefined : 'postal-address-locality',
    textContentType: 'addressCity',
  },
  postal_code: { placeholder: 'Postal Code', autoComplete: 'postal-code' },
  phone: { keyboardType: 'phone-pad', autoComplete: 'tel' },
  paypal_email: { keyboardType: 'email-address', autoComplete: 'email', autoCapitalize: 'none' },
}

/** Text fields under one label. */
export function AddressInputs(props: { form: AddressForm; label: string; fields: AddressField[] }) {
  const { form, label, fields } = props
  return (
    <LabelledField label={label}>
      {fields.map((field) => (
        <View key={field} style={{ gap: 4 }}>
          <TextField
            {...inputs[field]}
            label={(fields.length > 1 && inputs[field]?.placeholder) || label}
            value={form.values[field]}
            onChangeText={(text) => form.change({ [field]: text })}
          />
          <FieldError message={form.errorOf(field)} />
        </View>
      ))}
    </LabelledField>
  )
}

export const AddressLoadNotice = ({ form }: { form: AddressForm }) =>
  form.hasLoadFailed && <ErrorNotice message={NOT_LOADED} onRetry={form.reload} />

export function CountryPicker({ form }: { form: AddressForm }) {
  const dispatch = useAppDispatch()
  const { getCountrySuccess: countries, getCountryError } = useAppSelector((state) => state.getCountry)
  useEffect(() => void dispatch(getCountry()), [dispatch])

  const onselectCountry = (country: { value: string }) => form.change({ country: country.value, state: '' })

  return (
    <LabelledField label={translate('Country')}>
      {countries?.length ? (
        <DropDown
          label={translate('Country')}
          title={form.values.country || 'Select Country'}
          data={countries.map(({ name }) => ({ value: name }))}
          selectItem={onselectCountry}
          onPress={Keyboard.dismiss}
        />
      ) : (
        Boolean(getCountryError) && <ErrorNotice onRetry={() => void dispatch(getCountry())} />
      )}
      <FieldError message={form.errorOf('country')} />
    </LabelledField>
  )
}

/** The regions of the country that the form shows, if it has any. */
export function RegionPicker({ form }: { form: AddressForm }) {
  const dispatch = useAppDispatch()
  const { country, state } = form.values
  const countries = useAppSelector(({ getCountry: slice }) => slice.getCountrySuccess)
  const countryCode = (
    countries?.find(({ name }) => name === country) ?? findCountryByName(country)
  )?.code.trim()

  // The slice may hold the regions of the stored country or of an earlier choice, so the form keeps its own.
  const regions = useLoaded(countryCode ?? '', async () => {
    const list = countryCode ? await dispatch(getRegionList({ countryCode })) : []
    if (!list) throw new Error('The regions could not be loaded.')
    return list
  })
  const onStateSelection = (region: { value: string }) => form.change({ state: region.value })

  if (!regions.data?.length && !regions.hasFailed) return null
  return (
    <LabelledField label={translate('Region/State')}>
      {regions.data ? (
        <DropDown
          label={translate('Region/State')}
          title={state || 'Select Region/State'}
          data={regions.data.map(({ name }) => ({ value: name }))}
          selectItem={onStateSelection}
          onPress={Keyboard.dismiss}
        />
      ) : (
        <ErrorNotice onRetry={() => void regions.retry()} />
      )}
    </LabelledField>
  )
}
