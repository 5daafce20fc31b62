import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IS_IOS } from '@/components/primitives/IS_IOS'

/**
 * The room for the home indicator, at the end of a form that covers an iPhone's tabs. Elsewhere the tab bar is below the
 * form, or the checkout has left that room.
 */
export function HomeIndicatorSpacer() {
  const { bottom } = useSafeAreaInsets()
  return IS_IOS && <View style={{ height: bottom }} />
}
