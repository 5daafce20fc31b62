import { act, fireEvent, screen } from '@testing-library/react-native'
import { Alert, Vibration } from 'react-native'
import { goBack } from '@/components/routing/navigate'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { storage } from '@/core/storage'
import { camera } from '@/platform/camera'
import type { CameraDevice, CameraPermission, CameraViewProps } from '@/platform/camera.types'
import { BarcodeScanner } from './BarcodeScanner'

const mockView = { props: {} as CameraViewProps, focus: jest.fn(async () => {}) }

jest.mock('@/platform/outside')
jest.mock('@/platform/barcodeReader', () => ({}))
jest.mock('@/platform/cameraApp', () => ({}))
jest.mock('./PreviewSheet', () => ({ PreviewSheet: () => null }))
jest.mock('@/platform/CameraView', () => ({
  CameraView(props: CameraViewProps) {
    mockView.props = props
    require('react').useImperativeHandle(props.ref, () => mockView)
    return null
  },
}))

const device: CameraDevice = {
  id: 'b',
  neutralZoom: 2,
  minZoom: 1,
  maxZoom: 3.5,
  hasTorch: true,
  supportsFocus: true,
}
const wait = (time: number) => act(async () => void jest.advanceTimersByTime(time))
const scan = (...values: string[]) =>
  act(() => values.forEach((value) => mockView.props.onCodes([{ value }])))

function open(permission: CameraPermission = 'granted') {
  jest.spyOn(camera, 'permissionStatus').mockResolvedValue(permission)
  jest.spyOn(camera, 'requestPermission').mockResolvedValue(permission)
  jest.spyOn(camera, 'backDevice').mockResolvedValue(device)
  return renderScreen(BarcodeScanner, { route: ROUTES.BARCODE_SCANNER })
}

beforeEach(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] }))
afterEach(() => jest.useRealTimers())

test.each([
  ['its report', () => act(() => mockView.props.onStopped())],
  ['two seconds without one', () => wait(2000)],
])('the first code stops the camera and is searched for after %s', async (_, stop) => {
  await open()
  scan(' ')
  expect(mockView.props.isActive).toBe(true)
  scan('first', 'second')
  expect(mockView.props.isActive).toBe(false)
  expect(shownRoute()?.name).toBe(ROUTES.BARCODE_SCANNER)
  await stop()
  expect(shownRoute()?.params).toEqual({ searchString: 'first', isBarcodeScanned: true })
  act(goBack)
  expect(shownRoute()?.name).toBe('Beneath')
})

test.each([
  [undefined, [[100]]],
  [true, [[100]]],
  [false, []],
])('with haptic feedback set to %s a code vibrates %j', async (isOn, vibrations) => {
  const vibrate = jest.spyOn(Vibration, 'vibrate').mockClear()
  await open()
  if (isOn !== undefined) storage.set('hapticFeedback', isOn)
  scan('first', 'first')
  expect(vibrate.mock.calls).toEqual(vibrations)
})

test('leaving before the camera has stopped opens no search', async () => {
  await open()
  scan('first')
  act(goBack)
  act(() => mockView.props.onStopped())
  await wait(2000)
  expect(shownRoute()?.name).toBe('Beneath')
})

test('zoom goes round the levels that the device has, the torch toggles, and the focus returns to the middle', async () => {
  await open()
  fireEvent.press(screen.getByText('1x'))
  fireEvent.press(screen.getByLabelText('Turn flashlight on'))
  expect(mockView.props).toMatchObject({ zoom: 3, torch: 'on' })
  fireEvent.press(screen.getByText('1.5x'))
  expect(mockView.props.zoom).toBe(2)

  const picture = screen.getByTestId('camera-picture')
  const tap = () => fireEvent(picture, 'responderRelease', { nativeEvent: { locationX: 5, locationY: 7 } })
  fireEvent(picture, 'layout', { nativeEvent: { layout: { width: 300, height: 600 } } })
  tap()
  act(() => mockView.props.onInitialized(device))
  tap()
  await wait(2000)
  expect(mockView.focus.mock.calls).toEqual([[{ x: 5, y: 7 }], [{ x: 150, y: 300 }]])
})

test('a refused permission says so, and "Cancel" goes back', async () => {
  const alert = jest.spyOn(Alert, 'alert')
  await open('denied')
  await wait(0)
  const [title, , buttons] = alert.mock.calls[0] ?? []
  expect(title).toBe('Camera Permission Required')
  act(() => buttons?.find(({ text }) => text === 'Cancel')?.onPress?.())
  expect(shownRoute()?.name).toBe('Beneath')
})
