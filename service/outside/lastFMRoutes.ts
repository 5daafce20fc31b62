import { createHash, randomBytes } from 'node:crypto'
import { z } from 'zod'
import { checked } from '../http/checked.ts'
import { HttpError, ok } from '../http/route.ts'
import type { Reply, Request, Route } from '../http/route.ts'
import { isReturnLink } from '../website/returnLink.ts'
import { button, link, sitePage } from '../website/sitePage.ts'
import type { OutsideState } from './outsideState.ts'

/** The key and the secret of a build that has none of its own. */
const API_KEY = 'development'
const SHARED_SECRET = 'development'

const MAX_TRACKS = 50

type Fields = Record<string, string>

/** Last.fm: its approval page, and the two methods of its web service that the app calls. */
export function lastFMRoutes(outside: OutsideState): Route[] {
  const { tokens, sessionKeys } = outside.lastFM

  function approve(request: Request) {
    const back = callbackOf(request)
    back.searchParams.set('token', issue(tokens))
    return sitePage('Vellomi is connected', link('Return to Vellomi', back.href), back.href)
  }

  function getSession(fields: Fields) {
    if (!tokens.delete(fields['token'] ?? '')) return refuse(fields, 403, 4, 'Unauthorized Token')
    return ok({ session: { name: 'listener', key: issue(sessionKeys), subscriber: 0 } })
  }

  function scrobble(fields: Fields) {
    if (!sessionKeys.has(fields['sk'] ?? '')) return refuse(fields, 403, 9, 'Invalid session key')
    const count = Object.keys(fields).filter((name) => name.startsWith('track[')).length
    const tracks = Array.from({ length: count }, (_, i) => ({
      artist: fields[`artist[${i}]`],
      track: fields[`track[${i}]`],
      album: fields[`album[${i}]`],
      timestamp: Number(fields[`timestamp[${i}]`]),
    }))
    const isComplete = tracks.every(({ artist, track, timestamp }) => artist && track && timestamp > 0)
    if (count === 0 || count > MAX_TRACKS || !isComplete) return refuse(fields, 400, 6, 'Invalid parameters')
    outside.addCalls([
      { service: 'lastfm', operation: 'scrobble', arguments: tracks, at: new Date().toISOString() },
    ])
    return xml(200, `<lfm status="ok"><scrobbles accepted="${count}" ignored="0"/></lfm>`)
  }

  function withdraw() {
    sessionKeys.clear()
    return sitePage('Applications', '<p>Vellomi is no longer connected.</p>')
  }

  return [
    ['GET', '/outside/lastfm/api/auth/', askForApproval],
    ['POST', '/outside/lastfm/api/auth/', approve],
    [
      'GET',
      '/outside/lastfm/2.0/',
      ({ query }) => call('auth.getSession', Object.fromEntries(query), getSession),
    ],
    [
      'POST',
      '/outside/lastfm/2.0/',
      ({ body }) => call('track.scrobble', checked(z.record(z.string(), z.string()), body), scrobble),
    ],
    [
      'GET',
      '/outside/lastfm/settings/applications',
      () => sitePage('Applications', button('Disconnect Vellomi')),
    ],
    ['POST', '/outside/lastfm/settings/applications', withdraw],
  ]
}

function callbackOf({ query, origin }: Request) {
  const callback = query.get('cb') ?? ''
  if (query.get('api_key') !== API_KEY) throw new HttpError(403, 'Invalid API key')
  if (!callback.startsWith('vezorivovu://') && !isReturnLink(callback, origin))
    throw new HttpError(400, 'cb must lead back to the app.')
  return new URL(callback)
}

function askForApproval(request: Request) {
  const text = '<p>Vellomi would like to scrobble to your Last.fm account.</p>'
  return sitePage(
    'Connect application',
    text + button('Yes, allow access') + link('Cancel', callbackOf(request).href),
  )
}

function issue(issued: Set<string>) {
  const secret = randomBytes(16).toString('hex')
  issued.add(secret)
  return secret
}

function call(method: string, fields: Fields, answer: (fields: Fields) => Reply) {
  if (fields['method'] !== method) return refuse(fields, 400, 3, 'Invalid Method')
  if (fields['api_key'] !== API_KEY) return refuse(fields, 403, 10, 'Invalid API key')
  if (fields['api_sig'] !== signatureOf(fields))
    return refuse(fields, 403, 13, 'Invalid method signature supplied')
  return answer(fields)
}

function signatureOf(fields: Fields) {
  const digest = createHash('md5')
  const signed = Object.entries(fields).filter(([name]) => name !== 'format' && name !== 'api_sig')
  signed.sort(([a], [b]) => Buffer.compare(Buffer.from(a), Buffer.from(b)))
  for (const [name, value] of signed) digest.update(name).update(value)
  return digest.update(SHARED_SECRET).digest('hex')
}

/** The web service speaks XML unless it is asked for JSON. */
const refuse = (fields: Fields, status: number, error: number, message: string): Reply =>
  fields['format'] === 'json'
    ? { status, body: { error, message } }
    : xml(status, `<lfm status="failed"><error code="${error}">${message}</error></lfm>`)

const xml = (status: number, content: string): Reply => ({
  status,
  body: `<?xml version="1.0" encoding="UTF-8"?>\n${content}`,
  headers: { 'Content-Type': 'text/xml; charset=utf-8' },
})
