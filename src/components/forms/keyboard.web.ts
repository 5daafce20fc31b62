// A browser by itself keeps the focused field above the keyboard.
export { Fragment as KeyboardProvider } from 'react'
export { ScrollView as KeyboardAwareScrollView } from 'react-native'
