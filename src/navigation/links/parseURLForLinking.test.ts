import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { claimedPaths } from '../../../native/claimedPaths'
import { parseURLForLinking } from './parseURLForLinking'

jest.mock('@/components/routing/navigate')

/** Returns the pages that are passed on to the browser. */
async function passedOn(paths: string[]) {
  const passOn = jest.spyOn(links, 'passOn').mockResolvedValue()
  passOn.mockClear()
  for (const path of paths) await parseURLForLinking(settings.webHost + path, 'USD')
  return passOn.mock.calls.map(([address]) => address.replace(settings.webHost, ''))
}

test('the app has every page that the phone hands to it, and the browser gets what it lacks', async () => {
  const claimed = claimedPaths.map((path) => `${path.replace(/\/\*/g, '/7').replace('*', '')}?user=ann`)
  expect(await passedOn(claimed)).toEqual([])

  const lacking = ['/help', '/user/ann/lists', '/sell/item/last', '/release/best-ever', '/wantlist']
  expect(await passedOn(lacking)).toEqual(lacking)
})
