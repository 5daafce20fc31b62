import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { PriceInput } from './PriceInput'

function Field({ isFiltered }: { isFiltered: boolean }) {
  const [value, setValue] = useState('')
  return (
    <PriceInput label="Price" testID="price" isFiltered={isFiltered} value={value} onChangeText={setValue} />
  )
}

test.each([
  ['1,200.00', false, '1,200.00'],
  ['-5', false, '-5'],
  ['$1,200.00', true, '1,200.00'],
  ['1.2.3', true, '1.23'],
  ['٣٫٥ €', true, '٣٫٥'],
])('%s typed key by key (filtered: %s) shows as %s', (keys, isFiltered, shown) => {
  render(<Field isFiltered={isFiltered} />, { wrapper: ThemeProvider })
  const field = () => screen.getByTestId('price')
  for (const key of keys) fireEvent.changeText(field(), field().props['value'] + key)
  expect(field().props['value']).toBe(shown)
})

test.each([
  ['Fr. 15', '15'],
  ['Rs.1,500.50', '1,500.50'],
  ['US$.50', '.50'],
  ['15.00 kr.', '15.00'],
])('%s pasted at once shows as %s', (pasted, shown) => {
  render(<Field isFiltered />, { wrapper: ThemeProvider })
  fireEvent.changeText(screen.getByTestId('price'), pasted)
  expect(screen.getByTestId('price').props['value']).toBe(shown)
})
