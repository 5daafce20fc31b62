import { storedList } from '@/core/storedList'

export const searchHistory = storedList<{ searchText: string }>('SearchHistory')
