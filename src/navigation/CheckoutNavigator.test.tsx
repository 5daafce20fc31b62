import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render } from '@testing-library/react-native'
import { ScreenStackItem } from 'react-native-screens'
import { navigationRef, openCheckout } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'
import { CheckoutNavigator } from './CheckoutNavigator'

jest.mock('./NavigatorScreensIndex', () => ({
  screenOf: () => jest.requireActual('@/components/testing/twoTabs').EmptyPage,
}))

const Stack = createNativeStackNavigator()

test.each([
  ['a page in place of the payment', () => openCheckout(ROUTES.PAY_NOW, { purchaseId: 1 }), 'push'],
  ['a form above one of another order', () => openCheckout(ROUTES.SHIPPING_ADDRESS), 'modal'],
])('on an iPhone the payment confirmation is %s', (_, openBeneath, presentation) => {
  // React Native renders its LogBox around a form, and updates it a moment later.
  jest.useFakeTimers()
  const { UNSAFE_getAllByType } = render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name={ROUTES.CHECKOUT_NAV} component={CheckoutNavigator} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  act(openBeneath)
  act(() => openCheckout(ROUTES.PAYMENT_CONFIRMATION, { purchaseId: 1 }))
  expect(UNSAFE_getAllByType(ScreenStackItem).at(-1)?.props).toMatchObject({
    stackPresentation: presentation,
  })
})
