import { CombinedGraphQLErrors, ServerError } from '@apollo/client'
import { failureStatus, getAPIRequest, mayHaveWorked, wasResent } from '@/core/restClient'
import { currentSession } from '@/core/sessionEnd'
import { SessionEnded } from '@/core/SessionEnded'
import { translate } from '@/i18n/translate'
import { showBanner } from '@/utils/banners'

/** How a write ended. "unclear": it may have been carried out, and the user has been told so, unless they have signed out. */
export type End = 'done' | 'refused' | 'unclear'

/** How to find out what became of a write whose reply was lost. */
export type Doubt<Args = void> = {
  /** Where users can look themselves, as it stands after "Please check": "your cart". */
  place: string
  /**
   * Reads whether the service now holds what the write was to bring about. Undefined: this cannot tell, as when an
   * equal entry may be an older one. Left out where no read tells.
   */
  isDone?: (args: Args, sentAt: number) => Promise<boolean | undefined>
}

const LONG_ENOUGH_TO_READ = 6000

export const mayBeSavedText = (place: string) => translate('MayBeSaved', { place })

export const showMayBeSaved = (place: string) =>
  showBanner({ type: 'info', message: mayBeSavedText(place) }, LONG_ENOUGH_TO_READ)

/** Whether the service itself has said no. A repeat may be refused only because the first attempt has worked. */
function isRefusal(error: unknown) {
  if (CombinedGraphQLErrors.is(error)) return true
  if (ServerError.is(error)) return error.statusCode < 500
  return !mayHaveWorked(error) && !wasResent(error)
}

/** A write that has no reply, or that only a gateway gave up, may still be at work. */
const mayGoOn = (error: unknown) => (failureStatus(error) ?? 504) > 500
/** Before the second look. */
const TIME_TO_FINISH = 2000

/**
 * Finds out how a failed write has ended, by what the service holds. Tells the user when that stays unclear; a
 * refusal is the caller's to tell.
 */
export async function endOfFailed<Args>(
  error: unknown,
  { place, isDone }: Doubt<Args>,
  args: Args,
  sentAt: number,
): Promise<End> {
  if (error instanceof SessionEnded) return 'unclear'
  if (isRefusal(error)) return 'refused'
  const session = currentSession()
  const look = async () => isDone?.(args, sentAt).catch(() => undefined)

  let found = await look()
  if (found === false && mayGoOn(error)) {
    await new Promise((resolve) => setTimeout(resolve, TIME_TO_FINISH))
    found = await look()
  }
  // Another user's data tells nothing, and what became of the write is not for them to read.
  if (session !== currentSession()) return 'unclear'
  if (found !== undefined) return found ? 'done' : 'refused'
  showMayBeSaved(place)
  return 'unclear'
}

/** `reply` is missing where only the reply was lost. */
export type Sent<Reply> =
  { end: 'done'; reply?: Reply } | { end: 'refused'; error: unknown } | { end: 'unclear' }

/**
 * Sends a write that is no action, and tells how it ended. The request rejects when it fails, also when it is a
 * mutation that the service answers with "no success".
 */
export async function sendWrite<Reply>(request: () => Promise<Reply>, doubt: Doubt): Promise<Sent<Reply>> {
  const sentAt = Date.now()
  try {
    return { end: 'done', reply: await request() }
  } catch (error) {
    const end = await endOfFailed(error, doubt, undefined, sentAt)
    return end === 'refused' ? { end, error } : { end }
  }
}

/** How several writes have ended that belong together. */
export const endOfAll = (ends: readonly End[]): End =>
  (['refused', 'unclear'] as const).find((end) => ends.includes(end)) ?? 'done'

/** Whether the service holds a record at this address. */
export const isRecordAt = (path: string): Promise<boolean> =>
  getAPIRequest(path).then(
    () => true,
    (error: unknown) => (failureStatus(error) === 404 ? false : Promise.reject(error)),
  )

/** For a removal: it is done when the record is no longer there. */
export async function not(isThere: Promise<boolean | undefined>): Promise<boolean | undefined> {
  const answer = await isThere
  return answer === undefined ? undefined : !answer
}

/** The clocks of a phone and of the service differ a little. */
const CLOCK_DIFFERENCE = 60_000

/**
 * Whether one of these equal entries is the one that was sent then. Where all are older or much newer, nobody can
 * tell: the phone's clock may be wrong.
 */
export function isOneSentAt(sentAt: number, dates: readonly (string | undefined)[]): boolean | undefined {
  if (dates.length === 0) return false
  const isNear = (date = '') =>
    Date.parse(date) > sentAt - CLOCK_DIFFERENCE && Date.parse(date) < Date.now() + CLOCK_DIFFERENCE
  return dates.some(isNear) || undefined
}

const wordsOf = (value: unknown) =>
  String(value || '')
    .replace(/\s+/g, ' ')
    .trim()

/**
 * Whether a record has the values that were sent. Where one is missing nobody can tell: the service holds none, or does
 * not give it back.
 */
export function hasValues(
  record: Record<string, unknown>,
  sent: Record<string, unknown>,
): boolean | undefined {
  const different = Object.entries(sent).filter(
    ([name, value]) => value !== undefined && wordsOf(record[name]) !== wordsOf(value),
  )
  if (different.some(([name]) => name in record)) return false
  return different.length === 0 || undefined
}

/** Whether a text that was sent then is among these, all by the same writer. The service may have changed its form. */
export function isTextSentAt(
  sentAt: number,
  text: string,
  entries: readonly { text?: string | null; date?: string }[],
): boolean | undefined {
  const datesOf = (some: typeof entries) => some.map(({ date }) => date)
  const equal = entries.filter((entry) => wordsOf(entry.text) === wordsOf(text))
  const isFound = isOneSentAt(sentAt, datesOf(equal))
  const hasOther = isFound === false && isOneSentAt(sentAt, datesOf(entries))
  return hasOther ? undefined : isFound
}
