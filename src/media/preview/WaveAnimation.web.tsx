import { WAVE, waveStrokes } from './waveStrokes'

const { size, strokeWidth } = WAVE

/** The browser moves the strokes itself; the animation package would need a large player there. */
export const WaveAnimation = ({ isStill }: { isStill: boolean }) => (
  <div data-testid="audio-wave-animation" style={{ position: 'relative', width: size, height: size }}>
    {waveStrokes.map(({ x, poses }) => {
      const keyframes = poses.map(([top, bottom]) => ({
        top: `${top - strokeWidth / 2}px`,
        height: `${bottom - top + strokeWidth}px`,
        easing: `cubic-bezier(${WAVE.easing.join()})`,
      }))
      const move = (stroke: HTMLDivElement | null) => {
        const animation = stroke?.animate(keyframes, {
          duration: 3000 * WAVE.secondsPerPose,
          iterations: Infinity,
        })
        if (isStill) animation?.pause()
        return () => animation?.cancel()
      }
      return <div key={x} ref={move} style={{ ...look, left: x - strokeWidth / 2 }} />
    })}
  </div>
)

const look = {
  position: 'absolute',
  width: strokeWidth,
  borderRadius: strokeWidth,
  background: `rgb(${WAVE.color.map((part) => Math.round(part * 255)).join()})`,
} as const
