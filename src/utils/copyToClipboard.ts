import { clipboard } from '@/platform/clipboard'

/** Resolves to whether the text was copied; a browser may refuse it. */
export const copyToClipboard = (text: string): Promise<boolean> =>
  clipboard.copy(text).then(
    () => true,
    () => false,
  )
