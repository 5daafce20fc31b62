import { useState, type ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { useCardFrame } from '@/components/release/useCardFrame'
import { translate } from '@/i18n/translate'

const tabs = ['Tracks', 'Credits'] as const

/** The box with the tabs "Tracks" and "Credits". Only the chosen one is drawn. */
export function TracksCreditsTabs({ tracks, credits }: { tracks: ReactNode; credits: ReactNode }) {
  const colors = useThemeColors()
  const frame = useCardFrame()
  const [selectedTab, setSelectedTab] = useState<(typeof tabs)[number]>('Tracks')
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
            role="tab"
            aria-selected={tab === selectedTab}
            onPress={() => setSelectedTab(tab)}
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
            <Text variant={tab === selectedTab ? 'F700S18' : 'F400S18'}>{translate(tab)}</Text>
          </Pressable>
        ))}
      </View>
      {selectedTab === 'Tracks' ? tracks : credits}
    </View>
  )
}
