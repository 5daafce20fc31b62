import { Share } from 'react-native'

export type ShareContent = { title?: string; url?: string; message?: string }
export type ShareResult = { isShared: boolean; activity?: string }

export const shareDialog = {
  async share({ title, url, message }: ShareContent, subject?: string): Promise<ShareResult> {
    const content = url ? { title, url, message } : { title, message: message ?? '' }
    const result = await Share.share(content, { subject, dialogTitle: title })
    return {
      isShared: result.action === Share.sharedAction,
      activity: result.activityType ?? undefined,
    }
  },
}
