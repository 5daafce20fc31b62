import { act, fireEvent, renderHook, screen } from '@testing-library/react-native'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import { endSession } from '@/core/sessionEnd'
import { userData } from '@/core/userData'
import type { CollectionField, Release } from '@/state/records'
import { tellReturn } from '@/state/changes'
import { answer, requests } from '@/state/testServer'
import { AddToCollectionBottomSheet } from './AddToCollectionBottomSheet'
import { formOfCopy, useCopyForm } from './useCopyForm'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('@/mirror/singleItemHooks', () => ({
  useSingleCollectionItemByDate: () => async () => true,
  storedCopiesOf: () => [],
}))
jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
)

const remarks = { id: 3, name: 'Remarks', type: 'textarea' } as CollectionField
const note = () => screen.getByLabelText('Remarks').props
const save = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Save' })))
const writes = () => requests.map(({ call }) => call).filter((call) => !call.startsWith('GET'))

const reply = (call: RegExp, status: number, data?: unknown) =>
  act(() =>
    answer(
      status,
      data,
      requests.find((request) => call.test(request.call)),
    ),
  )

async function open(fieldsStatus = 200) {
  await renderScreen(AddToCollectionBottomSheet, {
    route: ROUTES.ADD_TO_COLLECTION,
    params: { searchReleaseData: { id: 7, title: 'Solid Air' } as Release },
    user: 'ann',
  })
  await reply(/fields$/, fieldsStatus, { fields: [remarks] })
  await reply(/folders$/, 200, { folders: [] })
}

async function saveNote() {
  await open()
  fireEvent.changeText(screen.getByLabelText('Remarks'), 'Signed')
  await save()
}

const ADD = 'POST /users/ann/collection/folders/1/releases/7'
const added = { releases: [{ instance_id: 12, date_added: '2026-01-01', basic_information: {} }] }

beforeEach(async () => {
  requests.length = 0
  for (const [clear] of userData) await clear()
})

test('a copy whose form is opened again during the add is added once, and that form saves the rest', async () => {
  await saveNote()
  screen.unmount()
  await open()
  expect(note()).toMatchObject({ value: 'Signed', readOnly: true })
  await save()
  expect(writes()).toEqual([ADD])

  // The copy is there, but can't be found.
  await reply(/^POST/, 201)
  await reply(/releases\/7$/, 500)
  await reply(/releases\/7$/, 500)
  await save()
  await reply(/releases\/7$/, 200, added)
  expect(writes()).toEqual(['POST /users/ann/collection/folders/1/releases/7/instances/12'])
  await reply(/^POST/, 204)
  await reply(/fields\/3$/, 204)
  expect(shownRoute()?.name).toBe('Beneath')
})

test.each(['before', 'after'])(
  'a refused note moves to the edit form of its copy, not into the next "add" form, if its page is left %s the refusal',
  async (when) => {
    await saveNote()
    if (when === 'before') screen.unmount()
    await reply(/^POST/, 201)
    await reply(/releases\/7$/, 200, added)
    await reply(/fields\/3$/, 422)
    if (when === 'after') screen.unmount()
    await open()
    expect(note()['value']).toBe('')
    await save()
    expect(writes()).toEqual([ADD])
    await reply(/^POST/, 422)

    const copy = { rating: 0, folder_id: 1, notes: [] }
    const { result } = renderHook(() => useCopyForm(formOfCopy(12), copy, [remarks]))
    expect(result.current.changes.notes).toEqual([{ field_id: 3, value: 'Signed' }])
  },
)

test('notes that could not be loaded are loaded again on the return to the app', async () => {
  await open(500)
  act(() => tellReturn('return'))
  await reply(/fields$/, 200, { fields: [remarks] })
  expect(note()['value']).toBe('')
})

test('a copy whose session ends before its note is saved is not added again in the next session', async () => {
  await saveNote()
  await reply(/^POST/, 201)
  await act(endSession)
  await reply(/releases\/7$/, 401)
  await reply(/releases\/7$/, 401)
  screen.unmount()

  await open()
  expect(note()['value']).toBe('Signed')
  await save()
  expect(writes()).toEqual([])
  await reply(/releases\/7$/, 200, added)
  expect(writes()).toEqual(['POST /users/ann/collection/folders/1/releases/7/instances/12/fields/3'])
})

test('an unsaved note outlives a change that is made while its field can’t be loaded', async () => {
  await saveNote()
  await reply(/^POST/, 422)
  screen.unmount()
  await open(500)
  const stars = screen.getByLabelText(/stars selected$/)
  fireEvent(stars, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } })
  act(() => tellReturn('return'))
  await reply(/fields$/, 200, { fields: [remarks] })
  expect(note()['value']).toBe('Signed')
})
