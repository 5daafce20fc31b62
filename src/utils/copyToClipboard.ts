import { clipboard } from '@/platform/clipboard'

/** Resolves with whether the text lies on the clipboard now; a browser may refuse it. */
export const copyToClipboard = (text: string): Promise<boolean> =>
  clipboard.copy(text).then(
    () => true,
    () => false,
  )
