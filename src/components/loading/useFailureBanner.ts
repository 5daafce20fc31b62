import { useEffect } from 'react'
import type { ListLoad } from '@/components/loading/listState'
import { showErrorMessage } from '@/components/notices/flashMessages'

/** Shows the error banner each time a list's first page has failed. */
export function useFailureBanner(failed: ListLoad | undefined) {
  useEffect(() => {
    if (failed === 'first') showErrorMessage()
  }, [failed])
}
