import type { ComponentType } from 'react'
import { HeaderIconButton } from '@/components/HeaderIconButton'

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
    <HeaderIconButton badge={Badge} label={label} onPress={onPress}>
      <Icon color={color} />
    </HeaderIconButton>
  )
}
