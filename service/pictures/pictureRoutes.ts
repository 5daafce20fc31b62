import sharp from 'sharp'
import { HttpError } from '../http/route.ts'
import type { Route } from '../http/route.ts'
import { drawPicture, drawVideoStill } from './drawPicture.ts'

/** A JPEG, as from the real service: a browser would decode an SVG on the app's own thread. */
const photograph = async (drawing: string) => ({
  body: await sharp(Buffer.from(drawing)).jpeg().toBuffer(),
  headers: { 'Content-Type': 'image/jpeg', 'Cache-Control': 'public, max-age=86400' },
})

export const pictureRoutes: Route[] = [
  [
    'GET',
    '/pictures/:kind/:id/:number/:file',
    async ({ world, params }) => {
      const { kind = '', id = '', number = '', file = '' } = params
      const drawing = drawPicture(world, kind, Number(id), Number(number), file.replace(/\.jpg$/, ''))
      if (!drawing) throw new HttpError(404, 'There is no such picture.')
      return photograph(drawing)
    },
  ],
  ['GET', '/vi/:id/0.jpg', ({ params }) => photograph(drawVideoStill(params.id ?? ''))],
]
