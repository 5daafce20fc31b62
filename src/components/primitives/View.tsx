import type { Ref } from 'react'
import { View as PlatformView, type ViewProps as PlatformViewProps } from 'react-native'
import { useThemedProps, type BoxProps } from '@/theme/useThemedProps'

export type ViewProps = BoxProps & PlatformViewProps & { ref?: Ref<PlatformView> }

export function View({ style, ...props }: ViewProps) {
  const [themed, others] = useThemedProps(props)
  return <PlatformView {...others} style={[themed, style]} />
}
