import { clipboard } from './clipboard'
import type { ShareContent, ShareResult } from './shareDialog'
import { systemDialog } from './systemDialog'

export const isNamed = (error: unknown, name: string) => error instanceof DOMException && error.name === name

export const shareDialog = {
  async share({ title, url, message }: ShareContent, _subject?: string): Promise<ShareResult> {
    try {
      if (typeof navigator.share === 'function') {
        await navigator.share({ title, url, text: message })
        return { isShared: true }
      }
    } catch (error) {
      if (isNamed(error, 'AbortError')) return { isShared: false }
      // Some seconds after the tap, as when a reply was slow, browsers no longer allow this.
      if (!isNamed(error, 'NotAllowedError')) throw error
    }
    await clipboard.copy(url ?? message ?? '')
    systemDialog.alert(title ?? 'Share', 'Copied. You can paste it anywhere now.')
    return { isShared: true, activity: 'clipboard' }
  },
}
