import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { graphqlClient } from '@/core/graphqlClient'
import { endSession } from '@/core/sessionEnd'
import { exampleWant } from '@/mirror/exampleNodes'
import { database, openDatabase } from '@/mirror/localDatabase'
import { sanitizeWantlistReleaseData } from '@/mirror/sanitizers'
import { answer, requests } from '@/state/testServer'
import { WantListDetail } from './WantListDetail'
import { readNote, saveNote } from './wantNote'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const find = (call: RegExp) => requests.find((request) => call.test(request.call))
const reply = (call: RegExp, data: unknown) => act(() => answer(200, data, find(call)))

async function open() {
  await openDatabase()
  database.write(() => {
    database.deleteAll()
    database.create('WantlistItem', sanitizeWantlistReleaseData(exampleWant(1))!)
  })
  const wantlistItem = database.objects('WantlistItem')[0]!
  await renderScreen(WantListDetail, { route: ROUTES.WANTLIST_DETAIL, params: { wantlistItem }, user: 'ann' })
  await reply(/rating/, { rating: 3 })
  return { entryId: wantlistItem.id, releaseId: wantlistItem.release!.vellomiId }
}

test('a note that was written elsewhere is shown and stored', async () => {
  await open()
  await reply(/GET .*wants/, { notes: 'Only sealed' })
  screen.getByText('Only sealed')
  expect(database.objects('WantlistItem')[0]?.notes?.plain).toBe('Only sealed')
})

test('an old note that was read during a save does not replace the new one', async () => {
  const saved = saveNote(await open(), 'Mine')
  await reply(/GET .*wants/, { notes: 'Old' })
  await reply(/POST/, { id: 1 })
  expect(await saved).toMatchObject({ end: 'done' })
  screen.getByText('Mine')
})

test('of two replies that overtake each other, the note of the newer one is shown and stored', async () => {
  const id = await open()
  const newer = readNote(id)
  const [older, later] = requests.filter(({ call }) => /GET .*wants/.test(call))
  await act(() => answer(200, { notes: 'New' }, later))
  await act(() => answer(200, { notes: 'Old' }, older))
  await newer
  screen.getByText('New')
})

test('a note on a release that is no longer wanted says so, and adds nothing', async () => {
  await open()
  await reply(/GET .*wants/, { notes: '' })
  jest.spyOn(graphqlClient, 'query').mockResolvedValue({ data: { release: { inWantlist: null } } } as never)
  fireEvent.press(screen.getByLabelText('Actions menu'))
  fireEvent.changeText(screen.getByLabelText('My notes'), 'Only sealed')
  fireEvent.press(screen.getByText('Save'))
  expect(await screen.findByText('This release is no longer in your Wantlist.')).toBeTruthy()
  expect(find(/POST/)).toBeUndefined()
  expect(database.objects('WantlistItem')).toEqual([])
  screen.getByDisplayValue('Only sealed')
})

test('a save that is interrupted by a sign-out is not reported as failed', async () => {
  await open()
  jest.spyOn(graphqlClient, 'query').mockImplementation(async () => {
    await endSession()
    throw new Error('The cache was emptied.')
  })
  fireEvent.press(screen.getByLabelText('Actions menu'))
  fireEvent.changeText(screen.getByLabelText('My notes'), 'Only sealed')
  await act(async () => fireEvent.press(screen.getByText('Save')))
  expect(graphqlClient.query).toHaveBeenCalled()
  expect(screen.queryByRole('alert')).toBeNull()
  expect(find(/POST/)).toBeUndefined()
})
