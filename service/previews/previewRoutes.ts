import { HttpError } from '../http/route.ts'
import type { Reply, Route } from '../http/route.ts'
import { composePreview } from './composePreview.ts'

const headers = {
  'Content-Type': 'audio/wav',
  'Accept-Ranges': 'bytes',
  'Cache-Control': 'public, max-age=86400',
}

/** The sound of a release's tracks: "/previews/1234-2.wav" is the second one of release 1234. */
export const previewRoutes: Route[] = [
  [
    'GET',
    '/previews/:file',
    ({ world, params, headers: { range = '' } }) => {
      const [, id, number] = /^(\d+)-(\d+)\.wav$/.exec(params['file'] ?? '') ?? []
      if (!world.releases.get(Number(id))?.tracks[Number(number) - 1]) {
        throw new HttpError(404, 'There is no such preview.')
      }
      return part(composePreview(Number(id) * 100 + Number(number)), range)
    },
  ],
]

/** Players request parts of a file, so that the user can seek. */
function part(file: Buffer, range: string): Reply {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? []
  if (from === undefined) return { body: file, headers }
  const start = Number(from)
  const end = Math.min(to ? Number(to) : file.length - 1, file.length - 1)
  if (start > end) return { status: 416, headers: { ...headers, 'Content-Range': `bytes */${file.length}` } }
  return {
    status: 206,
    body: file.subarray(start, end + 1),
    headers: { ...headers, 'Content-Range': `bytes ${start}-${end}/${file.length}` },
  }
}
