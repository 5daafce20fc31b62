import type { ParamListBase } from '@react-navigation/native'
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
  type NativeStackScreenProps,
} from '@react-navigation/native-stack'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { SafeAreaView } from '@/components/primitives/SafeAreaView'
import type { ScreenName } from '@/components/routing/navigate'
import { StatusBar } from '@/components/shell/StatusBar'
import { ROUTES } from '@/constants/routes'
import { useTheme } from '@/theme/ThemeProvider'
import { screenOf } from './NavigatorScreensIndex'
import { noHeader } from './noHeader'

const Stack = createNativeStackNavigator()

const steps: ScreenName[] = [
  ROUTES.PAY_NOW,
  ROUTES.SHOP_CHECKOUT,
  ROUTES.PURCHASE_SETTINGS,
  ROUTES.PAYMENT_CONFIRMATION,
  ROUTES.SELLER_TERMS_CONDITION,
  ROUTES.SHIPPING_ADDRESS,
  ROUTES.SHIPPING_INFO,
  ROUTES.SHIPPING_POLICIES,
  ROUTES.MULTI_ADD_TO_COLLECTION,
]

/**
 * The payment confirmation replaces the payment page as a plain page: an iPhone would slide a form up, drop it and draw
 * it again. Only above another order's open form is it a form, too, or it would appear beneath that.
 */
function thanks({ navigation }: NativeStackScreenProps<ParamListBase>): NativeStackNavigationOptions {
  const aboveFirst = navigation.getState().routes[1]?.name
  const isPage = aboveFirst === ROUTES.PAY_NOW || aboveFirst === ROUTES.PAYMENT_CONFIRMATION
  return { presentation: isPage ? 'card' : 'modal' }
}

/** The steps of buying from one seller, above the tabs. Whoever opens it names the first step. */
export function CheckoutNavigator() {
  const sides = useSideInsets()
  const { statusBarContent } = useTheme()
  return (
    <>
      <StatusBar barStyle={statusBarContent} />
      <SafeAreaView edges={['top']} backgroundColor="backgroundBackground1" />
      <Stack.Navigator
        initialRouteName={ROUTES.PAYMENT_CONFIRMATION}
        screenOptions={{ ...noHeader, presentation: 'modal', contentStyle: sides }}
      >
        {steps.map((name) => (
          <Stack.Screen
            key={name}
            name={name}
            component={screenOf(name)}
            options={name === ROUTES.PAYMENT_CONFIRMATION ? thanks : undefined}
          />
        ))}
      </Stack.Navigator>
      <SafeAreaView edges={['bottom']} backgroundColor="backgroundDefault" />
    </>
  )
}
