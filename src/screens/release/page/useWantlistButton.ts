import { useEffect, useState } from 'react'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useReleaseMarks } from '@/components/release/useReleaseMarks'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { endLuciqFlow, LuciqFlow } from '@/core/luciqFlow'
import { useQuery } from '@/mirror/useRealmContext'
import { getWantlistData } from '@/state/api/releaseRequests'

/** Whether the user wants a release, and a toggle for it, which is sent a second after the last of several quick taps. */
export function useWantlistButton(releaseId: number) {
  const username = useSignedInName()
  const changeMark = useReleaseMarks()
  const isStored = useQuery('WantlistItem').some(({ release }) => release?.vellomiId === releaseId)
  const [isInWantlist, setInWantlist] = useState<boolean>()

  // The mirror tells of changes on other screens; the service has the last word.
  useEffect(() => {
    if (!username) return
    let isCurrent = true
    getWantlistData({ username, release_id: releaseId }, (entry, hasFailed) => {
      if (isCurrent) setInWantlist(hasFailed ? isStored : !!entry && !!entry.resource_url)
    })
    return () => {
      isCurrent = false
    }
  }, [username, releaseId, isStored])

  const [isChanging, setChanging] = useState(false)
  const change = async (wants: boolean) => {
    setChanging(true)
    const isChanged = await changeMark(wants ? 'addToWantlist' : 'removeFromWantlist', releaseId)
    setChanging(false)
    if (!isChanged) return
    setInWantlist(wants)
    if (!wants) return
    endLuciqFlow(LuciqFlow.SearchToAddToWantlist)
    void logEvent(AnalyticsGeneralEventKey.RELEASE_CLICK_WANTLIST_ADD, { item_id: releaseId })
  }
  const { call } = useDelayedCall(change, 1000, { runsOnUnmount: true })

  return {
    isInWantlist: !!isInWantlist,
    disabled: isChanging || (!!username && isInWantlist === undefined),
    press: () => call(!isInWantlist),
  }
}
