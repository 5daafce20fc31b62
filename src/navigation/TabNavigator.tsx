import { createBottomTabNavigator, type BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { getFocusedRouteNameFromRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { View } from '@/components/primitives/View'
import { StatusBar } from '@/components/shell/StatusBar'
import { ROUTES } from '@/constants/routes'
import { AnalyticsGeneralEventKey } from '@/core/AnalyticsGeneralEventKey'
import { logEvent } from '@/core/logEvent'
import { MusicPlayerOverlay } from '@/media/playerOverlays'
import { systemBars } from '@/platform/systemBars'
import { lightColors } from '@/theme/colors'
import { useTheme } from '@/theme/ThemeProvider'
import { noHeader } from './noHeader'
import { TabBar } from './TabBar'
import { tabs } from './tabs'
import { slidesOverTabs } from './tabStacks'
import { useIsKeyboardShown } from './useIsKeyboardShown'

const Tabs = createBottomTabNavigator()

/**
 * The tab bar, with the preview player above it. Both take their room from the page, and are hidden while the keyboard
 * is shown; the music goes on. Each change of the tab is logged, whatever caused it.
 */
function Bars({ state, navigation }: BottomTabBarProps) {
  const tab = state.routes[state.index]
  const tabName = tab?.name
  const isBehindForm = tab !== undefined && slidesOverTabs(getFocusedRouteNameFromRoute(tab))
  const isKeyboardShown = useIsKeyboardShown()
  const isFirstPaintDone = useIsFirstPaintDone()

  useEffect(() => {
    void logEvent(AnalyticsGeneralEventKey.NAV_MENU_CLICK, { tab_name: tabName })
  }, [tabName])

  return (
    <View style={isKeyboardShown && { display: 'none' }}>
      {isFirstPaintDone && <MusicPlayerOverlay isBehindForm={isBehindForm} />}
      <TabBar state={state} navigation={navigation} />
    </View>
  )
}

export function TabNavigator() {
  const { colors, statusBarContent } = useTheme()
  const { top, bottom } = useSafeAreaInsets()
  const sides = useSideInsets()
  const [front, setFront] = useState<string>(ROUTES.EXPLORE_TAB)

  useEffect(() => {
    systemBars.setNavigationBarStyle('light')
  }, [])

  return (
    <View flex={1}>
      <StatusBar translucent barStyle={statusBarContent} backgroundColor={colors.backgroundBackground1} />
      <View height={top} backgroundColor="backgroundBackground1" />
      <Tabs.Navigator
        initialRouteName={ROUTES.EXPLORE_TAB}
        screenOptions={({ route }) => ({
          ...noHeader,
          lazy: true,
          // `front` changes one render late, so a tab that is left renders once more before it is frozen. Otherwise a
          // tab that had only just come back would never tell the phone that it was left, and would stay in front.
          freezeOnBlur: route.name !== front,
          sceneStyle: sides,
        })}
        screenListeners={({ route }) => ({ focus: () => setFront(route.name) })}
        tabBar={(props) => <Bars {...props} />}
      >
        {tabs.map(({ name, component }) => (
          <Tabs.Screen key={name} name={name} component={component} />
        ))}
      </Tabs.Navigator>
      <View height={bottom} style={{ backgroundColor: lightColors.backgroundDefaultInverse }} />
    </View>
  )
}
