import { showMessage } from 'react-native-flash-message'

export type BannerOptions = {
  message: string
  description?: string
  type: 'danger' | 'success' | 'info'
  /** Milliseconds. */
  duration: number
  icon?: 'danger' | 'success' | 'info'
}

/** The message at the top of the screen, above everything. */
export const banner = {
  show: (options: BannerOptions): void => showMessage(options),
}
