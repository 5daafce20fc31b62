import { createSheetControl } from './sheetControl'

function openedSheet() {
  const control = createSheetControl()
  const sheet = { present: jest.fn(), dismiss: jest.fn() }
  control.attach(sheet)
  control.open()
  return { control, sheet }
}

test('a sheet is dismissed again until it is gone', () => {
  jest.useFakeTimers()
  const { control, sheet } = openedSheet()
  control.close()
  jest.advanceTimersByTime(500)
  expect(sheet.dismiss).toHaveBeenCalledTimes(2)
  control.gone()
  jest.advanceTimersByTime(5000)
  expect(sheet.dismiss).toHaveBeenCalledTimes(2)
  jest.useRealTimers()
})

test('a sheet opened while it slides away takes no taps until it is back', async () => {
  const { control, sheet } = openedSheet()
  control.close()
  control.open()
  expect(control.isOpen()).toBe(false)
  expect(control.gone()).toBe(false)
  await new Promise(requestAnimationFrame)
  expect(control.isOpen()).toBe(true)
  expect(sheet.present).toHaveBeenCalledTimes(2)
})
