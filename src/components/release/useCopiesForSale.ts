import { useEffect } from 'react'
import { useWhenChanged } from '@/components/hooks/useWhenChanged'
import { Currency, useSearchReleaseQuery } from '@/core/graphqlDocuments'
import { getItem } from '@/core/storage'
import { onChanged } from '@/state/changes'
import { useAppSelector } from '@/state/hooks'
import type { RootState } from '@/state/rootReducer'

/**
 * What the service has answered since copies for sale last changed or the user was away for long. Any older reply in the
 * cache may be wrong: it is shown, and asked for again.
 */
const answeredLately = new Set<string>()
onChanged((news) => {
  if (news.includes('market') || news.includes('longReturn')) answeredLately.clear()
})

/** The currency in which to ask for prices: the profile's, else the one it had last time, else dollars. */
export function priceCurrencyOf({ userProfileReducer }: RootState): Currency {
  const code = userProfileReducer.getUserProfileSuccess?.curr_abbr ?? getItem('user_currency')
  return Object.values(Currency).find((currency) => currency === code) ?? 'USD'
}

export const usePriceCurrency = () => useAppSelector(priceCurrencyOf)

/**
 * How many copies of a release are for sale, and from what price; without an id nothing is asked. `copies` is
 * absent until a reply has come and after a failure, so that neither looks like "sold out".
 * @param fetchPolicy "cache-and-network" is for a page; the rows of a list would ask again with each scroll back
 */
export function useCopiesForSale(
  releaseId: number | undefined,
  fetchPolicy: 'cache-first' | 'cache-and-network' = 'cache-first',
) {
  const toCurrency = usePriceCurrency()
  const question = `${releaseId} ${toCurrency}`
  const { data, loading, error, refetch } = useSearchReleaseQuery({
    variables: { vellomiId: releaseId, toCurrency },
    fetchPolicy: answeredLately.has(question) ? fetchPolicy : 'cache-and-network',
    skip: !releaseId,
  })
  useEffect(() => {
    if (data && !loading && !error) answeredLately.add(question)
  }, [question, data, loading, error])
  useWhenChanged('market', () => releaseId && refetch().catch(() => {}))
  // Lists reuse their rows, so the reply at hand may still be that of another release.
  const release = data?.release?.vellomiId === releaseId ? data?.release : undefined
  return {
    copies: release ? (release.copiesForSale ?? 0) : undefined,
    lowestPrice: release?.lowestPrice?.converted,
    isLoading: loading,
    /** Asks again if the request has failed. */
    retry: () => void (error && refetch().catch(() => {})),
  }
}
