import { showErrorMessage } from '@/components/notices/flashMessages'
import { endSession } from '@/core/sessionEnd'
import { onChanged } from '@/state/changes'
import type { CopyValues } from '@/state/records'
import { store } from '@/state/store'
import { answer, requests } from '@/state/testServer'
import { newCopySaver, saveCopy } from './saveCopy'

jest.mock('@/platform/outside')
jest.mock('@/components/notices/flashMessages')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const [ADD, LIST, RATE] = [
  'POST /users/ann/collection/folders/1/releases/7',
  'GET /users/ann/collection/releases/7',
  'PUT /releases/7/rating/ann',
]
const copyPath = (folder: number, copy: number) =>
  `POST /users/ann/collection/folders/${folder}/releases/7/instances/${copy}`

/** What is sent and not answered yet. */
const open = () => requests.map(({ call, body }) => (body ? [call, body] : call))

const copies = (...all: [instance_id: number, date_added: string][]) => ({
  releases: all.map(([instance_id, date_added]) => ({ instance_id, date_added, basic_information: {} })),
})

const ofAnn = { userName: 'ann', releaseId: 7 }
const storeNewestCopy = jest.fn(async () => true)
const note = (field_id: number, value: string) => ({ field_id, value })
const filledIn: CopyValues = { rating: 4, folder_id: 5, notes: [note(1, 'A gift'), note(2, '')] }

beforeEach(() => {
  requests.length = 0
  jest.mocked(showErrorMessage).mockClear()
})

describe('a new copy', () => {
  const onAdded = jest.fn()
  const newSaver = () => newCopySaver({ ...ofAnn, dispatch: store.dispatch, storeNewestCopy, onAdded }).save

  beforeEach(jest.clearAllMocks)

  it('is added, found as the newest of several, stored, and then gets its rating and its notes', async () => {
    const saved = newSaver()(filledIn)
    expect(open()).toEqual(['POST /users/ann/collection/folders/5/releases/7'])
    await answer(201)
    expect(open()).toEqual([LIST])
    expect(storeNewestCopy).not.toHaveBeenCalled()
    const list = copies([30, '2020-01-01'], [31, '2026-02-01'], [32, '2026-02-01'], [33, '2021-01-01'])
    await answer(200, list)
    expect(onAdded).toHaveBeenCalledWith(expect.objectContaining({ releases: expect.anything() }))
    expect(storeNewestCopy).toHaveBeenCalledTimes(1)
    expect(open()).toEqual([[RATE, { rating: 4 }]])
    await answer(200)
    expect(open()).toEqual([[`${copyPath(5, 32)}/fields/1`, { value: 'A gift' }]])
    await answer(204)
    expect(await saved).toBe(true)
  })

  it('goes into the first folder when none or "All" is chosen, and nothing empty is written', async () => {
    for (const folder_id of [0, undefined]) {
      const saved = newSaver()({ rating: 0, folder_id, notes: [note(1, '')] })
      expect((await answer(201)).call).toBe(ADD)
      await answer(200, copies([30, '2020-01-01']))
      expect(await saved).toBe(true)
    }
  })

  it('is not there after a refusal, of which the user is told; saving again adds it', async () => {
    const save = newSaver()
    const refused = save(filledIn)
    await answer(422, { message: 'No more copies.' })
    expect(await refused).toBe(false)
    expect(onAdded).not.toHaveBeenCalled()
    expect(open()).toEqual([])
    void save(filledIn)
    expect((await answer(201)).call).toBe('POST /users/ann/collection/folders/5/releases/7')
  })

  it('leaves an earlier rating of the release alone when it is saved again with untouched stars', async () => {
    const save = newSaver()
    const unrated = { ...filledIn, rating: 0 }
    const incomplete = save(unrated)
    await answer(201)
    await answer(200, copies([30, '2020-01-01']))
    await answer(422)
    expect(await incomplete).toBe(false)
    void save(unrated)
    expect(open()).toEqual([[copyPath(5, 30), { folder_id: 5 }]])
  })

  it('keeps its rating when it cannot be found, and saving again adds no second copy', async () => {
    const save = newSaver()
    const incomplete = save(filledIn)
    await answer(201)
    await answer(0)
    await answer(500)
    expect(onAdded.mock.calls).toEqual([[false]])
    expect(open()).toEqual([[RATE, { rating: 4 }]])
    await answer(200)
    expect(await incomplete).toBe(false)
    expect(showErrorMessage).toHaveBeenCalledTimes(1)

    const complete = save({ ...filledIn, rating: 0, folder_id: 6 })
    await answer(200, copies([30, '2020-01-01']))
    expect(open()).toEqual(['DELETE /releases/7/rating/ann', [copyPath(6, 30), { folder_id: 6 }]])
    await answer(204)
    await answer(204)
    // Nobody knows what the first attempt has written, so empty texts are sent, too.
    expect(open()).toEqual([
      [`${copyPath(6, 30)}/fields/1`, { value: 'A gift' }],
      [`${copyPath(6, 30)}/fields/2`, { value: '' }],
    ])
    await answer(204)
    await answer(204)
    expect(await complete).toBe(true)
  })
})

describe('an edited copy', () => {
  const id = { ...ofAnn, instanceId: 30 }

  it('is moved before its notes are written, and an emptied note is removed', async () => {
    const saved = saveCopy(id, { rating: 5, folder_id: 0, notes: [note(1, ''), note(2, 'New')] })
    expect(open()).toEqual([
      [RATE, { rating: 5 }],
      [copyPath(1, 30), { folder_id: 1 }],
    ])
    await answer(200)
    await answer(204)
    expect(open()).toEqual([
      [`${copyPath(1, 30)}/fields/1`, { value: '' }],
      [`${copyPath(1, 30)}/fields/2`, { value: 'New' }],
    ])
    await answer(204)
    await answer(204)
    expect(await saved).toBe('done')
  })

  it('stays in the folder to which it was moved elsewhere, and keeps its rating, when a note is changed', async () => {
    const saved = saveCopy(id, { notes: [note(1, 'New')] })
    expect(open()).toEqual([LIST])
    await answer(200, { releases: [{ instance_id: 30, folder_id: 6, basic_information: {} }] })
    expect(open()).toEqual([[`${copyPath(6, 30)}/fields/1`, { value: 'New' }]])
    await answer(204)
    expect(await saved).toBe('done')
  })

  it('is refused when it was removed elsewhere, and its page hears of that', async () => {
    const heard = jest.fn()
    onChanged(heard)
    const saved = saveCopy(id, { notes: [note(1, 'New')] })
    await answer(200, { releases: [] })
    expect(await saved).toBe('refused')
    expect(heard).toHaveBeenCalledWith(['copies'], false)
  })

  it.each([
    ['the rating', [422, 204, 204]],
    ['the folder', [204, 422]],
    ['a note', [204, 204, 422]],
  ])('is not saved when the service refuses %s', async (_, statuses) => {
    const saved = saveCopy(id, { rating: 0, folder_id: 1, notes: [note(1, 'New')] })
    for (const status of statuses) await answer(status)
    expect(open()).toEqual([])
    expect(await saved).toBe('refused')
  })

  it('is saved where the rating was removed elsewhere', async () => {
    const saved = saveCopy(id, { rating: 0, notes: [] })
    await answer(404)
    expect(await saved).toBe('done')
  })
})

it.each([
  ['a new copy', () => newCopySaver({ ...ofAnn, dispatch: store.dispatch, storeNewestCopy }).save(filledIn)],
  ['a note', () => saveCopy({ ...ofAnn, instanceId: 30 }, { notes: [note(1, 'New')] })],
])('what is still to be saved of %s is not sent on behalf of the next user', async (_, save) => {
  const saved = save()
  if (open()[0] !== LIST) await answer(201)
  expect(open()).toEqual([LIST])
  await endSession()
  await answer(200, copies([30, '2020-01-01']))
  expect(open()).toEqual([])
  expect(['unclear', false]).toContain(await saved)
  expect(showErrorMessage).not.toHaveBeenCalled()
})
