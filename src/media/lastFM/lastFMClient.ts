import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { address } from '@/core/address'
import { withTimeLimit } from '@/core/withTimeLimit'
import { settings } from '@/platform/settings'

export const MAX_TRACKS = 50
const TIME_LIMIT = 30_000

export type ScrobbledTrack = { track: string; artist: string; album?: string; timestamp: string }

/** Last.fm has refused. After any other failure a scrobble may have been accepted all the same. */
export class RefusalError extends Error {}

/** The user has withdrawn the app's permission. */
export class InvalidSessionError extends RefusalError {}

/** The refusal with that meaning, in the XML that the web service answers with. */
const INVALID_SESSION = /<error code="9"/

type Fields = Record<string, string>

/** Last.fm's web service. Requests hold secrets, so they pass neither the REST client nor the network log. */
export function createLastFMClient(
  apiKey: string,
  sharedSecret: string,
  endpoint = `${settings.lastFMApiHost}/2.0/`,
) {
  function signed(fields: Fields): Fields {
    // By character codes, which puts "artist[10]" before "artist[1]".
    const names = Object.keys(fields).sort()
    const text = names.map((name) => name + fields[name]).join('') + sharedSecret
    return { ...fields, api_sig: bytesToHex(md5(utf8ToBytes(text))) }
  }

  return {
    /** Trades the token of an approval for a session key. */
    async getSession(token: string): Promise<string | undefined> {
      const query = signed({ method: 'auth.getSession', api_key: apiKey, token })
      const reply = await withTimeLimit(fetch(address(endpoint, { ...query, format: 'json' })), TIME_LIMIT)
      if (!reply.ok) throw new Error(`HTTP Error: ${reply.status} ${reply.statusText}`)
      const body: { error?: number; message?: string; session?: { key?: string } } = await reply.json()
      if (body.error) throw new Error(`Last.fm API Error ${body.error}: ${body.message}`)
      return body.session?.key
    },

    async scrobble(sessionKey: string, tracks: ScrobbledTrack[]): Promise<void> {
      if (tracks.length > MAX_TRACKS) throw new Error('Max 50 tracks by request')
      const fields: Fields = { method: 'track.scrobble', api_key: apiKey, sk: sessionKey }
      tracks.forEach((track, number) => {
        for (const name of ['artist', 'track', 'timestamp', 'album'] as const) {
          if (track[name] !== undefined) fields[`${name}[${number}]`] = track[name]
        }
      })
      const body = Object.entries(signed(fields))
        .map((pair) => pair.map(encodeURIComponent).join('='))
        .join('&')
      const headers = { 'Content-Type': 'application/x-www-form-urlencoded' }
      const reply = await withTimeLimit(fetch(endpoint, { method: 'POST', headers, body }), TIME_LIMIT)
      if (reply.ok) return
      const Failure = reply.status < 500 ? RefusalError : Error
      const isWithdrawn = INVALID_SESSION.test(await reply.text())
      throw new (isWithdrawn ? InvalidSessionError : Failure)('Error scrobbling tracks')
    },
  }
}
