import type { ComponentType } from 'react'
import { IconButton } from '@/components/buttons/IconButton'

type HeaderIconProps = {
  Icon: ComponentType<{ color?: string }>
  /** The number over the icon's corner; none for 0. */
  Badge?: number
  color?: string
  /** What screen readers say, the number included. */
  label: string
  onPress: () => void
}

/** An icon button of the collection's and the wantlist's header. */
export function HeaderIcon({ Icon, Badge, color, label, onPress }: HeaderIconProps) {
  return (
    <IconButton badge={Badge} label={label} onPress={onPress}>
      <Icon color={color} />
    </IconButton>
  )
}
