import { decodePicture, passes } from './decodePicture'
import type { DetectedCode } from './camera.types'

/** The codes in a picture file. It never leaves the device. */
export async function readCodesInPhoto(uri: string): Promise<DetectedCode[]> {
  const photo = new Image()
  photo.src = uri
  await photo.decode()
  for (const pass of passes) {
    const codes = await decodePicture(photo, photo.naturalWidth, photo.naturalHeight, pass)
    if (codes.length > 0) return codes
  }
  return []
}
