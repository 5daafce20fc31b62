import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render } from '@testing-library/react-native'
import { goBack, navigationRef, openScreen, openTab } from '@/components/routing/navigate'
import { twoTabs } from '@/components/testing/twoTabs'
import { ROUTES } from '@/constants/routes'
import { createFrontWatch } from './frontWatch'

const Stack = createNativeStackNavigator()
const App = twoTabs(ROUTES.LEGALS)

test('tells when a screen opens or closes, and not when the tab changes', () => {
  const changed = jest.fn()
  const watch = createFrontWatch(changed)
  render(
    <NavigationContainer
      ref={navigationRef}
      onReady={() => watch(navigationRef.getRootState())}
      onStateChange={watch}
    >
      <Stack.Navigator>
        <Stack.Screen name={ROUTES.APP} component={App} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  const callsAfter = (step: () => void) => {
    act(step)
    return changed.mock.calls.length
  }
  expect([
    callsAfter(() => openScreen(ROUTES.LEGALS)),
    callsAfter(() => openTab(ROUTES.COLLECTION_TAB)),
    callsAfter(() => openTab(ROUTES.EXPLORE_TAB)),
    callsAfter(goBack),
  ]).toEqual([1, 1, 1, 2])
})
