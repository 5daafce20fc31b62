import { useRemoveCopy } from '@/components/collection/useRemoveCopy'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { SingleCollectionItemDocument } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { currentSession } from '@/core/sessionEnd'
import { sessionMap } from '@/core/sessionMap'
import { storedIdentity } from '@/core/storedIdentity'
import { askService } from '@/mirror/askService'
import {
  storedCopiesOf,
  useAddSingleWantlistItemByDate,
  useRemoveWantlistItem,
  useSingleCollectionItemByDate,
} from '@/mirror/singleItemHooks'
import { addToCollection, addToWantlist, removeWantlist } from '@/state/actions/collection'
import { useAppDispatch } from '@/state/hooks'
import { updateOwnMarks } from '@/state/ownMarks'
import type { UserCount } from '@/state/records'

export type MarkAction = 'addToCollection' | 'removeFromCollection' | 'addToWantlist' | 'removeFromWantlist'

/** What the service has accepted. */
export type MarkChange = {
  action: MarkAction
  releaseId: number
  /** The release's marks after the change, given those that the screen holds. */
  update: (marks?: UserCount) => UserCount
}

type Accepted = Pick<MarkChange, 'update'> & { updateMirror?: () => Promise<unknown> }

const setting = (changed: UserCount) => (marks?: UserCount) => ({ ...marks, ...changed })

type Change = { action?: MarkAction; finished: Promise<unknown> }

/** The last change asked for each release, from any screen. It has its `action` until the service has answered. */
const lastChanges = sessionMap<number, Change>()

/**
 * Gives `changeMark(action, releaseId)`, which adds a release to the user's collection or wantlist, or removes it
 * (one copy at a time), and then updates the mirror. It resolves with true and calls `onChange` once the service has
 * accepted. A failure shows a banner; signed out, it offers sign-in. A repeated tap is dropped, and different
 * changes of one release are sent in order.
 */
export function useReleaseMarks(onChange?: (change: MarkChange) => void) {
  const dispatch = useAppDispatch()
  const storeNewestCopy = useSingleCollectionItemByDate()
  const storeNewestWant = useAddSingleWantlistItemByDate()
  const removeStoredWant = useRemoveWantlistItem()
  const removeCopy = useRemoveCopy()

  const writes: Record<MarkAction, (id: number, userName: string) => Promise<Accepted | undefined>> = {
    async addToCollection(albumID, userName) {
      const known = storedCopiesOf(albumID)
      const reply = await dispatch(addToCollection({ userName, albumID, known }))
      if (reply?.status !== 201) return undefined
      return {
        update: (marks) => ({ ...marks, in_collection: (marks?.in_collection ?? 0) + 1 }),
        updateMirror: storeNewestCopy,
      }
    },

    async removeFromCollection(releaseId) {
      const session = currentSession()
      const reply = await askService(SingleCollectionItemDocument, { releaseId, first: 1 }).catch(() => {})
      const copies = reply?.data?.collectionItems
      // The last copy was removed elsewhere, and only the mark is left.
      if (copies?.totalCount === 0) return { update: setting({ in_collection: 0 }) }
      const copy = copies?.edges[0]?.node
      const end = copy ? await removeCopy(releaseId, copy.vellomiId) : 'refused'
      if (end === 'refused' && session === currentSession()) showErrorMessage()
      if (!copies || end !== 'done') return undefined
      void logEvent(AnalyticsGeneralEventKey.REMOVE_FROM_COLLECTION, { item_id: releaseId })
      return { update: setting({ in_collection: (copies.totalCount ?? 1) - 1 }) }
    },

    async addToWantlist(albumID, userName) {
      if ((await dispatch(addToWantlist({ userName, albumID }))) !== 201) return undefined
      return { update: setting({ in_wantlist: 1 }), updateMirror: storeNewestWant }
    },

    async removeFromWantlist(releaseID, userName) {
      if (!(await dispatch(removeWantlist({ userName, releaseID })))) return undefined
      return { update: setting({ in_wantlist: 0 }), updateMirror: () => removeStoredWant(releaseID) }
    },
  }

  return async function changeMark(action: MarkAction, releaseId: number): Promise<boolean> {
    const userName = storedIdentity()?.username
    if (!userName) {
      openAuthPromotionModal()
      return false
    }
    const session = currentSession()
    const accepted = await inTurn(action, releaseId, async () =>
      session === currentSession() ? writes[action](releaseId, userName) : undefined,
    )
    if (session !== currentSession()) return false
    if (!accepted) return false
    // How many copies there are after an add depends on what the screen knows.
    if (action !== 'addToCollection') updateOwnMarks(releaseId, accepted.update())
    onChange?.({ action, releaseId, update: accepted.update })
    return true
  }
}

async function inTurn(action: MarkAction, releaseId: number, write: () => Promise<Accepted | undefined>) {
  const before = lastChanges.get(releaseId)
  if (before?.action === action) return undefined

  const answered = before ? before.finished.then(write) : write()
  // What the mirror misses here, the next sync brings.
  const finished = answered.then((accepted) => accepted?.updateMirror?.()).catch(() => {})
  const change: Change = { action, finished }
  lastChanges.set(releaseId, change)
  void finished.then(() => lastChanges.get(releaseId) === change && lastChanges.delete(releaseId))
  try {
    return await answered
  } finally {
    change.action = undefined
  }
}
