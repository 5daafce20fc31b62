import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'
import { translate } from '@/i18n/translate'
import { ScrobbleButton } from '@/media/lastFM/ScrobbleButton'
import type { Master, Release } from '@/state/records'
import { useRule } from './MasterSection'

/** The tracks of the master's main release. */
export function MasterTracks({ master, mainRelease }: { master: Master; mainRelease: Release | null }) {
  const rule = useRule()
  return (
    <View style={{ paddingHorizontal: 12 }}>
      <Text variant="textSecondarySmall" paddingVertical="sm">
        {[master.year, mainRelease?.formats?.[0]?.name, translate('version')].filter(Boolean).join(' ')}
      </Text>
      {master.tracklist?.map(({ position, title, duration }, index) => (
        <View key={index} accessible style={[rule, { flexDirection: 'row', gap: 8, paddingVertical: 12 }]}>
          <Text variant="F400S14lh20" style={{ minWidth: 28 }}>
            {position}
          </Text>
          <Text variant="F400P14lh20" flex={1}>
            {title}
          </Text>
          {!!duration && <Text variant="F400S14lh20">{duration}</Text>}
        </View>
      ))}
      <ScrobbleButton release={master} />
    </View>
  )
}
