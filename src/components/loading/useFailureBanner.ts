import { useEffect } from 'react'
import type { ListLoad } from '@/components/loading/listState'
import { showErrorMessage } from '@/components/notices/flashMessages'

/** Shows the error banner each time a list's first page has failed, or with `ofEveryLoad` any page. */
export function useFailureBanner(failed: ListLoad | undefined, { ofEveryLoad = false } = {}) {
  useEffect(() => {
    if (failed === 'first' || (failed && ofEveryLoad)) showErrorMessage()
  }, [failed, ofEveryLoad])
}
