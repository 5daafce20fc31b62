import { Text, View } from 'react-native'
import { colors, type ColorSet, darkColors, lightColors } from '@/theme/colors'
import { getTextVariants } from '@/theme/textVariants'

const modes = [
  { mode: 'light', colors: lightColors },
  { mode: 'dark', colors: darkColors },
] as const

const Swatches = ({ table, ink }: { table: Record<string, string>; ink: string }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
    {Object.entries(table).map(([name, color]) => (
      <View key={name} style={{ width: 95, height: 62, alignItems: 'center', gap: 4 }}>
        <View
          style={{ width: 60, height: 28, backgroundColor: color, borderWidth: 1, borderColor: '#8888' }}
        />
        <Text style={{ color: ink, fontSize: 8, textAlign: 'center' }}>{name}</Text>
      </View>
    ))}
  </View>
)

const TextVariants = ({ mode }: { mode: string }) =>
  Object.entries(getTextVariants(mode)).map(([name, style]) => (
    <Text key={name} style={[style, { position: 'relative', marginBottom: 6 }]}>
      {name} Blue Train
    </Text>
  ))

const withoutStyleName = ({ statusBarContent: _, ...table }: ColorSet) => table

/** All text variants and colours, in both schemes. */
export function ThemeSamples() {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', width: '100%' }}>
      {modes.map((sample) => (
        <View
          key={sample.mode}
          style={{ backgroundColor: sample.colors.backgroundDefault, flex: 1, minWidth: 380, padding: 8 }}
        >
          <TextVariants mode={sample.mode} />
          <Swatches table={withoutStyleName(sample.colors)} ink={sample.colors.textPrimary} />
        </View>
      ))}
      <Swatches table={colors} ink="#000" />
    </View>
  )
}
