import { registerRootComponent } from 'expo'
import { Text, View } from 'react-native'

function EmptyApp() {
  return (
    <View>
      <Text>Vellomi</Text>
    </View>
  )
}

registerRootComponent(EmptyApp)
