import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Button } from '@/components/buttons/Button'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'
import { StatusBar } from '@/components/shell/StatusBar'
import { Images } from '@/constants/images'
import { WIDTH } from '@/constants/layout'
import { ROUTES } from '@/constants/routes'
import { useScreenRender } from '@/core/useScreenRender'
import { translate } from '@/i18n/translate'
import { device } from '@/platform/device'
import { useSignIn } from './useSignIn'
import { WaveSpinner } from './WaveSpinner'

const WHITE = '#FFFFFF'
/** For the buttons. Their own colours follow the theme, and would be dark on dark. */
const CREAM = '#F5F4EC'

/** What people who are not signed in see when the app runs without the promotion sheet. The same in both themes. */
export function SigninToVellomi() {
  useScreenRender(ROUTES.SIGNIN_TO_VELLOMI)
  const { isBusy, logIn, signUp } = useSignIn()
  const { top, bottom } = useSafeAreaInsets()
  const width = WIDTH * 0.9

  return (
    <ScrollView
      testID="signin-view"
      style={{ flex: 1, backgroundColor: '#20201F' }}
      contentContainerStyle={{
        flexGrow: 1,
        alignItems: 'center',
        paddingTop: top + 64,
        paddingBottom: bottom + 16,
      }}
    >
      <StatusBar barStyle="light-content" />
      <CommonImage source={Images.VellomiLogo} style={{ width: 176, height: 64 }} />
      <Text variant="F500S24" textAlign="center" marginTop="m" style={{ width, color: WHITE }}>
        {translate('SubTitle')}
      </Text>
      <View flexGrow={1} minHeight={96} alignItems="center" justifyContent="center">
        {isBusy && <WaveSpinner color={WHITE} />}
      </View>
      <Button
        label={translate('LogIn')}
        variant="signin"
        width={width}
        borderRadius={4}
        style={{ backgroundColor: CREAM }}
        textStyle={{ color: '#31312F' }}
        testID="auth-signin-button"
        nativeID="Sign into Vellomi"
        disable={isBusy}
        onPress={logIn}
      />
      <Button
        label={translate('Signup')}
        variant="signup"
        width={width}
        borderRadius={4}
        style={{ borderColor: CREAM }}
        textStyle={{ color: WHITE }}
        testID="auth-create-account-button"
        nativeID="Create Account"
        disable={isBusy}
        onPress={signUp}
      />
      <Text marginTop="m" textAlign="center" style={{ color: '#CECDC6', fontSize: 13 }}>
        {`v${device.version} (${device.buildNumber})`}
      </Text>
    </ScrollView>
  )
}
