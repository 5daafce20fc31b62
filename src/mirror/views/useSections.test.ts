import { act, renderHook } from '@testing-library/react-native'
import { listSections } from './listSections'
import { useSections } from './useSections'

type Entry = { name: string }

jest.useFakeTimers()

// A slow phone: each record takes a tenth of a millisecond.
let now = 0
jest.spyOn(performance, 'now').mockImplementation(() => now)
const byName = {
  keyOf({ name }: Entry) {
    now += 0.1
    return name
  },
}
const sectionsOf = (records: readonly Entry[], order: string) => listSections(records, byName, order)

const entries = (count: number, names: string) =>
  Array.from({ length: count }, (_, place) => ({ name: names.charAt(place % names.length) }))

function open(records: Entry[], order: string) {
  const { result, rerender } = renderHook(
    (props: { records: Entry[]; order: string }) => useSections(props.records, props.order, sectionsOf),
    {
      initialProps: { records, order },
    },
  )
  return {
    ask: (records: Entry[], order: string) => rerender({ records, order }),
    shown: () => [result.current.view, ...result.current.sections.data.map(({ title }) => title)],
  }
}

test('the sections of a long list are made in chunks, while the last ones stay with their view', () => {
  const { ask, shown } = open(entries(4, 'AB'), 'ASC')
  expect(shown()).toEqual(['ASC', 'A', 'B'])

  const start = now
  ask(entries(5000, 'CD'), 'DESC')
  expect(now - start).toBeLessThan(100)
  expect(shown()).toEqual(['ASC', 'A', 'B'])

  act(() => jest.runAllTimers())
  expect(shown()).toEqual(['DESC', 'D', 'C'])
})

test('sections that are out of date before they are ready are never shown', () => {
  const { ask, shown } = open(entries(5000, 'AB'), 'ASC')
  expect(shown()).toEqual([undefined])

  ask(entries(4, 'CD'), 'DESC')
  expect(shown()).toEqual(['DESC', 'D', 'C'])
  act(() => jest.runAllTimers())
  expect(shown()).toEqual(['DESC', 'D', 'C'])
})
