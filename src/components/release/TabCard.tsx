import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useFontScale } from '@/components/hooks/useFontScale'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'

type TabCardProps<Tab> = {
  tabs: readonly Tab[]
  titleOf: (tab: Tab) => string
  selectedTab: Tab
  onSelect: (tab: Tab) => void
  /** What the selected tab shows. */
  children: ReactNode
}

/** Room for the longest title, "Discography", at the normal text size. */
const TAB_WIDTH = 115

/** A box of a database page with a row of tabs at its top. */
export function TabCard<Tab extends string>({
  tabs,
  titleOf,
  selectedTab,
  onSelect,
  children,
}: TabCardProps<Tab>) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const fontScale = useFontScale()
  return (
    <View style={[frame, { borderWidth: 1, borderRadius: 8, overflow: 'hidden' }]}>
      <View
        role="tablist"
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          borderBottomWidth: 1,
          borderColor: colors.borderLight,
          backgroundColor: colors.backgroundBackground1,
        }}
      >
        {tabs.map((tab, index) => (
          <Pressable
            key={tab}
            role="tab"
            aria-selected={tab === selectedTab}
            onPress={() => onSelect(tab)}
            style={{
              flexGrow: 1,
              flexBasis: TAB_WIDTH * fontScale,
              minHeight: 48,
              alignItems: 'center',
              justifyContent: 'center',
              borderStartWidth: index,
              borderStartColor: colors.borderLight,
              borderBottomWidth: 2,
              borderBottomColor: tab === selectedTab ? colors.black31312F : 'transparent',
            }}
          >
            <Text variant={tab === selectedTab ? 'F700S18' : 'F400S18'}>{titleOf(tab)}</Text>
          </Pressable>
        ))}
      </View>
      {children}
    </View>
  )
}
