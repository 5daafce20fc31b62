import { useEffect, useRef, useState } from 'react'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { restPage, type ListPage } from '@/components/loading/listPages'
import { useLoaded } from '@/components/loading/useLoaded'
import { usePagedList } from '@/components/loading/usePagedList'
import { address } from '@/core/address'
import { requestURL } from '@/core/requestURL'
import { failureMessage, getAPIRequest } from '@/core/restClient'
import type { MarketplaceItem, Page, StorefrontSeller } from '@/state/records'
import { showFailure } from '@/state/request'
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
type Question = Sort & { query: string }

const SEARCH_WAIT = 700
const NEWEST_FIRST: Question = { by: 'listed', order: 'desc', query: '' }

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

  const listings = useView(username || null, NEWEST_FIRST, async ({ by, order, query }, nextPage) => {
    const reply = await getInventoryData(
      nextPage ? { nextPage } : { seller: username, per_page: 50, query, sort: by, sort_order: order },
    )
    return restPage(reply.listings, reply.pagination)
  })

  // The wanted items wait for the first listings and for an id, which a link does not bring.
  const [sellerId, setSellerId] = useState<number>()
  const knownId = listings.items[0]?.seller?.uid ?? seller.id
  if (!sellerId && knownId && !listings.isLoading) setSellerId(knownId)

  const firstWanted = startsWithWanted ? NEWEST_FIRST : { ...NEWEST_FIRST, order: 'asc' }
  const wanted = useView(sellerId ? String(sellerId) : null, firstWanted, async (sort, nextPage) => {
    const query = {
      seller_uid: sellerId,
      status: 'For Sale',
      facet_limit: 50,
      sort: sortByOf(sort)?.myWantsValue,
      order: sort.order,
    }
    const { data } = await getAPIRequest<Page<'items', MarketplaceItem>>(
      nextPage ?? address(requestURL.GET_MY_WANTS, query),
    )
    return restPage(data.items, data.pagination)
  })

  const isSellerUnknown = !sellerId && !listings.isLoading && !profile.isLoading

  const shown = showsWanted ? wanted : listings
  const sort: Sort = { by: shown.question.by, order: shown.question.order }

  // A search shows its results, unless the user has chosen something else while it was under way.
  const turn = useRef(0)
  const search = useDelayedCall(async (query: string) => {
    const own = ++turn.current
    await listings.ask({ ...sort, query })
    if (own === turn.current) setShowsWanted(false)
  }, SEARCH_WAIT)
  const dropSearch = () => {
    turn.current++
    search.cancel()
  }

  return {
    seller,
    listings,
    wanted: {
      ...wanted,
      isLoading: wanted.isLoading || (!sellerId && !isSellerUnknown),
      hasFailed: wanted.hasFailed || isSellerUnknown,
      retry: () => (isSellerUnknown ? void profile.retry() : wanted.retry()),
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
      void shown.ask({ ...chosen, query: showsWanted ? '' : text })
    },
    toggleView: () => {
      dropSearch()
      setText('')
      setShowsWanted(!showsWanted)
      const appearing = showsWanted ? listings : wanted
      const { by, order, query } = appearing.question
      if (appearing.hasFailed || by !== sort.by || order !== sort.order || query)
        void appearing.ask({ ...sort, query: '' })
    },
  }
}

/** One of the two lists. Its rows stay while it is asked anew, and when that fails. */
function useView<Item>(
  subject: string | null,
  first: Question,
  loadPage: (question: Question, nextPage?: string) => Promise<ListPage<Item, string>>,
) {
  const [asked, setAsked] = useState(first)
  // The request goes out before the state has changed.
  const newest = useRef(first)
  const list = usePagedList<Item, string, Question>(subject, async (nextPage) => {
    const question = newest.current
    return { ...(await loadPage(question, nextPage)), about: nextPage ? undefined : question }
  })

  const { hasFailed, error } = list
  useEffect(() => {
    if (hasFailed) showFailure(error instanceof Error && !failureMessage(error) ? error.cause : error)
  }, [hasFailed, error])

  return {
    ...list,
    /** What is under way, or else what the rows answer: a failure puts the earlier sort back. */
    question: list.isLoading || list.isRefreshing ? asked : (list.about ?? asked),
    ask: (question: Question) => {
      newest.current = question
      setAsked(question)
      return list.refresh()
    },
  }
}
