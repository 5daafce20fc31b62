import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { useWindowDimensions } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { useOrientation } from '@/components/hooks/useOrientation'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'
import { translate } from '@/i18n/translate'
import { DarkDiskIcon } from '@/icons'
import { useTheme } from '@/theme/ThemeProvider'
import { useSignIn } from './useSignIn'
import { WaveSpinner } from './WaveSpinner'

/** The first page of the promotion sheet. */
export function AuthPromotionMain() {
  const { isBusy, logIn, signUp } = useSignIn()
  const { colors } = useTheme()
  // To leave room for the buttons, the heading is smaller on a small phone, and the disc is left out in landscape.
  const isSmall = useWindowDimensions().height < 700
  const isUpright = useOrientation() === 'PORTRAIT'

  return (
    <BottomSheetScrollView
      contentContainerStyle={{
        flexGrow: 1,
        justifyContent: 'center',
        paddingHorizontal: 24,
        paddingBottom: 24,
      }}
    >
      <View alignItems="center">
        {isUpright && <DarkDiskIcon width={53} height={53} color={colors.textPrimary} />}
        <Text
          variant={isSmall ? 'F700S24' : 'F700S34'}
          textAlign="center"
          marginTop={isSmall ? 'm' : 'xl'}
          marginBottom={isSmall ? 'zero' : 'm'}
          role="heading"
        >
          {translate('UnlockUltimateRecordCollecting')}
        </Text>
        <View height={64}>{isBusy && <WaveSpinner color={colors.textPrimary} />}</View>
      </View>
      <Button
        label={translate('LogIn')}
        variant="primary"
        testID="auth-modal-signin-button"
        nativeID="Sign into Vellomi"
        disable={isBusy}
        onPress={logIn}
      />
      <Button
        label={translate('Signup')}
        variant="outline"
        testID="auth-modal-create-account-button"
        nativeID="Create Account"
        disable={isBusy}
        onPress={signUp}
      />
    </BottomSheetScrollView>
  )
}
