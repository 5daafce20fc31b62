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
    const { getAllCameraDevices, getDefaultCameraDevice } = await load()
    const main = await getDefaultCameraDevice('back')
    // The main lens of newer iPhones is blurred below 20 cm. Their wide one can focus there, and this device changes to it.
    // Android names no such pair, and the search would fail when one of its lenses can't be read.
    const devices = phone.platform === 'ios' ? getAllCameraDevices() : []
    const pair = devices.find(
      ({ type, physicalDevices }) =>
        type === 'dual-wide' && physicalDevices.every(({ supportsFocusMetering }) => supportsFocusMetering),
    )
    const device = pair ?? main
    if (!device) return undefined
    const { id, zoomLensSwitchFactors, minZoom, maxZoom, hasTorch, supportsFocusMetering } = device
    // Such a pair counts its zoom from the wide lens.
    const neutralZoom = zoomLensSwitchFactors[0] ?? 1
    return { id, neutralZoom, minZoom, maxZoom, hasTorch, supportsFocus: supportsFocusMetering }
  },
}
