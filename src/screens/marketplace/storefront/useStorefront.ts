import { useRef, useState } from 'react'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { restPage } from '@/components/loading/listPages'
import { useLoaded } from '@/components/loading/useLoaded'
import { useQueriedList } from '@/components/loading/useQueriedList'
import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { getAPIRequest } from '@/core/restClient'
import type { MarketplaceItem, PagedReply, StorefrontSeller } from '@/state/records'
import { getInventoryData } from './getInventoryData'

/** The listings are sorted by `value`, the wanted items by `myWantsValue`. */
export const sortByOptions = [
  { id: 1, name: 'Date Listed', value: 'listed', myWantsValue: 'posted', isSelected: true },
  { id: 2, name: 'Title', value: 'item', myWantsValue: 'title', isSelected: false },
  { id: 3, name: 'Artist', value: 'artist', myWantsValue: 'artist', isSelected: false },
  { id: 4, name: 'Price', value: 'price', myWantsValue: 'price', isSelected: false },
  { id: 5, name: 'Label', value: 'label', myWantsValue: 'label', isSelected: false },
]

type Sort = { by: string; order: string }
type Criteria = Sort & { query: string }

const SEARCH_WAIT = 700
const KEEPS_ROWS = { keepsRows: true }
const NEWEST_FIRST: Criteria = { by: 'listed', order: 'desc', query: '' }

export const sortByOf = ({ by }: Sort) => sortByOptions.find(({ value }) => value === by)

/** A seller's listings and those of them that the user wants: which of the two shows, its search and its sort. */
export function useStorefront(given: StorefrontSeller, startsWithWanted: boolean) {
  const { username } = given
  const [showsWanted, setShowsWanted] = useState(startsWithWanted)
  const [text, setText] = useState('')

  const profile = useLoaded(
    username,
    async () => (await getAPIRequest<StorefrontSeller>(address('/users/{username}', { username }))).data,
  )
  const seller = { ...given, ...profile.data }

  const listings = useQueriedList(
    username || null,
    NEWEST_FIRST,
    async ({ by, order, query }, nextPage?: string, rows = 0) => {
      const reply = await getInventoryData(
        nextPage
          ? { nextPage }
          : { seller: username, per_page: Math.max(50, rows), query, sort: by, sort_order: order },
      ).catch((error: Error) => {
        // Only the failed request holds the service's message.
        throw error.cause ?? error
      })
      return restPage(reply.listings, reply.pagination)
    },
  )

  // The wanted items wait for the first listings and for an id, which a link does not bring.
  const [sellerId, setSellerId] = useState<number>()
  const knownId = listings.list.items[0]?.seller?.uid ?? seller.id
  if (!sellerId && knownId && !listings.list.isLoading) setSellerId(knownId)

  const wanted = useQueriedList(
    sellerId ? String(sellerId) : null,
    NEWEST_FIRST,
    async (sort, nextPage?: string, rows?: number) => {
      const query = {
        seller_uid: sellerId,
        per_page: rows ? Math.max(50, rows) : undefined,
        status: 'For Sale',
        facet_limit: 50,
        sort: sortByOf(sort)?.myWantsValue,
        order: sort.order,
      }
      const { data } = await getAPIRequest<PagedReply<'items', MarketplaceItem>>(
        nextPage ?? address(requestURL.GET_MY_WANTS, query),
      )
      return restPage(data.items, data.pagination)
    },
  )

  const isSellerUnknown = !sellerId && !listings.list.isLoading && !profile.isLoading

  const shown = showsWanted ? wanted : listings
  const sort: Sort = { by: shown.query.by, order: shown.query.order }

  // A search shows its results, unless the user has chosen something else while it was under way.
  const turn = useRef(0)
  const search = useDelayedCall(async (query: string) => {
    const own = ++turn.current
    await listings.reload({ ...sort, query }, KEEPS_ROWS)
    if (own === turn.current) setShowsWanted(false)
  }, SEARCH_WAIT)
  const dropSearch = () => {
    turn.current++
    search.cancel()
  }

  return {
    seller,
    listings: listings.list,
    wanted: {
      ...wanted.list,
      isLoading: wanted.list.isLoading || (!sellerId && !isSellerUnknown),
      failed: isSellerUnknown ? ('first' as const) : wanted.list.failed,
      error: isSellerUnknown ? profile.error : wanted.list.error,
      retry: () => (isSellerUnknown ? void profile.retry() : wanted.list.retry()),
    },
    showsWanted,
    sort,
    text,
    changeText: (typed: string) => {
      setText(typed)
      search.call(typed)
    },
    applySort: (chosen: Sort) => {
      dropSearch()
      void shown.reload({ ...chosen, query: showsWanted ? '' : text }, KEEPS_ROWS)
    },
    toggleView: () => {
      dropSearch()
      setText('')
      setShowsWanted(!showsWanted)
      const appearing = showsWanted ? listings : wanted
      const { by, order, query } = appearing.query
      if (appearing.list.hasFailed || by !== sort.by || order !== sort.order || query)
        void appearing.reload({ ...sort, query: '' }, KEEPS_ROWS)
    },
  }
}
