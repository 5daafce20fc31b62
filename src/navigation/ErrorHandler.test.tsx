import { fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { splash } from '@/platform/splash'
import { ErrorHandler } from './ErrorHandler'

test('a first render that fails can be tried again, since the splash screen does not stay above it', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  const hide = jest.spyOn(splash, 'hide').mockResolvedValue()
  let isSpoilt = true
  const Home = () => {
    if (isSpoilt) throw new Error('This can not be drawn.')
    return <Text>Home</Text>
  }
  await renderScreen(() => (
    <ErrorHandler>
      <Home />
    </ErrorHandler>
  ))
  expect(hide).toHaveBeenCalled()

  isSpoilt = false
  fireEvent.press(screen.getByText('Try again'))
  expect(screen.getByText('Home')).toBeOnTheScreen()
})
