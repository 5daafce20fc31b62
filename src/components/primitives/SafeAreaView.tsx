import { SafeAreaView as PlatformSafeAreaView, type SafeAreaViewProps } from 'react-native-safe-area-context'
import { useThemedProps, type BoxProps } from '@/theme/useThemedProps'

export function SafeAreaView({ style, ...props }: BoxProps & SafeAreaViewProps) {
  const [themed, others] = useThemedProps(props)
  return <PlatformSafeAreaView {...others} style={[themed, style]} />
}
