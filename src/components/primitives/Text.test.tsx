import { render, screen } from '@testing-library/react-native'
import { ThemeContext, themeOf } from '@/theme/ThemeProvider'
import { Text } from './Text'

test('plain text can be read in the dark scheme, and a text inside another one takes over its colour', () => {
  const darkTheme = { ...themeOf(true), toggleDarkMode: async () => {}, flagEnabled: true }
  render(
    <ThemeContext value={darkTheme}>
      <Text>plain</Text>
      <Text color="errorMain">
        <Text>inner</Text>
      </Text>
    </ThemeContext>,
  )
  expect(screen.getByText('plain')).toHaveStyle({ color: darkTheme.colors.textPrimary })
  expect(screen.getByText('inner')).not.toHaveStyle({ color: darkTheme.colors.textPrimary })
})
