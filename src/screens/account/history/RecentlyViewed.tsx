import dayjs from 'dayjs'
import relativeTime from 'dayjs/plugin/relativeTime'
import { View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { TabFlatList } from '@/components/lists/TabFlatList'
import { Page } from '@/components/loading/Page'
import { Text } from '@/components/primitives/Text'
import { NAVBAR_HEIGHT } from '@/constants/layout'
import { useStoredList } from '@/core/storedList'
import { DeleteIcon } from '@/icons'
import { recentlyViewed, type RecentlyViewedItem } from '@/state/saveRecentlyViewed'
import { SettingHeader } from '../settings/SettingHeaderIndex'

dayjs.extend(relativeTime)

/** Stored entries may keep their id and title in a nested record. */
type Entry = Partial<RecentlyViewedItem> & { album?: { id?: number; title?: string; name?: string } }

const idOf = (entry: Entry) => entry.id ?? entry.album?.id

/** Removes every visit of that page. An artist and a label may have the same number. */
function removeVisits(removed: Entry) {
  recentlyViewed.write(
    recentlyViewed.read().filter((entry) => idOf(entry) !== idOf(removed) || entry.type !== removed.type),
  )
}

export function RecentlyViewed() {
  const entries = useStoredList(recentlyViewed)
  const handleRemove = useDeliberatePress(removeVisits, entries)
  return (
    <Page header={<SettingHeader title="Recently viewed items" />}>
      <TabFlatList
        data={entries}
        wrapperContentContainerStyle={{ paddingBottom: NAVBAR_HEIGHT }}
        renderItem={({ item, index }) => (
          <Row entry={item} position={index} onRemove={() => handleRemove(item)} />
        )}
      />
    </Page>
  )
}

function Row({ entry, position, onRemove }: { entry: Entry; position: number; onRemove: () => void }) {
  const colors = useThemeColors()
  const title = entry.title || entry.album?.title || entry.album?.name || '?'
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        marginHorizontal: 16,
        paddingVertical: 12,
        borderBottomWidth: 1,
        borderColor: colors.borderLight,
      }}
    >
      <View style={{ flex: 1, gap: 4 }}>
        {entry.date ? (
          <Text variant="textSecondarySmall" style={capitalised}>
            {dayjs(entry.date).fromNow()}
          </Text>
        ) : null}
        <Text variant="F700S16">{title}</Text>
        {entry.artist ? <Text variant="F400P14lh20">{entry.artist}</Text> : null}
        <Text variant="textSecondarySmall" style={capitalised}>
          {entry.type}
        </Text>
      </View>
      <IconButton
        label={`Remove ${title}`}
        testID={`recently-viewed-delete-item-${position}-button`}
        onPress={onRemove}
      >
        <DeleteIcon color={colors.textSecondary} />
      </IconButton>
    </View>
  )
}

const capitalised = { textTransform: 'capitalize' } as const
