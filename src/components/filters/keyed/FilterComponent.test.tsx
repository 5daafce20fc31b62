import { fireEvent, render, screen } from '@testing-library/react-native'
import { createRef, type ComponentProps } from 'react'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { FilterComponent, type FilterHandle } from './FilterComponent'
import { buildFilterKey } from './filterKeys'

jest.mock('@gorhom/bottom-sheet', () => ({
  BottomSheetScrollView: jest.requireActual<typeof import('react-native')>('react-native').ScrollView,
}))

const values = (...titles: string[]) => titles.map((title) => ({ title, count: 1 }))
const data = [
  { title: 'Format', open: true, allows_multiple_values: true, values: values('Vinyl', 'CD', '--') },
  { title: 'Decade', values: values('1970', '1980') },
]
const key = (title: string, value: string) => buildFilterKey(title, value, value)
const vinyl = key('Format', 'Vinyl')
const cd = key('Format', 'CD')

const ignore = () => {}
const panel = createRef<FilterHandle>()
const ticked = () => [...(panel.current?.getSelections().pendingItems ?? [])]
const element = (props: Partial<ComponentProps<typeof FilterComponent>>) => (
  <ThemeProvider>
    <FilterComponent
      ref={panel}
      data={data}
      initialSelections={new Set()}
      onClose={ignore}
      onExpansionChange={ignore}
      onScrollChange={ignore}
      {...props}
    />
  </ThemeProvider>
)
const tap = (name: string) => fireEvent.press(screen.getByRole('menuitem', { name: new RegExp(name) }))

test('values are ticked; in a section with a single choice, each replaces the last one', () => {
  render(element({}))
  tap('Vinyl')
  tap('Unknown')
  fireEvent.press(screen.getByRole('button', { name: 'Decade' }))
  tap('1970')
  tap('1980')
  expect(ticked()).toEqual([vinyl, key('Format', '--'), key('Decade', '1980')])
})

test('a removed chip takes no other tick with it', () => {
  const onRemove = jest.fn()
  render(element({ initialSelections: new Set([vinyl, cd]), onRemove }))
  tap('Unknown')
  tap('CD')
  fireEvent.press(screen.getByRole('button', { name: 'Remove Vinyl' }))
  expect(onRemove).toHaveBeenCalledWith(vinyl)

  // The caller drops the removed filter. That "CD" was unticked has not been applied yet.
  screen.rerender(element({ initialSelections: new Set([cd]), onRemove }))
  expect(ticked()).toEqual([key('Format', '--')])
})

test('the section that the user opened stays open when its values are counted anew', () => {
  render(element({}))
  fireEvent.press(screen.getByRole('button', { name: 'Decade' }))
  screen.rerender(element({ data: data.map((section) => ({ ...section })) }))
  tap('1970')
  expect(ticked()).toEqual([key('Decade', '1970')])
})

test('another selection of the caller replaces the ticks', () => {
  render(element({ initialSelections: new Set([vinyl]) }))
  screen.rerender(element({ initialSelections: new Set([cd]), artistName: 'Azure' }))
  expect(ticked()).toEqual([cd, key('Artist', 'Azure')])
})

test('what the report callbacks return is ignored', () => {
  const { unmount } = render(element({ onExpansionChange: () => 1, onScrollChange: () => 1 }))
  expect(unmount).not.toThrow()
})
