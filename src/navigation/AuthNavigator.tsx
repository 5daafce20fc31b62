import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { StatusBar } from '@/components/shell/StatusBar'
import { ROUTES } from '@/constants/routes'
import { useTheme } from '@/theme/ThemeProvider'
import { screenOf } from './NavigatorScreensIndex'
import { noHeader } from './noHeader'

const Stack = createNativeStackNavigator()

/** Replaces the app for people who are not signed in, when browsing without an account is switched off. */
export function AuthNavigator() {
  const { statusBarBackground, statusBarContent } = useTheme()
  return (
    <>
      <StatusBar translucent barStyle={statusBarContent} backgroundColor={statusBarBackground} />
      <Stack.Navigator screenOptions={noHeader}>
        <Stack.Screen name={ROUTES.SIGNIN_TO_VELLOMI} component={screenOf(ROUTES.SIGNIN_TO_VELLOMI)} />
      </Stack.Navigator>
    </>
  )
}
