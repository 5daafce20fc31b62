import type { ComponentType } from 'react'
import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { Images } from '@/constants/images'
import type { RelatedArtist } from '@/state/records'

type MemberRowProps = {
  entry: RelatedArtist
  size: number
  /** Shown when there is no picture. */
  Icon: ComponentType<{ width?: number; height?: number; color?: string }>
  onPress: (entry: RelatedArtist) => void
}

/** A member or a group, with a round picture. */
export function MemberRow({ entry, size, Icon, onPress }: MemberRowProps) {
  const colors = useThemeColors()
  const circle = { width: size, height: size, borderRadius: size / 2 }
  return (
    <Pressable
      role="button"
      aria-label={entry.name}
      onPress={() => onPress(entry)}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 8 }}
    >
      {entry.thumbnail_url ? (
        <CommonImage
          source={entry.thumbnail_url}
          defaultSource={Images.DefaultArtist}
          resizeMode="cover"
          style={circle}
        />
      ) : (
        <View
          style={[
            circle,
            { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.borderLight },
          ]}
        >
          <Icon width={size * 0.45} height={size * 0.45} color={colors.textSecondary} />
        </View>
      )}
      <Text variant="F400P14lh20" flex={1}>
        {entry.name}
      </Text>
    </Pressable>
  )
}
