import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { CommonActions } from '@react-navigation/native'
import { Pressable, Text, View } from 'react-native'
import { useFontScale } from '@/components/hooks/useFontScale'
import { TAB_ROLE } from '@/components/primitives/TAB_ROLE'
import { useScrollRefs } from '@/components/shell/ScrollProvider'
import { useTabBarHeight } from '@/components/shell/TabBarHeightProvider'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { ROUTES } from '@/constants/routes'
import { openAuthPromotionModal } from '@/core/authPromotion'
import { storedIdentity } from '@/core/storedIdentity'
import { lightColors } from '@/theme/colors'
import { lineHeight } from '@/theme/lineHeight'
import { tabs } from './tabs'

const INDICATOR_WIDTH = 46
/** From this text scale on, the labels stay at their normal size. */
const LABELS_GROW_BELOW = 1.25

/** The bar is dark in both schemes, so all its colours come from the light table. */
const colours = lightColors

function useScrollToTop() {
  const { scrollViewRefs } = useScrollRefs()
  return (position: number) => {
    const view = scrollViewRefs[position]?.current
    if (!view) return
    if ('scrollTo' in view) view.scrollTo({ y: 0, animated: true })
    else view.scrollToIndex({ index: 0, animated: true })
  }
}

export function TabBar({ state, navigation }: Pick<BottomTabBarProps, 'state' | 'navigation'>) {
  const { setTabBarHeight } = useTabBarHeight()
  const labelGrows = useFontScale() < LABELS_GROW_BELOW
  const scrollToTop = useScrollToTop()

  const press = (position: number) => {
    const route = state.routes[position]
    const tab = tabs[position]
    if (!route || !tab) return
    if (tab.needsAccount && !storedIdentity()?.username) {
      openAuthPromotionModal()
      return
    }
    scrollToTop(position)
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true })
    if (state.index !== position && !event.defaultPrevented) {
      navigation.dispatch({
        ...CommonActions.navigate(route.name, undefined, { merge: true }),
        target: state.key,
      })
    }
  }

  return (
    <View
      role="tablist"
      nativeID="tab-bar"
      onLayout={({ nativeEvent }) => setTabBarHeight(nativeEvent.layout.height)}
      style={{
        flexDirection: 'row',
        height: NAVBAR_HEIGHT,
        paddingHorizontal: 8,
        backgroundColor: colours.backgroundDefaultInverse,
      }}
    >
      {tabs.map(({ name, Icon, testID }, position) => {
        const isFocused = state.index === position
        const focusedIcon = name === ROUTES.PROFILE_TAB ? colours.black31312F : colours.primaryMain
        return (
          <Pressable
            key={name}
            role={TAB_ROLE}
            aria-selected={isFocused}
            aria-label={name}
            nativeID={testID}
            testID={testID}
            onPress={() => press(position)}
            onLongPress={() => navigation.emit({ type: 'tabLongPress', target: state.routes[position]?.key })}
            style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}
          >
            <View
              style={{
                position: 'absolute',
                top: 15,
                width: INDICATOR_WIDTH,
                height: NAVBAR_HEIGHT / 2.5,
                borderRadius: INDICATOR_WIDTH / 2,
                alignItems: 'center',
                justifyContent: 'center',
                backgroundColor: isFocused ? colours.primaryMainInverse : colours.backgroundDefaultInverse,
              }}
            >
              <Icon color={isFocused ? focusedIcon : colours.textSecondaryInverse} />
            </View>
            <Text
              allowFontScaling={labelGrows}
              style={{
                marginTop: 6,
                top: 18,
                fontFamily: 'Helvetica',
                fontSize: 12,
                lineHeight: lineHeight(14),
                letterSpacing: 0.15,
                textAlign: 'center',
                fontWeight: isFocused ? '700' : '400',
                color: isFocused ? colours.primaryMainInverse : colours.textSecondaryInverse,
              }}
            >
              {name}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}
