import { NavigationContainer, type NavigationState } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render } from '@testing-library/react-native'
import { EmptyPage, twoTabs } from '@/components/testing/twoTabs'
import { ROUTES } from '@/constants/routes'
import {
  goBack,
  navigationRef,
  openCheckout,
  openOnTab,
  openScreen,
  openTab,
  returnToScreen,
} from './navigate'

const Root = createNativeStackNavigator()
const Stack = createNativeStackNavigator()

const App = twoTabs(
  ROUTES.SEARCH_LABEL,
  ROUTES.PUBLIC_PROFILE,
  ROUTES.SEARCH_PREDICTIVE,
  ROUTES.MULTI_ADD_TO_COLLECTION,
)
const Checkout = () => (
  <Stack.Navigator>
    <Stack.Screen name={ROUTES.PAYMENT_CONFIRMATION} component={EmptyPage} />
    <Stack.Screen name={ROUTES.PAY_NOW} component={EmptyPage} />
  </Stack.Navigator>
)

beforeEach(() => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen name={ROUTES.APP} component={App} />
        <Root.Screen name={ROUTES.CHECKOUT_NAV} component={Checkout} />
      </Root.Navigator>
    </NavigationContainer>,
  )
})

/** The screens of the stack in front, each with its first parameter. */
function shown() {
  let state = navigationRef.getRootState() as NavigationState | undefined
  let names: string[] = []
  while (state) {
    names = state.routes.map(({ name, params }) =>
      [name, ...Object.values(params ?? {}).slice(0, 1)].join(' '),
    )
    state = state.routes[state.index]?.state as NavigationState | undefined
  }
  return names
}

const label = (id: number) => act(() => openScreen(ROUTES.SEARCH_LABEL, { resource_url: `/labels/${id}` }))

test('a screen opens above the one in front, even if it is open already, and a double tap opens it once', () => {
  for (const id of [1, 2, 1, 1]) label(id)
  expect(shown()).toEqual([
    'HOME',
    'SEARCH_LABEL /labels/1',
    'SEARCH_LABEL /labels/2',
    'SEARCH_LABEL /labels/1',
  ])
})

test('a link goes back to the page that is open already, and a menu to the only screen of its kind', () => {
  label(1)
  label(2)
  act(() => returnToScreen(ROUTES.SEARCH_LABEL, { resource_url: 'https://api.example/labels/1' }))
  expect(shown()).toEqual(['HOME', 'SEARCH_LABEL https://api.example/labels/1'])
  act(() => openScreen(ROUTES.SEARCH_PREDICTIVE, { showPredictive: true }))
  label(2)
  act(() => openScreen(ROUTES.SEARCH_PREDICTIVE))
  expect(shown()).toHaveLength(3)
})

test('a slash in a text is no address', () => {
  for (const searchString of ['AC/DC', 'DC'])
    act(() => openScreen(ROUTES.SEARCH_PREDICTIVE, { searchString }))
  expect(shown()).toHaveLength(3)
})

test('a new callback does not make another screen, and is the one that counts', () => {
  const [first, second] = [jest.fn(), jest.fn()]
  act(() => openScreen(ROUTES.MULTI_ADD_TO_COLLECTION, { handleSuccess: first }))
  act(() => openScreen(ROUTES.MULTI_ADD_TO_COLLECTION, { handleSuccess: second }))
  expect(shown()).toHaveLength(2)
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ handleSuccess: second })
})

test('a page opened on a tab has the first screen of the tab beneath it, visited or not', () => {
  act(() => openOnTab(ROUTES.COLLECTION_TAB, ROUTES.PUBLIC_PROFILE, { userName: 'ann' }))
  expect(shown()).toEqual(['COLLECTION_RELEASE', 'PUBLIC_PROFILE ann'])
  act(() => openOnTab(ROUTES.EXPLORE_TAB, ROUTES.PUBLIC_PROFILE, { userName: 'bob' }))
  act(() => openOnTab(ROUTES.COLLECTION_TAB, ROUTES.PUBLIC_PROFILE, { userName: 'bob' }))
  expect(shown()).toEqual(['COLLECTION_RELEASE', 'PUBLIC_PROFILE ann', 'PUBLIC_PROFILE bob'])
})

test('a tab that is to show an artist’s copies keeps its one first screen, visited or not', () => {
  const show = (artist_name: string) =>
    act(() => openOnTab(ROUTES.COLLECTION_TAB, ROUTES.COLLECTION_RELEASE, { artist_name }))
  show('ann')
  expect(shown()).toEqual(['COLLECTION_RELEASE ann'])
  act(() => openTab(ROUTES.EXPLORE_TAB))
  show('bob')
  expect(shown()).toEqual(['COLLECTION_RELEASE bob'])
})

test('the checkout begins with the named screen, and what it does not know opens on the Explore tab', () => {
  act(() => openCheckout(ROUTES.PAY_NOW, { purchaseId: 7 }))
  expect(shown()).toEqual(['PAY_NOW 7'])
  label(1)
  expect(shown()).toEqual(['HOME', 'SEARCH_LABEL /labels/1'])
  act(() => goBack())
  expect(shown()).toEqual(['HOME'])
})
