import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider as StoreProvider } from 'react-redux'
import { navigationRef, type ScreenName } from '@/components/routing/navigate'
import type { RouteParams } from '@/components/routing/routeParams'
import { SheetHost } from '@/components/sheets/SheetHost'
import { Banners } from '@/components/shell/Banners'
import { ScrollProvider } from '@/components/shell/ScrollProvider'
import { TabBarHeightProvider } from '@/components/shell/TabBarHeightProvider'
import { ROUTES } from '@/constants/routes'
import * as start from '@/core/restoreSession'
import { AuthProvider } from '@/core/session'
import { sessionUser } from '@/core/sessionUser'
import { setItem } from '@/core/storage'
import { removeStoredIdentity } from '@/core/storedIdentity'
import { RealmProvider } from '@/mirror/useRealmContext'
import { logoutReducer } from '@/state/rootReducer'
import { store } from '@/state/store'
import { ThemeProvider } from '@/theme/ThemeProvider'

type Options<Name extends ScreenName> = {
  route?: Name
  params?: RouteParams[Name]
  /** Who is signed in; nobody when not given. */
  user?: string
  /** Fills the store or the mirror before the screen is drawn. */
  prepare?: () => unknown
}

const Stack = createNativeStackNavigator()
const Blank = () => null
const BENEATH = 'Beneath'

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/**
 * Draws a screen, or a part of one, in a unit test: with the app's providers, its sheets and banners, and an emptied
 * store. Every other screen is blank; `shownRoute` tells which is in front. Answer requests with `state/testServer.ts`.
 */
export async function renderScreen<Name extends ScreenName>(
  Screen: ComponentType,
  { route, params, user, prepare }: Options<Name> = {},
) {
  const name = route ?? 'Tested'
  store.dispatch(logoutReducer())
  await signIn(user)
  await prepare?.()

  const view = render(
    <SafeAreaProvider initialMetrics={metrics}>
      <RealmProvider>
        <AuthProvider>
          <TabBarHeightProvider>
            <ThemeProvider>
              <StoreProvider store={store}>
                <NavigationContainer
                  ref={navigationRef}
                  initialState={{ routes: [{ name: BENEATH }, { name, params }] }}
                >
                  <ScrollProvider>
                    <Stack.Navigator screenOptions={{ headerShown: false }}>
                      {[...new Set([BENEATH, name, ...Object.values(ROUTES)])].map((each) => (
                        <Stack.Screen key={each} name={each} component={each === name ? Screen : Blank} />
                      ))}
                    </Stack.Navigator>
                  </ScrollProvider>
                </NavigationContainer>
                <SheetHost />
                <Banners />
              </StoreProvider>
            </ThemeProvider>
          </TabBarHeightProvider>
        </AuthProvider>
      </RealmProvider>
    </SafeAreaProvider>,
  )
  // Lets the first effects send their requests.
  await act(async () => {})
  return view
}

/** The screen in front, with its parameters. After going back from the tested one it is "Beneath". */
export const shownRoute = () => navigationRef.getCurrentRoute()

async function signIn(username: string | undefined) {
  jest.spyOn(start, 'restoreSession').mockResolvedValue()
  if (!username) {
    removeStoredIdentity()
    return sessionUser.set(null)
  }
  await setItem('UserIdentity', JSON.stringify({ id: 1, username }))
  sessionUser.set({ accessToken: 'test', tokenType: 'Bearer', expiresAt: Number.MAX_SAFE_INTEGER })
}
