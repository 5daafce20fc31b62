import { useEffect, useState } from 'react'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { LuciqFloatingButton } from '@/components/shell/LuciqFloatingButton'
import { logAppError } from '@/core/logAppError'
import { useStoredText } from '@/core/storage'
import { remoteConfigInstance } from '@/platform/monitoring'
import { useAppSelector } from '@/state/hooks'
import { decideBugReportButton } from './bugReportDecision'

/** Whether the button shows is decided anew whenever something it depends on changes. */
export function BugReportButton() {
  const [isVisible, setIsVisible] = useState(false)
  const username = useSignedInName()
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

  return <LuciqFloatingButton isVisible={isVisible} />
}
