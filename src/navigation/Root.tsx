import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { View } from '@/components/primitives/View'
import { ROUTES } from '@/constants/routes'
import { ENABLE_AUTH_PROMOTION } from '@/core/authPromotion'
import { useGlobalAuth } from '@/core/session'
import { useAppSelector } from '@/state/hooks'
import { AppStartSync } from './start/AppStartSync'
import { AuthNavigator } from './AuthNavigator'
import { CheckoutNavigator } from './CheckoutNavigator'
import { screenOf } from './NavigatorScreensIndex'
import { noHeader } from './noHeader'
import {
  phaseOf,
  useConsentCheck,
  useFirstFlows,
  useFreshStartAfterSession,
  useLaunch,
  useSessionFailSafe,
  useSettingsDefaults,
} from './start/startUpEffects'
import { TabNavigator } from './TabNavigator'
import { useHandleDeepLinking } from './links/useHandleDeepLinking'

const Stack = createNativeStackNavigator()

/** The top of the navigation, and the work at the start that depends on who is signed in. */
export function Root() {
  const { user, clearPendingState } = useGlobalAuth()
  const phase = phaseOf(user)
  const username = useSignedInName()
  const currency = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess?.curr_abbr)

  useSessionFailSafe(phase, clearPendingState)
  useFreshStartAfterSession(phase)
  useConsentCheck(username)
  useSettingsDefaults(username)
  useFirstFlows(phase)
  useLaunch(phase, username)
  useHandleDeepLinking(phase, currency)
  const isFirstPaintDone = useIsFirstPaintDone()

  return (
    <View flex={1}>
      <Stack.Navigator
        screenOptions={{ ...noHeader, gestureEnabled: false, animationTypeForReplace: 'push' }}
      >
        {ENABLE_AUTH_PROMOTION || phase === 'user' ? (
          <>
            <Stack.Screen name={ROUTES.APP} component={TabNavigator} />
            <Stack.Screen name={ROUTES.IMAGE_GALLERY} component={screenOf(ROUTES.IMAGE_GALLERY)} />
            <Stack.Screen
              name={ROUTES.IMAGE_GALLERY_DETAIL}
              component={screenOf(ROUTES.IMAGE_GALLERY_DETAIL)}
              options={{ animation: 'ios_from_right' }}
            />
            <Stack.Screen name={ROUTES.CHECKOUT_NAV} component={CheckoutNavigator} />
            <Stack.Screen
              name={ROUTES.IMAGE_GALLERY_OVERVIEW}
              component={screenOf(ROUTES.IMAGE_GALLERY_OVERVIEW)}
            />
          </>
        ) : (
          <Stack.Screen name={ROUTES.AUTH_STACK} component={AuthNavigator} />
        )}
      </Stack.Navigator>
      {isFirstPaintDone && <AppStartSync phase={phase} username={username} currency={currency} />}
    </View>
  )
}
