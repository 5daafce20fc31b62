import { Platform } from 'react-native'
import { hideMessage, showMessage } from 'react-native-flash-message'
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

let latest: BannerOptions | undefined

function display(options: BannerOptions) {
  latest = options
  showMessage({
    ...options,
    titleProps: { role: 'alert' },
    // The package also removes a banner that was shown while the previous one slid away, so show it again.
    onHide() {
      if (latest === options) latest = undefined
      else if (latest) display(latest)
    },
  })
}

/** The message at the top of the screen, above everything else. Use it through `showErrorMessage` and the like. */
export const banner = {
  /** Returns a function that hides the message early, unless another one has replaced it. */
  show(options: BannerOptions): () => void {
    display(options)
    // Browsers announce an alert by themselves. On a phone the banner is gone before a screen reader finds it.
    if (Platform.OS !== 'web')
      accessibility.announce([options.message, options.description].filter(Boolean).join(', '))

    return () => {
      if (latest !== options) return
      latest = undefined
      hideMessage()
    }
  },

  /** Called when the component that draws messages is mounted: shows one that came before. Returns the cleanup. */
  begin() {
    if (latest) display(latest)
    return () => void (latest = undefined)
  },
}
