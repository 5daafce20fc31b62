import dark from '@assets/animations/loader-dark.json'
import light from '@assets/animations/loader-light.json'
import type { LoaderAnimationProps } from './LoaderAnimation'

/**
 * Draws the shapes of the animation file and turns them as it says. The player that the animation package wants in
 * browsers is many times larger than the first screen.
 */
export function LoaderAnimation({ size, isDark }: LoaderAnimationProps) {
  const { w, h, assets } = isDark ? dark : light
  const shapes = assets[0]?.layers[0]?.shapes[0]?.it ?? []

  return (
    <svg
      ref={turn}
      width={size}
      height={size}
      viewBox={`${-w / 2} ${-h / 2} ${w} ${h}`}
      fill={isDark ? '#fff' : '#000'}
      data-testid="loader-animation"
    >
      {shapes.map((shape) => 'ks' in shape && shape.ks && <path key={shape.nm} d={toPath(shape.ks.k)} />)}
    </svg>
  )
}

function turn(element: SVGSVGElement | null) {
  const animation = element?.animate?.(
    [
      { transform: 'rotate(0deg)', easing: 'cubic-bezier(0.531, 0, 0.196, 1)' },
      { transform: 'rotate(360deg)', offset: 0.9 },
      { transform: 'rotate(360deg)' },
    ],
    { duration: 1000, iterations: Infinity },
  )
  return () => animation?.cancel()
}

type Outline = { v: number[][]; i: number[][]; o: number[][] }

/** For each point, the file has its position and the control points of the curve before and after it. */
function toPath({ v, i, o }: Outline) {
  const [x, y] = v[0] ?? []
  const curves = v.map((from, index) => {
    const next = (index + 1) % v.length
    const to = v[next] ?? []
    return `C${plus(from, o[index])} ${plus(to, i[next])} ${to.join(' ')}`
  })
  return `M${x} ${y}${curves.join('')}Z`
}

const plus = (point: number[], offset: number[] = []) =>
  point.map((value, axis) => value + (offset[axis] ?? 0)).join(' ')
