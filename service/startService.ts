import { once } from 'node:events'
import { createServer } from 'node:http'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { fileURLToPath } from 'node:url'
import { setTimeout as wait } from 'node:timers/promises'
import { controlRoutes } from './control/controlRoutes.ts'
import { createFaults } from './control/faults.ts'
import { spoilt, type SpoilKind } from './control/spoilt.ts'
import { createRequestLog } from './control/requestLog.ts'
import type { RequestRecord } from './control/requestLog.ts'
import { graphQLRoutes } from './graphql/graphQLRoutes.ts'
import { createAppFiles } from './http/appFiles.ts'
import { createBundlerProxy } from './http/bundlerProxy.ts'
import { readBody } from './http/readBody.ts'
import { createRouter, HttpError } from './http/route.ts'
import type { Reply, Route } from './http/route.ts'
import { sendWaitingPage } from './http/waitingPage.ts'
import { createIdentityService } from './identity/identityService.ts'
import { signedInPage } from './identity/signInPage.ts'
import { createOutsideState } from './outside/outsideState.ts'
import { outsideRoutes } from './outside/outsideRoutes.ts'
import { pictureRoutes } from './pictures/pictureRoutes.ts'
import { previewRoutes } from './previews/previewRoutes.ts'
import { entityRoutes } from './rest/databaseRoutes.ts'
import { restRoutes } from './rest/restRoutes.ts'
import { isAppLink, placeholderPage } from './website/placeholderPages.ts'
import { websiteRoutes } from './website/websiteRoutes.ts'
import { createWorld } from './world/createWorld.ts'

const LOOPBACK = '127.0.0.1'

export type ServiceOptions = {
  /** 0 takes any free port. */
  port?: number
  /** The port of the bundler, which then answers the app's own paths in place of the built app. */
  bundlerPort?: number
  /** Builds the app. Until it has ended, the app's own paths answer that it is being built. */
  build?: () => Promise<void>
  /** Seconds that an access token is good for. */
  tokenLifetime?: number
  /** Where tokens outlive the service; without it they end with it. */
  tokenFile?: string
  /** The folder of the built app. */
  app?: string
}

const BUILT_APP = fileURLToPath(new URL('../dist/web', import.meta.url))

/** Starts the service that replaces everything outside the app, on one port. */
export async function startService({
  port = 0,
  bundlerPort,
  build,
  tokenLifetime,
  tokenFile,
  app = BUILT_APP,
}: ServiceOptions = {}) {
  // With a timeout, the connection could be closed just when a client sends its next request.
  const server = createServer({ keepAliveTimeout: 0 })
  server.listen(port, LOOPBACK)
  await once(server, 'listening')
  const address = `http://localhost:${(server.address() as AddressInfo).port}`

  const world = createWorld()
  const log = createRequestLog()
  const faults = createFaults()
  const outside = createOutsideState()
  let spoilKind: SpoilKind = 'none'
  const identity = createIdentityService({ world, origin: address, tokenLifetime, tokenFile })
  const control = createRouter(controlRoutes({ log, faults, outside, spoil: (kind) => (spoilKind = kind) }))
  const service = createRouter([
    ...restRoutes.map(([method, path, handler]): Route => [method, `/v3${path}`, handler]),
    ...entityRoutes,
    ...graphQLRoutes,
    ...outsideRoutes(outside),
    ...websiteRoutes,
    ...pictureRoutes,
    ...previewRoutes,
    [
      'GET',
      '/signed-in',
      () => ({ body: signedInPage, headers: { 'Content-Type': 'text/html; charset=utf-8' } }),
    ],
  ])
  const sendAppFile = createAppFiles(app)
  const bundler = bundlerPort ? createBundlerProxy(bundlerPort) : null
  let isBuilding = !!build

  // Below these, an unknown path is a mistake. Everywhere else it is a web page, a screen or a file of the app.
  const isOwnPath = (path: string) => /^\/(v3|graphql|outside)(\/|$)/.test(path) || service.has(path)

  const isData = (path: string) => /^\/(v3|graphql|releases|masters|artists|labels)(\/|$)/.test(path)

  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const method = request.method ?? 'GET'
    const url = request.url ?? '/'
    const end = url.indexOf('?')
    const path = end < 0 ? url : url.slice(0, end)
    const query = end < 0 ? '' : url.slice(end + 1)
    const host = request.headers.host ?? ''
    const call = {
      world,
      method,
      path,
      params: {},
      query: new URLSearchParams(query),
      headers: singleHeaders(request),
      body: undefined as unknown,
      user: null,
      origin: /^[\w.[\]:-]+$/.test(host) ? `http://${host}` : address,
    }

    // A browser silently repeats a request whose connection breaks, unless the connection was new.
    if (faults.willDrop()) response.shouldKeepAlive = false
    // A reply that was under way when the fault was requested leaves its connection open.
    response.on('finish', () => {
      if (faults.willDrop()) setImmediate(() => server.closeIdleConnections())
    })

    if (path.startsWith('/_control/')) {
      if (!isFromHere(request)) throw new HttpError(403, 'Commands are accepted from this machine only.')
      const reply = await control.answer({ ...call, body: await readBody(request) })
      if (faults.willDrop()) {
        response.shouldKeepAlive = false
        server.closeIdleConnections()
      }
      send(response, reply)
      return
    }

    const record: RequestRecord = {
      method,
      path,
      query,
      headers: request.headers,
      body: undefined,
      status: 0,
      at: new Date().toISOString(),
    }
    log.add(record)
    response.on('finish', () => (record.status = response.statusCode))

    const isOwn = isOwnPath(path)
    if (isOwn) record.body = call.body = await readBody(request)

    const fault = faults.take(method, url, operationName(call.body))
    if (fault) {
      await wait(fault.delay)
      if (fault.drop) swallowReply(response)
      else if (fault.status !== undefined || fault.body !== undefined) {
        request.resume()
        send(response, { status: fault.status, body: fault.body })
        return
      }
    }

    if (path.startsWith('/identity/')) {
      await identity.handle(request, response)
      record.body = identity.bodyOf(request)
    } else if (isOwn) {
      const { authorization } = call.headers
      const user = authorization ? await identity.userOf(authorization) : null
      if (user === undefined) throw new HttpError(401, 'You must authenticate to access this resource.')
      const reply = await service.answer({ ...call, user })
      send(response, isData(path) ? { ...reply, body: spoilt(call, reply.body, spoilKind) } : reply)
    } else {
      const page = placeholderPage(call)
      // A dot in a link, as in "/user/marta.k", does not make it a file.
      const isLink = isAppLink(path)
      if (isLink) request.url = '/'
      if (page) send(response, page)
      else if (isBuilding) sendWaitingPage(response)
      else if (bundler) bundler.request(request, response)
      else await sendAppFile(request, response, isLink ? '/' : path)
    }
  }

  server.on('request', (request, response) => {
    answer(request, response).catch((error: unknown) => {
      // The client aborted the request while sending it.
      if (request.errored) return
      if (!(error instanceof HttpError)) console.error(`${request.method} ${request.url}`, error)
      if (response.headersSent) response.destroy()
      else if (error instanceof HttpError)
        send(response, { status: error.status, body: { message: error.message, details: error.details } })
      else
        send(response, { status: 500, body: { message: 'The local service failed. Its output says why.' } })
    })
  })
  server.on('upgrade', (request, socket, head) => {
    // Browsers let any page open a web socket, and this one sends the code as it is written.
    if (bundler && isFromHere(request)) bundler.upgrade(request, socket, head)
    else socket.destroy()
  })

  return {
    address,
    world,
    built: build?.().then(() => void (isBuilding = false)),
    async stop() {
      server.closeAllConnections()
      server.close()
      await once(server, 'close')
    },
  }
}

/** The log contains tokens, which no other site may read, not even through a host name that it points to this machine. */
const isFromHere = ({ headers: { host = '', origin } }: IncomingMessage) =>
  /^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host) && (origin === undefined || origin === `http://${host}`)

function send(response: ServerResponse, { status = 200, body, headers = {} }: Reply) {
  const isRaw = typeof body === 'string' || body instanceof Uint8Array
  const content = body === undefined ? undefined : isRaw ? body : JSON.stringify(body)
  const type = content !== undefined && !isRaw ? { 'Content-Type': 'application/json; charset=utf-8' } : {}
  const length = content === undefined ? {} : { 'Content-Length': String(Buffer.byteLength(content)) }
  response.writeHead(status, { ...type, ...length, ...headers }).end(content)
}

/** The request is carried out as ever, but its caller sees the connection break. */
function swallowReply(response: ServerResponse) {
  response.write = () => true
  response.end = () => {
    response.socket?.destroy()
    return response
  }
}

function operationName(body: unknown): string | undefined {
  if (typeof body !== 'object' || body === null || !('operationName' in body)) return undefined
  return typeof body.operationName === 'string' ? body.operationName : undefined
}

const singleHeaders = ({ headers }: IncomingMessage): Record<string, string> =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, String(value)]))
