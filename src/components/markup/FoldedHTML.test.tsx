import { fireEvent, render, screen } from '@testing-library/react-native'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { FoldedHTML } from './FoldedHTML'

test('a text of endless lines is drawn bit by bit', () => {
  const lines = Array.from({ length: 3000 }, (_, index) => `line ${index}`).join('<br>')
  render(
    <ThemeProvider>
      <FoldedHTML html={lines} lines={5} />
    </ThemeProvider>,
  )
  const drawn = () => screen.getAllByText(/^line \d+$/).length
  const atFirst = drawn()
  fireEvent.press(screen.getByText('Read more'))
  expect([atFirst, drawn()]).toEqual([100, 500])
  expect(screen.getByText('Read more')).toBeTruthy()
})
