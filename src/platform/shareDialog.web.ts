import { clipboard } from './clipboard'
import type { ShareContent, ShareResult } from './shareDialog'
import { systemDialog } from './systemDialog'

export const shareDialog = {
  async share({ title, url, message }: ShareContent, _subject?: string): Promise<ShareResult> {
    if (typeof navigator.share !== 'function') {
      await clipboard.copy(url ?? message ?? '')
      systemDialog.alert(title ?? 'Share', 'Copied. You can paste it anywhere now.')
      return { isShared: true, activity: 'clipboard' }
    }
    try {
      await navigator.share({ title, url, text: message })
      return { isShared: true }
    } catch (error) {
      if (error instanceof DOMException && error.name === 'AbortError') return { isShared: false }
      throw error
    }
  },
}
