import type { ComponentType } from 'react'
import { View } from 'react-native'
import type { IconProps } from './icon'

/** An icon that is always shown turned. */
export function turned(degrees: number, Icon: ComponentType<IconProps>) {
  return function TurnedIcon(props: IconProps) {
    return (
      <View style={{ transform: [{ rotate: `${degrees}deg` }] }}>
        <Icon {...props} />
      </View>
    )
  }
}

/** An icon that turns by a quarter while `horizontal` is set. */
export function turnable(Icon: ComponentType<IconProps>) {
  const Quarter = turned(90, Icon)
  const Upright = turned(0, Icon)
  return function TurnableIcon({ horizontal, ...rest }: IconProps & { horizontal?: boolean }) {
    return horizontal ? <Quarter {...rest} /> : <Upright {...rest} />
  }
}

/** An icon that stands in the middle of its parent. */
export function centred(Icon: ComponentType<IconProps>) {
  return function CentredIcon(props: IconProps) {
    return (
      <View style={{ alignSelf: 'center', justifyContent: 'center' }}>
        <Icon {...props} />
      </View>
    )
  }
}
