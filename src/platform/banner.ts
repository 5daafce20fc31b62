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
    // A banner that comes while the last one slides away is taken away with it by the package.
    onHide() {
      if (latest === options) latest = undefined
      else if (latest) display(latest)
    },
  })
}

/** The message at the top of the screen, above everything. Use it through `showErrorMessage` and its like. */
export const banner = {
  /** Gives what takes the message away before its time, unless another one has taken its place. */
  show(options: BannerOptions): () => void {
    display(options)
    // Browsers read an alert by themselves. On a phone the banner is gone before a screen reader finds it.
    if (Platform.OS !== 'web')
      accessibility.announce([options.message, options.description].filter(Boolean).join(', '))

    return () => {
      if (latest !== options) return
      latest = undefined
      hideMessage()
    }
  },

  /** For the place where messages stand, once it is there: shows the one that came before. Gives what to do at its end. */
  begin() {
    if (latest) display(latest)
    return () => void (latest = undefined)
  },
}
