import { useEffect, useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import { CustomCheckBox } from '@/components/forms/CustomCheckBox'
import type { KeyboardAwareScrollViewRef } from '@/components/forms/keyboard'
import { BusyFields } from '@/components/forms/BusyFields'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { URLs } from '@/constants/URLs'
import { getItem, setItem } from '@/core/storage'
import { translate } from '@/i18n/translate'
import { SettingHeader } from '../settings/SettingHeaderIndex'
import { SettingBar, SettingText } from '../settings/SettingRows'
import { FormContent } from '../settings/SettingsPage'
import {
  AddressInputs,
  AddressLoadNotice,
  checkPostalAddress,
  CountryPicker,
  RegionPicker,
} from './AddressFields'
import { POSTAL_FIELDS, useAddressForm } from './useAddressForm'

const CONSENT_KEY = 'buyerPolicyAccepted'

/** The address to which purchases are sent. The checkout opens it too. */
export function ShippingAddress() {
  const [agrees, setAgrees] = useState(() => Boolean(getItem(CONSENT_KEY)))
  useEffect(() => void setItem(CONSENT_KEY, agrees), [agrees])

  // On a small screen the first fields are out of sight when the button is pressed.
  const content = useRef<KeyboardAwareScrollViewRef>(null)
  const showFirstFields = () => content.current?.scrollTo({ y: 0 })
  const form = useAddressForm({
    shown: POSTAL_FIELDS,
    check: checkPostalAddress,
    also: { buyer_policy: agrees },
    onRefused: ({ name, address1, city }) => {
      if (name || address1 || city) showFirstFields()
    },
    onChanged: showFirstFields,
    onSaved: useCloseScreen(),
  })

  return (
    <Page header={<SettingHeader title="Shipping address" />}>
      <FormContent ref={content}>
        <AddressLoadNotice form={form} />
        <BusyFields isBusy={form.isLocked} discard={form.discard} style={{ gap: 16 }}>
          <AddressInputs form={form} label={translate('Name')} fields={['name']} />
          <AddressInputs form={form} label={translate('Address')} fields={['address1', 'address2']} />
          <AddressInputs form={form} label={translate('City')} fields={['city']} />
          <RegionPicker form={form} />
          <AddressInputs form={form} label={translate('PostalCode')} fields={['postal_code']} />
          <CountryPicker form={form} />
          <ConsentRow agrees={agrees} onChange={setAgrees} />
        </BusyFields>
        <SettingBar
          text={translate('SaveAddress')}
          disabled={!agrees}
          isBusy={form.isSaving}
          onPress={form.save}
        />
      </FormContent>
    </Page>
  )
}

/** The link stands beside the check box: inside it, screen readers could not reach it. */
function ConsentRow({ agrees, onChange }: { agrees: boolean; onChange: (agrees: boolean) => void }) {
  const policy = translate('VellomiBuyerPolicy')
  const target = { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 } as const
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 }}>
      <Pressable
        role="checkbox"
        aria-label={translate('IAgreeToThe') + policy}
        aria-checked={agrees}
        onPress={() => onChange(!agrees)}
        style={target}
      >
        <CustomCheckBox selected={agrees} />
        <SettingText>{translate('IAgreeToThe').trim()}</SettingText>
      </Pressable>
      <Pressable role="link" onPress={() => void LinkHelper(URLs.buyer_Policy)} style={target}>
        <Text variant="F400S14" color="textPrimary" lineHeight={20} textDecorationLine="underline">
          {policy}
        </Text>
      </Pressable>
    </View>
  )
}
