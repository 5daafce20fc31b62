import { useAppSelector } from '@/state/hooks'
import { useLast } from './useLast'

/** A user's profile, once the shared slice has held it. It stays when another profile takes its place there. */
export function useProfileOf(userName: string) {
  const held = useAppSelector((state) => state.getPublicProfile.getUserPublicProfileSuccess)
  const isWanted = (profile?: { username?: string }) =>
    profile?.username?.toLowerCase() === userName.toLowerCase()
  const last = useLast(isWanted(held) && held)
  return isWanted(last) ? last : undefined
}
