import { StackActions, useNavigation, useRoute } from '@react-navigation/native'

/**
 * Closes the screen that uses it, and no other: when a save has ended, the user may have left the screen already, or
 * be on another tab.
 */
export function useCloseScreen() {
  const navigation = useNavigation()
  const { key } = useRoute()
  return () => {
    const stack = navigation.getState()
    if (stack?.routes.some((route) => route.key === key))
      navigation.dispatch({ ...StackActions.pop(), source: key, target: stack.key })
  }
}
