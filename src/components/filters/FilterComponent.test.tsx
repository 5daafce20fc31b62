import { useState } from 'react'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { FilterComponent } from './FilterComponent'

jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/src/mock'))

const data = [
  {
    title: 'Format',
    id: 'f',
    values: [
      { title: 'Vinyl', value: 1 },
      { title: 'CD', value: 2 },
    ],
  },
  { title: 'Year', allows_multiple_values: false, open: true, values: [{ title: '--' }, { title: '1987' }] },
  { title: 'Artist', open: true, values: [{ title: 'Ann' }] },
]

function setUp(props: Partial<Parameters<typeof FilterComponent>[0]> = {}) {
  const clearFilters = jest.fn()
  const onSelectionChange = jest.fn()
  render(
    <FilterComponent
      data={data}
      clearFilters={clearFilters}
      onSelectionChange={onSelectionChange}
      {...props}
    />,
  )
  return {
    clearFilters,
    keys: () => [...onSelectionChange.mock.lastCall[1]],
    entries: () => onSelectionChange.mock.lastCall[0],
  }
}

const row = (name: string) => screen.getByRole('menuitem', { name })

test('a group takes several values unless it says otherwise', () => {
  const { keys, entries } = setUp()
  for (const name of ['Vinyl', 'CD', 'Unknown', '1987']) fireEvent.press(row(name))
  expect(keys()).toEqual(['Format-Vinyl', 'Format-CD', 'Year-1987'])
  expect(entries()[0]).toEqual({ title: 'Format', value: 'Vinyl', groupId: 'f', valueId: 1 })
  fireEvent.press(row('1987'))
  expect(keys()).toEqual(['Format-Vinyl', 'Format-CD'])
})

test('removing the last chip clears the filters, once', () => {
  const { clearFilters, keys } = setUp({ selectedItemsData: ['Format-Vinyl', 'Format-CD', 'Gone-Value'] })
  fireEvent.press(screen.getByRole('button', { name: 'Remove Vinyl' }))
  expect(clearFilters).not.toHaveBeenCalled()
  expect(keys()).toEqual(['Format-CD', 'Gone-Value'])
  fireEvent.press(screen.getByRole('button', { name: 'Remove CD' }))
  expect(clearFilters).toHaveBeenCalledTimes(1)
  expect(keys()).toEqual([])
})

test.each([
  ['ANN', 'Artist-Ann'],
  ['Bob', 'Artist-Bob'],
])('starts with the artist %s', (initialFilter, key) => {
  expect(setUp({ initialFilter }).keys()).toEqual([key])
})

test('when a caller passes the selection back, the open group stays open and a removed artist stays removed', () => {
  const groups = data.map((group) => ({ ...group, open: undefined }))
  const Panel = ({ count }: { count: number }) => {
    const [keys, setKeys] = useState<ReadonlySet<string>>()
    return (
      <FilterComponent
        data={[...groups, { title: 'Country', values: [{ title: 'Japan', count }] }]}
        selectedItemsData={keys}
        initialFilter="ann"
        clearFilters={() => {}}
        onSelectionChange={(_entries, chosen) => setKeys(chosen)}
      />
    )
  }
  const { rerender } = render(<Panel count={1} />)
  fireEvent.press(screen.getByRole('button', { name: 'Year' }))
  fireEvent.press(row('1987'))
  fireEvent.press(row('Unknown'))
  fireEvent.press(screen.getByRole('button', { name: 'Ann' }))
  rerender(<Panel count={2} />)
  expect(screen.queryByRole('button', { name: 'Ann' })).toBeNull()
})

test('a new empty selection clears ticks that were not applied yet', () => {
  const panel = (selected: string[]) => (
    <FilterComponent data={data} selectedItemsData={selected} clearFilters={() => {}} />
  )
  const none: string[] = []
  const { rerender } = render(panel(none))
  fireEvent.press(row('Vinyl'))
  rerender(panel(none))
  expect(screen.queryByRole('button', { name: 'Remove Vinyl' })).not.toBeNull()
  rerender(panel([]))
  expect(screen.queryByRole('button', { name: 'Remove Vinyl' })).toBeNull()
})

test('what the report callback returns is ignored', () => {
  const reports: unknown[] = []
  setUp({ onSelectionChange: (entries) => reports.push(entries) })
  fireEvent.press(row('Vinyl'))
  expect(reports).toHaveLength(2)
})
