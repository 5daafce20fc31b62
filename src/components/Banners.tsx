import FlashMessage from 'react-native-flash-message'
import { systemBars } from '@/platform/systemBars'

/** Where `showErrorMessage` and its like show their messages. */
export const Banners = () => <FlashMessage position="top" statusBarHeight={systemBars.statusBarHeight()} />
