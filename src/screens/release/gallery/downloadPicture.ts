import { showErrorMessage, showSuccessMessage } from '@/components/notices/flashMessages'
import { storage } from '@/core/storage'
import { network } from '@/platform/network'
import { savePicture } from '@/platform/savePicture'
import type { PictureFile, SavingOptions } from '@/platform/savePicture.types'
import { systemDialog } from '@/platform/systemDialog'

export type { SavingOptions }

/** Saves a picture, unless that would use mobile data against the user's setting. */
export async function manageCellularDataSettings(url: string | undefined, options?: SavingOptions) {
  if (storage.getBoolean('downloadImageBoolean') === false && (await network.isOnMobileData()))
    systemDialog.alert('Download release images when using mobile data is not enabled')
  else await requestWritePermission(url, options)
}

const failures = {
  denied: 'Permission Denied',
  interrupted: 'Something went wrong',
  failed: 'Download failed',
}

/** Saves the picture. The system asks for the permission, if it needs one. */
async function requestWritePermission(url = '', options: SavingOptions = { description: 'Image download' }) {
  const file = pictureFile(url)
  if (!file) return showErrorMessage('Invalid image URL')
  const outcome = await savePicture(file, options).catch(() => 'failed' as const)
  if (outcome === 'saved') showSuccessMessage('Image downloaded successfully')
  else showErrorMessage(failures[outcome])
}

/** What to request and what to call the file. The address is not trusted, so the name can't contain a path. */
export function pictureFile(address: string): PictureFile | undefined {
  if (!/^https?:\/\/./i.test(address)) return undefined
  const lastPiece = address.split(/[?#]/)[0]?.split('/').pop() ?? ''
  const plain = lastPiece.replace(/[^\w.-]/g, '')
  const name = /^\.*$/.test(plain) ? 'image.jpg' : plain
  return {
    // What was percent-encoded already stays as it was.
    url: encodeURI(address).replace(/%25(?=[\da-f]{2})/gi, '%'),
    name,
    extension: name.split('.').pop() || 'jpg',
  }
}
