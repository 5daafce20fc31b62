import { ServerParseError } from '@apollo/client'
import { appState } from '@/platform/appState'
import { askAgain } from './askAgain'
import { sessionBound } from './sessionBound'

jest.useFakeTimers()

const ask = jest.fn<Promise<string>, []>()
const askFor = (patience?: number) => sessionBound((inSession) => askAgain(ask, inSession, patience))

beforeEach(() => ask.mockReset())

const lost = [
  new TypeError('offline'),
  new Error('fetch failed: offline'),
  new ServerParseError(new SyntaxError(), { response: new Response(), bodyText: '{"da' }),
]

test('a request that fails while the connection is lost is repeated, but not for ever', async () => {
  for (const error of lost) ask.mockRejectedValueOnce(error)
  ask.mockResolvedValueOnce('page')
  const page = askFor(60_000)
  await jest.advanceTimersByTimeAsync(lost.length * 1000)
  await expect(page).resolves.toBe('page')

  ask.mockRejectedValue(new TypeError('offline'))
  const givenUp = expect(askFor(60_000)).rejects.toThrow('offline')
  await jest.advanceTimersByTimeAsync(70_000)
  await givenUp
  await expect(askFor()).rejects.toThrow('offline')

  ask.mockReset().mockRejectedValueOnce(new Error('refused'))
  await expect(askFor(60_000)).rejects.toThrow('refused')
})

test('a request that hangs is repeated when the user comes back to the app', async () => {
  const onChange = jest.spyOn(appState, 'onChange')
  ask.mockReturnValueOnce(new Promise(() => {})).mockResolvedValueOnce('page')
  const page = askFor()
  for (const state of ['background', 'active'] as const) onChange.mock.calls.at(-1)?.[0](state)
  await expect(page).resolves.toBe('page')
})

test('after sleep an iPhone reports the lost connection before the return, and may need a moment to reconnect', async () => {
  const onChange = jest.spyOn(appState, 'onChange')
  const current = jest.spyOn(appState, 'current')
  const lose = jest.fn()
  ask.mockReturnValueOnce(new Promise((_, reject) => lose.mockImplementation(reject)))
  ask.mockRejectedValueOnce(new Error('fetch failed: offline')).mockResolvedValueOnce('page')
  const page = askFor(60_000)
  current.mockReturnValue('background')
  onChange.mock.lastCall?.[0]('background')
  jest.setSystemTime(Date.now() + 300_000)
  lose(new Error('fetch failed: The network connection was lost.'))
  await jest.advanceTimersByTimeAsync(300)
  current.mockReturnValue('active')
  onChange.mock.lastCall?.[0]('active')
  await jest.advanceTimersByTimeAsync(1000)
  await expect(page).resolves.toBe('page')
})
