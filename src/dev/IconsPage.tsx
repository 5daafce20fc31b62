import { createElement, type ComponentType } from 'react'
import { ScrollView, Text, View } from 'react-native'
import * as icons from '@/icons'
import { ThemeSamples } from './ThemeSamples'

type AnyIcon = ComponentType<{ color?: string; fill?: string }>

const scheme = { light: { ground: '#FFFFFF', ink: '#0F0F0F' }, dark: { ground: '#121212', ink: '#F5F4EC' } }

/** All icons, text variants and colours in both schemes. Each icon is drawn twice: in a given colour and in its own. */
export function IconsPage() {
  return (
    <ScrollView contentContainerStyle={{ flexDirection: 'row', flexWrap: 'wrap' }}>
      {Object.values(scheme).map(({ ground, ink }) => (
        <View
          key={ground}
          style={{ backgroundColor: ground, flex: 1, minWidth: 380, flexDirection: 'row', flexWrap: 'wrap' }}
        >
          {Object.entries(icons).map(([name, Icon]) => (
            <View
              key={name}
              style={{ minWidth: 95, height: 84, alignItems: 'center', justifyContent: 'center', gap: 6 }}
            >
              <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
                {createElement(Icon as AnyIcon, name.startsWith('Star') ? { fill: ink } : { color: ink })}
                {createElement(Icon as AnyIcon)}
              </View>
              <Text style={{ color: ink, fontSize: 9 }}>{name}</Text>
            </View>
          ))}
        </View>
      ))}
      <ThemeSamples />
    </ScrollView>
  )
}
