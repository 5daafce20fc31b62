import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { CollectionList } from './CollectionList'

const ignore = () => {}
const idle = {
  isSyncing: false,
  refreshing: false,
  pullingFromLocalDB: false,
  headersLoading: false,
  waitingForWantlist: false,
  isInitialLoad: false,
}
const all = {
  search: '',
  selectedFolder: { name: 'All' },
  totalSelectedOptions: { count: 0 },
  formattedDataLength: 0,
  rawDataCount: 0,
}

const show = (props: Partial<ComponentProps<typeof CollectionList>> = {}) =>
  render(
    <ThemeProvider>
      <CollectionList
        syncStatus={{ error: null, progress: 100 }}
        loadingStates={idle}
        collectionLoadingPercentage={100}
        viewName="all"
        sectionedData={{ data: [], flatData: [], rawData: [] }}
        collectionNumColumns={1}
        selectedSortByValue="Artist"
        headerData={all}
        estimatedCollectionComponent={<Text>Value</Text>}
        flatlistRef={{ current: null }}
        onRefresh={ignore}
        debouncedHandleCollectionItemPress={ignore}
        handleOpenMenu={ignore}
        onPressLongPressCollectionRelease={ignore}
        {...props}
      />
    </ThemeProvider>,
  )

database.write(() => database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(1))))
const [copy] = database.objects('CollectionItem')
const copies = Array.from({ length: 50_000 }, () => copy!)
const stored = {
  sectionedData: { data: [{ title: 'A', data: copies }], flatData: ['A', ...copies], rawData: copies },
  headerData: { ...all, formattedDataLength: copies.length, rawDataCount: copies.length },
}

test.each([
  ['an empty collection', {}, /Your Collection is empty/],
  ['one that nobody has looked for yet', { loadingStates: { ...idle, isInitialLoad: true } }, /^Loading/],
  ['stored copies that are not sorted yet', { headerData: { ...all, rawDataCount: 5 } }, /^Loading/],
  ['a search', { headerData: { ...all, rawDataCount: 5, search: 'blue' } }, /match: blue/],
  [
    'a folder',
    { headerData: { ...all, rawDataCount: 5, selectedFolder: { name: 'Loft' } } },
    /folder is empty/,
  ],
])('%s without rows tells why', (_, props, text) => {
  show(props)
  expect(screen.getByText(text)).toBeOnTheScreen()
})

test('a failed download hides no stored copy, and can be tried again', () => {
  const onRefresh = jest.fn()
  show({ ...stored, syncStatus: { error: 'Failed to fetch', progress: 100 }, onRefresh })
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }))
  expect(onRefresh).toHaveBeenCalled()
  expect(screen.getByTestId('collection-release-card-1')).toBeOnTheScreen()
})

test('of 50,000 copies only those near the screen are drawn', () => {
  show(stored)
  expect(screen.getAllByTestId(/^collection-release-card-\d+$/).length).toBeLessThan(60)
  fireEvent.scroll(screen.getByTestId('collection-list'), {
    nativeEvent: { contentOffset: { x: 0, y: 1_300_000 } },
  })
  expect(screen.getByTestId('collection-release-card-10002')).toBeOnTheScreen()
  expect(screen.queryByTestId('collection-release-card-1')).toBeNull()
})

test('letters stand beside the list, but not while it is checked or refreshed', () => {
  show(stored)
  expect(screen.getByLabelText('Go to A')).toBeOnTheScreen()
  for (const busy of [{ isSyncing: true }, { refreshing: true }]) {
    screen.unmount()
    show({ ...stored, loadingStates: { ...idle, ...busy } })
    expect(screen.queryByLabelText('Go to A')).toBeNull()
  }
})
