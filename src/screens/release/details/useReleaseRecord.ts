import { useLoaded } from '@/components/loading/useLoaded'
import { address } from '@/core/address'
import { getServiceRecord } from '@/state/api/releaseRequests'
import type { Release } from '@/state/records'

export const getRelease = (id: number) => getServiceRecord<Release>(address('/releases/{id}', { id }))

/** The release of a page behind the release page. A record that was handed over shows until the service answers. */
export function useReleaseRecord({ releaseId, releaseData }: { releaseId?: number; releaseData?: Release }) {
  const id = releaseId ?? releaseData?.id
  const loaded = useLoaded(String(id), async () => (id === undefined ? null : getRelease(id)))
  return { ...loaded, data: loaded.data ?? releaseData }
}
