import { address } from '@/core/address'
import { clearSecureItem, getSecureItem, setSecureItem } from '@/core/secureStorage'
import { onSessionEnd } from '@/core/sessionEnd'
import { LAST_FM_ENTRY } from '@/core/userData'
import { withTimeLimit } from '@/core/withTimeLimit'
import { returnAddress } from '@/platform/returnAddress'
import { settings } from '@/platform/settings'
import { openSignInWindow } from '@/platform/signInWindow'
import { createLastFMClient, InvalidSessionError, MAX_TRACKS, RefusalError } from './lastFMClient'
import { tracksPlayedUntilNow, type ScrobbledRelease } from './scrobbleRecords'

const CALLBACK = 'vezorivovu://roruru-zadozive'
const SIGN_IN_TIME_LIMIT = 300_000

/** Without the two keys in the build's settings, nothing of Last.fm is offered. */
export const isLastFMAvailable = Boolean(settings.lastFMApiKey && settings.lastFMSharedSecret)

const apiKey = () => atob(settings.lastFMApiKey)
const client = () => createLastFMClient(apiKey(), atob(settings.lastFMSharedSecret))

let sessionKey: string | undefined
/** Counts the sign-outs, since a key that was on its way during one must not be kept. */
let signOuts = 0
let runningSignIn: Promise<boolean> | undefined

function forget() {
  signOuts += 1
  sessionKey = undefined
}

// What is stored stays for the same user's next sign-in.
onSessionEnd(forget)

/** Whether the user has linked their account, in this run of the app or an earlier one. */
export async function isAuthenticated(): Promise<boolean> {
  if (sessionKey) return true
  const signOutsBefore = signOuts
  const stored = await getSecureItem(LAST_FM_ENTRY).catch(() => null)
  if (stored && signOuts === signOutsBefore) sessionKey ??= stored
  return sessionKey !== undefined
}

/** Asks the user to approve the app at Last.fm. A call during a sign-in shares its result. */
export function authLastFM(): Promise<boolean> {
  if (!isLastFMAvailable) return Promise.resolve(false)
  runningSignIn ??= signIn()
    .catch(() => false)
    .finally(() => (runningSignIn = undefined))
  return runningSignIn
}

async function signIn() {
  const signOutsBefore = signOuts
  const token = await askForToken()
  const key = token && (await client().getSession(token))
  if (!key || signOuts !== signOutsBefore) return false
  await setSecureItem(LAST_FM_ENTRY, key)
  if (signOuts !== signOutsBefore) return false
  sessionKey = key
  return true
}

/** The sign-in window hands the callback to this app alone; as a plain link, anybody could send one. */
async function askForToken() {
  const callback = returnAddress(CALLBACK)
  const page = address(`${settings.lastFMHost}/api/auth/`, { api_key: apiKey(), cb: callback })
  const window = openSignInWindow()
  const link = await withTimeLimit(window.visit(page, callback, {}), SIGN_IN_TIME_LIMIT).finally(window.close)
  if (!link) return null
  const [back, expected] = [new URL(link), new URL(callback)]
  return back.protocol === expected.protocol && back.host === expected.host
    ? back.searchParams.get('token')
    : null
}

/** Makes sure that there is a session: the one held, the one stored, or a new one. */
export async function promptLastFM(): Promise<boolean> {
  if (!isLastFMAvailable) return false
  const signOutsBefore = signOuts
  return (await isAuthenticated()) || (signOuts === signOutsBefore && authLastFM())
}

/** Never fails. */
export function clearLastFM(): Promise<void> {
  forget()
  return clearSecureItem(LAST_FM_ENTRY)
}

/**
 * Scrobbles the whole tracklist, or its entry at `index`, until the user signs out. Resolves to undefined when there
 * was nothing to send, and to "unclear" when no track is known to be accepted but some may be.
 */
export async function scrobble(
  release: ScrobbledRelease | null | undefined,
  index?: number,
): Promise<{ result: 'all' | 'partial' | 'none' | 'unclear' } | undefined> {
  const key = sessionKey
  if (!key || !release) return undefined
  const tracks = tracksPlayedUntilNow(release, index)
  if (tracks.length === 0) return undefined

  let accepted = 0
  let isUnclear = false
  for (let start = 0; start < tracks.length && key === sessionKey; start += MAX_TRACKS) {
    const slice = tracks.slice(start, start + MAX_TRACKS)
    try {
      await client().scrobble(key, slice)
      accepted += slice.length
    } catch (error) {
      isUnclear ||= !(error instanceof RefusalError)
      if (error instanceof InvalidSessionError && key === sessionKey) await clearLastFM()
    }
  }
  if (accepted === tracks.length) return { result: 'all' }
  return { result: accepted > 0 ? 'partial' : isUnclear ? 'unclear' : 'none' }
}
