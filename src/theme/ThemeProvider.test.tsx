import { act, renderHook } from '@testing-library/react-native'
import { Appearance } from 'react-native'
import { storage } from '@/core/storage'
import { appState, type ForegroundState } from '@/platform/appState'
import { ThemeProvider, useTheme } from './ThemeProvider'

jest.mock('@/platform/outside')

let scheme: 'light' | 'dark'
let tellScheme: () => void
let tellState: () => void
let foreground: ForegroundState

beforeEach(() => {
  storage.remove('userThemeOverride')
  storage.remove('lastSystemScheme')
  foreground = 'active'
  jest.spyOn(Appearance, 'getColorScheme').mockImplementation(() => scheme)
  jest.spyOn(Appearance, 'addChangeListener').mockImplementation((listener) => {
    tellScheme = () => listener({ colorScheme: scheme })
    return { remove: () => {} }
  })
  jest.spyOn(appState, 'current').mockImplementation(() => foreground)
  jest.spyOn(appState, 'onChange').mockImplementation((listener) => {
    tellState = () => listener(foreground)
    return () => {}
  })
})

/** Records the mode of every render, to catch a flash of the wrong scheme. */
function start() {
  const drawn: boolean[] = []
  const { result } = renderHook(
    () => {
      const theme = useTheme()
      drawn.push(theme.isDark)
      return theme
    },
    { wrapper: ThemeProvider },
  )
  return { result, drawn }
}

const systemTurns = (to: typeof scheme) =>
  act(() => {
    scheme = to
    tellScheme()
  })

test('follows the system until the user chooses, and again once the system changes', async () => {
  scheme = 'dark'
  const { result } = start()
  expect(result.current.isDark).toBe(true)
  expect(result.current.colors.textPrimary).toBe('#ffffffe6')

  await act(() => result.current.toggleDarkMode())
  expect(result.current.isDark).toBe(false)

  systemTurns('light')
  systemTurns('dark')
  expect(result.current.isDark).toBe(true)
})

test('a toggle function kept from an earlier render switches away from the mode now shown', async () => {
  scheme = 'light'
  const { result } = start()
  const { toggleDarkMode } = result.current
  await act(() => toggleDarkMode())
  await act(() => toggleDarkMode())
  expect(result.current.isDark).toBe(false)
})

test('keeps the choice across a restart', async () => {
  scheme = 'light'
  const { result } = start()
  await act(() => result.current.toggleDarkMode())
  expect(start().drawn).not.toContain(false)
})

test('never shows a choice that ended while the app was closed', () => {
  scheme = 'light'
  storage.set('userThemeOverride', 'dark')
  storage.set('lastSystemScheme', 'dark')
  expect(start().drawn).not.toContain(true)
  expect(storage.getString('userThemeOverride')).toBeUndefined()
})

test('a scheme that the phone reports while the app goes to the background does not end the choice', async () => {
  scheme = 'light'
  const { result } = start()
  await act(() => result.current.toggleDarkMode())

  foreground = 'background'
  systemTurns('dark')
  systemTurns('light')
  foreground = 'active'
  act(() => tellState())
  expect(result.current.isDark).toBe(true)
  expect(storage.getString('userThemeOverride')).toBe('dark')
})
