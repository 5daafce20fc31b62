import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IS_IOS } from '@/components/primitives/IS_IOS'

/** Ends a form that slides up over an iPhone's tabs. Elsewhere the tab bar lies below, or the checkout has made room. */
export function HomeBarRoom() {
  const { bottom } = useSafeAreaInsets()
  return IS_IOS && <View style={{ height: bottom }} />
}
