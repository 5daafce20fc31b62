type Span = [top: number, bottom: number]

/** The sign of a playing track: five strokes in a box of 24, each stretching through three poses and back. */
export const WAVE = {
  size: 24,
  strokeWidth: 1.5,
  color: [0.134, 0.385, 0.44],
  secondsPerPose: 0.5,
  /** Overshoots. */
  easing: [0.1, 2.4, 0, 1],
} as const

const strokes: [x: number, ...poses: [Span, Span, Span]][] = [
  [4.5, [9, 15], [3.75, 20.16], [7.73, 16.31]],
  [8.25, [3, 21], [9, 15], [5.94, 17.25]],
  [12, [6, 18], [7.5, 16.5], [3.72, 19.38]],
  [15.75, [9, 15], [5.81, 18.38], [7.73, 16.31]],
  [19.5, [5.43, 19.17], [7.71, 16.91], [6.71, 18.02]],
]

export const waveStrokes = strokes.map(([x, ...poses]) => ({ x, poses: [...poses, poses[0]] }))
