import { useIsNextTick } from '@/components/hooks/useIsNextTick'
import { Loader } from '@/components/loading/Loader'
import { UserCollection } from './UserCollection'

/** The Collection tab. It answers with a loader at once, and draws the screen right after that. */
export function LazyUserCollection() {
  return useIsNextTick() ? <UserCollection /> : <CollectionLoadingPlaceholder />
}

const CollectionLoadingPlaceholder = () => <Loader />
