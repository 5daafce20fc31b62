import { useWindowDimensions } from 'react-native'
import Svg, { Path, type SvgProps } from 'react-native-svg'
import { shapes, type ShapeName } from './shapes'

export type IconProps = Omit<SvgProps, 'color' | 'viewBox'> & { color?: string }

type Box = readonly [width: number, height: number]

/** Above this text size the icons that grow by a step take their large box. */
const LARGE_TEXT = 2.5

/** Where an icon is drawn. */
type Frame = {
  box: Box
  largeBox?: Box
  /** The box follows the text size. */
  growsWithText?: boolean
  /** The frame that is scaled to the box; without one the drawing keeps its size in the top-left corner. */
  viewBox?: Box
}

type Look = Frame & {
  shape: ShapeName
  /** Fills the frame to its edges, in place of keeping the margin that the shape was drawn with. */
  tight?: boolean
  color?: string
  /** An empty colour is drawn as it is; otherwise it means the icon's own colour. */
  keepsEmptyColor?: boolean
  fixedColor?: boolean
  /** What a caller may give: everything, a colour alone, or nothing. */
  takes?: 'everything' | 'color' | 'nothing'
}

/** How to move and scale a shape so that it stands centred in a frame. */
export function fit(shape: ShapeName, [width, height]: Box, tight = false): string {
  const [x, y, w, h] = tight ? shapes[shape].bounds : ([0, 0, 24, 24] as const)
  const scale = Math.min(width / w, height / h)
  return `translate(${(width - w * scale) / 2 - x * scale} ${(height - h * scale) / 2 - y * scale}) scale(${scale})`
}

type ShapeProps = { name: ShapeName; frame: Box; at?: Box; tight?: boolean; fill: string }

/** One shape of the table, fitted into a frame. */
export function Shape({ name, frame, at = [0, 0], tight, fill }: ShapeProps) {
  const place = `translate(${at.join(' ')}) ${fit(name, frame, tight)}`
  return <Path fill={fill} transform={place} d={shapes[name].path} />
}

/** The drawing surface of an icon; what else is given (size, style, label ...) wins over the frame. */
export function Surface({
  box,
  largeBox,
  growsWithText,
  viewBox,
  ...given
}: Frame & Omit<SvgProps, 'viewBox'>) {
  const { fontScale } = useWindowDimensions()
  const [width, height] = largeBox && fontScale > LARGE_TEXT ? largeBox : box
  const scale = growsWithText ? fontScale : 1
  return (
    <Svg
      width={width * scale}
      height={height * scale}
      viewBox={viewBox && `0 0 ${viewBox[0]} ${viewBox[1]}`}
      fill="none"
      {...given}
    />
  )
}

/** Makes the component of an icon with a single shape in one colour. */
export function icon({
  shape,
  tight,
  color: own,
  keepsEmptyColor,
  fixedColor,
  takes = 'everything',
  ...frame
}: Look) {
  return function Icon({ color, ...rest }: IconProps) {
    const asked = takes === 'nothing' || fixedColor ? undefined : color
    const fill = (keepsEmptyColor ? (asked ?? own) : asked || own) ?? 'none'
    return (
      <Surface {...frame} {...(takes === 'everything' && rest)}>
        <Shape name={shape} frame={frame.viewBox ?? frame.box} tight={tight} fill={fill} />
      </Surface>
    )
  }
}

/** Readable on a light and on a dark background, for icons whose callers give no colour. */
export const NEUTRAL = '#807F7C'

/** Makes the component of a square icon; one given side sets both. With `tightSize` the shape fills the icon to its edges. */
export function square(shape: ShapeName, tightSize?: number) {
  const side = tightSize ?? 24
  const Icon = icon({
    shape,
    box: [side, side],
    viewBox: [side, side],
    tight: tightSize !== undefined,
    color: NEUTRAL,
  })
  return function SquareIcon({ width, height, ...rest }: IconProps) {
    return <Icon {...rest} width={width ?? height ?? side} height={height ?? width ?? side} />
  }
}

/** Makes the mark of an outside service. */
export function mark(shape: ShapeName, box: Box, viewBox?: Box) {
  return icon({ shape, box, viewBox, tight: true, color: 'black', takes: 'color' })
}
