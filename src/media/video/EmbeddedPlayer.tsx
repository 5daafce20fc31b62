import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { z } from 'zod'
import { address } from '@/core/address'
import { settings } from '@/platform/settings'
import { pageOrigin, VideoFrame, type VideoFrameHandle } from './VideoFrame'

const PAUSED = 2
const BUFFERING = 3

/** The player says nothing until it is asked, and hears nothing until it has loaded. */
const ASK_EVERY = 250
const TIME_LIMIT = 20_000

const playerMessage = z.object({
  event: z.string(),
  info: z.object({ currentTime: z.number().optional(), playerState: z.number().optional() }).nullish(),
})

function read(text: string) {
  try {
    return playerMessage.parse(JSON.parse(text))
  } catch {
    return undefined
  }
}

type EmbeddedPlayerProps = {
  videoId: string
  title: string
  /** In seconds. Only its value at the first render counts. */
  start: number
  /** The video has paused, or waits for data, at this second. */
  onHalt: (seconds: number) => void
  onFailure: () => void
}

/** The video host's player in a frame, driven by its window messages, so that no script of that host runs in the app. */
export function EmbeddedPlayer({ videoId, title, start, onHalt, onFailure }: EmbeddedPlayerProps) {
  const frame = useRef<VideoFrameHandle>(null)
  const time = useRef(start)
  const [firstStart] = useState(start)
  const [hasAnswered, setAnswered] = useState(false)
  const failed = useEffectEvent(onFailure)

  useEffect(() => {
    if (hasAnswered) return
    const asking = setInterval(() => frame.current?.post(message('listening')), ASK_EVERY)
    const limit = setTimeout(() => failed(), TIME_LIMIT)
    return () => {
      clearInterval(asking)
      clearTimeout(limit)
    }
  }, [hasAnswered])

  function receive(text: string) {
    setAnswered(true)
    const { event, info } = read(text) ?? {}
    if (event === 'onReady') {
      if (firstStart > 0)
        frame.current?.post(message('command', { func: 'seekTo', args: [firstStart, true] }))
      frame.current?.post(message('command', { func: 'playVideo', args: [] }))
    } else if (event === 'infoDelivery' && info) {
      time.current = info.currentTime ?? time.current
      if (info.playerState === PAUSED || info.playerState === BUFFERING) onHalt(time.current)
    }
  }

  const embed = address(`${settings.videoHost}/embed/{videoId}`, {
    videoId,
    enablejsapi: 1,
    autoplay: 1,
    playsinline: 1,
    start: Math.floor(firstStart),
    origin: pageOrigin,
  })
  return <VideoFrame ref={frame} address={embed} title={title} onMessage={receive} onGone={onFailure} />
}

const message = (event: 'listening' | 'command', call?: { func: string; args: unknown[] }) =>
  JSON.stringify({ event, ...call, id: 1, channel: 'widget' })
