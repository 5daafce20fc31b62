import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import type { VideoFrameProps } from './VideoFrame'

export const pageOrigin = window.location.origin

export function VideoFrame({ ref, address, title, onMessage }: VideoFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const host = new URL(address).origin
  useImperativeHandle(ref, () => ({
    post: (message) => frame.current?.contentWindow?.postMessage(message, host),
  }))

  const receive = useEffectEvent(({ origin, source, data }: MessageEvent<unknown>) => {
    if (origin === host && source === frame.current?.contentWindow) onMessage(String(data))
  })
  useEffect(() => {
    const listener = (event: MessageEvent<unknown>) => receive(event)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])

  return (
    <iframe
      ref={frame}
      src={address}
      title={title}
      allow="autoplay; encrypted-media; fullscreen"
      referrerPolicy="strict-origin-when-cross-origin"
      style={{ width: '100%', height: '100%', border: 0 }}
    />
  )
}
