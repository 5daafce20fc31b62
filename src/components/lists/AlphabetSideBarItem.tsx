import { Text, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'

type AlphabetSideBarItemProps = {
  letter: string
  /** Whether the section has anything to go to. */
  enabled: boolean
  isActive: boolean
  height: number
}

/** One letter of an alphabet bar. The bar around it takes the touches. */
export function AlphabetSideBarItem({ letter, enabled, isActive, height }: AlphabetSideBarItemProps) {
  const colors = useThemeColors()
  return (
    <View
      style={{
        height,
        pointerEvents: 'none',
        minWidth: 40,
        maxWidth: 50,
        paddingHorizontal: 6,
        justifyContent: 'center',
        opacity: enabled ? 1 : 0.5,
      }}
    >
      <Text
        numberOfLines={1}
        // Larger letters would run into each other.
        maxFontSizeMultiplier={1.3}
        style={{
          fontSize: 11,
          textAlign: 'center',
          userSelect: 'none',
          fontWeight: isActive ? '700' : '400',
          color: isActive ? colors.black : colors.gray6C6B68,
        }}
      >
        {letter}
      </Text>
    </View>
  )
}
