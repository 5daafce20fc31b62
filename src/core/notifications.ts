import { useEffect, useState } from 'react'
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
  }, [])

  return isPermitted
}

/** Takes the notification events that come while the app is open. None of them leads to an action. */
export const useNotifeeHandlers = (): void => {
  useEffect(() => notifications.onForegroundEvent(() => {}), [])
}
