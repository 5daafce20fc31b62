import { bugReporter } from '@/platform/bugReporter'
import { analyticsInstance } from '@/platform/monitoring'
import { AnalyticsGeneralEventKey } from './AnalyticsGeneralEventKey'
import { logEvent } from './logEvent'

const send = jest.spyOn(analyticsInstance, 'logEvent')
const log = jest.spyOn(bugReporter.log, 'info')

beforeEach(() => jest.clearAllMocks())

test.each([
  [123, '123'],
  ['123', '123'],
  [0, 0],
])('item_id %j is sent as %j, in the record of the caller too', async (given, sent) => {
  const params = { item_id: given, page: 2 }
  await logEvent(AnalyticsGeneralEventKey.COLLECTION_REFRESH, params)
  expect(send).toHaveBeenCalledWith('refresh_collection', { item_id: sent, page: 2 })
  expect(log).toHaveBeenCalledWith(`refresh_collection: {"item_id":${JSON.stringify(sent)},"page":2}`)
  expect(params.item_id).toBe(sent)
})

test('an event that could not be sent fails silently and is not logged', async () => {
  await logEvent('app_launch')
  expect(log).toHaveBeenLastCalledWith('app_launch: undefined')
  log.mockClear()
  send.mockRejectedValueOnce(new Error('full'))
  await expect(logEvent('app_launch')).resolves.toBeUndefined()
  expect(log).not.toHaveBeenCalled()
})
