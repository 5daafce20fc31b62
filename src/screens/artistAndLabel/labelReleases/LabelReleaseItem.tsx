import { Pressable } from 'react-native'
import { longPressProps } from '@/components/primitives/accessibilityProps'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import type { SearchResult } from '@/state/records'
import { joined } from '@/utils/joined'
import { Cover } from '../shared/Cover'
import { ReleaseRow } from '../shared/ReleaseRow'

type LabelReleaseItemProps = {
  item: SearchResult
  index?: number
  numColumn: number
  onPress: (item: SearchResult) => void
  onLongPress: (item: SearchResult) => void
}

/** Search results name their artist only in the title. */
export const artistLine = ({ artist, title }: SearchResult) => artist || title?.split('-')[0]
export const yearAndFormat = ({ year, format }: SearchResult) => joined(' • ', year, String(format ?? ''))

/** A release of a label, as a row (one column), a large cover (two) or a small one (three). */
export function LabelReleaseItem({ item, index, numColumn, onPress, onLongPress }: LabelReleaseItemProps) {
  const testID = index === undefined ? 'label-release-item' : `label-release-item-${index}`
  const cover = { source: item.thumb, placeholder: Images.DefaultLabel }
  switch (numColumn) {
    case 1:
      return (
        <ReleaseRow
          testID={testID}
          cover={{ ...cover, size: 80 }}
          title={item.title}
          lines={[artistLine(item), item.year]}
          hasArrow
          onPress={() => onPress(item)}
        />
      )
    case 2:
      return (
        <Pressable {...longPressProps(() => onLongPress(item))} testID={testID} aria-label={item.title}>
          <Cover {...cover} />
        </Pressable>
      )
    case 3:
      return (
        <Pressable role="button" testID={testID} onPress={() => onPress(item)} style={{ gap: 4 }}>
          <Cover {...cover} />
          <Text variant="F400S12" color="textPrimary" numberOfLines={1}>
            {item.title}
          </Text>
          <Text variant="textSecondarySmall" numberOfLines={1}>
            {yearAndFormat(item)}
          </Text>
        </Pressable>
      )
    default:
      return null
  }
}
