import { Platform } from 'react-native'
import { showMessage } from 'react-native-flash-message'
import { accessibility } from './accessibility'

export type BannerOptions = {
  message: string
  description?: string
  type: 'danger' | 'success' | 'info'
  /** Milliseconds. */
  duration: number
  icon?: 'danger' | 'success' | 'info'
  color: string
  backgroundColor: string
}

/** The message at the top of the screen, above everything. Use it through `showErrorMessage` and its like. */
export const banner = {
  show(options: BannerOptions): void {
    showMessage({ ...options, titleProps: { role: 'alert' } })
    // Browsers read an alert by themselves. On a phone the banner is gone before a screen reader finds it.
    if (Platform.OS !== 'web')
      accessibility.announce([options.message, options.description].filter(Boolean).join(', '))
  },
}
