import { useEffect, useEffectEvent, useState } from 'react'
import { useCloseScreen } from '@/components/routing/useCloseScreen'
import { translate } from '@/i18n/translate'
import { bugReporter } from '@/platform/bugReporter'
import { camera } from '@/platform/camera'
import type { CameraDevice } from '@/platform/camera.types'
import { links } from '@/platform/links'
import { systemDialog } from '@/platform/systemDialog'

const { log } = bugReporter

/** The back camera: undefined while it is looked for, null when there is none. */
export function useBackCamera() {
  const [device, setDevice] = useState<CameraDevice | null>()
  useEffect(() => {
    void camera
      .backDevice()
      .catch(() => undefined)
      .then((found) => {
        log.info(found ? `The device info is ${JSON.stringify(found)}` : 'No camera device available')
        setDevice(found ?? null)
      })
  }, [])
  return [device, setDevice] as const
}

/** Whether the camera may be used. Asks for it, and after a refusal shows the way to the settings. */
export function useCameraPermission() {
  const [isGranted, setGranted] = useState<boolean>()
  const closeScreen = useCloseScreen()

  useEffect(() => {
    const read = () =>
      void camera.permissionStatus().then(
        (status) => setGranted(status === 'granted'),
        () => setGranted(false),
      )
    read()
    return camera.onPermissionChange(read)
  }, [])

  const alertToOpenSettings = useEffectEvent((name: string) =>
    systemDialog.choose(
      `${name} Permission Required`,
      `To use this feature, please enable ${name.toLowerCase()} access in the device settings.`,
      { text: translate('Cancel'), onPress: closeScreen },
      { text: 'Open Settings', onPress: () => void links.openSystemSettings() },
    ),
  )

  useEffect(() => {
    if (isGranted === undefined) return
    log.info(`Camera Permission is ${isGranted}`)
    if (isGranted) return
    let isWaiting = true
    void camera
      .requestPermission()
      .catch(() => 'denied')
      .then((answer) => {
        log.info(`Camera Permission Request Result is ${answer === 'granted'}`)
        if (answer === 'granted') setGranted(true)
        else if (answer === 'denied' && isWaiting) alertToOpenSettings('Camera')
      })
    return () => {
      isWaiting = false
    }
  }, [isGranted])

  return !!isGranted
}
