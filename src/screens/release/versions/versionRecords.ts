import type { MarkChange } from '@/components/release/useReleaseMarks'
import type { MasterReleaseVersionsByIdsData } from '@/core/graphqlDocuments'
import { ownMarks, useOwnMarks } from '@/state/ownMarks'

type Reply = NonNullable<MasterReleaseVersionsByIdsData['releases']>
type Found = NonNullable<Reply[number]>

export type VersionRecord = Omit<Found, 'inWantlist'> & { inWantlist: Found['inWantlist'] | boolean }

/** Ids and records come from two services, and only the first knows the sort. */
export function inOrderOf(ids: readonly number[], releases: Reply): VersionRecord[] {
  const byId = new Map(releases.map((release) => [release?.vellomiId, release]))
  return ids.flatMap((id) => byId.get(id) ?? [])
}

const sentMarks = ({ collectionItems, inWantlist }: VersionRecord) => ({
  in_collection: collectionItems?.totalCount ?? 0,
  in_wantlist: inWantlist ? 1 : 0,
})

export const marksOf = (version: VersionRecord) => ownMarks(version, version.vellomiId, sentMarks(version))

export const useMarksOf = (version: VersionRecord) =>
  useOwnMarks(version, version.vellomiId, sentMarks(version))

/** The versions after one of them was collected, wanted or removed. The client's records are read-only. */
export const updateItemCount = (versions: readonly VersionRecord[], { releaseId, update }: MarkChange) =>
  versions.map((version): VersionRecord => {
    if (version.vellomiId !== releaseId) return version
    const { in_collection = 0, in_wantlist } = update(marksOf(version))
    return { ...version, collectionItems: { totalCount: in_collection }, inWantlist: !!in_wantlist }
  })
