import { Circle } from 'react-native-svg'
import { Shape, Surface, type IconProps } from './icon'
import type { ShapeName } from './shapes'

const families = {
  green: { disc: '#E6FFE8', glyph: '#004D06', outline: '#004D06' },
  blue: { disc: '#ECF2F9', glyph: '#306697', outline: '#306697' },
  sand: { disc: '#F2ECD9', glyph: '#31312F', outline: '#393013' },
  violet: { disc: '#ECECF9', glyph: '#4040BF', outline: '#4040BF' },
  red: { disc: '#F9ECEC', glyph: '#990000', outline: '#990000' },
  greyed: { disc: '#F5F5F5', glyph: '#6C6B68', outline: '#6C6B68' },
}

type Options = { grows?: boolean; width?: number }

/** Makes the badge of an order status: a tinted disc with a glyph, the same in both colour schemes. */
export function badge(shape: ShapeName, family: keyof typeof families, { grows, width = 26 }: Options = {}) {
  const { disc, glyph, outline } = families[family]
  const box = [width, 26] as const
  const centre = { cx: width / 2, cy: 13, r: 12.5 }
  return function Badge({ color: _color, ...rest }: IconProps) {
    return (
      <Surface box={box} viewBox={box} largeBox={grows ? [34, 34] : undefined} {...rest}>
        <Circle {...centre} fill={disc} />
        <Shape name={shape} frame={[16, 16]} at={[centre.cx - 8, 5]} fill={glyph} />
        <Circle {...centre} stroke={outline} />
      </Surface>
    )
  }
}
