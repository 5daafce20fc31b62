import { act, render } from '@testing-library/react-native'
import { Platform } from 'react-native'
import type { CameraProps } from 'react-native-vision-camera'
import { CameraView } from './CameraView'

const mockCamera = { props: {} as Partial<CameraProps> }
jest.mock('react-native-vision-camera', () => ({
  Camera(props: CameraProps) {
    mockCamera.props = props
    return null
  },
  getAllCameraDevices: () => [],
}))
jest.mock('react-native-vision-camera-barcode-scanner', () => ({ useBarcodeScannerOutput: () => ({}) }))
jest.mock('./barcodeReader', () => ({}))

test.each([
  { os: 'ios' as const, atFirst: ['on', 2] },
  { os: 'android' as const, atFirst: [undefined, undefined] },
])('torch and zoom are set anew whenever the camera begins to run, on $os', ({ os, atFirst }) => {
  jest.replaceProperty(Platform, 'OS', os)
  const device = { id: 'b', neutralZoom: 1, minZoom: 1, maxZoom: 4, hasTorch: true, supportsFocus: true }
  const ignore = () => {}
  render(
    <CameraView
      device={device}
      isActive
      zoom={2}
      torch="on"
      onCodes={ignore}
      onInitialized={ignore}
      onStarted={ignore}
      onStopped={ignore}
      onError={ignore}
    />,
  )
  const set = () => [mockCamera.props.torchMode, mockCamera.props.zoom]
  expect(set()).toEqual(atFirst)
  act(() => mockCamera.props.onStarted?.())
  expect(set()).toEqual(['on', 2])
  act(() => mockCamera.props.onStopped?.())
  expect(set()).toEqual([undefined, undefined])
  act(() => mockCamera.props.onStarted?.())
  expect(set()).toEqual(['on', 2])
})
