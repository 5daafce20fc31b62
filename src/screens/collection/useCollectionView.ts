import { useState } from 'react'
import { z } from 'zod'
import { toggleKey, type Selection } from '@/components/filters/facetSelection'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { OrderByDirection } from '@/core/graphqlDocuments'
import { logEvent } from '@/core/logEvent'
import { useStoredRecord } from '@/core/storage'
import { bugReporter } from '@/platform/bugReporter'
import { useAppSelector } from '@/state/hooks'
import type { Folder } from '@/state/records'
import { buildFilterKey, parseFilterKey } from '@/components/filters/keyed/filterKeys'

type ChosenFolder = Pick<Folder, 'id' | 'name'>

/** The folder that holds the whole collection. */
const ALL: ChosenFolder = { id: 0, name: 'All' }
const NOTHING: Selection = new Set()

const sortOptions = z.object({ sort_value: z.string(), sort_order: z.enum(OrderByDirection) })
const NEWEST_FIRST: z.infer<typeof sortOptions> = { sort_value: 'Date Added', sort_order: 'DESC' }

/** How long a filter sheet takes to close. */
const SHEET_TIME = 400

/** The longest time for which the list shows as busy, even if the change never ends. */
const LONGEST_CHANGE = 4000

/** The filters of the chosen keys, as the list and the header know them. */
const optionsOf = (keys: Selection) => {
  const selectedFilterItems = [...keys].flatMap((key) => {
    const filter = parseFilterKey(key)
    return filter ? [{ title: filter.title, value: filter.backendValue }] : []
  })
  return { count: selectedFilterItems.length, selectedFilterItems }
}

const logSearch = (collection_search_keyword: string) =>
  void logEvent(AnalyticsGeneralEventKey.COLLECTION_SEARCH, { collection_search_keyword })

const logFilters = (sort_filters_selected: string[]) =>
  void logEvent(AnalyticsGeneralEventKey.COLLECTION_FILTER, { sort_filters_selected })

/** The chosen folder as it is now: it may have been renamed or deleted elsewhere. */
function folderNow(chosen: ChosenFolder, folders: readonly Folder[] | undefined): ChosenFolder {
  if (chosen.id === ALL.id || !folders?.length) return chosen
  const folder = folders.find(({ id }) => id === chosen.id)
  return folder ? { id: folder.id, name: folder.name } : ALL
}

/** What the user asks of the list: search, filters, folder and sort. The sort is stored. */
export function useCollectionView() {
  const [search, setSearch] = useState('')
  const [appliedSelectedItems, setAppliedSelectedItems] = useState(NOTHING)
  const [chosenFolder, setChosenFolder] = useState(ALL)
  const folders = useAppSelector(
    (state) => state.userCollectionFolderList.userCollectionFolderListData?.folders,
  )
  const selectedFolder = folderNow(chosenFolder, folders)
  const [{ sort_value, sort_order } = NEWEST_FIRST, setSort] = useStoredRecord(
    'COLLECTION_SORT_OPTIONS',
    sortOptions,
  )
  const { isFiltering, whileFiltering } = useBusyList()
  const totalSelectedOptions = optionsOf(appliedSelectedItems)

  return {
    search,
    appliedSelectedItems,
    totalSelectedOptions,
    selectedFolder,
    sortState: { selectedValue: sort_value, selectedOrder: sort_order },
    /** A change is on its way to the list. */
    isFiltering,
    /** The same choices, as `useCollectionDataStore` takes them. */
    view: {
      searchText: search,
      sortField: sort_value,
      sortOrder: sort_order,
      filters: totalSelectedOptions.selectedFilterItems,
      selectedFolder,
    },

    searchCollectionItem(keyword: string) {
      logSearch(keyword)
      setSearch(keyword)
    },

    clearSearch() {
      setSearch('')
      whileFiltering('clearSearch', () => logSearch(''))
    },

    sortCollectionData(label: string, order: OrderByDirection) {
      const change = () => {
        void logEvent(AnalyticsGeneralEventKey.COLLECTION_SORT, { sort_by: label, sort_order: order })
        setSort({ sort_value: label, sort_order: order })
      }
      whileFiltering('sortCollectionData', change, { details: ` sort=${label} order=${order}` })
    },

    applyFilter(ticked: Selection) {
      whileFiltering(
        'applyFilter',
        () => {
          setAppliedSelectedItems(ticked)
          const titles = optionsOf(ticked).selectedFilterItems.map(({ title }) => title)
          const names = titles.map((title) => title.toLowerCase().replace(/\s+/g, '_'))
          if (names.length) logFilters([...new Set(names)])
        },
        { delay: SHEET_TIME },
      )
    },

    removeFilter(key: string) {
      if (appliedSelectedItems.has(key)) setAppliedSelectedItems(toggleKey(appliedSelectedItems, key))
    },

    clearFilterOptionHandler() {
      setAppliedSelectedItems(NOTHING)
    },

    /** Shows all copies of one artist, and no others. */
    showArtist(name: string) {
      setSearch('')
      setChosenFolder(ALL)
      setAppliedSelectedItems(new Set([buildFilterKey('Artist', name, name)]))
      logFilters([name])
    },

    applyFolder(folder: ChosenFolder) {
      setChosenFolder(folder)
      setSearch('')
    },
  }
}

/** Shows the list as busy before it is changed, since the change of a long one takes a moment. */
function useBusyList() {
  const [isFiltering, setFiltering] = useState(false)

  const whileFiltering = (name: string, change: () => void, { delay = 0, details = '' } = {}) => {
    const { log } = bugReporter
    log.info(`[Collection] ${name} start${details}`)
    setFiltering(true)
    const safetyTimer = setTimeout(() => {
      log.warn(`[Collection] ${name} safety timeout fired — clearing isFiltering`)
      setFiltering(false)
    }, LONGEST_CHANGE)
    const end = () => {
      clearTimeout(safetyTimer)
      setFiltering(false)
      log.info(`[Collection] ${name} end`)
    }
    setTimeout(runBefore, delay, change, end)
  }
  return { isFiltering, whileFiltering }
}

/** Calls `end` even when the change fails. */
function runBefore(change: () => void, end: () => void) {
  try {
    change()
  } finally {
    end()
  }
}
