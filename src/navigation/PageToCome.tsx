import { useRoute } from '@react-navigation/native'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'

/** "SEARCH_HISTORY" reads "Search history". */
const titleOf = (name: string) => name.charAt(0) + name.slice(1).toLowerCase().replaceAll('_', ' ')

/** Stands in for a screen that the app does not have yet, so that each way to it can be walked. */
export function PageToCome() {
  const { name } = useRoute()
  return (
    <View flex={1} backgroundColor="backgroundDefault">
      <CommonHeader titleText={titleOf(name)} />
      <View margin="m">
        <Text color="textPrimary">This page is not here yet.</Text>
      </View>
    </View>
  )
}
