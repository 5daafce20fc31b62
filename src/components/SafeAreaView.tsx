import { createBox } from '@shopify/restyle'
import { SafeAreaView as PlatformSafeAreaView, type SafeAreaViewProps } from 'react-native-safe-area-context'
import type { AppTheme } from '@/theme/ThemeProvider'

export const SafeAreaView = createBox<AppTheme, SafeAreaViewProps>(PlatformSafeAreaView)
