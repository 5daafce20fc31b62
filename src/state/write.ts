import { CombinedGraphQLErrors, ServerError } from '@apollo/client'
import { failureStatus, getAPIRequest, mayHaveWorked, requestKey, wasResent } from '@/core/restClient'
import { currentSession, onSessionEnd } from '@/core/sessionEnd'
import { SessionEnded } from '@/core/SessionEnded'
import { translate } from '@/i18n/translate'
import { showBanner } from '@/utils/banners'
import { tellChanged, type Kind } from './changes'

/**
 * How a write ended. "refused": it has changed nothing. "unclear": it may have been carried out, and the user has been
 * told so, unless they have signed out.
 */
export type End = 'done' | 'refused' | 'unclear'

/** How to find out what became of a write whose reply was lost. */
export type Doubt<Args = void> = {
  /** Where users can look for themselves, worded to follow "Please check": "your cart". */
  place: string
  /** The kinds of record that it changes. Their lists load again once it has ended. */
  changes?: readonly Kind[]
  /** Reads whether the service now holds what the write was meant to bring about; undefined when that can't be told. */
  isDone?: (args: Args) => Promise<boolean | undefined>
  /** In place of `isDone`, for a write that adds an entry to a list, which may already hold an equal one. */
  adds?: (args: Args) => Addition
}

export type Entry = { text?: string | null; date?: string | null }

type Addition = {
  /** Names the list. */
  to: string
  /** What tells the entry from others. */
  text: string
  /** Reads the entries that the user has added, if they can be found. */
  read: () => Promise<readonly Entry[] | undefined>
}

const LONG_ENOUGH_TO_READ = 6000

export const mayBeSavedText = (place: string) => translate('MayBeSaved', { place })

export const showMayBeSaved = (place: string) =>
  showBanner({ type: 'info', message: mayBeSavedText(place) }, LONG_ENOUGH_TO_READ)

class NothingChanged extends Error {}

/**
 * The error to throw when a mutation that is retried automatically reports no success. The service may have refused a
 * retry because the first attempt, whose reply was lost, has succeeded.
 */
export const nothingChanged = (error?: unknown) =>
  error && mayGoOn(error) ? error : new NothingChanged('Nothing was changed.', { cause: error })

/** Whether the service itself has refused, and at the first attempt. */
function isRefusal(error: unknown) {
  if (CombinedGraphQLErrors.is(error)) return true
  if (ServerError.is(error)) return error.statusCode < 500
  return !mayHaveWorked(error) && !wasResent(error)
}

/** Whether a write may still be running: nobody has answered, or only a gateway, which gave up waiting. */
function mayGoOn(error: unknown) {
  if (error instanceof NothingChanged || CombinedGraphQLErrors.is(error)) return false
  const status = ServerError.is(error) ? error.statusCode : failureStatus(error)
  return (status ?? 504) > 500
}

/** The writes whose end stayed unclear. When the user tries one again, it may be refused because it is done already. */
const unclearWrites = new Set<string>()
onSessionEnd(() => unclearWrites.clear())

/** The wait before the second look, in milliseconds. */
const TIME_TO_FINISH = 2000

/** Entries that this app has added since its start. */
const additions = new Set<{ key: string; sentAt: number }>()
onSessionEnd(() => additions.clear())

/** The clocks of a phone and of the service differ a little. */
const CLOCK_DIFFERENCE = 60_000

/** Remembers what is being added, and returns how to look for it. */
function watchAddition({ to, text, read }: Addition) {
  const own = { key: `${to} ${wordsOf(text)}`, sentAt: Date.now() }
  additions.add(own)
  return {
    forget: () => additions.delete(own),
    isDone: async () => {
      const entries = await read()
      if (!entries) return undefined
      const isNear = ({ date }: Entry) =>
        Date.parse(date ?? '') > own.sentAt - CLOCK_DIFFERENCE &&
        Date.parse(date ?? '') < Date.now() + CLOCK_DIFFERENCE
      const isEqual = (entry: Entry) => wordsOf(entry.text) === wordsOf(text)
      const sent = [...additions].filter(
        ({ key, sentAt }) => key === own.key && sentAt > own.sentAt - 2 * CLOCK_DIFFERENCE,
      )
      const near = entries.filter(isNear)
      if (near.filter(isEqual).length >= sent.length) return true
      // It may be one of about that time whose text the service has changed, or an equal one if the phone's clock is wrong.
      return near.length > 0 || entries.some(isEqual) ? undefined : false
    },
  }
}

/**
 * Call it right before a write is sent. If the write fails, the returned function finds out how it ended, from what the
 * service then holds. It tells the user when that stays unclear; a refusal is for the caller to show.
 */
export function watchWrite<Args>({ place, isDone, adds }: Doubt<Args>, args: Args) {
  const session = currentSession()
  const addition = adds && watchAddition(adds(args))
  const read = addition?.isDone ?? (async () => isDone?.(args))

  async function endOf(error: unknown): Promise<End> {
    if (error instanceof SessionEnded || session !== currentSession()) return 'unclear'
    const look = () => read().catch(() => undefined)
    const key = requestKey(error)
    if (isRefusal(error)) {
      const isDone = key && unclearWrites.has(key) && (await look())
      return isDone && session === currentSession() ? 'done' : 'refused'
    }

    let found = await look()
    if (found === false && mayGoOn(error)) {
      await new Promise((resolve) => setTimeout(resolve, TIME_TO_FINISH))
      found = await look()
    }
    // Another user's data tells nothing, and what became of the write is not for them to read.
    if (session !== currentSession()) return 'unclear'
    if (found) return 'done'
    // What is not there yet may still come, unless the service has finished with it.
    if (found === false && !mayGoOn(error)) return 'refused'
    if (key) unclearWrites.add(key)
    showMayBeSaved(place)
    return 'unclear'
  }

  return async (error: unknown) => {
    const end = await endOf(error)
    if (end === 'refused') addition?.forget()
    return end
  }
}

/** `reply` is missing where only the reply was lost. */
export type Sent<Reply> =
  { end: 'done'; reply?: Reply } | { end: 'refused'; error: unknown } | { end: 'unclear' }

/**
 * Sends a write that is not an action, and tells how it ended. `request` must reject when it fails, also when the
 * service answers a mutation with "no success".
 */
export async function sendWrite<Reply>(request: () => Promise<Reply>, doubt: Doubt): Promise<Sent<Reply>> {
  const endOf = watchWrite(doubt, undefined)
  const sent = await request().then(
    (reply): Sent<Reply> => ({ end: 'done', reply }),
    async (error: unknown): Promise<Sent<Reply>> => {
      const end = await endOf(error)
      return end === 'refused' ? { end, error } : { end }
    },
  )
  if (doubt.changes) tellChanged(doubt.changes, sent.end === 'unclear')
  return sent
}

/** How several writes that belong together have ended. */
export const endOfAll = (ends: readonly End[]): End =>
  (['refused', 'unclear'] as const).find((end) => ends.includes(end)) ?? 'done'

/** Whether the service holds a record at this address. */
export const isRecordAt = (path: string): Promise<boolean> =>
  getAPIRequest(path).then(
    () => true,
    (error: unknown) => (failureStatus(error) === 404 ? false : Promise.reject(error)),
  )

/** For a removal: it is done when the record is no longer there. */
export async function resolvesToFalse(isThere: Promise<boolean | undefined>): Promise<boolean | undefined> {
  const answer = await isThere
  return answer === undefined ? undefined : !answer
}

const wordsOf = (value: unknown) =>
  String(value || '')
    .replace(/\s+/g, ' ')
    .trim()

/** Whether a record has the value that was sent; undefined when it has none, since the service may not return that field. */
export const hasValue = (held: unknown, sent: unknown): boolean | undefined =>
  held === undefined || held === null ? undefined : wordsOf(held) === wordsOf(sent)

/** Whether all of these are true. One that is false decides it, whatever the unknown ones are. */
export const areAll = (facts: readonly (boolean | undefined)[]): boolean | undefined =>
  facts.includes(false) ? false : facts.includes(undefined) ? undefined : true

/** Whether a record has all values that were sent. */
export const hasValues = (record: Record<string, unknown>, sent: Record<string, unknown>) =>
  areAll(
    Object.entries(sent).flatMap(([name, value]) =>
      value === undefined ? [] : [hasValue(record[name], value)],
    ),
  )
