import { storage } from '@/core/storage'
import { network } from '@/platform/network'
import { savePicture } from '@/platform/savePicture'
import { systemDialog } from '@/platform/systemDialog'
import { manageCellularDataSettings, pictureFile } from './downloadPicture'

jest.mock('@/platform/savePicture', () => ({ savePicture: jest.fn(async () => 'saved') }))

test.each([
  [
    'https://i.test/a/front.v2.png?size=600/x',
    'https://i.test/a/front.v2.png?size=600/x',
    'front.v2.png',
    'png',
  ],
  ['https://i.test/a%20b/é 100%.jpg', 'https://i.test/a%20b/%C3%A9%20100%25.jpg', '100.jpg', 'jpg'],
  ['https://i.test/a/..', 'https://i.test/a/..', 'image.jpg', 'jpg'],
  ['https://i.test/..\\..\\mirror.', 'https://i.test/..%5C..%5Cmirror.', '....mirror.', 'jpg'],
])('%s is requested once encoded and saved under a plain name', (address, url, name, extension) => {
  expect(pictureFile(address)).toEqual({ url, name, extension })
})

test.each(['', 'ftp://i.test/a.jpg', 'file:///data/a.jpg', 'httpx://i.test/a.jpg'])(
  '"%s" is refused',
  (address) => {
    expect(pictureFile(address)).toBeUndefined()
  },
)

test('with downloads over mobile data switched off, the network at the moment of the tap decides', async () => {
  const alert = jest.spyOn(systemDialog, 'alert').mockImplementation(() => {})
  jest.spyOn(network, 'isOnMobileData').mockResolvedValueOnce(false).mockResolvedValue(true)
  const download = () => manageCellularDataSettings('https://i.test/a.jpg')

  storage.set('downloadImageBoolean', false)
  await download()
  await download()
  expect(savePicture).toHaveBeenCalledTimes(1)
  expect(alert).toHaveBeenCalledTimes(1)

  storage.remove('downloadImageBoolean')
  await download()
  expect(savePicture).toHaveBeenCalledTimes(2)
})
