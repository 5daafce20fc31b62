import { HttpError } from '../http/route.ts'
import type { Route } from '../http/route.ts'
import { drawPicture } from './drawPicture.ts'

export const pictureRoutes: Route[] = [
  [
    'GET',
    '/pictures/:kind/:id/:number/:file',
    ({ world, params }) => {
      const { kind = '', id = '', number = '', file = '' } = params
      const drawing = drawPicture(world, kind, Number(id), Number(number), file.replace(/\.svg$/, ''))
      if (!drawing) throw new HttpError(404, 'There is no such picture.')
      return {
        body: drawing,
        headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'public, max-age=86400' },
      }
    },
  ],
]
