import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useDebouncedCallback } from '@/components/hooks/useDebouncedCallback'
import { Page } from '@/components/loading/Page'
import { useRouteParams } from '@/components/routing/navigate'
import { openScanner } from '@/components/routing/openScanner'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { LuciqFlow, startLuciqFlow } from '@/core/luciqFlow'
import { saveSearchHistory } from '@/state/searchHistory'
import { RecentView } from './RecentView'
import { SearchControls } from './SearchControls'
import { SearchResults } from './SearchResults'
import { SearchRow } from './SearchRow'
import { useSearch } from './useSearch'

const flows = [LuciqFlow.SearchToItemDetails, LuciqFlow.SearchToAddToWantlist, LuciqFlow.SearchToAddToCart]

/** The search of the database: results while the user types, and before that the recent searches. */
export function SearchPredictive() {
  const params = useRouteParams(ROUTES.SEARCH_PREDICTIVE)
  const search = useSearch(params?.searchString)
  // A scanned text from `params` counts as scanned until the user edits it.
  const [edited, setEdited] = useState<{ after: typeof params }>()
  const isBarcodeScanned = edited && edited.after === params ? false : params?.isBarcodeScanned
  const field = useRef<TextInput>(null)
  const leaveField = () => field.current?.blur()

  useEffect(() => flows.forEach(startLuciqFlow), [])

  // Each navigation to this screen brings new `params`, even with the same text.
  const arrive = useEffectEvent(() => {
    if (params?.searchString) search.searchFor(params.searchString)
  })
  useEffect(() => arrive(), [params])

  const onPressScanner = useDebouncedCallback(() => {
    void logEvent(AnalyticsGeneralEventKey.MAIN_MENU_CLICK_BARCODE)
    leaveField()
    void openScanner()
  }, 1000)

  const header = (
    <SearchRow
      ref={field}
      text={search.text}
      autoFocus={!params?.isBarcodeScanned}
      onChangeText={(text) => {
        setEdited({ after: params })
        search.changeText(text)
      }}
      onSubmit={() => {
        saveSearchHistory(search.text, isBarcodeScanned)
        search.submit()
      }}
      onPressScanner={onPressScanner}
    />
  )

  return (
    <Page header={header}>
      {search.isIdle ? (
        <RecentView onRepeat={search.repeat} onLeave={leaveField} />
      ) : (
        <>
          <SearchControls search={search} />
          <SearchResults list={search.list} isBarcodeScanned={isBarcodeScanned} onLeave={leaveField} />
        </>
      )}
    </Page>
  )
}
