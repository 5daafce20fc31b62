import { camera } from './camera'
import { takeSystemPhoto } from './cameraApp'
import { device } from './device'

const mockDevices: object[] = []
jest.mock('react-native-vision-camera', () => ({
  getAllCameraDevices: () => mockDevices,
  getDefaultCameraDevice: async () => ({ id: 'back', zoomLensSwitchFactors: [] }),
}))
jest.mock('expo-image-picker', () => ({ launchCameraAsync: async () => ({ canceled: true }) }))

test("Apple's simulators, whose builds have no scanner, never open a camera", async () => {
  device.isEmulator = false
  expect(await camera.backDevice()).toMatchObject({ id: 'back' })
  expect(await takeSystemPhoto()).toMatchObject({ isCancelled: true })
  device.isEmulator = true
  expect(await camera.backDevice()).toBeUndefined()
  await expect(takeSystemPhoto()).rejects.toThrow('no camera')
})

test.each([
  { hasFocus: true, used: { id: 'pair', neutralZoom: 2 } },
  { hasFocus: false, used: { id: 'back', neutralZoom: 1 } },
])('an iPhone uses its ultra-wide lens, too, if that has a focus: $hasFocus', async ({ hasFocus, used }) => {
  device.isEmulator = false
  const physicalDevices = [{ supportsFocusMetering: true }, { supportsFocusMetering: hasFocus }]
  mockDevices[0] = { id: 'pair', type: 'dual-wide', physicalDevices, zoomLensSwitchFactors: [2] }
  expect(await camera.backDevice()).toMatchObject(used)
})

test("an Android phone scans, too, when one of its lenses can't be read", async () => {
  jest.replaceProperty(device, 'platform', 'android')
  mockDevices[0] = {
    get type() {
      throw new Error('Failed to load metadata')
    },
  }
  expect(await camera.backDevice()).toMatchObject({ id: 'back', neutralZoom: 1 })
})
