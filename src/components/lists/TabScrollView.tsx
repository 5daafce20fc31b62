import type { Ref } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { useOrientation } from '@/components/hooks/useOrientation'
import { refreshControlOf, type Refresh } from './refreshControlOf'

type TabScrollViewProps = ScrollViewProps & Refresh & { ref?: Ref<ScrollView> }

/** A scroll view with room for the tab bar below its content. The caller's own `contentContainerStyle` replaces that room. */
export function TabScrollView({ refreshing, onRefresh, ...props }: TabScrollViewProps) {
  const room = useOrientation() === 'PORTRAIT' ? 20 : 200
  return (
    <ScrollView
      contentContainerStyle={{ paddingBottom: NAVBAR_HEIGHT + room }}
      refreshControl={refreshControlOf({ refreshing, onRefresh })}
      {...props}
    />
  )
}
