import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type NoticeLineProps = { message: string; action: string; onPress?: () => void }

/** A notice above the part of a page that it is about, with an optional action. */
export function NoticeLine({ message, action, onPress }: NoticeLineProps) {
  const colors = useThemeColors()
  return (
    <View
      role="alert"
      style={{
        flexDirection: 'row',
        flexWrap: 'wrap',
        alignItems: 'center',
        columnGap: 12,
        paddingHorizontal: 12,
        borderRadius: 8,
        backgroundColor: colors.backgroundBackground1,
      }}
    >
      <Text variant="F400P14lh20" flexGrow={1} maxWidth="100%" paddingVertical="s">
        {message}
      </Text>
      {onPress && (
        <Pressable
          role="button"
          onPress={onPress}
          style={{ minWidth: 44, minHeight: 44, justifyContent: 'center' }}
        >
          <Text variant="F500S14" textDecorationLine="underline">
            {action}
          </Text>
        </Pressable>
      )}
    </View>
  )
}
