import { useIsFocused } from '@react-navigation/native'
import { act, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { setItem, storage } from '@/core/storage'
import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import { device } from '@/platform/device'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { RandomCollectionItemModal } from './RandomCollectionItemModal'

const mockListeners = new Set<() => void>()
jest.mock('@/platform/shake', () => ({
  shake: {
    onShake(listener: () => void) {
      mockListeners.add(listener)
      return () => mockListeners.delete(listener)
    },
  },
}))
jest.mock('@/platform/outside')
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<Record<string, unknown>>('@react-navigation/native'),
  useIsFocused: jest.fn(),
}))
jest.mock('@gorhom/bottom-sheet', () => ({
  BottomSheetScrollView: ({ children }: { children: ReactNode }) => children,
}))
jest.mock('@/components/sheets/BaseSheet', () => ({
  BaseSheet: ({ children }: { children: ReactNode }) => children,
}))

const random = jest.spyOn(Math, 'random')
const shakeAt = (time: number, draw: number) =>
  act(() => {
    jest.setSystemTime(time)
    random.mockReturnValue(draw)
    mockListeners.forEach((listener) => listener())
  })
const shownTitle = () => screen.queryByText(/^(Night|blue|Road) \d$/)?.props['children']
const open = () => render(<RandomCollectionItemModal />, { wrapper: ThemeProvider })

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'setImmediate'] })
  device.isEmulator = false
  storage.set('randomItem', true)
  jest.mocked(useIsFocused).mockReturnValue(true)
  await setItem('UserIdentity', JSON.stringify({ id: 1, username: 'ann' }))
  database.write(() => {
    for (const number of [0, 1, 2])
      database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(number)))
  })
})

test('one shake shows one copy, even if it is detected several times', () => {
  open()
  shakeAt(10_000, 0)
  expect(shownTitle()).toBe('Night 0')
  shakeAt(10_600, 0.5)
  expect(shownTitle()).toBe('Night 0')
  shakeAt(11_000, 0.99)
  expect(shownTitle()).toBe('Road 2')
})

test.each([
  ['in a screen that is not in front', () => jest.mocked(useIsFocused).mockReturnValue(false)],
  ['with the setting off', () => storage.set('randomItem', false)],
  ['with nobody signed in', () => storage.remove('UserIdentity')],
])('a shake shows nothing %s', (_, change) => {
  change()
  open()
  shakeAt(10_000, 0)
  expect(shownTitle()).toBeUndefined()
})
