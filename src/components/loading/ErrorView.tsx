import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { SafeAreaView } from '@/components/primitives/SafeAreaView'
import { Text } from '@/components/primitives/Text'
import { goneMessage } from '@/core/restClient'

type ErrorViewProps = {
  message?: string
  /** If it says that the record is gone, the service's own message is shown, without a retry. */
  error?: unknown
  onRetry: () => void
  /** For a page that has no header of its own while it shows this. */
  hasBackButton?: boolean
}

/** Shown in place of content that could not be loaded. Offers to try again. */
export function ErrorView({
  message = 'Something went wrong',
  error,
  onRetry,
  hasBackButton,
}: ErrorViewProps) {
  const colors = useThemeColors()
  const gone = goneMessage(error)
  return (
    <View style={{ flex: 1, backgroundColor: colors.backgroundDefault }}>
      {hasBackButton && (
        <>
          <SafeAreaView edges={['top']} backgroundColor="backgroundBackground1" />
          <CommonHeader />
        </>
      )}
      <View
        role="alert"
        style={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 }}
      >
        <Text variant="F400S16" lineHeight={22} textAlign="center">
          {gone || message}
        </Text>
        {!gone && <Button label="Retry" onPress={onRetry} />}
      </View>
    </View>
  )
}
