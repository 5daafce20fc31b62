import { storedList } from '@/core/storedList'

export type SearchHistoryEntry = { searchText: string; searchTime: string; isBarcodeScanned?: boolean }

/** What was searched for on this device, the newest first. */
export const searchHistory = storedList<SearchHistoryEntry>('SearchHistory')

/** A text that repeats the newest entry leaves that entry as it is. */
export function saveSearchHistory(searchText: string | undefined, isBarcodeScanned?: boolean) {
  if (!searchText || searchHistory.read()[0]?.searchText === searchText) return
  searchHistory.prepend({ searchText, searchTime: new Date().toISOString(), isBarcodeScanned })
}
