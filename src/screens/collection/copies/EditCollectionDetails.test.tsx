import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import type { RouteParams } from '@/components/routing/routeParams'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { userData } from '@/core/userData'
import { exampleCopy } from '@/mirror/exampleNodes'
import { database } from '@/mirror/localDatabase'
import { sanitizeCollectionReleaseData } from '@/mirror/sanitizers'
import type { Copy } from '@/state/api/collectionRequests'
import type { CollectionField } from '@/state/records'
import { answer, requests } from '@/state/testServer'
import type { End } from '@/state/write'
import { EditCollectionDetails } from './EditCollectionDetails'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/components/notices/flashMessages', () => ({ showErrorMessage: jest.fn() }))
jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
)

const values = { folder_id: 1, rating: 0, notes: [] }
const item = { instance_id: 8, basic_information: {}, ...values } as unknown as Copy
const remarks: CollectionField = { id: 3, name: 'Remarks', type: 'textarea', position: 1, public: true }

/** Opens the form of the copy; each change is refused, unless `params` say otherwise. */
const open = (params?: Partial<RouteParams['EDIT_COLLECTION_DETAILS']>) =>
  renderScreen(EditCollectionDetails, {
    route: ROUTES.EDIT_COLLECTION_DETAILS,
    user: 'ann',
    params: {
      item,
      fields: [],
      availableFolders: [],
      releaseVellomiId: 1007,
      onSave: async () => 'refused' as const,
      ...params,
    },
    prepare: () =>
      database.write(() => database.create('CollectionItem', sanitizeCollectionReleaseData(exampleCopy(7)))),
  })

afterEach(async () => {
  for (const [clear] of userData) await clear()
})

test.each([
  ['is no longer there', [], 'This copy is no longer in your Collection.', 0],
  ['is still there', [item], 'Your changes could not be saved. Please try again.', 1],
])('a refused change tells whether trying again helps: the copy %s', async (_, releases, message, stored) => {
  await open()
  fireEvent.press(screen.getByTestId('star-4', { includeHiddenElements: true }))
  fireEvent.press(screen.getByText('Save changes'))
  await waitFor(async () => {
    if (requests.length)
      await act(() => answer(200, { releases, pagination: { pages: 1, items: releases.length } }))
    expect(showErrorMessage).toHaveBeenLastCalledWith(message)
  })
  expect(database.objects('CollectionItem')).toHaveLength(stored)
})

test('a folder that was deleted elsewhere is named as the cause, and no longer offered', async () => {
  const [shelf, crate] = [
    { id: 5, name: 'Shelf', count: 0 },
    { id: 6, name: 'Crate', count: 0 },
  ]
  await open({ availableFolders: [shelf, crate] })
  await act(() => answer(200, { releases: [item], pagination: { pages: 1, items: 1 } }))
  const openFolders = () => fireEvent.press(screen.getByLabelText('Folder, Select option'))
  openFolders()
  fireEvent.press(screen.getByText('Shelf'))
  await act(async () => fireEvent.press(screen.getByText('Save changes')))
  await act(() => answer(200, { releases: [item], pagination: { pages: 1, items: 1 } }))
  await act(() => answer(200, { folders: [crate] }))
  expect(showErrorMessage).toHaveBeenLastCalledWith(
    'This folder no longer exists. Please choose another one.',
  )
  openFolders()
  expect(screen.getByText('Crate')).toBeTruthy()
  expect(screen.queryByText('Shelf')).toBeNull()
})

test('a note whose save fails after the page was left is there when the page is opened again', async () => {
  let end = (_end: End) => {}
  const openWithNote = () =>
    open({
      fields: [remarks],
      onSave: () => new Promise<End>((resolve) => (end = resolve)),
    })
  const page = await openWithNote()
  fireEvent.changeText(screen.getByLabelText('Remarks'), 'Signed')
  fireEvent.press(screen.getByText('Save changes'))
  page.unmount()
  await act(async () => end('refused'))
  await openWithNote()
  expect(screen.getByLabelText('Remarks').props['value']).toBe('Signed')
})

test.each([
  ['its field', undefined, true],
  ['the copy', [remarks], false],
])('an unsaved note outlives a change that is made while %s can’t be loaded', async (_, fields, hasCopy) => {
  const load = () =>
    act(() => {
      const releases = [{ ...item, notes: [{ field_id: 3, value: 'Mint' }] }]
      return answer(200, { releases, pagination: { pages: 1, items: 1 } }, requests.at(-1))
    })
  await open({ fields: [remarks] })
  await load()
  fireEvent.changeText(screen.getByLabelText('Remarks'), 'Signed')
  await act(async () => fireEvent.press(screen.getByText('Save changes')))
  await load()
  screen.unmount()

  await open({ fields })
  if (hasCopy) await load()
  fireEvent.press(screen.getByTestId('star-4', { includeHiddenElements: true }))
  screen.unmount()

  await open({ fields: [remarks] })
  await load()
  expect(screen.getByLabelText('Remarks').props['value']).toBe('Signed')
})

test('an unsaved note does not bring back an old rating', async () => {
  const onSave = jest.fn(async () => 'refused' as const)
  const openRated = (rating: number) => open({ fields: [remarks], item: { ...item, rating }, onSave })
  const save = () => act(async () => fireEvent.press(screen.getByText('Save changes')))
  await openRated(0)
  fireEvent.press(screen.getByTestId('star-4', { includeHiddenElements: true }))
  fireEvent.changeText(screen.getByLabelText('Remarks'), 'Signed')
  await save()
  await act(() => answer(500, undefined, requests.at(-1)))
  screen.unmount()

  // The rating got through, and was changed since.
  await openRated(5)
  await save()
  expect(onSave).toHaveBeenLastCalledWith({ notes: [{ field_id: 3, value: 'Signed' }] })
})

test('whoever discards an unsaved note sees what the copy holds, even before that has been loaded again', async () => {
  await open({ fields: [remarks] })
  fireEvent.changeText(screen.getByLabelText('Remarks'), 'Signed')
  await act(async () => fireEvent.press(screen.getByText('Save changes')))
  await act(() => answer(500, undefined, requests.at(-1)))
  screen.unmount()

  await open({ fields: [remarks], item: { ...item, notes: [{ field_id: 3, value: 'Mint' }] } })
  expect(screen.getByLabelText('Remarks').props['value']).toBe('Signed')
  Object.assign(globalThis, { event: { timeStamp: performance.now() + 1000 } })
  fireEvent.press(screen.getByText('Discard changes'))
  Object.assign(globalThis, { event: undefined })
  expect(screen.getByLabelText('Remarks').props['value']).toBe('Mint')
})
