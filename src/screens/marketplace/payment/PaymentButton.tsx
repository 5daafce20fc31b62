import { ActivityIndicator, Image, Pressable, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { openPaymentPage } from '@/components/routing/LinkHelper'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { ExternalLinkIcon } from '@/icons'
import type { MarketplacePurchase } from '@/state/records'

const PAYPAL_GOLD = '#FFC439'

type PaymentButtonProps = { purchase: MarketplacePurchase; isCreating: boolean; onCommerce: () => void }

/** The best way of paying that the purchase offers: through the app, on PayPal's page, or on the web site. */
export function PaymentButton({ purchase, isCreating, onCommerce }: PaymentButtonProps) {
  const colors = useThemeColors()
  const { paypal_commerce, paypal } = purchase.payment_methods ?? {}
  const pay = useDeliberatePress(
    () => (paypal_commerce ? onCommerce() : openPaymentPage((paypal ? paypal.url : purchase.uri) ?? '')),
    purchase,
  )

  if (!paypal_commerce && !paypal)
    return (
      <View style={{ gap: 4 }}>
        <Text variant="F400P14lh20" textAlign="center">
          {translate('NoPaymentMethodAvailable')}
        </Text>
        <Button
          label={translate('PayOnVellomiDotCom')}
          accessibilityLabel={translate('PayWithPayPal')}
          icon={<ExternalLinkIcon color={colors.textPrimaryInverse} />}
          onPress={() => pay()}
        />
      </View>
    )

  return (
    <Pressable
      role="button"
      aria-label={translate('PayWithPayPal')}
      aria-busy={isCreating}
      disabled={isCreating}
      onPress={() => pay()}
      style={{
        height: 52,
        borderRadius: 26,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: PAYPAL_GOLD,
      }}
    >
      {isCreating ? (
        <ActivityIndicator aria-hidden color={colors.lockedBlack} />
      ) : (
        <Image aria-hidden source={Images.paypal} resizeMode="contain" style={{ width: 200, height: 40 }} />
      )}
    </Pressable>
  )
}
