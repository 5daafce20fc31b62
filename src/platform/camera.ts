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
    // A build for Apple's simulators has no scanner, and loading the scanner's package there would crash the app.
    if (phone.platform === 'ios' && phone.isEmulator) return undefined
    const { getAllCameraDevices, getDefaultCameraDevice } = await load()
    const main = await getDefaultCameraDevice('back')
    // The main lens of newer iPhones can't focus below 20 cm. The "dual-wide" device switches to the ultra-wide lens,
    // which can. Android has no such device, and the search would throw if one of its lenses can't be read.
    const devices = phone.platform === 'ios' ? getAllCameraDevices() : []
    const pair = devices.find(
      ({ type, physicalDevices }) =>
        type === 'dual-wide' && physicalDevices.every(({ supportsFocusMetering }) => supportsFocusMetering),
    )
    const device = pair ?? main
    if (!device) return undefined
    const { id, zoomLensSwitchFactors, minZoom, maxZoom, hasTorch, supportsFocusMetering } = device
    // The "dual-wide" device counts its zoom from the ultra-wide lens.
    const neutralZoom = zoomLensSwitchFactors[0] ?? 1
    return { id, neutralZoom, minZoom, maxZoom, hasTorch, supportsFocus: supportsFocusMetering }
  },
}
