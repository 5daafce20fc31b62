import type { User, World } from '../world/types.ts'

/** What a handler gets. `body` is the decoded JSON, checked by the handler that reads it. */
export type Request = {
  world: World
  method: string
  path: string
  params: Record<string, string>
  query: URLSearchParams
  headers: Record<string, string>
  body: unknown
  /** The owner of the access token; null for a request without one. */
  user: User | null
  /** Where the caller reached the service ("http://localhost:8080"), for addresses in replies. */
  origin: string
}

export type Reply = {
  status?: number
  /** A text or bytes are sent as they are, anything else as JSON, undefined as no body. */
  body?: unknown
  headers?: Record<string, string>
}

export type Handler = (request: Request) => Reply | Promise<Reply>

/** Method, path pattern with ":name" for one segment, handler. The first row that matches serves. */
export type Route = [method: string, pattern: string, handler: Handler]

/** Thrown by handlers; becomes a reply with the status and a `message`. */
export class HttpError extends Error {
  readonly status: number
  /** For developers; the app shows only the message. */
  readonly details: string[] | undefined

  constructor(status: number, message: string, details?: string[]) {
    super(message)
    this.status = status
    this.details = details
  }
}

export const ok = (body: unknown): Reply => ({ status: 200, body })
export const created = (body: unknown): Reply => ({ status: 201, body })
export const noContent = (): Reply => ({ status: 204 })

type CompiledRoute = { method: string; segments: string[]; handler: Handler }

/** Finds the row for a request, and answers with it. */
export function createRouter(routes: Route[]) {
  const bySegmentCount = new Map<number, CompiledRoute[]>()
  for (const [method, pattern, handler] of routes) {
    const segments = pattern.split('/')
    const group = bySegmentCount.get(segments.length) ?? []
    group.push({ method, segments, handler })
    bySegmentCount.set(segments.length, group)
  }

  const find = (segments: string[]) =>
    (bySegmentCount.get(segments.length) ?? []).filter((route) =>
      route.segments.every((segment, i) => segment.startsWith(':') || segment === segments[i]),
    )

  return {
    has: (path: string) => find(path.split('/')).length > 0,

    async answer(request: Request): Promise<Reply> {
      const segments = request.path.split('/')
      const samePath = find(segments)
      if (samePath.length === 0) throw new HttpError(404, 'The requested resource was not found.')
      const route = samePath.find(({ method }) => method === request.method)
      if (!route) {
        const allow = [...new Set(samePath.map(({ method }) => method))].join(', ')
        return { status: 405, headers: { Allow: allow }, body: { message: `Use ${allow} here.` } }
      }
      const params: Record<string, string> = {}
      route.segments.forEach((segment, i) => {
        if (segment.startsWith(':')) params[segment.slice(1)] = decodeSegment(segments[i] ?? '')
      })
      return route.handler({ ...request, params })
    },
  }
}

function decodeSegment(segment: string) {
  try {
    return decodeURIComponent(segment)
  } catch {
    throw new HttpError(400, 'The path holds a broken percent-escape.')
  }
}
