import FlashMessage from 'react-native-flash-message'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FullWindowLayer } from './FullWindowLayer'

/** Where `showErrorMessage` and its like show their messages. */
export const Banners = () => (
  <FullWindowLayer>
    <FlashMessage position="top" statusBarHeight={useSafeAreaInsets().top} />
  </FullWindowLayer>
)
