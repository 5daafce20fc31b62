import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import type { CameraViewProps, Point } from './camera.types'
import { decodePicture, passes } from './decodePicture'

// What mobile browsers add to the standard.
type Abilities = MediaTrackCapabilities & {
  zoom?: { min: number; max: number }
  torch?: boolean
  focusMode?: string[]
}
type Adjustment = MediaTrackConstraintSet & {
  zoom?: number
  torch?: boolean
  focusMode?: string
  pointsOfInterest?: Point[]
}

const wanted = { facingMode: 'environment', width: 1280, height: 720, frameRate: 30 }
const BETWEEN_FRAMES = 60
const LONGEST_PAUSE = 1000
const AFTER_FAILURE = 3000

const adjust = async (track: MediaStreamTrack | undefined, adjustment: Adjustment) =>
  track?.applyConstraints({ ...wanted, advanced: [adjustment] })

export function CameraView({ ref, ...props }: CameraViewProps) {
  const { device, isActive, zoom, torch } = props
  const video = useRef<HTMLVideoElement>(null)
  const [track, setTrack] = useState<MediaStreamTrack>()
  const newest = useRef(props)
  useLayoutEffect(() => {
    newest.current = props
  })

  // A layout effect, since only these are cleaned up when the screen is frozen behind another.
  useLayoutEffect(() => {
    if (isActive && video.current) return film(video.current, () => newest.current, setTrack)
  }, [isActive])

  const canZoom = device.maxZoom > device.minZoom
  useEffect(() => {
    if (canZoom) adjust(track, { zoom }).catch(() => {})
  }, [track, canZoom, zoom])
  useEffect(() => {
    if (device.hasTorch) adjust(track, { torch: torch === 'on' }).catch(() => {})
  }, [track, device.hasTorch, torch])

  useImperativeHandle(ref, () => ({
    async focus(point) {
      if (video.current)
        await adjust(track, { focusMode: 'single-shot', pointsOfInterest: [inPicture(video.current, point)] })
    },
  }))

  return (
    <video
      ref={video}
      aria-hidden
      autoPlay
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  )
}

/** Runs the camera and reads its pictures, until the returned function is called. */
function film(
  video: HTMLVideoElement,
  props: () => CameraViewProps,
  onTrack: (track?: MediaStreamTrack) => void,
) {
  let isRunning = true
  let track: MediaStreamTrack | undefined

  const fail = (error: unknown) => {
    const { name, message } = error instanceof Error ? error : new Error(String(error))
    if (isRunning) props().onError({ code: name, message })
  }

  const read = async (frame: number) => {
    if (!isRunning) return
    let pause = BETWEEN_FRAMES
    const start = performance.now()
    try {
      const pass = passes[frame % passes.length]
      const codes = video.videoWidth
        ? await decodePicture(video, video.videoWidth, video.videoHeight, pass)
        : []
      if (isRunning && codes.length > 0) props().onCodes(codes)
      // When decoding is slow, pause for as long, so that the page can move and answer touches.
      pause = Math.min(Math.max(pause, performance.now() - start), LONGEST_PAUSE)
    } catch (error) {
      fail(error)
      pause = AFTER_FAILURE
    }
    setTimeout(() => void read(frame + 1), pause)
  }

  const start = (stream: MediaStream) => {
    track = stream.getVideoTracks()[0]
    if (!isRunning) return track?.stop()
    video.srcObject = stream
    const { zoom, torch = false, focusMode }: Abilities = track?.getCapabilities?.() ?? {}
    // Webcams count their zoom from 100.
    const neutralZoom = Math.max(1, zoom?.min ?? 1)
    props().onInitialized({
      id: props().device.id,
      neutralZoom,
      minZoom: zoom?.min ?? 1,
      maxZoom: zoom?.max ?? 1,
      hasTorch: torch,
      supportsFocus: !!focusMode?.includes('single-shot'),
    })
    props().onStarted()
    onTrack(track)
    void read(0)
  }
  navigator.mediaDevices.getUserMedia({ video: wanted }).then(start).catch(fail)

  return () => {
    isRunning = false
    if (!track) return
    track.stop()
    // Deferred, since React is still committing and the listener may navigate.
    setTimeout(() => props().onStopped())
  }
}

/** Converts a point in the view, which shows only the middle of the picture, to the camera's range of 0 to 1. */
function inPicture(
  { clientWidth, clientHeight, videoWidth, videoHeight }: HTMLVideoElement,
  { x, y }: Point,
) {
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight)
  return {
    x: 0.5 + (x - clientWidth / 2) / (videoWidth * scale),
    y: 0.5 + (y - clientHeight / 2) / (videoHeight * scale),
  }
}
