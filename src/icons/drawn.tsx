import { Circle, G, Path, Rect } from 'react-native-svg'
import { colors } from '@/theme/colors'
import { icon, Shape, square, Surface, type IconProps } from './icon'
import { shapes, type ShapeName } from './shapes'
import { wordMark } from './wordMark'

// Icons of several shapes, or with properties of their own.

/** A house on a pill; either part is drawn only when its colour is given. */
export function HomeIconFocused({ color, backgroundColor }: { color?: string; backgroundColor?: string }) {
  return (
    <Surface box={[46, 28]} viewBox={[46, 28]}>
      <Rect width={46} height={28} rx={14} fill={backgroundColor || 'none'} />
      <Shape name="mdiHome" frame={[20, 20]} at={[13, 4]} fill={color || 'none'} />
    </Surface>
  )
}

export function Tags({ focused }: { focused?: boolean }) {
  return (
    <Surface box={[20, 20]} largeBox={[30, 30]} viewBox={[20, 20]}>
      <Shape name={focused ? 'mdiTagMultiple' : 'mdiTagMultipleOutline'} frame={[20, 20]} fill="black" />
      {focused && <Circle cx={16} cy={5} r={3} fill={colors.yellow} />}
    </Surface>
  )
}

export function InventoryIcon({ color }: { color?: string }) {
  return (
    <Surface box={[25, 24]} largeBox={[36, 36]}>
      <Shape name="mdiTagMultiple" frame={[25, 24]} fill={color || '#1E1E1E'} />
    </Surface>
  )
}

/** The stars are painted by the fill of their surface, so a given `fill` wins over `color`. */
function star(shape: ShapeName, takesColor = false) {
  return function StarIcon({ color, ...rest }: IconProps) {
    return (
      <Surface box={[24, 24]} viewBox={[24, 24]} fill={(takesColor && color) || 'none'} {...rest}>
        <Path d={shapes[shape].path} />
      </Surface>
    )
  }
}

export const Star = star('mdiStar', true)
export const StarHalfFull = star('mdiStarHalfFull')
export const StarEmpty = star('mdiStarOutline')

function thumb(up: ShapeName, down: ShapeName) {
  const Up = icon({ shape: up, box: [16, 16], viewBox: [16, 16], color: '#00800B', takes: 'nothing' })
  const Down = icon({ shape: down, box: [16, 16], viewBox: [16, 16], color: '#CC0000', takes: 'nothing' })
  return function ThumbIcon({ positive }: { positive?: unknown }) {
    return positive ? <Up /> : <Down />
  }
}

export const ThumbIcon = thumb('mdiThumbUpOutline', 'mdiThumbDownOutline')
export const ThumbFilledIcon = thumb('mdiThumbUp', 'mdiThumbDown')

/** A record on its sleeve. */
export function SleeveIcon({ color = '#6C6B68', ...rest }: IconProps) {
  return (
    <Surface box={[18, 18]} largeBox={[24, 24]} viewBox={[18, 18]} {...rest}>
      <Path
        fill={color}
        fillRule="evenodd"
        d={`M1 1h16v16H1ZM2.5 2.5v13h13v-13Z${circle(9, 9, 5)}${circle(9, 9, 1.6)}`}
      />
    </Surface>
  )
}

export function LastFMIcon({ color, width = 24, height = 24 }: IconProps) {
  return (
    <Surface box={[24, 24]} viewBox={[24, 24]} width={width} height={height}>
      <Shape name="faLastfm" frame={[24, 24]} tight fill={color || 'black'} />
    </Surface>
  )
}

export function CloseAccountIcon({
  backgroundColor = '#C00',
  iconColor = 'white',
  ...rest
}: IconProps & { backgroundColor?: string; iconColor?: string }) {
  return <OnDisc {...rest} shape="mdiExclamationThick" disc={backgroundColor} color={iconColor} />
}

export function StopIcon({ bgColor = 'black', color = 'white', ...rest }: IconProps & { bgColor?: string }) {
  return <OnDisc {...rest} shape="mdiStop" disc={bgColor} color={color} />
}

export function RadioIcon({ isActive, ...rest }: IconProps & { isActive?: boolean }) {
  return isActive ? <RadioOn {...rest} /> : <RadioOff {...rest} />
}

const RadioOn = square('mdiRadioboxMarked')
const RadioOff = square('mdiRadioboxBlank')

function OnDisc({
  shape,
  disc,
  color,
  ...rest
}: IconProps & { shape: ShapeName; disc: string; color: string }) {
  return (
    <Surface box={[24, 24]} viewBox={[24, 24]} {...rest}>
      <Circle cx={12} cy={12} r={12} fill={disc} />
      <Shape name={shape} frame={[16, 16]} at={[4, 4]} fill={color} />
    </Surface>
  )
}

/** The word mark; its "o" is a record. */
export function VellomiLogo({ color = 'black', ...rest }: IconProps) {
  return (
    <Surface box={[147, 53]} viewBox={[147, 53]} {...rest}>
      <G transform="translate(1 7) scale(0.868)" fill={color}>
        <Path fillRule="evenodd" d={wordMark} />
      </G>
    </Surface>
  )
}

/** A record in outline: edge, grooves, label and hole. */
export function DiskIcon({ color }: { color?: string }) {
  return (
    <Surface box={[20, 20]} viewBox={[20, 20]}>
      {[9.4, 7.2, 5.4, 3].map((r) => (
        <Path
          key={r}
          fill={color || 'black'}
          fillRule="evenodd"
          d={`${circle(10, 10, r)}${circle(10, 10, r - 0.7)}`}
        />
      ))}
      <Path fill={color || 'black'} d={circle(10, 10, 1)} />
    </Surface>
  )
}

/** A solid record, split along one diagonal. */
export function DarkDiskIcon({ color, ...rest }: IconProps) {
  const half = 'M1 25.2a25.5 25.5 0 0 1 51 0H35.4a9 9 0 0 0-17.8 0Z'
  return (
    <Surface box={[53, 53]} viewBox={[53, 53]} {...rest}>
      <G fill={color || '#0F0F0F'} transform="rotate(-45 26.5 26.5)">
        <Path d={half} />
        <Path d={half} transform="rotate(180 26.5 26.5)" />
        <Path d={circle(26.5, 26.5, 3.5)} />
      </G>
    </Surface>
  )
}

const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`
