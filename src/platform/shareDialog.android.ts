import { Share } from 'react-native'
import type { ShareContent, ShareResult } from './shareDialog'

export const shareDialog = {
  async share({ title, url, message }: ShareContent, subject?: string): Promise<ShareResult> {
    // Android's dialog takes one text and leaves out a separate address.
    const text = [message, url && message?.includes(url) ? undefined : url].filter(Boolean).join('\n')
    const result = await Share.share({ title: subject ?? title, message: text }, { dialogTitle: title })
    return { isShared: result.action === Share.sharedAction }
  },
}
