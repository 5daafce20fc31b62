import { View } from 'react-native'
import { Text } from '@/components/primitives/Text'

export function CameraIssueText({ issueText }: { issueText: string }) {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16 }}>
      <Text variant="F400S16" color="primaryMain" textAlign="center">
        {issueText}
      </Text>
    </View>
  )
}
