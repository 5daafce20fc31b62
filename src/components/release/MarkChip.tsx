import { View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { CollectionIcon, WantlistIcon } from '@/icons'
import { formatCount } from '@/utils/formatCount'

const icons = { collection: CollectionIcon, wantlist: WantlistIcon }

type MarkChipProps = { list: keyof typeof icons; count: number | undefined; isPlain?: boolean }

/** How often a version is in the user's collection or wantlist; nothing when it is not. */
export function MarkChip({ list, count, isPlain }: MarkChipProps) {
  const colors = useThemeColors()
  if (!count) return null
  const Icon = icons[list]
  const color = isPlain ? 'textPrimary' : 'lockedBlack'
  return (
    <View
      accessible
      role="img"
      aria-label={`${formatCount(count)} in ${list}`}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        paddingHorizontal: 6,
        paddingVertical: 3,
        borderRadius: 4,
        backgroundColor: isPlain ? colors.backgroundBackground1 : colors.yellow400,
      }}
    >
      <Icon width={12} height={12} color={colors[color]} />
      <Text variant="F400S12" color={color}>
        {formatCount(count)}
      </Text>
    </View>
  )
}
