import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { useEffect, useState } from 'react'
import { KeyboardProvider } from 'react-native-keyboard-controller'
import { BugReportSheet } from '@/components/BugReportSheet'
import { ConsentSheet } from '@/components/ConsentSheet'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { LuciqFloatingButton } from '@/components/LuciqFloatingButton'
import { ScrollProvider } from '@/components/ScrollProvider'
import { View } from '@/components/View'
import { authPromotionModalRef, openAuthPromotionModal } from '@/core/authPromotion'
import { logAppError } from '@/core/logAppError'
import { useGlobalAuth } from '@/core/session'
import { useStoredText } from '@/core/storage'
import { remoteConfigInstance } from '@/platform/monitoring'
import { AuthPromotionModal } from '@/screens/signIn/AuthPromotionModal'
import { useAppSelector } from '@/state/hooks'
import { decideBugReportButton } from './bugReportDecision'
import { ForceUpdate } from './ForceUpdate'
import { NavigationContainer } from './NavigationContainer'
import { Root } from './Root'

/** Whether the bug-report button shows; decided anew whenever something it depends on changes. */
function useBugReportButton(username: string | undefined) {
  const [isVisible, setIsVisible] = useState(false)
  const profile = useAppSelector((state) => state.userProfileReducer.getUserProfileSuccess)
  const [choice] = useStoredText('instabug')

  const [configChanges, setConfigChanges] = useState(0)

  useEffect(() => {
    void decideBugReportButton(username, profile).then((next) => {
      if (next !== undefined) setIsVisible(next)
    })
  }, [username, profile, choice, configChanges])

  useEffect(
    () =>
      remoteConfigInstance.onUpdated(async () => {
        try {
          if (await remoteConfigInstance.activate()) setConfigChanges((count) => count + 1)
        } catch (error) {
          logAppError(error, { fingerprint: 'RootNavigator|onConfigUpdated' })
        }
      }),
    [],
  )

  return isVisible
}

/** The navigation, and what floats above every screen. */
export function RootNavigator() {
  const { user } = useGlobalAuth()
  const username = useSignedInName()
  const isBugReportButtonVisible = useBugReportButton(username)
  const isNobodySignedIn = user === null && !username

  useEffect(() => {
    if (isNobodySignedIn) openAuthPromotionModal()
  }, [isNobodySignedIn])

  return (
    <KeyboardProvider>
      <BottomSheetModalProvider>
        <NavigationContainer>
          <ForceUpdate>
            <ScrollProvider>
              <View flex={1}>
                <Root />
                <LuciqFloatingButton isVisible={isBugReportButtonVisible} />
              </View>
            </ScrollProvider>
          </ForceUpdate>
          <AuthPromotionModal ref={authPromotionModalRef} />
          <ConsentSheet />
          <BugReportSheet />
        </NavigationContainer>
      </BottomSheetModalProvider>
    </KeyboardProvider>
  )
}
