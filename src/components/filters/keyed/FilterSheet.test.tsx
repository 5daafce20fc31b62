import { act, fireEvent, screen } from '@testing-library/react-native'
import { createRef, useState } from 'react'
import { Text } from 'react-native'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { renderScreen } from '@/components/testing/renderScreen'
import type { Selection } from '../facetSelection'
import { FilterSheet } from './FilterSheet'

jest.mock('@/platform/outside')

const values = ['Vinyl', 'CD'].map((title) => ({ title, count: 1 }))
const sheet = createRef<SheetHandle>()
/** Applies the filters to the list. A long list does so only once the sheet has closed. */
let takeOver: (() => void) | undefined

function List() {
  const [applied, setApplied] = useState<Selection>(new Set())
  const clear = () => setApplied(new Set())
  return (
    <>
      <Text onPress={clear}>{applied.size} applied</Text>
      <FilterSheet
        ref={sheet}
        filterOptions={[{ title: 'Format', open: true, allows_multiple_values: true, values }]}
        appliedSelectedItems={applied}
        onApply={(ticked) => (takeOver = () => setApplied(ticked))}
        onClear={clear}
      />
    </>
  )
}

const open = () => act(() => sheet.current?.open())
const tick = (name: string) => fireEvent.press(screen.getByRole('menuitem', { name: new RegExp(name) }))
const chips = () => screen.queryAllByLabelText(/^Remove /).map((chip) => chip.props['accessibilityLabel'])

test('a filter that was removed above the list is gone from the sheet, and a tick that waits for "Apply" stays', async () => {
  await renderScreen(List)
  open()
  tick('Vinyl')
  fireEvent.press(screen.getByLabelText('Apply Filters'))
  act(() => takeOver?.())
  fireEvent.press(screen.getByText('1 applied'))
  open()
  expect(chips()).toEqual([])

  tick('CD')
  act(() => sheet.current?.close())
  open()
  expect(chips()).toEqual(['Remove CD'])
})

test('what was applied is ticked, even if the sheet is opened again before the list has applied it', async () => {
  await renderScreen(List)
  open()
  tick('Vinyl')
  fireEvent.press(screen.getByLabelText('Apply Filters'))
  open()
  act(() => takeOver?.())
  expect(chips()).toEqual(['Remove Vinyl'])
})
