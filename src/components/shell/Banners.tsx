import FlashMessage from 'react-native-flash-message'
import { systemBars } from '@/platform/systemBars'
import { FullWindowLayer } from './FullWindowLayer'

/** Where `showErrorMessage` and its like show their messages. */
export const Banners = () => (
  <FullWindowLayer>
    <FlashMessage position="top" statusBarHeight={systemBars.statusBarHeight()} />
  </FullWindowLayer>
)
