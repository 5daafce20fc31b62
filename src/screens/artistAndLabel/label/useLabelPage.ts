import { useEffect, useState } from 'react'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { useSignedInName } from '@/components/hooks/useSignedInName'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { useLabelListQuery } from '@/core/graphqlDocuments'
import type { LabelRecord, SearchResult } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { getLatestForSale, nothingForSale } from '../shared/latestForSale'
import { getLabelAlbums, onePerTitle, searchLabelData } from './labelRequests'

const QUIET_TIME = 300

const loadForSale = (id: number) =>
  getLatestForSale({ requestIdParams: 'm_label_id', id, per_page: 20, facet_limit: 50 })

export type LabelPage = ReturnType<typeof useLabelPage>

/**
 * All that the label page shows. A part whose reload fails keeps what it had. Not with `useLoaded`, which asks at once
 * and keeps the old record in sight while it reloads.
 */
export function useLabelPage(url: string) {
  const { isDark } = useTheme()
  const userName = useSignedInName()
  const [attempt, setAttempt] = useState(0)
  const [isLoading, setLoading] = useState(true)
  const [label, setLabel] = useState<LabelRecord>()
  const [error, setError] = useState<unknown>()
  const [albums, setAlbums] = useState<readonly SearchResult[]>()
  const [forSale, setForSale] = useState(nothingForSale)

  // Even the shortest visit loads the label, which records it among the recently viewed.
  const { call: whenQuiet } = useDelayedCall((load: () => unknown) => load(), QUIET_TIME, {
    runsOnUnmount: true,
  })

  useEffect(() => {
    let isCurrent = true
    const loadLabelPage = async () => {
      if (isCurrent) setLoading(true)
      const { data: record, error } = await searchLabelData(url)
      if (!isCurrent) return
      setError(error)
      if (!record?.id) return setLoading(false)
      setLabel(record)

      const { id } = record
      const [found, copies] = await Promise.all([
        getLabelAlbums(String(id)),
        userName ? loadForSale(id) : undefined,
      ])
      if (!isCurrent) return
      if (found.success) setAlbums(onePerTitle(found.data?.results ?? []))
      if (copies) setForSale(copies)
      setLoading(false)
    }
    whenQuiet(loadLabelPage)
    return () => {
      isCurrent = false
    }
  }, [url, isDark, userName, attempt, whenQuiet])

  useWhenChanged('market', async () => {
    if (!label || !userName) return
    const copies = await loadForSale(label.id)
    if (copies) setForSale(copies)
    // After a failure the next visit asks again.
    return copies !== undefined
  })

  const lists = useLabelListQuery({
    variables: { vellomiId: label?.id, first: 5 },
    fetchPolicy: 'no-cache',
    skip: !label,
  })

  return {
    isLoading,
    error,
    label,
    /** Missing when they could not be loaded. */
    albums,
    forSale: userName ? forSale : nothingForSale,
    lists: lists.data?.label?.lists,
    retry: () => {
      setLoading(true)
      setAttempt(attempt + 1)
    },
  }
}
