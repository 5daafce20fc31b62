import { render, screen } from '@testing-library/react-native'
import { Text, View } from 'react-native'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { Foldable } from './Foldable'

test('a long text has its button before it is first visible, so that lists do not jump', () => {
  jest.spyOn(View.prototype, 'measure').mockImplementation((tell) => tell(0, 0, 390, 500, 0, 0))
  render(
    <ThemeProvider>
      <Foldable height={100}>
        <Text>A long text</Text>
      </Foldable>
    </ThemeProvider>,
  )
  expect(screen.getByText('Read more')).toBeTruthy()
})
