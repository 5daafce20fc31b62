import { View, type DimensionValue } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'

type Bar = readonly [width: DimensionValue, height: number]

/** The sections below the profile: the width of the heading, and for each row its picture and its lines. */
const sections: { heading: DimensionValue; rows: number; picture: number; bars: Bar[] }[] = [
  {
    heading: '40%',
    rows: 3,
    picture: 80,
    bars: [
      ['80%', 20],
      ['60%', 16],
      ['40%', 14],
      ['50%', 14],
    ],
  },
  {
    heading: '40%',
    rows: 2,
    picture: 60,
    bars: [
      ['70%', 18],
      ['50%', 14],
    ],
  },
  {
    heading: '30%',
    rows: 3,
    picture: 40,
    bars: [
      ['70%', 16],
      ['50%', 14],
      ['90%', 12],
    ],
  },
]

/** The skeleton of the artist page, while it loads. */
export const LoadingSearchArtistAlbum = () => (
  <View role="progressbar" aria-label="Loading" style={{ flex: 1, gap: 16, padding: 16, overflow: 'hidden' }}>
    <View style={{ alignItems: 'center' }}>
      <Block width={200} height={200} />
      <Block width="60%" height={24} />
      <Block width="40%" />
    </View>
    <View>
      <Block width="100%" />
      <Block width="80%" />
    </View>
    {sections.map(({ heading, rows, picture, bars }) => (
      <View key={picture} style={{ gap: 8 }}>
        <Block width={heading} height={18} />
        {Array.from({ length: rows }, (_, row) => (
          <View key={row} style={{ flexDirection: 'row', gap: 12 }}>
            <Block width={picture} height={picture} />
            <View style={{ flex: 1 }}>
              {bars.map(([width, height], line) => (
                <Block key={line} width={width} height={height} />
              ))}
            </View>
          </View>
        ))}
      </View>
    ))}
  </View>
)

function Block({ width, height = 16 }: { width: DimensionValue; height?: number }) {
  const backgroundColor = useThemeColors().backgroundBackground1
  return <View style={{ width, height, marginBottom: 8, borderRadius: 4, backgroundColor }} />
}
