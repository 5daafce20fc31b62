import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useRouteParams } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'

/**
 * Calls the listener each time another page asks to show an artist's releases here. A request waits until
 * `isReady`; the returned function drops a waiting one.
 */
export function useArtistRequest(isReady: boolean, listener: (name: string) => void) {
  const navigation = useNavigation()
  const { artist_name, _nav_ts } = useRouteParams(ROUTES.WANTLIST_RELEASE) ?? {}
  const handled = useRef<number>(null)
  const drop = () => navigation.setParams({ artist_name: null, _nav_ts: null })

  const tell = useEffectEvent((name: string) => {
    listener(name)
    drop()
  })
  useEffect(() => {
    if (!isReady || !artist_name || !_nav_ts || _nav_ts === handled.current) return
    handled.current = _nav_ts
    tell(artist_name)
  }, [isReady, artist_name, _nav_ts])

  return drop
}
