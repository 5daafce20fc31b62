import type { IncomingMessage } from 'node:http'
import { HttpError } from './route.ts'

const LIMIT = 1_000_000
/** What is nested much deeper can be decoded, but not encoded again for the log. */
const DEEPEST = 100

const isDeeperThan = (depth: number, value: unknown): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (depth === 0 || Object.values(value).some((part) => isDeeperThan(depth - 1, part)))

/** Gives the decoded JSON or the fields of a form, or undefined for a request without a body. */
export async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = []
  let size = 0
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length
    // Reads on to the end, so that the sender gets to see the refusal.
    if (size <= LIMIT) chunks.push(chunk)
    else if (size > LIMIT * 50) request.destroy()
  }
  if (size > LIMIT) throw new HttpError(413, `The body is larger than ${LIMIT} bytes.`)
  if (size === 0) return undefined
  const text = Buffer.concat(chunks).toString('utf8')
  // curl calls every body a form, JSON too.
  const isForm = request.headers['content-type']?.includes('x-www-form-urlencoded') && /^\w+=/.test(text)
  const body = isForm ? Object.fromEntries(new URLSearchParams(text)) : decode(text)
  if (isDeeperThan(DEEPEST, body)) throw new HttpError(400, 'The body is nested too deeply.')
  return body
}

function decode(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    throw new HttpError(400, 'The body is not JSON.')
  }
}
