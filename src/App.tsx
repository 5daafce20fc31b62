import { useEffect } from 'react'
import { Dimensions, StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { enableFreeze } from 'react-native-screens'
import { Provider as StoreProvider } from 'react-redux'
import { Banners } from '@/components/shell/Banners'
import { NewestWindow } from '@/components/shell/NewestWindow'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { TabBarHeightProvider } from '@/components/shell/TabBarHeightProvider'
import { followConsent } from '@/core/consent'
import { initializeLaunchDarkly } from '@/core/featureFlags'
import { logAppError } from '@/core/logAppError'
import { useNotifeeHandlers } from '@/core/notifications'
import { AuthProvider } from '@/core/session'
import { isFreshInstallAndInit } from '@/core/storage'
import { setI18nConfig } from '@/i18n/translate'
import { RealmProvider } from '@/mirror/useRealmContext'
import { clearWidgetWithCollection } from '@/mirror/widgetStore'
import { ErrorHandler } from '@/navigation/ErrorHandler'
import { forgetLinks } from '@/navigation/links/useHandleDeepLinking'
import { RootNavigator } from '@/navigation/RootNavigator'
import { remoteConfigInstance } from '@/platform/monitoring'
import { followOtherTabs } from '@/platform/otherTabs'
import { settings } from '@/platform/settings'
import { splash } from '@/platform/splash'
import { supportChat } from '@/platform/supportChat'
import { tapGuard } from '@/platform/tapGuard'
import { requestFirstSpotlight } from '@/screens/explore/home/spotlights'
import { store } from '@/state/store'
import { ThemeProvider } from '@/theme/ThemeProvider'

function setUpSupportChat() {
  supportChat.initialise({
    applicationId: settings.supportChatApplicationId,
    clientId: settings.supportChatClientId,
    address: settings.supportChatAddress,
  })
  supportChat.setAnonymousIdentity()
}

/** Runs before the first screen, in this order. Nothing is awaited, and a step that fails does not stop the start. */
const startUp: [step: string, run: () => unknown][] = [
  ['splash', splash.keep],
  ['consent', followConsent],
  ['remoteConfigInstance', remoteConfigInstance.fetchAndActivate],
  ['setI18nConfig', setI18nConfig],
  ['isFreshInstallAndInit', isFreshInstallAndInit],
  ['zendesk', setUpSupportChat],
  ['initializeLaunchDarkly', initializeLaunchDarkly],
  ['widget', clearWidgetWithCollection],
  ['otherTabs', followOtherTabs],
]

for (const [step, run] of startUp) {
  const report = (error: unknown) => logAppError(error, { fingerprint: `index|initialize|${step}` })
  try {
    Promise.resolve(run()).catch(report)
  } catch (error) {
    report(error)
  }
}

requestFirstSpotlight()

// Screens that are out of sight are not re-rendered.
enableFreeze(true)

const { width, height } = Dimensions.get('window')

/** In a browser the safe-area insets are known only after the first render. Until then assume none, which is mostly right. */
const initialMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width, height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

export const App = () => (
  <NewestWindow>
    <Content />
  </NewestWindow>
)

function Content() {
  useNotifeeHandlers()
  useEffect(() => forgetLinks, [])
  const isFirstPaintDone = useIsFirstPaintDone()
  return (
    <GestureHandlerRootView style={StyleSheet.absoluteFill} {...tapGuard}>
      <SafeAreaProvider initialMetrics={initialMetrics}>
        <RealmProvider>
          <AuthProvider>
            <TabBarHeightProvider>
              <ThemeProvider>
                <StoreProvider store={store}>
                  <ErrorHandler>
                    <RootNavigator />
                  </ErrorHandler>
                  {isFirstPaintDone && <Banners />}
                </StoreProvider>
              </ThemeProvider>
            </TabBarHeightProvider>
          </AuthProvider>
        </RealmProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  )
}
