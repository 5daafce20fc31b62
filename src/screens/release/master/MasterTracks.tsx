import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { ScrobbleButton } from '@/media/lastFM/ScrobbleButton'
import type { Master, Release } from '@/state/records'
import { joined } from '@/utils/joined'
import { TrackLine, useTrackFrame } from '../sections/TrackLine'

/** The tracks of the master's main release. */
export function MasterTracks({ master, mainRelease }: { master: Master; mainRelease: Release | null }) {
  const frame = useTrackFrame()
  return (
    <>
      <Text variant="textSecondarySmall" style={frame}>
        {joined(' ', master.year, mainRelease?.formats?.[0]?.name, translate('version'))}
      </Text>
      {master.tracklist?.map(({ position, title, duration }, index) => (
        <View key={index} style={frame}>
          <TrackLine position={position} title={title} duration={duration} />
        </View>
      ))}
      <ScrobbleButton release={master} style={{ paddingHorizontal: 12 }} />
    </>
  )
}
