import { Pressable } from 'react-native'
import { AngleRightIcon } from '@/icons'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text, type TextVariant } from '@/components/primitives/Text'

type HeaderAngleRightProps = {
  headerText?: string
  onPress?: () => void
  secondVariant?: TextVariant
}

/** The heading of a section that leads to a page of its own. */
export function HeaderAngleRight({ headerText, onPress, secondVariant = 'F500S16' }: HeaderAngleRightProps) {
  const colors = useThemeColors()
  return (
    <Pressable
      role="button"
      aria-label={headerText}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8, minHeight: 44 }}
    >
      <Text variant={secondVariant} accessibilityRole="header" flexShrink={1}>
        {headerText}
      </Text>
      <AngleRightIcon color={colors.textPrimary} />
    </Pressable>
  )
}
