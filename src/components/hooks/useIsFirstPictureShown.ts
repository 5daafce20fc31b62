import { useEffect, useState } from 'react'

/** False until the first screen can be seen. What that screen doesn't show is loaded and drawn after it. */
export function useIsFirstPictureShown() {
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setIsShown(true))
    })
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
  }, [])
  return isShown
}
