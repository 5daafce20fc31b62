import type { Rationale } from 'react-native'

export type PictureFile = { url: string; name: string; extension: string }

export type SavingOptions = {
  /** Android: the text of the download's notification, and why the permission is asked for. */
  description: string
  explanation?: Rationale
  /** iOS: the album of the photo library. */
  album?: string
}

/**
 * Saves a picture where the user finds it. "denied" and "interrupted" are Android's: no permission, and a download that
 * its manager took over and did not finish. Any other failure rejects.
 */
export type SavePicture = (
  file: PictureFile,
  options: SavingOptions,
) => Promise<'saved' | 'denied' | 'interrupted'>
