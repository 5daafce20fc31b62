import { useEffect } from 'react'
import FlashMessage from 'react-native-flash-message'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { banner } from '@/platform/banner'
import { FullWindowLayer } from './FullWindowLayer'

/** Where `showErrorMessage` and its like show their messages. */
export function Banners() {
  const { top } = useSafeAreaInsets()
  useEffect(() => banner.begin(), [])
  return (
    <FullWindowLayer>
      <FlashMessage position="top" statusBarHeight={top} />
    </FullWindowLayer>
  )
}
