import { act, renderHook } from '@testing-library/react-native'
import { newMoment, ownMarks, updateOwnMarks, useOwnMarks } from './ownMarks'

test('the marks of a list follow what other pages learn, and a list that came later has the last word', () => {
  const row = {}
  const { result } = renderHook(() => useOwnMarks(row, 7, { in_collection: 1, in_wantlist: 1 }))
  act(() => updateOwnMarks(8, { in_collection: 9 }))
  expect(result.current).toEqual({ in_collection: 1, in_wantlist: 1 })
  act(() => updateOwnMarks(7, { in_collection: 2 }))
  expect(result.current).toEqual({ in_collection: 2, in_wantlist: 1 })
  expect(ownMarks({}, 7, { in_collection: 3 })).toEqual({ in_collection: 3 })
})

test('a slow count overwrites nothing that was reported meanwhile', () => {
  const row = {}
  ownMarks(row, 9)
  const change = newMoment()
  updateOwnMarks(9, { in_collection: 1 })
  updateOwnMarks(9, { in_collection: 0, in_wantlist: 1 }, change)
  expect(ownMarks(row, 9)).toEqual({ in_collection: 1, in_wantlist: 1 })
})
