import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { render } from '@testing-library/react-native'
import { ScreenStackItem } from 'react-native-screens'
import { StatusBar } from './StatusBar'

test('on an iPhone the screen sets the colour of the status bar, and follows the theme', () => {
  const Stack = createNativeStackNavigator()
  const page = (barStyle: 'light-content' | 'dark-content') => (
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Page">{() => <StatusBar barStyle={barStyle} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  )
  const { rerender, UNSAFE_getByType } = render(page('light-content'))
  const style = () => (UNSAFE_getByType(ScreenStackItem).props as { statusBarStyle?: string }).statusBarStyle
  expect(style()).toBe('light')
  rerender(page('dark-content'))
  expect(style()).toBe('dark')
})
