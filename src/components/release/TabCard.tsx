import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TAB_ROLE } from '@/components/primitives/TAB_ROLE'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'

type TabCardProps<Tab> = {
  tabs: readonly Tab[]
  titleOf: (tab: Tab) => string
  selectedTab: Tab
  onSelect: (tab: Tab) => void
  /** What the selected tab shows. */
  children: ReactNode
}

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
  return (
    <View style={[frame, { borderWidth: 1, borderRadius: 8, overflow: 'hidden' }]}>
      <View
        role="tablist"
        style={{
          flexDirection: 'row',
          borderBottomWidth: 1,
          borderColor: colors.borderLight,
          backgroundColor: colors.backgroundBackground1,
        }}
      >
        {tabs.map((tab, index) => (
          <Pressable
            key={tab}
            role={TAB_ROLE}
            aria-selected={tab === selectedTab}
            onPress={() => onSelect(tab)}
            style={{
              flex: 1,
              minHeight: 48,
              alignItems: 'center',
              justifyContent: 'center',
              borderStartWidth: index,
              borderStartColor: colors.borderLight,
              borderBottomWidth: 2,
              borderBottomColor: tab === selectedTab ? colors.black31312F : 'transparent',
            }}
          >
            <Text
              variant={tab === selectedTab ? 'F700S18' : 'F400S18'}
              maxFontSizeMultiplier={PINNED_TEXT_GROWTH}
            >
              {titleOf(tab)}
            </Text>
          </Pressable>
        ))}
      </View>
      {children}
    </View>
  )
}
