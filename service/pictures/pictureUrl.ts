import type { Picture } from '../world/types.ts'

/** Widths in pixels; a picture keeps its own shape. */
export const pictureSizes = { tiny: 150, thumb: 300, full: 600 }
export type PictureSize = keyof typeof pictureSizes

export const pictureUrl = (origin: string, picture: Picture, size: PictureSize = 'full') =>
  `${origin}/pictures/${picture.kind}/${picture.id}/${picture.number}/${size}.jpg`
