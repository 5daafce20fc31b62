import LottieView, { type AnimationObject } from 'lottie-react-native'
import { WAVE, waveStrokes } from './waveStrokes'

const FRAME_RATE = 100
const FRAMES_PER_POSE = FRAME_RATE * WAVE.secondsPerPose
const frames = { ip: 0, op: 3 * FRAMES_PER_POSE }

const fixed = (k: number | readonly number[]) => ({ a: 0, k })
const straight = [0, 0]
const [outX, outY, inX, inY] = WAVE.easing

/** The strokes in the Lottie format, a layer for each. */
const source: AnimationObject = {
  v: '5.7.5',
  fr: FRAME_RATE,
  ...frames,
  w: WAVE.size,
  h: WAVE.size,
  assets: [],
  layers: waveStrokes.map(({ x, poses }, index) => ({
    ty: 4,
    ind: index + 1,
    nm: `Stroke ${index + 1}`,
    st: 0,
    ...frames,
    ks: { a: fixed([0, 0]), p: fixed([0, 0]), s: fixed([100, 100]), r: fixed(0), o: fixed(100) },
    shapes: [
      {
        ty: 'sh',
        ks: {
          a: 1,
          k: poses.map((ends, pose) => ({
            t: pose * FRAMES_PER_POSE,
            s: [{ c: false, v: ends.map((y) => [x, y]), i: [straight, straight], o: [straight, straight] }],
            o: { x: outX, y: outY },
            i: { x: inX, y: inY },
          })),
        },
      },
      { ty: 'st', c: fixed([...WAVE.color, 1]), o: fixed(100), w: fixed(WAVE.strokeWidth), lc: 2, lj: 2 },
    ],
  })),
}

export const WaveAnimation = ({ isStill }: { isStill: boolean }) => (
  <LottieView
    source={source}
    autoPlay={!isStill}
    loop
    style={{ width: WAVE.size, height: WAVE.size }}
    testID="audio-wave-animation"
  />
)
