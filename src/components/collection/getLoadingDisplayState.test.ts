import { getLoadingDisplayState, type LoadingDisplayInput } from './getLoadingDisplayState'

const idle = {
  isSyncing: false,
  isRefreshing: false,
  isPullingFromDB: false,
  isHeadersLoading: false,
  hasData: true,
  dataLength: 10,
}
const sync = {
  collectionCurrentPage: 1,
  collectionTotalPages: 2,
  wantlistCurrentPage: 3,
  wantlistTotalPages: 12,
}
const state = (input: Partial<LoadingDisplayInput>) => getLoadingDisplayState({ ...idle, ...input }, sync)

test('while the other list is downloaded first, the number of its pages is shown', () => {
  expect(state({ waitingForType: 'WANTLIST', manualSyncProgress: 100 })).toMatchObject({
    shouldShowLoader: true,
    displayPercentage: 0,
    loadingText: 'Currently syncing: Wantlist (3 of 12 pages)',
    waitingSubText: 'Collection syncs next',
  })
  expect(state({ waitingForType: 'COLLECTION' })).toMatchObject({
    loadingText: 'Currently syncing: Collection (1 of 2 pages)',
    waitingSubText: 'Wantlist syncs next',
  })
})

test.each<[string, Partial<LoadingDisplayInput>, [loader: boolean, initial: boolean, percentage: number]]>([
  ['nothing runs', {}, [false, false, 0]],
  ['the first download', { isSyncing: true, hasData: false, manualSyncProgress: 40 }, [true, true, 40]],
  ['a later download', { isSyncing: true, manualSyncProgress: 40 }, [false, false, 40]],
  [
    'a refresh',
    { isRefreshing: true, backgroundLoadingPercentage: 0, manualSyncProgress: 40 },
    [true, false, 40],
  ],
  ['almost done', { isRefreshing: true, backgroundLoadingPercentage: 99.5 }, [false, false, 100]],
])('%s', (_, input, [loader, initial, percentage]) => {
  expect(state(input)).toMatchObject({
    shouldShowLoader: loader,
    shouldShowInitialLoader: initial,
    displayPercentage: percentage,
  })
})
