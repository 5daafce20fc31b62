import { useDeferredValue } from 'react'
import { Loader } from '@/components/Loader'
import { UserCollection } from './UserCollection'

/** The Collection tab. It answers with a loader at once, and draws the screen right after that. */
export function LazyUserCollection() {
  const isReady = useDeferredValue(true, false)
  return isReady ? <UserCollection /> : <CollectionLoadingPlaceholder />
}

const CollectionLoadingPlaceholder = () => <Loader />
