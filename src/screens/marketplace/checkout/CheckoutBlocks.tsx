import { Pressable, View } from 'react-native'
import { OptionalButton } from '@/components/buttons/OptionalButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { inlineLinkProps, selectedProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { LinkHelper } from '@/components/routing/LinkHelper'
import { openScreen } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { URLs } from '@/constants/URLs'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { translate } from '@/i18n/translate'
import type { BuyerAddress, CartOrder, SellerCheckout } from '@/state/records'
import { joined } from '@/utils/joined'
import { Section } from './Section'

function changeAddress() {
  void logEvent(AnalyticsGeneralEventKey.CHECKOUT_CLICK_SHIPPING_ADDRESS)
  openScreen(ROUTES.SHIPPING_ADDRESS)
}

export function AddressBlock({ address, isFixed }: { address: BuyerAddress; isFixed: boolean }) {
  const { name, address1, address2, city, state, postal_code, country } = address
  const lines = [
    name,
    joined(', ', address1, address2),
    joined(', ', city, state),
    joined(', ', postal_code, country),
  ]
  return (
    <Section heading={translate('ShippingAddress')}>
      <View>
        <Text variant="F400P14lh20">{joined('\n', ...lines)}</Text>
        <Pressable
          role="button"
          disabled={isFixed}
          onPress={changeAddress}
          style={{ alignSelf: 'flex-start', justifyContent: 'center', minHeight: 44, marginBottom: -8 }}
        >
          <Text variant="F500S14" color="linkPrimaryEnabled" textDecorationLine="underline">
            {translate('ChangeAddress')}
          </Text>
        </Pressable>
      </View>
    </Section>
  )
}

type ShippingMethodsProps = {
  methods: SellerCheckout['shipping_methods']
  selected: number
  onSelect: (index: number) => void
}

export function ShippingMethods({ methods, selected, onSelect }: ShippingMethodsProps) {
  return methods.map(({ method_name, delivery_estimate, price }, index) => (
    <OptionalButton
      key={index}
      {...(methods.length > 1 && selectedProps(index === selected))}
      onPress={methods.length > 1 ? () => onSelect(index) : null}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 }}
    >
      {methods.length > 1 && <Radio isOn={index === selected} />}
      <View style={{ flex: 1 }}>
        <Text variant="F400P14lh20">
          {delivery_estimate ? `${translate('DeliveryIn')} ${delivery_estimate}` : method_name}
        </Text>
        {!!method_name && !!delivery_estimate && (
          <Text variant="F400P14lh20" color="textSecondary">
            {`${method_name} - ${price?.formatted ?? ''}`}
          </Text>
        )}
      </View>
    </OptionalButton>
  ))
}

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 })

function Radio({ isOn }: { isOn: boolean }) {
  const colors = useThemeColors()
  return (
    <View
      style={[
        circle(16),
        { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: colors.textSecondary },
      ]}
    >
      {isOn && <View style={[circle(10), { backgroundColor: colors.interactive }]} />}
    </View>
  )
}

export function TermsSentence({ item }: { item: CartOrder }) {
  const navigateSellersTermsAndConditions = () => {
    void logEvent(AnalyticsGeneralEventKey.CHECKOUT_CLICK_SELLER_TERMS)
    openScreen(ROUTES.SELLER_TERMS_CONDITION, { item })
  }
  return (
    <Text variant="F400P14lh20">
      {`${translate('PlaceOrderDescription')} `}
      <Text textDecorationLine="underline" {...inlineLinkProps(() => void LinkHelper(URLs.buyer_Policy))}>
        {translate('Buyer_Policy')}
      </Text>
      {` ${translate('And')} `}
      <Text textDecorationLine="underline" {...inlineLinkProps(navigateSellersTermsAndConditions)}>
        {translate('SellersTerms')}
      </Text>
    </Text>
  )
}
