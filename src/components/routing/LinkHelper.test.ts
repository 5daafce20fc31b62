import { logEvent } from '@/core/logEvent'
import { links } from '@/platform/links'
import { systemDialog } from '@/platform/systemDialog'
import { LinkHelper, openPaymentPage } from './LinkHelper'

jest.mock('@/core/logEvent', () => ({ logEvent: jest.fn() }))

const open = jest.spyOn(links, 'open').mockResolvedValue()
const canOpen = jest.spyOn(links, 'canOpen').mockResolvedValue(true)
const alert = jest.spyOn(systemDialog, 'alert').mockImplementation()

beforeEach(() => jest.clearAllMocks())

test('opens web pages unchanged, and reports them without secrets', async () => {
  await LinkHelper('https://a.example/pay?token=abc')
  expect(logEvent).toHaveBeenCalledWith('view_website', { web_url: 'https://a.example/pay?token=[REDACTED]' })
  expect(open).toHaveBeenCalledWith('https://a.example/pay?token=abc')

  await openPaymentPage('https://pay.example/approve/secret?token=abc', { isLogged: true })
  expect(logEvent).toHaveBeenLastCalledWith('view_website', { web_url: 'https://pay.example' })
})

test('tells the user about everything else', async () => {
  await LinkHelper('otherapp://do')
  canOpen.mockResolvedValueOnce(false)
  await LinkHelper('https://b.example')
  open.mockRejectedValueOnce(new Error('failed'))
  await LinkHelper('https://c.example')
  expect(open).toHaveBeenCalledTimes(1)
  expect(alert.mock.calls).toEqual([
    ['Error', 'Cannot open this URL: otherapp://do'],
    ['Error', 'Cannot open this URL: https://b.example'],
    ['Error', 'An unexpected error occurred while opening the URL.'],
  ])
})
