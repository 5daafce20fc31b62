import { WantlistQueryDocument, type Currency } from '@/core/graphqlDocuments'
import { storage } from '@/core/storage'
import { updateWantlistPerformance } from '@/state/actions/collection'
import { store } from '@/state/store'
import { askService, newestFirst } from './askService'
import { displayCurrency } from './displayCurrency'
import { createListSync, PAGE_SIZE, type ListSource } from './listSync'
import { pageOf } from './readPages'
import { sanitizeWantlistReleaseData, type WantlistNode } from './sanitizers'
import { endWantlistSync, sharedSyncState, startWantlistSync } from './sharedSyncState'

/** The wantlist, newest first whatever order the screen shows. */
const source = (username: string, toCurrency: Currency): ListSource<WantlistNode | null> => {
  const request = async (first: number, after: string) => {
    const wanted = newestFirst({ username, toCurrency, after, first })
    const { data, error } = await askService(WantlistQueryDocument, wanted)
    return pageOf(data?.user?.wantlist, error)
  }

  return {
    async head() {
      const { total, nodes } = await request(1, '')
      return { total, newestId: nodes[0]?.vellomiId ?? null }
    },
    page: (after) => request(PAGE_SIZE, after),
  }
}

/** Compares the stored wantlist with the service's, and downloads it when they differ. */
export const syncWantlist = createListSync({
  name: 'wantlist',
  type: 'WantlistItem',
  notStored: 'NullWantlistItem',
  currency: () => displayCurrency(storage.getString('userCurrency')),
  source,
  toRecord: sanitizeWantlistReleaseData,
  hasToWait: () => sharedSyncState.collectionSyncing || sharedSyncState.collectionCheckingSync,
  looksEvery: 1000,
  start: startWantlistSync,
  end: endWantlistSync,
  onProgress: (percentage) => store.dispatch(updateWantlistPerformance(percentage)),
  checkFailure: { fingerprint: 'Wantlist Sync Exception', text: 'Failed to check sync status' },
  downloadFailure: { fingerprint: 'Wantlist Sync Error', text: 'Failed to fetch wantlist data' },
})
