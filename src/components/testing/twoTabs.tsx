import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ScreenName } from '@/components/routing/navigate'
import { ROUTES } from '@/constants/routes'

const Tabs = createBottomTabNavigator()
const Stack = createNativeStackNavigator()

export const EmptyPage = () => null

/** The tabs Explore and Collection with empty pages. Each knows its first screen and the given ones. */
export function twoTabs(...screens: ScreenName[]) {
  const tabStack = (first: ScreenName) =>
    function TabStack() {
      return (
        <Stack.Navigator>
          {[first, ...screens].map((name) => (
            <Stack.Screen key={name} name={name} component={EmptyPage} />
          ))}
        </Stack.Navigator>
      )
    }
  const Explore = tabStack(ROUTES.HOME)
  const Collection = tabStack(ROUTES.COLLECTION_RELEASE)

  return function TwoTabs() {
    return (
      <Tabs.Navigator>
        <Tabs.Screen name={ROUTES.EXPLORE_TAB} component={Explore} />
        <Tabs.Screen name={ROUTES.COLLECTION_TAB} component={Collection} />
      </Tabs.Navigator>
    )
  }
}
