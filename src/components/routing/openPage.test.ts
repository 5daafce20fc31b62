import { openArtist, openMaster, openRelease } from './openPage'

const ADDRESS = 'https://api.example/releases/7'

test.each([
  ['an id as text', openRelease, '7?x=/', { resource_url: '/releases/7', release_id: 7 }],
  ['an address', openRelease, { resource_url: ADDRESS }, { resource_url: ADDRESS, release_id: 7 }],
  ['a GraphQL record', openMaster, { id: '9', vellomiId: 7 }, { master_url: '/masters/7', release_id: 7 }],
  ['a credit', openArtist, { id: 7, name: 'Ann' }, { resource_url: '/artists/7' }],
  ['a credit that names nobody', openArtist, { id: 7, name: 'Various' }, undefined],
  ['the master id of a release without one', openMaster, 0, undefined],
  ['a missing record', openRelease, null, undefined],
])('opening from %s', (_, open, target, params) => {
  const show = jest.fn()
  open(target, show)
  expect(show.mock.calls[0]?.[1]).toEqual(params)
})
