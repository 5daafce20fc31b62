import { act, renderHook } from '@testing-library/react-native'
import { learnMarks, ownMarks, useOwnMarks } from './ownMarks'

test('the marks of a list follow what other pages learn, and a list that came later has the last word', () => {
  const row = {}
  const { result } = renderHook(() => useOwnMarks(row, 7, { in_collection: 1, in_wantlist: 1 }))
  act(() => learnMarks(8, { in_collection: 9 }))
  expect(result.current).toEqual({ in_collection: 1, in_wantlist: 1 })
  act(() => learnMarks(7, { in_collection: 2 }))
  expect(result.current).toEqual({ in_collection: 2, in_wantlist: 1 })
  expect(ownMarks({}, 7, { in_collection: 3 })).toEqual({ in_collection: 3 })
})
