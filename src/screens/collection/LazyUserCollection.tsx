import { useEffect, useState } from 'react'
import { Loader } from '@/components/loading/Loader'
import { UserCollection } from './UserCollection'

/**
 * The Collection tab. It answers with a loader at once, and draws the screen right after that. (`useDeferredValue`
 * would let all go first that the other tabs draw, which takes seconds while the app starts.)
 */
export function LazyUserCollection() {
  const [isReady, setReady] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setReady(true))
    return () => clearTimeout(timer)
  }, [])
  return isReady ? <UserCollection /> : <CollectionLoadingPlaceholder />
}

const CollectionLoadingPlaceholder = () => <Loader />
