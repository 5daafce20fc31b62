import { createHash } from 'node:crypto'
import { readFile, stat } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { sendWaitingPage } from './waitingPage.ts'

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.otf': 'font/otf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}
const compressible = /^text\/|json|svg|wasm|font\/(ttf|otf)/

// The bundler writes a hash of the content into these names, so they never change.
const unchanging = /[.-][0-9a-f]{32}\./

type File = {
  changed: number
  content: Buffer
  type: string
  tag: string
  packed: Map<string, Promise<Buffer>>
}

const pack: Record<string, (content: Buffer) => Promise<Buffer>> = {
  br: (content) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  gzip: (content) => promisify(gzip)(content),
}

/** Serves the built app from a folder. Each file is read and compressed once, until a new build changes it. */
export function createAppFiles(folder: string) {
  const files = new Map<string, File>()

  const find = async (path: string): Promise<File | null> => {
    const known = files.get(path)
    try {
      const { mtimeMs: changed } = await stat(join(folder, path))
      if (known?.changed === changed) return known
      const content = await readFile(join(folder, path))
      const tag = `"${createHash('sha1').update(content).digest('base64url')}"`
      const type = types[extname(path)] ?? 'application/octet-stream'
      const file = { changed, content, type, tag, packed: new Map() }
      files.set(path, file)
      return file
    } catch {
      return null
    }
  }

  return async (request: IncomingMessage, response: ServerResponse, path: string) => {
    if (request.method !== 'GET' && request.method !== 'HEAD') {
      response.writeHead(405, { Allow: 'GET, HEAD' }).end()
      return
    }
    const name = normalize(safeDecode(path))
    const isInside = !name.split(sep).includes('..') && !name.includes('\0')
    const wanted = isInside && !name.endsWith(sep) ? await find(name) : null
    // Every address without a file behind it is a screen of the app.
    const file = wanted ?? (extname(name) === '' ? await find('/index.html') : null)
    if (!file) {
      if (extname(name) === '') sendWaitingPage(response)
      else response.writeHead(404, { 'Content-Type': 'text/plain; charset=utf-8' }).end('No such file.')
      return
    }
    const headers: Record<string, string> = {
      'Content-Type': file.type,
      ETag: file.tag,
      'Cache-Control': wanted && unchanging.test(name) ? 'public, max-age=31536000, immutable' : 'no-cache',
      'X-Content-Type-Options': 'nosniff',
    }
    if (request.headers['if-none-match'] === file.tag) {
      response.writeHead(304, headers).end()
      return
    }
    const accepted = String(request.headers['accept-encoding'] ?? '')
    const encoding = compressible.test(file.type)
      ? Object.keys(pack).find((name) => accepted.includes(name))
      : undefined
    let content = file.content
    if (encoding) {
      const packed = file.packed.get(encoding) ?? pack[encoding]?.(file.content)
      if (packed) {
        file.packed.set(encoding, packed)
        content = await packed
        headers['Content-Encoding'] = encoding
        headers['Vary'] = 'Accept-Encoding'
      }
    }
    headers['Content-Length'] = String(content.length)
    response.writeHead(200, headers).end(request.method === 'HEAD' ? undefined : content)
  }
}

function safeDecode(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return '/..'
  }
}
