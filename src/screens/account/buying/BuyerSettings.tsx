import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TitleHeader } from '@/components/headers/TitleHeader'
import { BusyFields } from '@/components/forms/BusyFields'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { goBack, openScreen } from '@/components/routing/navigate'
import { Regex } from '@/constants/regex'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { clearBuyerAddressData, clearShippingAddress } from '@/state/actions/account'
import { useAppDispatch } from '@/state/hooks'
import { FormContent } from '../settings/SettingsPage'
import {
  AddressInputs,
  AddressLoadNotice,
  checkPostalAddress,
  CountryPicker,
  RegionPicker,
} from './AddressFields'
import { POSTAL_FIELDS, useAddressForm, type AddressErrors, type AddressValues } from './useAddressForm'

function check(values: AddressValues): AddressErrors {
  const errors = checkPostalAddress(values)
  if (!values.paypal_email || Regex.emailRegex.test(values.paypal_email)) return errors
  return { ...errors, country: undefined, paypal_email: translate('InValidErrorMessage') }
}

/** Address and contact details in one form. No page leads here. */
export function BuyerSettings() {
  const dispatch = useAppDispatch()
  const form = useAddressForm({
    shown: POSTAL_FIELDS,
    check,
    also: { buyer_policy: undefined },
    onSaved: () => {
      dispatch(clearShippingAddress())
      dispatch(clearBuyerAddressData())
      openScreen(ROUTES.ACCOUNT_PROFILE)
    },
  })

  return (
    <Page header={<TitleHeader title={translate('ShippingInformation')} />}>
      <FormContent>
        <Text variant="textSecondarySmall">{translate('DoubleCheckOrder')}</Text>
        <AddressLoadNotice form={form} />
        <BusyFields isBusy={form.isLocked} discard={form.discard} style={{ gap: 16 }}>
          <AddressInputs form={form} label="Full Name" fields={['name']} />
          <AddressInputs form={form} label="Address" fields={['address1', 'address2']} />
          <AddressInputs form={form} label="City/Town" fields={['city']} />
          <CountryPicker form={form} />
          <RegionPicker form={form} />
          <AddressInputs form={form} label="Postal Code" fields={['postal_code']} />
          <AddressInputs form={form} label="Contact Phone Number" fields={['phone']} />
          <AddressInputs form={form} label="Paypal Email Address" fields={['paypal_email']} />
        </BusyFields>
        <View style={{ flexDirection: 'row', gap: 12 }}>
          <View style={{ flex: 1 }}>
            <Button
              label={translate('SaveChanges')}
              paddingHorizontal="s"
              loading={form.isSaving}
              onPress={form.save}
            />
          </View>
          <View style={{ flex: 1 }}>
            <Button
              label={translate('Cancel')}
              paddingHorizontal="s"
              variant="outline"
              onPress={() => form.cancel(goBack)}
            />
          </View>
        </View>
      </FormContent>
    </Page>
  )
}
