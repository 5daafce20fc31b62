import { renderHook } from '@testing-library/react-native'
import { createUseStyles } from './createUseStyles'

test('styles are made anew only when a parameter differs', () => {
  const useStyles = createUseStyles(({ theme }: { theme: string }) => ({ box: { theme } }))
  const hook = renderHook(({ theme }: { theme: string }) => useStyles({ theme }), {
    initialProps: { theme: 'dark' },
  })
  const first = hook.result.current
  hook.rerender({ theme: 'dark' })
  expect(hook.result.current).toBe(first)
  hook.rerender({ theme: 'light' })
  expect(hook.result.current.box.theme).toBe('light')
})
