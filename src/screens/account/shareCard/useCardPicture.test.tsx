import { act, render, screen } from '@testing-library/react-native'
import { Text, View } from 'react-native'
import { banner } from '@/platform/banner'
import { viewShot } from '@/platform/viewShot'
import { useCardPicture } from './useCardPicture'

jest.mock('@/platform/outside')
jest.mock('@/platform/banner')
jest.mock('@/platform/viewShot', () => ({ viewShot: { capture: jest.fn(), release: jest.fn() } }))
jest.useFakeTimers()

const capture = jest.mocked(viewShot.capture)
const onCaptured = jest.fn()
const wait = () => act(() => jest.advanceTimersByTimeAsync(5000))

function Card({ version }: { version: string }) {
  const { canvas, isCapturing } = useCardPicture(version, onCaptured)
  return <View ref={canvas}>{isCapturing && <Text>Waiting</Text>}</View>
}

beforeEach(() => jest.resetAllMocks())

test('a failed capture is tried once more, then reported, and the wait ends', async () => {
  capture.mockRejectedValue(new Error('No memory'))
  render(<Card version="red" />)
  await wait()
  expect(capture).toHaveBeenCalledTimes(2)
  expect(banner.show).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('Waiting')).toBeNull()
  expect(onCaptured).not.toHaveBeenCalled()
})

test('a slow capture of an earlier look does not replace the newer one', async () => {
  capture.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 8000, 'red.png')))
  capture.mockResolvedValueOnce('blue.png')
  render(<Card version="red" />)
  await wait()
  screen.rerender(<Card version="blue" />)
  await wait()
  expect(onCaptured.mock.calls).toEqual([['blue.png']])
})
