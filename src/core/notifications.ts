import { useEffect, useState } from 'react'
import { appState } from '@/platform/appState'
import { notifications } from '@/platform/notifications'

const mayNotify = async () => {
  const status = await notifications.permissionStatus()
  const answer = status === 'undecided' ? await notifications.requestPermission() : status
  return answer === 'authorized'
}

/** Whether the app may show notifications; asks the user once, if the question is still open. */
export const useNotificationPermission = (): boolean => {
  const [isPermitted, setIsPermitted] = useState(false)

  useEffect(() => {
    mayNotify().then(setIsPermitted, () => {})
    // The user may come back from the system's settings.
    return appState.onChange((state) => {
      if (state !== 'active') return
      notifications.permissionStatus().then(
        (status) => setIsPermitted(status === 'authorized'),
        () => {},
      )
    })
  }, [])

  return isPermitted
}

/** Takes the notification events that come while the app is open. None of them leads to an action. */
export const useNotifeeHandlers = (): void => {
  useEffect(() => notifications.onForegroundEvent(() => {}), [])
}
