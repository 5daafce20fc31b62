import { useEffect } from 'react'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { addLuciqAttribute, endLuciqFlow, LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import type { ListName } from '@/mirror/sharedSyncState'

const flows = {
  collection: {
    flow: LuciqFlow.CollectionRender,
    screen: 'UserCollection',
    start: AnalyticsGeneralEventKey.COLLECTION_RENDER_START,
    end: AnalyticsGeneralEventKey.COLLECTION_RENDER_END,
  },
  wantlist: {
    flow: LuciqFlow.WantlistRender,
    screen: 'UserWantlist',
    start: AnalyticsGeneralEventKey.WANTLIST_RENDER_START,
    end: AnalyticsGeneralEventKey.WANTLIST_RENDER_END,
  },
}

/** Measures how long a list takes to show and, given `isSyncing`, each later download. */
export function useRenderFlow(list: ListName, isLoaderShown: boolean, isSyncing = false) {
  const { flow, screen, start, end } = flows[list]
  useEffect(() => {
    startLuciqFlow(flow)
    addLuciqAttribute(flow, 'Screen', screen)
    void logEvent(start)
  }, [flow, screen, start])

  useEffect(() => {
    if (isLoaderShown) return
    endLuciqFlow(flow)
    void logEvent(end)
  }, [flow, end, isLoaderShown, isSyncing])
}
