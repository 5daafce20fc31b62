import { act, renderHook } from '@testing-library/react-native'
import { formOfCopy, useCopyForm } from './useCopyForm'

jest.mock('@/platform/outside')

test('notes that a copy was added without stand in its own form, not in that of a further copy', () => {
  const open = (key: string) => renderHook(() => useCopyForm(key, { rating: 0, folder_id: 1, notes: [] }))
  const { result, unmount } = open('new 7')
  act(() => result.current.changeNote(3, 'Signed'))
  const saveEnded = result.current.keepNotes()
  unmount()
  saveEnded(false, 12)
  expect(open('new 7').result.current.values.notes).toEqual([])
  expect(open(formOfCopy(12)).result.current.values.notes).toEqual([{ field_id: 3, value: 'Signed' }])
})
