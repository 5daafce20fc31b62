import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { AngleRightIcon } from '@/icons'
import { useHomeStyles } from './homeStyles'

type HomeHeadingProps = {
  title: string
  /** Opens the page of which the section shows the beginning. */
  onPress?: () => void
  testID?: string
}

/** The heading of a section, with an arrow when it leads somewhere. */
export function HomeHeading({ title, onPress, testID }: HomeHeadingProps) {
  const colors = useThemeColors()
  const styles = useHomeStyles()
  const text = (
    <Text variant="F700S18" fontSize={20} lineHeight={24} role="heading">
      {title}
    </Text>
  )
  if (!onPress) return <View style={styles.heading}>{text}</View>
  return (
    <Pressable role="button" onPress={onPress} testID={testID} style={styles.heading}>
      {text}
      <AngleRightIcon width={14} height={14} color={colors.black} />
    </Pressable>
  )
}
