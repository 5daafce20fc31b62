import { clipboard } from './clipboard'
import { shareDialog } from './shareDialog.web'
import { systemDialog } from './systemDialog'

test.each([
  ['there is no dialog', undefined, 'clipboard'],
  ['the tap is too long ago for one', 'NotAllowedError', 'clipboard'],
  ['the user has closed it', 'AbortError', undefined],
])('when %s, a link is copied or left alone', async (_, refusal, activity) => {
  const copy = jest.spyOn(clipboard, 'copy').mockReset().mockResolvedValue()
  jest.spyOn(systemDialog, 'alert').mockReturnValue()
  const share = refusal && (() => Promise.reject(new DOMException('', refusal)))
  Object.defineProperty(navigator, 'share', { configurable: true, value: share })

  expect(await shareDialog.share({ url: 'https://shop.test/' })).toEqual(
    activity ? { isShared: true, activity } : { isShared: false },
  )
  expect(copy.mock.calls).toEqual(activity ? [['https://shop.test/']] : [])
})
