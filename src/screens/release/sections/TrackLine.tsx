import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import type { Track } from '@/state/records'
import { row } from './Section'

/** The padding around an entry of a tracklist, and the border below it. */
export const useTrackFrame = () => ({
  padding: 12,
  borderBottomWidth: 1,
  borderColor: useThemeColors().borderLight,
})

export const TrackLine = ({ position, title, duration, artists }: Track) => (
  <View accessible style={{ gap: 2 }}>
    {!!position && <Text variant="textSecondarySmall">{position}</Text>}
    <View style={[row, { alignItems: 'flex-start' }]}>
      <Text variant="F400P14lh20" flex={1}>
        {artists?.length ? `${title} (${artists.map(({ name }) => name).join(', ')})` : title}
      </Text>
      {!!duration && <Text variant="F400S14lh20">{duration}</Text>}
    </View>
  </View>
)
