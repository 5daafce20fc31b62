import type { MessageFolder } from '@/state/records'

export const folderNames = ['Inbox', 'Sent', 'Trash', 'Spam'] as const
export type FolderName = (typeof folderNames)[number]

/** What the service calls each folder. */
export const folderValues: Record<FolderName, MessageFolder> = {
  Inbox: 'inbox',
  Sent: 'sent',
  Trash: 'trash',
  Spam: 'spam',
}
