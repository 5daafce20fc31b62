import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { BusyFields } from '@/components/forms/BusyFields'
import { Page } from '@/components/loading/Page'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { openScreen } from '@/components/routing/navigate'
import { Regex } from '@/constants/regex'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { PencilIcon } from '@/icons'
import { joined } from '@/utils/joined'
import { SettingHeader } from '../settings/SettingHeaderIndex'
import { SettingBar, SettingBlock, SettingText } from '../settings/SettingRows'
import { FormContent } from '../settings/SettingsPage'
import { AddressInputs, AddressLoadNotice } from './AddressFields'
import { useAddressForm, type AddressErrors, type AddressValues } from './useAddressForm'

const checkContact = ({ phone, paypal_email }: AddressValues): AddressErrors => ({
  ...(phone && !Regex.phoneRegex.test(phone) && { phone: 'Please enter valid phone number.' }),
  ...(paypal_email && !Regex.emailRegex.test(paypal_email) && { paypal_email: 'Please enter valid email.' }),
})

/** The buyer's address in short, and how sellers reach the buyer. */
export function ShippingInfo() {
  const colors = useThemeColors()
  const form = useAddressForm({
    // An untouched field that is empty because the load failed must not erase what the service holds.
    shown: [],
    check: checkContact,
    onRefused: (errors) => Object.values(errors).forEach((message) => showErrorMessage(message)),
  })
  const { name, address1, address2, city, state, postal_code, country } = form.values

  return (
    <Page header={<SettingHeader title="Shipping info" />}>
      <FormContent>
        <AddressLoadNotice form={form} />
        <SettingBlock heading={translate('ShippingInformation')}>
          <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 12, marginBottom: 12 }}>
            <View style={{ flex: 1 }}>
              <SettingText>{name}</SettingText>
              <SettingText>{`${address1} ${address2}`}</SettingText>
              <SettingText>{joined(', ', city, state, postal_code, country)}</SettingText>
            </View>
            <Pressable
              role="button"
              onPress={() => openScreen(ROUTES.SHIPPING_ADDRESS)}
              style={{ flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, paddingStart: 8 }}
            >
              <PencilIcon width={16} height={16} color={colors.textPrimary} />
              <Text variant="F500S14" textDecorationLine="underline">
                {translate('Edit')}
              </Text>
            </Pressable>
          </View>
        </SettingBlock>
        <SettingBlock heading={translate('Contactinfoforseller')} />
        <BusyFields isBusy={form.isLocked} discard={form.discard} style={{ gap: 16 }}>
          <AddressInputs form={form} label={translate('Phonenumber')} fields={['phone']} />
          <AddressInputs form={form} label={translate('Emailoptional')} fields={['paypal_email']} />
        </BusyFields>
        <SettingBar text={translate('Saveshippinginfo')} isBusy={form.isSaving} onPress={form.save} />
      </FormContent>
    </Page>
  )
}
