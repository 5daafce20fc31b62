import { useIsNextTick } from '@/components/hooks/useIsNextTick'
import { Loader } from '@/components/loading/Loader'
import { UserWantlist } from './UserWantlist'

/** The Wantlist tab. It answers with a loader at once, and draws the screen right after that. */
export function LazyUserWantlist() {
  return useIsNextTick() ? <UserWantlist /> : <WantlistLoadingPlaceholder />
}

const WantlistLoadingPlaceholder = () => <Loader />
