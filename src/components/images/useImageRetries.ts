import { useEffect, useState } from 'react'

/** How long to wait before each further attempt, in ms. */
const PAUSES = [5000, 30_000, 120_000]

/**
 * Retries a picture that failed to load, a few times, since the network may be back by then. Put `attempt` into the `key`
 * of the image, so that it is mounted anew.
 */
export function useImageRetries(address: string | undefined) {
  const [held, setHeld] = useState({ address, attempt: 0, hasFailed: false })
  const { attempt, hasFailed } = held.address === address ? held : { attempt: 0, hasFailed: false }

  useEffect(() => {
    const pause = hasFailed ? PAUSES[attempt] : undefined
    if (pause === undefined) return
    const timer = setTimeout(() => setHeld({ address, attempt: attempt + 1, hasFailed: false }), pause)
    return () => clearTimeout(timer)
  }, [address, attempt, hasFailed])

  return { attempt, onError: () => setHeld({ address, attempt, hasFailed: true }) }
}
