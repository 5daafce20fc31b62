import { useEffect, useState } from 'react'

let isDone = false
let paint: Promise<void> | undefined

/** Resolves when the first screen has been painted. Call it in an effect, so that the screen is already in place. */
const firstPaint = () =>
  (paint ??= new Promise((resolve) =>
    requestAnimationFrame(() =>
      setTimeout(() => {
        isDone = true
        resolve()
      }),
    ),
  ))

/** False until the app's first screen can be seen. What that screen doesn't show is loaded and drawn after it. */
export function useIsFirstPaintDone() {
  const [isKnownDone, setKnownDone] = useState(() => isDone)
  useEffect(() => {
    if (!isKnownDone) void firstPaint().then(() => setKnownDone(true))
  }, [isKnownDone])
  return isKnownDone
}
