import type { View } from 'react-native'
import { isNamed } from './shareDialog.web'
import type { PictureSize } from './viewShot'

const BLANK = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='
const FILE_NAME = 'vellomi.png'

// Sharing must start directly in the tap's handler, so the files are kept at hand.
const files = new Map<string, File>()

export const viewShot = {
  /** The phones' package loses tints and corners in a browser, hence another one. */
  async capture(view: View, size: PictureSize): Promise<string> {
    if (!(view instanceof HTMLElement)) throw new Error('The view is not drawn.')
    const { toBlob } = await import('html-to-image')
    const blob = await toBlob(view, {
      ...size,
      pixelRatio: 1,
      skipFonts: true,
      includeQueryParams: true,
      imagePlaceholder: BLANK,
      onImageErrorHandler: () => {},
    })
    if (!blob) throw new Error('The view could not be captured.')
    const file = new File([blob], FILE_NAME, { type: 'image/png' })
    const address = URL.createObjectURL(file)
    files.set(address, file)
    return address
  },

  release(address: string): void {
    files.delete(address)
    URL.revokeObjectURL(address)
  },

  /** A browser that can't share files downloads the picture. */
  async share(address: string, message: string): Promise<boolean> {
    const file = files.get(address)
    if (!file || !navigator.canShare?.({ files: [file] })) {
      Object.assign(document.createElement('a'), { href: address, download: FILE_NAME }).click()
      return true
    }
    return navigator.share({ files: [file], text: message }).then(
      () => true,
      (error: unknown) => (isNamed(error, 'AbortError') ? false : Promise.reject(error)),
    )
  },
}
