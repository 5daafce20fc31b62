import { useEffect, useState } from 'react'

let isShown = false
let shown: Promise<void> | undefined

/** Resolves when the first screen has been painted. Call it in an effect, so that the screen is already in place. */
const firstPaint = () =>
  (shown ??= new Promise((resolve) =>
    requestAnimationFrame(() =>
      setTimeout(() => {
        isShown = true
        resolve()
      }),
    ),
  ))

/** False until the app's first screen can be seen. What that screen doesn't show is loaded and drawn after it. */
export function useIsFirstPaintDone() {
  const [isKnownDone, setKnownDone] = useState(() => isShown)
  useEffect(() => {
    if (!isKnownDone) void firstPaint().then(() => setKnownDone(true))
  }, [isKnownDone])
  return isKnownDone
}
