import assert from 'node:assert/strict'
import { once } from 'node:events'
import { mkdtemp, rm } from 'node:fs/promises'
import { createServer, get } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { after, afterEach, before, describe, it } from 'node:test'
import { setTimeout as wait } from 'node:timers/promises'
import { startService } from './startService.ts'
import { createTestClient } from './testClient.ts'
import { createWorld } from './world/createWorld.ts'

let service: Awaited<ReturnType<typeof startService>>
let client: ReturnType<typeof createTestClient>
before(async () => {
  service = await startService()
  client = createTestClient(service.address)
})
after(() => service.stop())
afterEach(() => client.call('POST', '/_control/reset'))

describe('identity', () => {
  it('signs in, renews, also when a reply was lost, and knows the user', async () => {
    const { submit, exchange } = await client.openSignIn({ redirect_uri: 'dozavovive://signed-in' })
    const { url } = await submit({ username: 'collector', password: 'collector' })
    const { tokens } = await exchange(url)
    const identity = await client.call('GET', '/v3/oauth/identity', { token: tokens.access_token })
    assert.equal(identity.body.username, 'collector')

    const renew = () =>
      client.requestTokens({ grant_type: 'refresh_token', refresh_token: tokens.refresh_token })
    await renew()
    const renewed = await renew()
    const { status } = await client.call('GET', '/v3/oauth/identity', { token: renewed.tokens.access_token })
    assert.equal(status, 200)
  })

  it('refuses a wrong password and keeps the typed name', async () => {
    const { submit } = await client.openSignIn()
    const { status, page } = await submit({ username: 'seller', password: 'collector' })
    assert.equal(status, 422)
    assert.match(page, /value="seller"/)
    assert.match(page, /role="alert"/)
  })

  it('makes a new account, which starts empty', async () => {
    const { submit, exchange } = await client.openSignIn({ screen_hint: 'signup' })
    const form = { view: 'sign-up', username: 'mira', email: 'mira@mail.example', password: 'long enough' }
    const { tokens } = await exchange((await submit(form)).url)
    const { body } = await client.call('GET', '/v3/users/mira', { token: tokens.access_token })
    assert.deepEqual([body.email, body.num_collection], ['mira@mail.example', 0])

    const taken = await (await client.openSignIn()).submit({ ...form, username: 'Mira' })
    assert.match(taken.page, /This username is taken/)
  })

  it('knows its tokens after a restart', async () => {
    const folder = await mkdtemp(join(tmpdir(), 'tokens-'))
    const start = () => startService({ tokenFile: join(folder, 'tokens.json') })
    const first = await start()
    const token = await createTestClient(first.address).signIn('newcomer')
    await first.stop()

    const second = await start()
    const { status } = await createTestClient(second.address).call('GET', '/v3/oauth/identity', { token })
    await second.stop()
    await rm(folder, { recursive: true })
    assert.equal(status, 200)
  })

  it('answers 401 to unknown and expired tokens', async () => {
    assert.equal((await client.call('GET', '/v3/database/search', { token: 'made-up' })).status, 401)

    const brief = await startService({ tokenLifetime: 1 })
    try {
      const visitor = createTestClient(brief.address)
      const token = await visitor.signIn('newcomer')
      assert.equal((await visitor.call('GET', '/v3/oauth/identity', { token })).status, 200)
      await wait(2000)
      assert.equal((await visitor.call('GET', '/v3/oauth/identity', { token })).status, 401)
    } finally {
      await brief.stop()
    }
  })
})

describe('the world', () => {
  it('has the same records in any year', () => {
    const records = (day: string) => [...createWorld(new Date(day)).releases.keys()].join()
    assert.ok(records('2031-01-01') === records('2026-06-17'))
  })

  it('shows a write wherever it belongs', async () => {
    const token = await client.signIn('newcomer')
    const { body: found } = await client.call(
      'GET',
      '/v3/database/search?type=release&per_page=1&sort=have',
      { token },
    )
    const [{ id, community }] = found.results
    const added = await client.call('POST', `/v3/users/newcomer/collection/folders/1/releases/${id}`, {
      token,
    })
    assert.equal(added.status, 201)
    assert.equal((await client.call('PUT', `/v3/users/newcomer/wants/${id}`, { token })).status, 201)

    const { body: release } = await client.call('GET', `/v3/releases/${id}`, { token })
    assert.deepEqual(release.stats.user, { in_collection: 1, in_wantlist: 1 })
    assert.equal(release.community.have, community.have + 1)
    const query = '{ collectionItems(first: 1) { totalCount edges { node { vellomiId } } } }'
    const { body: graph } = await client.call('POST', '/graphql', { token, body: { query } })
    assert.equal(graph.data.collectionItems.totalCount, 1)
    assert.equal(graph.data.collectionItems.edges[0].node.vellomiId, added.body.instance_id)
    const { body: value } = await client.call('GET', '/v3/users/newcomer/collection/value', { token })
    assert.match(value.median, /^\$[1-9]/)

    await client.call('POST', '/_control/reset')
    const { body: profile } = await client.call('GET', '/v3/users/newcomer', { token })
    assert.equal(profile.num_collection, 0)
  })

  it('lets nobody write into the collection of another', async () => {
    const token = await client.signIn('newcomer')
    const [id] = service.world.releases.keys()
    const path = `/v3/users/collector/collection/folders/1/releases/${id}`
    assert.equal((await client.call('POST', path, { token })).status, 403)
    assert.equal((await client.call('POST', path)).status, 401)
  })
})

describe('control', () => {
  it('answers the next matching requests with a fault, and lists what came in', async () => {
    const faults = [
      {
        method: 'GET',
        path: '/v3/database/search\\?.*q=wolf',
        times: 2,
        status: 503,
        body: { message: 'Busy' },
      },
    ]
    await client.call('POST', '/_control/faults', { body: faults })
    const search = () => client.call('GET', '/v3/database/search?q=wolf')
    assert.equal((await client.call('GET', '/v3/database/search?q=sun')).status, 200)
    assert.deepEqual(await search(), { status: 503, body: { message: 'Busy' } })
    assert.equal((await search()).status, 503)
    assert.equal((await search()).status, 200)

    await client.call('POST', '/_control/faults', { body: [{ body: { results: [] } }] })
    assert.deepEqual(await search(), { status: 200, body: { results: [] } })

    const { body: requests } = await client.call('GET', '/_control/requests')
    assert.deepEqual(
      requests.map(({ path, query, status }: Record<string, unknown>) => [path, query, status]),
      [
        ['/v3/database/search', 'q=sun', 200],
        ['/v3/database/search', 'q=wolf', 503],
        ['/v3/database/search', 'q=wolf', 503],
        ['/v3/database/search', 'q=wolf', 200],
        ['/v3/database/search', 'q=wolf', 200],
      ],
    )
  })

  it('carries a dropped request out, but breaks the connection', async () => {
    const token = await client.signIn('newcomer')
    const [id] = service.world.releases.keys()
    await client.call('POST', '/_control/faults', { body: [{ method: 'PUT', drop: true }] })
    await assert.rejects(client.call('PUT', `/v3/users/newcomer/wants/${id}`, { token }))
    assert.equal((await client.call('GET', `/v3/users/newcomer/wants/${id}`, { token })).status, 200)
  })

  it('gives an account as many entries as asked for', async () => {
    const body = { username: 'hoarder', collection: 20_000, wantlist: 12_000 }
    assert.deepEqual((await client.call('POST', '/_control/accounts', { body })).body, body)
    const { body: page } = await client.call('GET', '/v3/users/hoarder/wants?per_page=100&page=120')
    assert.deepEqual([page.wants.length, page.pagination.urls.next], [100, undefined])
  })

  it('names what is wrong with bad input', async () => {
    for (const [path, body] of [
      ['/_control/faults', { status: 500 }],
      ['/_control/faults', [{ path: '(' }]],
      ['/_control/accounts', { username: 'x', collection: 100_001 }],
      ['/outside/calls', { calls: 'none' }],
      ['/graphql', { query: '{ nothing }' }],
      ['/graphql', { query: 'query ($id: Int!) { release(vellomiId: $id) { title } }' }],
    ] as const) {
      const reply = await client.call('POST', path, { body })
      assert.equal(reply.status, 400, path)
      assert.ok(reply.body.message)
    }
    const huge = await client.call('POST', '/outside/calls', { body: 'x'.repeat(2_000_000) })
    assert.equal(huge.status, 413)
    assert.equal((await client.call('GET', '/v3/users/%E0%A4%A')).status, 400)
  })
})

describe('the log', () => {
  it('is closed to other sites', async () => {
    const statusWith = (headers: Record<string, string>) =>
      new Promise((resolve) =>
        get(`${service.address}/_control/requests`, { headers }, (reply) =>
          resolve(reply.resume().statusCode),
        ),
      )
    assert.equal(await statusWith({ Host: 'other.example' }), 403)
    assert.equal(await statusWith({ Origin: 'http://other.example' }), 403)
    assert.equal(await statusWith({ Origin: service.address }), 200)
  })

  it('survives a body that is nested far too deeply', async () => {
    const body = '['.repeat(100_000) + ']'.repeat(100_000)
    assert.equal((await fetch(`${service.address}/graphql`, { method: 'POST', body })).status, 400)
    assert.equal((await client.call('GET', '/_control/requests')).status, 200)
  })
})

describe('the web socket that sends changed code', () => {
  it('is closed to other sites', async () => {
    const bundler = createServer().listen(0, 'localhost')
    bundler.on('upgrade', (_request, socket) =>
      socket.end('HTTP/1.1 101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n'),
    )
    await once(bundler, 'listening')
    const { address, stop } = await startService({ bundlerPort: (bundler.address() as AddressInfo).port })
    const opens = (Origin: string) =>
      new Promise((resolve) =>
        get(`${address}/hot`, { headers: { Origin, Connection: 'Upgrade', Upgrade: 'websocket' } })
          .on('upgrade', () => resolve(true))
          .on('error', () => resolve(false)),
      )
    const opened = [await opens(address), await opens('http://other.example')]
    await stop()
    bundler.close()
    assert.deepEqual(opened, [true, false])
  })
})
