import { createSheetControl } from './sheetControl'

function openedSheet() {
  const control = createSheetControl()
  const sheet = { present: jest.fn(), dismiss: jest.fn() }
  control.attach(sheet)
  control.present()
  return { control, sheet }
}

test('a sheet dismissed before it is drawn closes once it can', () => {
  const { control, sheet } = openedSheet()
  control.dismiss()
  expect(sheet.dismiss).not.toHaveBeenCalled()
  control.settled()
  expect(sheet.dismiss).toHaveBeenCalledTimes(1)
})

test('a sheet opened while it slides away takes no taps until it is back', async () => {
  const { control, sheet } = openedSheet()
  control.setDrawn(true)
  control.dismiss()
  control.present()
  expect(control.isOpen()).toBe(false)
  expect(control.gone()).toBe(false)
  await new Promise(requestAnimationFrame)
  expect(control.isOpen()).toBe(true)
  expect(sheet.present).toHaveBeenCalledTimes(2)
})
