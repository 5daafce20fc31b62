import { endSession } from '@/core/sessionEnd'
import { noteLayer, onceUncovered } from './layers'

const settled = () => new Promise((resolve) => setTimeout(resolve))

test('a late page waits for the last sheet, and not for the next user', async () => {
  const open = jest.fn()
  const closeMenu = noteLayer()
  onceUncovered(open)
  closeMenu()
  const closeDialog = noteLayer()
  await settled()
  expect(open).not.toHaveBeenCalled()
  closeDialog()
  await settled()
  expect(open).toHaveBeenCalledTimes(1)

  const close = noteLayer()
  onceUncovered(open)
  await endSession()
  close()
  await settled()
  expect(open).toHaveBeenCalledTimes(1)
})
