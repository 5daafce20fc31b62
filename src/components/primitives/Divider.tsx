import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'

/** The thin line between two parts of a page or a card. */
export function Divider() {
  return <View style={{ height: 1, backgroundColor: useThemeColors().borderLight }} />
}
