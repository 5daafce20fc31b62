import { useRoute } from '@react-navigation/native'
import { CommonHeader } from '@/components/CommonHeader'
import { Text } from '@/components/Text'
import { View } from '@/components/View'

/** Stands in for a screen that the app does not have yet, so that each way to it can be walked. */
export function PageToCome() {
  const { name } = useRoute()
  return (
    <View flex={1} backgroundColor="backgroundDefault">
      <CommonHeader titleText={name} />
      <Text margin="m" color="textPrimary">
        This page is not here yet.
      </Text>
    </View>
  )
}
