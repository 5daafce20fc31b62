import { camera } from './camera'
import { takeSystemPhoto } from './cameraApp'
import { device } from './device'

jest.mock('react-native-vision-camera', () => ({ getDefaultCameraDevice: async () => ({ id: 'back' }) }))
jest.mock('expo-image-picker', () => ({ launchCameraAsync: async () => ({ canceled: true }) }))

test("Apple's simulators, whose builds have no scanner, never open a camera", async () => {
  device.isEmulator = false
  expect(await camera.backDevice()).toMatchObject({ id: 'back' })
  expect(await takeSystemPhoto()).toMatchObject({ isCancelled: true })
  device.isEmulator = true
  expect(await camera.backDevice()).toBeUndefined()
  await expect(takeSystemPhoto()).rejects.toThrow('no camera')
})
