import { Text, View } from 'react-native'
import { lightColors } from '@/theme/colors'
import { lineHeight } from '@/theme/lineHeight'
import { useFontScale } from '@/components/hooks/useFontScale'

export const SMALL_BADGE = 17

/** The width and height of a badge; 0 for none. */
export const badgeSize = (count: number, fontScale: number) =>
  count > 0 ? (count < 100 ? SMALL_BADGE : 22) * fontScale : 0

/** The count over the top right corner of the button before it; nothing for 0. Screen readers get it from the button's label. */
export function CountBadge({ count }: { count: number }) {
  const size = badgeSize(count, useFontScale())
  if (size === 0) return null
  return (
    <View
      aria-hidden
      style={{
        pointerEvents: 'none',
        position: 'absolute',
        top: 4,
        right: 5,
        zIndex: 1,
        width: size,
        height: size,
        borderRadius: size / 2,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: lightColors.errorMain,
      }}
    >
      <Text
        style={{
          fontSize: 8,
          lineHeight: lineHeight(10),
          fontWeight: '600',
          color: lightColors.textPrimaryInverse,
        }}
      >
        {count < 100 ? count : '99+'}
      </Text>
    </View>
  )
}
