import { useEffect, useState } from 'react'
import { bugReporter } from '@/platform/bugReporter'

/** Tells the bug reporter how long a screen took from its first render until it was mounted. */
export const useScreenRender = (screen: string): void => {
  const [startedAt] = useState(() => performance.now())

  useEffect(() => {
    bugReporter.screenShown(screen, Math.round(performance.now() - startedAt))
  }, [screen, startedAt])
}
