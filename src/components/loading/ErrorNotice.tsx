import { Pressable, View } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'

type ErrorNoticeProps = { message?: string; onRetry?: () => void }

/** Tells that a part of a page is missing or out of date, and offers to load it again. The rest stays in sight. */
export function ErrorNotice({ message = 'Something went wrong', onRetry }: ErrorNoticeProps) {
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
      <Text variant="F400P14lh20" flexGrow={1} flexShrink={1} paddingVertical="s">
        {message}
      </Text>
      {onRetry && (
        <Pressable
          role="button"
          onPress={onRetry}
          style={{ minWidth: 44, minHeight: 44, justifyContent: 'center' }}
        >
          <Text variant="F500S14" textDecorationLine="underline">
            Retry
          </Text>
        </Pressable>
      )}
    </View>
  )
}
