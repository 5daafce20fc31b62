import { waitFor } from '@testing-library/react-native'
import { graphqlClient } from '@/core/graphqlClient'
import { endSession } from '@/core/sessionEnd'
import { setItem, storage } from '@/core/storage'
import { bugReporter } from '@/platform/bugReporter'
import { analyticsInstance } from '@/platform/monitoring'
import { store } from '@/state/store'
import { changeList } from './changeList'
import { syncCollection } from './collectionSync'
import { exampleCopy, exampleWant } from './exampleNodes'
import * as localDatabase from './localDatabase'
import { sharedSyncState } from './sharedSyncState'
import { syncWantlist } from './wantlistSync'

const { database } = localDatabase

type Node = ReturnType<typeof exampleCopy> | ReturnType<typeof exampleWant>
type Answer = () => unknown

/** The service's list. `answers` replaces the replies to single requests, by their number. */
const service = {
  nodes: [] as Node[],
  answers: new Map<number, Answer>(),
  requests: 0,
}

const byTitle = (one: Node, other: Node) =>
  (one.release?.title ?? '') < (other.release?.title ?? '') ? -1 : 1

jest.mock('@/platform/outside', () => ({ callOutside: () => {} }))

const query = jest.spyOn(graphqlClient, 'query')

beforeEach(async () => {
  await endSession()
  signIn('ann')
  service.answers.clear()
  query.mockImplementation(async ({ variables }) => {
    const answer = service.answers.get(service.requests++)?.()
    if (answer) return answer as never
    const start = Number(variables?.['after'] || 0)
    const end = start + (variables?.['first'] ?? 1)
    const isNewestFirst = variables?.['orderBy'].field === 'ADDED'
    const nodes = isNewestFirst ? service.nodes : [...service.nodes].sort(byTitle)
    const list = {
      totalCount: service.nodes.length,
      edges: nodes.slice(start, end).map((node) => ({ node })),
      pageInfo: { hasNextPage: end < service.nodes.length, endCursor: String(end) },
    }
    return { data: { user: { collectionItems: list, wantlist: list } } } as never
  })
})

const signIn = (username: string, currency = 'USD') => {
  storage.set('userCurrency', currency)
  store.dispatch({ type: 'GET_USER_PROFILE_SUCCESS', payload: { username, curr_abbr: currency } })
}

const flags = () => {
  const { collectionSyncing, collectionCheckingSync, wantlistSyncing, wantlistCheckingSync } = sharedSyncState
  return [collectionSyncing, collectionCheckingSync, wantlistSyncing, wantlistCheckingSync]
}

const replyWith = (totalCount: number | null, nodes: Node[], endCursor: string | null = null) => {
  const pageInfo = { hasNextPage: !!endCursor, endCursor }
  const list = { totalCount, edges: nodes.map((node) => ({ node })), pageInfo }
  return { data: { user: { collectionItems: list, wantlist: list } } }
}

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index)

describe.each([
  {
    list: 'collection' as const,
    type: 'CollectionItem' as const,
    sync: syncCollection,
    example: exampleCopy,
    stored: () => database.objects('CollectionItem'),
    notStored: () => database.objects('NullCollectionItem')[0]?.value,
  },
  {
    list: 'wantlist' as const,
    type: 'WantlistItem' as const,
    sync: syncWantlist,
    example: exampleWant,
    stored: () => database.objects('WantlistItem'),
    notStored: () => database.objects('NullWantlistItem')[0]?.value,
  },
])('the $list', ({ list, type, sync, example, stored, notStored }) => {
  const ids = () => stored().map(({ id }) => id)
  /** Returns how many requests the check took. */
  const check = async (options = {}) => {
    service.requests = 0
    await sync('ann', options)
    return service.requests
  }

  test('is downloaded whole, and again only when the service has another one', async () => {
    service.nodes = numbers(1234).map((number) => example(number + 1))
    expect(await check()).toBe(1 + 3)
    expect(ids()).toEqual(service.nodes.map(({ id }) => id))
    expect(database.objectForPrimaryKey('UserCounts', 1)?.[`${list}Count`]).toBe(1234)
    expect(await check()).toBe(1)

    service.nodes = [example(0), ...service.nodes.slice(0, -1)]
    expect(await check()).toBe(1 + 3)
    expect(ids()[0]).toBe(service.nodes[0]?.id)

    signIn('ann', 'EUR')
    expect(await check()).toBe(1 + 3)
    expect(await check()).toBe(1)
    expect(await check({ isForced: true })).toBe(1 + 3)

    service.nodes = []
    await check()
    expect(ids()).toEqual([])
  })

  test('is stored without the entries that the database refuses', async () => {
    const { release, ...entry } = example(1)
    const broken = [
      null,
      { ...entry, release, vellomiId: 0 },
      { ...entry, release: release && { ...release, salesStats: { maxValue: { currency: 'USD' } } } },
    ] as Node[]
    service.nodes = [...broken, ...numbers(600).map((number) => example(number + 2))]
    await check()
    expect(ids()).toEqual(service.nodes.slice(3).map(({ id }) => id))
    expect(notStored()).toBe(3)
    expect(sharedSyncState[`${list}Error`]).toBeNull()
    expect(await check()).toBe(1)
  })

  test('is stored when an error in the reply concerns only pictures', async () => {
    service.nodes = [null, { edges: [null] }, { edges: [{ node: null }] }].map((images, number) => {
      const { release, ...entry } = example(number)
      return { ...entry, release: { ...release, images } } as Node
    })
    const answer = () => ({ ...replyWith(3, service.nodes), error: new Error('no picture') })
    service.answers = new Map(numbers(2).map((request) => [request, answer]))
    expect(await check()).toBe(2)
    expect(ids()).toHaveLength(3)
    expect(sharedSyncState[`${list}Error`]).toBeNull()
  })

  test('is stored when the service counts an entry that it does not give, and is not downloaded again', async () => {
    const nodes = numbers(501).map((number) => example(number))
    const [first, last] = [replyWith(502, nodes.slice(0, 500), 'last'), replyWith(502, nodes.slice(500))]
    service.answers = new Map([first, first, last, first, last, first].map((reply, at) => [at, () => reply]))
    expect(await check()).toBe(1 + 2 + 2)
    expect(ids()).toHaveLength(501)
    expect(notStored()).toBe(1)
    service.answers = new Map([[0, () => first]])
    expect(await check()).toBe(1)
  })

  test('is whole, and downloaded once, when equal entries come in another order on each page', async () => {
    service.nodes = numbers(600).map((number) => example(number))
    const all = service.nodes.map(({ id }) => id)
    const look = (lacking: number, twice: number) => {
      const given = service.nodes.map((node, at) => (at === lacking ? service.nodes[twice]! : node))
      return [replyWith(600, given.slice(0, 500), 'last'), replyWith(600, given.slice(500))]
    }
    const answerPages = (...pages: ReturnType<typeof replyWith>[]) => {
      service.answers = new Map(pages.map((page, at) => [at + 1, () => page]))
    }
    answerPages(...look(550, 3), ...look(560, 4))
    expect(await check()).toBe(1 + 2 + 2)
    expect(ids().sort()).toEqual([...all].sort())
    expect(notStored()).toBe(0)

    // Of copies that were added at the same time, many may be missing at first.
    const lacking = (from: number) =>
      replyWith(
        600,
        service.nodes.slice(500).map((node, at) => (at < from ? service.nodes[at]! : node)),
      )
    const first = replyWith(600, service.nodes.slice(0, 500), 'last')
    answerPages(first, lacking(80), first, lacking(30), first, lacking(0))
    expect(await check({ isForced: true })).toBe(1 + 2 + 2 + 2)
    expect(ids()).toHaveLength(600)

    // An entry that is missing both times counts as one that the service never returns.
    answerPages(...look(550, 3), ...look(550, 4))
    expect(await check({ isForced: true })).toBe(1 + 2 + 2)
    expect(ids()).toHaveLength(599)
    service.answers.clear()
    expect(await check()).toBe(1)
  })

  test('is downloaded again after an entry was removed elsewhere during the download', async () => {
    service.nodes = numbers(1100).map((number) => example(number))
    // The first page has come already, and what follows it moves up by one.
    service.answers = new Map([[2, () => void service.nodes.splice(7, 1)]])
    await check()
    service.answers.clear()
    expect(await check()).toBe(1 + 3)
    expect(ids()).toEqual(service.nodes.map(({ id }) => id))
  })

  test.each<[string, Answer]>([
    ['while it is downloaded', () => undefined],
    ['while it is downloaded, and the next attempt fails', () => Promise.reject(new Error('offline'))],
  ])('is downloaded again when it is found to be wrong %s', async (_, nextHead) => {
    service.nodes = numbers(1100).map((number) => example(number))
    await check()
    let again = Promise.resolve()
    // The first page, which holds this entry, has come already.
    const changeElsewhere = () => {
      service.nodes = service.nodes.map((node, at) => (at ? node : { ...node, addedAt: 'changed' }))
      again = sync('ann', { isOutdated: true })
    }
    service.answers = new Map<number, Answer>([
      [3, changeElsewhere],
      [4, nextHead],
    ])
    await check({ isForced: true })
    await again
    service.answers.clear()
    await check()
    expect(database.objectForPrimaryKey(type, service.nodes[0]!.id)?.addedAt).toBe('changed')
    expect(await check()).toBe(1)
  })

  test('is downloaded again when the user pulls it down within a minute after a successful refresh', async () => {
    service.nodes = numbers(3).map((number) => example(number))
    await check()
    const pull = () => check({ isPulled: true })
    service.answers = new Map([[0, () => Promise.reject(new Error('offline'))]])
    await pull()
    service.answers.clear()
    expect(await pull()).toBe(1)
    expect(await pull()).toBe(1 + 1)

    const now = Date.now()
    const clock = jest.spyOn(Date, 'now').mockReturnValue(now + 61_000)
    expect(await pull()).toBe(1)
    clock.mockRestore()
  })

  const start = Date.now()
  const atHour = async (hour: number, options = {}) => {
    const clock = jest.spyOn(Date, 'now').mockReturnValue(start + hour * 3_600_000)
    return check(options).finally(() => clock.mockRestore())
  }

  test('is downloaded anew when its prices are older than a day for every 5,000 entries', async () => {
    service.nodes = numbers(5001).map((number) => example(number))
    expect(await atHour(0)).toBe(1 + 11)
    expect(await atHour(47)).toBe(1)
    expect(await atHour(49)).toBe(1 + 11)

    // As after an update of the app.
    storage.remove(`${list}DownloadedAt`)
    service.nodes = service.nodes.slice(0, 3)
    expect(await atHour(50)).toBe(1 + 1)
    storage.remove(`${list}DownloadedAt`)
    expect(await atHour(99)).toBe(1)
    expect(await atHour(122)).toBe(1)
    expect(await atHour(124)).toBe(1 + 1)

    // The clock was wrong, and is put back.
    expect(await atHour(0)).toBe(1 + 1)
    expect(await atHour(1)).toBe(1)
  })

  test('is downloaded again a day after a download due to its age broke off, but at once when it differs', async () => {
    service.nodes = numbers(5001).map((number) => example(number))
    await atHour(0)
    for (const hour of [49, 74]) {
      service.answers = new Map([[3, () => Promise.reject(new Error('offline'))]])
      expect(await atHour(hour)).toBeGreaterThan(1)
      service.answers.clear()
      expect(await atHour(hour + 1)).toBe(1)
      expect(await atHour(hour + 23)).toBe(1)
    }
    service.nodes = service.nodes.slice(1)
    service.answers = new Map([[3, () => Promise.reject(new Error('offline'))]])
    await atHour(97)
    service.answers.clear()
    expect(await atHour(97)).toBe(1 + 10)
    expect(await atHour(120)).toBe(1)

    // Who pulls it down wants it at once.
    for (const isPulled of [false, true]) {
      service.answers = new Map([[3, () => Promise.reject(new Error('offline'))]])
      expect(await atHour(146, { isPulled })).toBeGreaterThan(1)
      service.answers.clear()
      expect(await atHour(146)).toBe(isPulled ? 1 + 10 : 1)
    }
  })

  test('counts as downloaded once it is kept on the device', async () => {
    let keep = () => {}
    const saving = jest
      .spyOn(localDatabase, 'saveDatabase')
      .mockReturnValue(new Promise((resolve) => (keep = resolve)))
    service.nodes = numbers(3).map((number) => example(number))
    const download = check()
    await waitFor(() => expect(saving).toHaveBeenCalled())
    expect(ids()).toHaveLength(3)
    expect(sharedSyncState).toMatchObject({ [`${list}Syncing`]: true, [`${list}SyncProgress`]: 99 })
    keep()
    saving.mockRestore()
    await download
    // The refresh sign may stay a moment longer, and "0%" would be shown beside it.
    expect(sharedSyncState[`${list}SyncProgress`]).toBe(100)
  })

  test('keeps what the user changes during the download, and is then downloaded again', async () => {
    service.nodes = numbers(1100).map((number) => example(number))
    await check()
    const [changed = '', removed = ''] = ids()

    // The first page has come already, and what follows it moves up by one.
    const change = () => {
      service.nodes = [...service.nodes.filter(({ id }) => id !== removed), example(2000)]
      changeList(type, () => {
        database.create(type, { id: changed, addedAt: 'changed' })
        database.delete(type, removed)
      })
    }
    service.answers = new Map([[2, change]])
    await check({ isForced: true })
    expect(database.objectForPrimaryKey(type, changed)?.addedAt).toBe('changed')
    expect(ids()).not.toContain(removed)

    service.answers.clear()
    expect(await check()).toBe(1 + 3)
    expect(ids()).toEqual(service.nodes.map(({ id }) => id))
    expect(await check()).toBe(1)
  })

  test('is not downloaded again for what the user added while it was downloaded', async () => {
    service.nodes = numbers(1100).map((number) => example(number + 1))
    await check()
    const add = () => {
      const { id, vellomiId, addedAt } = example(0)
      service.nodes = [example(0), ...service.nodes]
      changeList(type, () => database.create(type, { ...stored()[0], id, vellomiId, addedAt }))
    }
    service.answers = new Map([[2, add]])
    await check({ isForced: true })
    service.answers.clear()
    expect(await check()).toBe(1)
    expect(ids().sort()).toEqual(service.nodes.map(({ id }) => id).sort())
  })

  test('is not downloaded for a change that the user makes while the service is asked', async () => {
    service.nodes = numbers(5).map((number) => example(number))
    await check()
    const remove = () => {
      const reply = replyWith(5, service.nodes.slice(0, 1))
      service.nodes = service.nodes.slice(0, -1)
      changeList(type, () => database.delete(type, ids().at(-1)!))
      return reply
    }
    service.answers = new Map([[0, remove]])
    expect(await check()).toBe(2)
    expect(ids()).toHaveLength(4)
  })

  const cuts: [string, Answer][] = [
    ['a lost connection', () => Promise.reject(new Error('offline'))],
    ['an error in the reply', () => ({ error: new Error('broken') })],
    ['a reply without the list', () => ({ data: { user: null } })],
    ['a reply without the count', () => replyWith(null, [])],
  ]
  test.each(cuts)('stays as it was after %s, whichever request it hits', async (_, answer) => {
    service.nodes = numbers(700).map((number) => example(number))
    await check()
    const before = stored()

    service.nodes = numbers(1100).map((number) => example(number + 5))
    for (const request of [0, 1, 2, 3]) {
      service.answers = new Map([[request, answer]])
      expect(await check()).toBeLessThanOrEqual(4)
      expect(stored()).toBe(before)
      expect(notStored()).toBe(0)
      expect(sharedSyncState[`${list}Error`]).toBeTruthy()
      expect(flags()).toEqual([false, false, false, false])
    }

    service.answers.clear()
    await check()
    expect(ids()).toHaveLength(1100)
    expect(sharedSyncState[`${list}Error`]).toBeNull()
  })

  test.each<[string, Answer]>([
    ['ends short of its count', () => replyWith(600, [])],
    [
      'lacks releases beside an error',
      () => ({
        ...replyWith(
          600,
          numbers(100).map((number) => example(number + 500, { release: null })),
        ),
        error: new Error('broken'),
      }),
    ],
  ])('stays as it was when the last page %s', async (_, answer) => {
    service.nodes = numbers(600).map((number) => example(number))
    await check()
    const before = stored()
    service.answers = new Map([[2, answer]])
    await check({ isForced: true })
    expect(stored()).toBe(before)
    expect(sharedSyncState[`${list}Error`]).toBeTruthy()
  })

  test('tells the log why it was downloaded or not, and a missing currency is no failure', async () => {
    const info = jest.spyOn(bugReporter.log, 'info').mockClear()
    const reportError = jest.spyOn(bugReporter, 'reportError').mockClear()
    service.nodes = [example(1)]
    await check()
    await check()
    signIn('ann', '')
    expect(await check()).toBe(0)
    expect(reportError).not.toHaveBeenCalled()
    expect(sharedSyncState[`${list}Error`]).toBeNull()
    expect(info.mock.calls.join()).toMatch(
      /isSyncNeeded=true \(dbEmpty, apiCount=1\).*no sync needed — dbLen=1/,
    )
  })

  test('stays as it was when the service breaks off or never comes to an end', async () => {
    service.nodes = numbers(3).map((number) => example(number))
    await check()
    const before = stored()

    const page = (totalCount: number, endCursor: string | null) => () => {
      const connection = {
        totalCount,
        edges: [{ node: example(9) }],
        pageInfo: { hasNextPage: true, endCursor },
      }
      return { data: { user: { collectionItems: connection, wantlist: connection } } }
    }
    for (const cursor of [null, 'same']) {
      service.answers = new Map(numbers(5).map((request) => [request, page(50, cursor)]))
      expect(await check()).toBeLessThan(5)
      expect(stored()).toBe(before)
    }
  })

  test('is removed when the session ends, also during a download', async () => {
    service.nodes = numbers(1100).map((number) => example(number))
    for (const request of [0, 1, 2, 3]) {
      service.answers.clear()
      await check()
      expect(ids()).toHaveLength(1100)

      // The reply to this request comes when somebody else is signed in.
      let answerLate = (_reply: unknown) => {}
      service.answers = new Map([[request, () => new Promise((resolve) => (answerLate = resolve))]])
      const reached = new Promise<void>((resolve) => {
        const wait = () => (service.requests > request ? resolve() : setTimeout(wait))
        setTimeout(wait)
      })
      const download = check({ isForced: true })
      await reached
      await endSession()
      await download
      expect(stored()).toEqual([])
      expect(flags()).toEqual([false, false, false, false])

      signIn('bob')
      answerLate({ data: { user: null } })
      await new Promise((resolve) => setTimeout(resolve, 5))
      expect(stored()).toEqual([])
      expect(sharedSyncState[`${list}Error`]).toBeNull()
      signIn('ann')
    }
  })
})

test('a collection is compared by what was added last, whatever order the user chose', async () => {
  service.nodes = numbers(9).map((number) => exampleCopy(number))
  const check = async () => {
    service.requests = 0
    await syncCollection('ann')
    return service.requests
  }
  const sortBy = (sort_value: string) => setItem('COLLECTION_SORT_OPTIONS', { sort_value, sort_order: 'ASC' })
  await sortBy('Artist')
  expect(await check()).toBe(2)
  await sortBy('Title')
  expect(await check()).toBe(1)

  // Sold and bought on the web site; the first by title stays.
  service.nodes = [exampleCopy(9), ...service.nodes.filter(({ id }) => id !== 'copy-5')]
  expect(await check()).toBe(2)
  expect(database.objectForPrimaryKey('CollectionItem', 'copy-9')).not.toBeNull()
})

test('the collection of a former user never comes to the next one', async () => {
  storage.set('UserIdentity', JSON.stringify({ id: 2, username: 'eve' }))
  service.nodes = [exampleCopy(1)]
  await syncCollection('ann', { isForced: true })
  expect(database.objects('CollectionItem')).toEqual([])
  await syncCollection('eve')
  expect(database.objects('CollectionItem')).toHaveLength(1)
})

test('the lists are downloaded one after the other', async () => {
  service.nodes = [exampleWant(1)]
  let answerLate = (_reply: unknown) => {}
  service.answers = new Map([[service.requests, () => new Promise((resolve) => (answerLate = resolve))]])
  const wantlist = syncWantlist('ann', { isForced: true })
  await new Promise((resolve) => setTimeout(resolve, 20))
  sharedSyncState.wantlistSyncing = true

  await syncCollection('ann', { isForced: true })
  expect(database.objects('CollectionItem')).toEqual([])
  const collection = syncCollection('ann')
  expect(sharedSyncState.collectionWaiting).toBe(true)

  answerLate({ error: new Error('offline') })
  await wantlist
  service.nodes = [exampleCopy(1)]
  await collection
  expect(sharedSyncState.collectionWaiting).toBe(false)
  expect(database.objects('CollectionItem')).toHaveLength(1)
})

test('a list that may not be downloaded yet waits for its turn', async () => {
  service.nodes = [exampleCopy(1)]
  await Promise.all([syncWantlist('ann'), syncCollection('ann')])
  expect(database.objects('WantlistItem')).toHaveLength(1)
  expect(database.objects('CollectionItem')).toHaveLength(1)
})

test('nobody asks the service again and again for an empty list', async () => {
  service.nodes = []
  service.requests = 0
  for (let count = 0; count < 3; count++) await syncCollection('carol', { isAutomatic: true })
  expect(service.requests).toBe(1)
  await syncCollection('carol')
  expect(service.requests).toBe(2)
})

test('a wantlist without an end is reported, and its requests count as one', async () => {
  const reportError = jest.spyOn(bugReporter, 'reportError').mockClear()
  const logEvent = jest.spyOn(analyticsInstance, 'logEvent').mockClear()
  query.mockImplementation(async ({ variables }) => {
    const pageInfo = { hasNextPage: true, endCursor: String(Number(variables?.['after']) + 1) }
    return {
      data: { user: { wantlist: { totalCount: 1, edges: [{ node: exampleWant(1) }], pageInfo } } },
    } as never
  })
  await syncWantlist('ann')
  expect(reportError.mock.calls).toMatchObject([[{}, { fingerprint: 'Wantlist Sync Safety Limit' }]])
  expect(logEvent.mock.calls.filter(([name]) => name === 'wantlist_request_completed')).toHaveLength(1)
})
