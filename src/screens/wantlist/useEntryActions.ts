import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { tellWhenSlow } from '@/components/notices/tellWhenSlow'
import { isUncovered } from '@/components/routing/layers'
import { openScreen } from '@/components/routing/navigate'
import { openCopiesForSale, openRelease } from '@/components/routing/openPage'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logAppError } from '@/core/logAppError'
import { logEvent } from '@/core/logEvent'
import { LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { currentSession, onSessionEnd } from '@/core/sessionEnd'
import { storedIdentity } from '@/core/storedIdentity'
import { translate } from '@/i18n/translate'
import type { WantlistItem, WantlistRelease } from '@/mirror/schema'
import {
  storedCopiesOf,
  useRemoveWantlistItem,
  useSingleCollectionItemByDate,
} from '@/mirror/singleItemHooks'
import { clearSearchSpecificRelease } from '@/state/actions/databasePages'
import { addCollectionItem } from '@/state/api/collectionRequests'
import { isNoLongerWanted, isReleaseGone, removeReleaseFromWantlist } from '@/state/api/wantlistRequests'
import { useAppDispatch } from '@/state/hooks'
import { parseVellomiId } from '@/utils/parseVellomiId'

/** What a move has added to the collection and not yet taken off the wantlist. The next move must not add it again. */
const halfMoved = new Set<string>()
onSessionEnd(() => halfMoved.clear())

/** One page opens at a time, whichever entry it is for. */
const OPENING = 'opening'

/** False for a release that is gone, or an invalid id. */
async function handleVerifyReleaseRec(id: number) {
  const vellomiId = parseVellomiId(id)
  if (vellomiId === undefined) return false
  if (!(await isReleaseGone(vellomiId))) return true
  showErrorMessage('Release no longer exists')
  return false
}

function openMarketplace({ release }: WantlistItem) {
  startLuciqFlow(LuciqFlow.ItemDetailsToAddCart)
  openCopiesForSale(release)
}

export type EntryActions = ReturnType<typeof useEntryActions>

/** What can be done with an entry of the wantlist. The list follows the mirror, which changes after the service. */
export function useEntryActions() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const removeStored = useRemoveWantlistItem()
  const storeNewestCopy = useSingleCollectionItemByDate()
  const underWay = useRef(new Set<string>())

  /** Acts once the release is known to exist, and drops further calls under the same name until it has ended. */
  const act = (
    name: string,
    { release }: WantlistItem,
    action: (release: WantlistRelease, isSameUser: () => boolean) => unknown,
  ) => {
    if (!release || underWay.current.has(name)) return
    underWay.current.add(name)
    const session = currentSession()
    const isSameUser = () => session === currentSession()
    void handleVerifyReleaseRec(release.vellomiId)
      .then(
        (exists) => isSameUser() && (exists ? action(release, isSameUser) : removeStored(release.vellomiId)),
      )
      .catch((error: unknown) => logAppError(error, { fingerprint: 'useEntryActions|act' }))
      .finally(() => underWay.current.delete(name))
  }

  // After a slow check the user may be somewhere else.
  const open = (entry: WantlistItem, show: (release: WantlistRelease) => void) =>
    act(OPENING, entry, (release) => navigation.isFocused() && isUncovered() && show(release))

  const removeFromWantlistHandler = async ({ vellomiId }: WantlistRelease, isSameUser: () => boolean) => {
    const { end } = await tellWhenSlow(removeReleaseFromWantlist(vellomiId))
    if (!isSameUser()) return
    if (end === 'refused') showErrorMessage()
    if (end !== 'done') return
    await removeStored(vellomiId)
  }

  const openEntry = (entry: WantlistItem) =>
    open(entry, (release) => {
      void logEvent(AnalyticsGeneralEventKey.WANTLIST_CLICK_ITEM, { item_id: release.id })
      dispatch(clearSearchSpecificRelease())
      openRelease(release)
    })

  return {
    debouncedhandleWantlistItemClick: useDebouncedCallback(openEntry, 1000),
    debouncedhandleOnMarketplace: useDebouncedCallback(openMarketplace, 1000),

    viewNotes: (entry: WantlistItem) =>
      open(entry, (release) => {
        void logEvent(AnalyticsGeneralEventKey.VIEW_WANTLIST_NOTE, { item_id: release.id })
        openScreen(ROUTES.WANTLIST_DETAIL, { wantlistItem: entry, wantListDetail: release })
      }),

    moveToCollection: (entry: WantlistItem) =>
      act(entry.id, entry, async (release, isSameUser) => {
        const item_id = release.vellomiId
        void logEvent(AnalyticsGeneralEventKey.MOVE_TO_WANTLIST, { item_id })
        // With the date, since the release may be put on the wantlist again one day.
        const move = `${entry.id} ${entry.addedAt}`
        if (!halfMoved.has(move)) {
          const isMoved = await tellWhenSlow(isNoLongerWanted(item_id))
          if (!isSameUser()) return
          if (isMoved) {
            showErrorMessage(translate('NoLongerWanted'))
            // It may have been moved to the collection on another device.
            void storeNewestCopy()
            return removeStored(item_id)
          }
          const userName = storedIdentity()?.username ?? ''
          const known = storedCopiesOf(item_id)
          const end = await tellWhenSlow(addCollectionItem({ userName, releaseId: item_id, known }))
          if (!isSameUser()) return
          if (end === 'refused') showErrorMessage()
          if (end !== 'done') return
          halfMoved.add(move)
          void logEvent(AnalyticsGeneralEventKey.MOVE_COLLECTION_ITEM, { item_id })
          await storeNewestCopy()
        }
        if (isSameUser()) await removeFromWantlistHandler(release, isSameUser)
      }),

    removeFromWantlist: (entry: WantlistItem) =>
      act(entry.id, entry, (release, isSameUser) => {
        void logEvent(AnalyticsGeneralEventKey.REMOVE_FROM_WANTLIST, { item_id: release.id })
        return removeFromWantlistHandler(release, isSameUser)
      }),
  }
}
