import { address } from '@/core/address'
import { logAppError } from '@/core/logAppError'
import { getAPIRequest } from '@/core/restClient'
import type { CollectionRelease, Contributions, Listing, PagedReply, UserList, Want } from '@/state/records'

/** The loaders never reject: a failure is reported, and then the callback is not called. */
export type Loader<Body> = (userName: string, onReply: (body: Body) => void) => Promise<void>

type FirstPage = { name: string; what: string; path: string; query?: Record<string, string | number> }

async function load<Body>(url: string, { name, what }: Pick<FirstPage, 'name' | 'what'>) {
  try {
    return (await getAPIRequest<Body>(url)).data
  } catch (error) {
    logAppError(error, {
      fingerprint: `PublicProfileAPI|${name}|API call`,
      additionalInfo: `Error for fetch Public ${what}`,
    })
    return undefined
  }
}

const addressOf = (userName: string, { path, query }: FirstPage) =>
  address(`${address('/users/{userName}', { userName })}/${path}`, { page: 1, per_page: 10, ...query })

const loader =
  <Body>(page: FirstPage): Loader<Body> =>
  async (userName, onReply) => {
    const body = await load<Body>(addressOf(userName, page), page)
    if (body) onReply(body)
  }

export const getUserPublicWantlist = loader<PagedReply<'wants', Want>>({
  name: 'getUserPublicWantlist',
  what: 'Wantlist',
  path: 'wants',
  query: { sort: 'artist', sort_order: 'desc' },
})

export const getUserPublicCollection = loader<PagedReply<'releases', CollectionRelease>>({
  name: 'getUserPublicCollection',
  what: 'Collection',
  path: 'collection/folders/0/releases',
})

export const getUserPublicForSale = loader<PagedReply<'listings', Listing>>({
  name: 'getUserPublicForSale',
  what: 'for sale',
  path: 'inventory',
  query: { status: 'For Sale', sort: 'listed', sort_order: 'desc' },
})

export const getUserPublicLists = loader<PagedReply<'lists', UserList>>({
  name: 'getUserPublicLists',
  what: 'Lists',
  path: 'lists',
})

const contributions: FirstPage = {
  name: 'getUserPublicContribution',
  what: 'Contribution',
  path: 'contributions',
  query: { per_page: 20, sort: 'added', sort_order: 'desc' },
}

export const getUserPublicContribution = loader<Contributions>(contributions)

/** Resolves with nothing when it fails. */
export const getUserPublicContributionNextPage = (userName: string, url = '') =>
  load<Contributions>(url || addressOf(userName, contributions), {
    ...contributions,
    what: 'Contribution next page',
  })
