/** @jest-environment jsdom */
import { renderHook } from '@testing-library/react-native'
import { useSheetKeys } from './useSheetKeys.web'

test('keys that a text field does not pass on still control the sheet', () => {
  document.body.innerHTML = '<main><button></button><input></main>'
  const [sheet, button, field] = ['main', 'button', 'input'].map((tag) =>
    document.querySelector<HTMLElement>(tag),
  )
  const close = jest.fn()
  renderHook(() => useSheetKeys(close)).result.current.current = sheet ?? null
  field?.addEventListener('keydown', (event) => event.stopPropagation())
  const press = (key: string) => field?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }))

  field?.focus()
  press('Tab')
  expect(document.activeElement).toBe(button)
  press('Escape')
  expect(close).toHaveBeenCalledTimes(1)
})
