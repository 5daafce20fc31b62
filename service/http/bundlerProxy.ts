import { request as send } from 'node:http'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { connect } from 'node:net'
import type { Duplex } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'

const host = 'localhost'

/** Has the bundler build the app, which it does only on request. Otherwise the first page would stay white for a minute. */
export async function firstBundle(port: number): Promise<void> {
  const address = `http://${host}:${port}`
  try {
    const page = await (await fetch(address)).text()
    const [, script = ''] = /<script src="([^"]+)"/.exec(page) ?? []
    await (await fetch(address + script)).text()
  } catch {
    await wait(500)
    return firstBundle(port)
  }
}

/** Hands requests and web sockets on to the bundler's own server, for development with fast refresh. */
export function createBundlerProxy(port: number) {
  return {
    request(request: IncomingMessage, response: ServerResponse) {
      const { method, url, headers } = request
      const onward = send({ host, port, method, path: url, headers }, (reply) => {
        // Otherwise any page that the developer visits could load the code as a script of its own, and read it.
        response.setHeader('Cross-Origin-Resource-Policy', 'same-origin')
        response.writeHead(reply.statusCode ?? 502, reply.headers)
        reply.pipe(response)
      })
      onward.on('error', () => response.destroy())
      response.on('close', () => onward.destroy())
      request.pipe(onward)
    },
    upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
      const onward = connect(port, host, () => {
        const headers: string[] = []
        for (let i = 0; i < request.rawHeaders.length; i += 2) {
          headers.push(`${request.rawHeaders[i]}: ${request.rawHeaders[i + 1]}`)
        }
        onward.write(`${request.method} ${request.url} HTTP/1.1\r\n${headers.join('\r\n')}\r\n\r\n`)
        onward.write(head)
        onward.pipe(socket).pipe(onward)
      })
      onward.on('error', () => socket.destroy())
      onward.on('close', () => socket.destroy())
      socket.on('error', () => onward.destroy())
      socket.on('close', () => onward.destroy())
    },
  }
}
