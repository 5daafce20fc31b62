import { Pressable, View } from 'react-native'
import { Arrow } from '@/components/buttons/TextLink'
import { Text } from '@/components/primitives/Text'
import { MarkChip } from '@/components/release/MarkChip'
import { useCardFrame } from '@/components/release/useCardFrame'
import { Images } from '@/constants/images'
import { useOwnMarks } from '@/state/ownMarks'
import { joined } from '@/utils/joined'
import { Cover } from '../shared/Cover'
import { artistOf, coverOf, versionsText } from '../shared/releaseGroups'
import type { DiscographyRow } from './discographyQuery'

type DiscographyItemProps = {
  row: DiscographyRow
  columns: number
  onPress: () => void
  onLongPress: () => void
  onVersions: () => void
}

/** A release group, as a card in the list or as its cover alone. */
export function DiscographyItem({ row, columns, onPress, onLongPress, onVersions }: DiscographyItemProps) {
  const frame = useCardFrame()
  const { keyRelease, releaseCount, orderByValue, section } = row
  const { title, masterRelease: master } = keyRelease
  const versions = versionsText(releaseCount)
  const marks = useOwnMarks(keyRelease, master?.vellomiId ? `master ${master.vellomiId}` : undefined, {
    in_wantlist: master?.inUserWantlistCount ?? 0,
    in_collection: master?.inUserCollectionCount ?? 0,
  })
  const isMarked = !!marks?.in_wantlist || !!marks?.in_collection
  const cover = { source: coverOf(keyRelease), placeholder: Images.DefaultArtist }

  if (columns > 1)
    return (
      <Pressable
        role="button"
        testID="discography-item"
        aria-label={title ?? ''}
        onPress={onPress}
        onLongPress={columns === 2 ? onLongPress : undefined}
      >
        <Cover {...cover} />
      </Pressable>
    )

  // The link to the versions is a button of its own, so it lies over the row and not inside it.
  return (
    <View style={frame}>
      <Pressable
        role="button"
        testID="discography-item"
        onPress={onPress}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8 }}
      >
        <Cover {...cover} size={COVER} />
        <View style={{ flex: 1, gap: 4, paddingBottom: master?.vellomiId ? LINK_HEIGHT - 8 : 0 }}>
          <Text variant="F400S14LH18" color="textPrimary" numberOfLines={1}>
            {title}
          </Text>
          {!!artistOf(keyRelease) && (
            <Text variant="textSecondarySmall" numberOfLines={1}>
              {artistOf(keyRelease)}
            </Text>
          )}
          <Text variant="textSecondarySmall">
            {Number(orderByValue) > 0 ? `${orderByValue} • ${section}` : section}
          </Text>
        </View>
        <Arrow points="right" />
      </Pressable>
      {!!master?.vellomiId && (
        <Pressable
          role="button"
          // A label would keep the marks from being read.
          aria-label={isMarked ? undefined : joined(', ', versions, title)}
          onPress={onVersions}
          style={versionsLink}
        >
          <Text variant="F400S12" color="textPrimary" textDecorationLine="underline">
            {versions}
          </Text>
          <MarkChip list="wantlist" count={marks?.in_wantlist} />
          <MarkChip list="collection" count={marks?.in_collection} />
        </Pressable>
      )}
    </View>
  )
}

const COVER = 80
const LINK_HEIGHT = 40

const versionsLink = {
  position: 'absolute',
  start: COVER + 20,
  bottom: 0,
  minHeight: LINK_HEIGHT,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
} as const
