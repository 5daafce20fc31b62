import { useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { TitleHeader } from '@/components/headers/TitleHeader'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { AuthInteractionGuard } from '@/components/routing/AuthInteractionGuard'
import { openScreen, useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { translate } from '@/i18n/translate'
import { AngleRightIcon, CheckIcon } from '@/icons'
import { payPalCommerceCaptureClear } from '@/state/actions/payment'
import { clearUserPurchaseDetail } from '@/state/actions/purchases'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { colors } from '@/theme/colors'
import { startPayment } from '../payment/payPal'
import { darkButton, UnderlinedHeading } from './whitePageParts'

const openCart = () => openScreen(ROUTES.CART_LANDING)

/** Thanks for an order and offers to pay it. It is in no navigator: the checkout opens `PayNow` instead. */
export function PurchaseComplete() {
  const { sellerName, totalPrice, productDetails } = useRouteParams(ROUTES.PURCHASE_COMPLETE)
  const dispatch = useAppDispatch()
  const isCaptured = useAppSelector((state) => Boolean(state.payPalCapture.paypalCaptureSuccess))
  const [payWithPayPal] = useOneAtATime(() => dispatch(startPayment(productDetails)))
  const thanks = `${translate('ThankYouForOrderingFrom')} ${sellerName}`

  useEffect(() => {
    if (!isCaptured) return
    dispatch(payPalCommerceCaptureClear())
    dispatch(clearUserPurchaseDetail())
    openScreen(ROUTES.PURCHASE_DETAILS, { purchaseId: productDetails.id })
  }, [dispatch, isCaptured, productDetails.id])

  return (
    <AuthInteractionGuard>
      <Page header={<TitleHeader title={translate('PurchaseComplete')} onBackPress={openCart} />}>
        <ScrollView
          style={{ backgroundColor: colors.white }}
          contentContainerStyle={{ gap: 16, padding: 16 }}
        >
          <View accessible role="img" aria-label={`${thanks} Image`} style={tick}>
            <CheckIcon width={32} height={32} color={colors.white} />
          </View>
          <UnderlinedHeading text={thanks} />
          <Text variant="F400P14lh20" color="lockedBlack" textAlign="center">
            {`${translate('YourTotalForTheseItems')}, ${totalPrice}`}
          </Text>
          <View>
            {(['ViewThisPurchase', 'ViewAllYourPurchase'] as const).map((key) => (
              <View key={key} style={{ flexDirection: 'row', alignItems: 'center', minHeight: 50 }}>
                <Text variant="F400S16" color="lockedBlack" flex={1}>
                  {translate(key)}
                </Text>
                <AngleRightIcon width={20} height={20} color={colors.grey2} />
              </View>
            ))}
          </View>
          <Button {...darkButton} label={translate('ReturnToCart')} onPress={openCart} />
          <Button {...darkButton} label={translate('PayWithPayPal')} onPress={() => payWithPayPal()} />
        </ScrollView>
      </Page>
    </AuthInteractionGuard>
  )
}

const tick = {
  width: 60,
  height: 60,
  borderRadius: 30,
  alignSelf: 'center',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: colors.green00800B,
} as const
