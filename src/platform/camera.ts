import { appState } from './appState'
import type { CameraDevice, CameraPermission } from './camera.types'
import { device as phone } from './device'

// The package starts to look for cameras when it is loaded, and the home screen imports this file.
const load = () => import('react-native-vision-camera')

export const camera = {
  async permissionStatus(): Promise<CameraPermission> {
    const status = (await load()).VisionCamera.cameraPermissionStatus
    return status === 'authorized' ? 'granted' : status === 'not-determined' ? 'undetermined' : 'denied'
  },

  requestPermission: async (): Promise<CameraPermission> =>
    (await (await load()).VisionCamera.requestCameraPermission()) ? 'granted' : 'denied',

  /** Calls back when the permission may have changed: the user is back from the system's settings. */
  onPermissionChange: (listener: () => void): (() => void) =>
    appState.onChange((state) => state === 'active' && listener()),

  async backDevice(): Promise<CameraDevice | undefined> {
    // A build for Apple's simulators has no scanner, and to load the scanner's package there would end the app.
    if (phone.platform === 'ios' && phone.isEmulator) return undefined
    const device = await (await load()).getDefaultCameraDevice('back')
    if (!device) return undefined
    const { id, minZoom, maxZoom, hasTorch, supportsFocusMetering } = device
    return { id, neutralZoom: 1, minZoom, maxZoom, hasTorch, supportsFocus: supportsFocusMetering }
  },
}
