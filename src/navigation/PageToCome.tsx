import { useRoute } from '@react-navigation/native'
import { Button } from '@/components/buttons/Button'
import { CommonHeader } from '@/components/headers/CommonHeader'
import { Text } from '@/components/primitives/Text'
import { View } from '@/components/primitives/View'
import { ROUTES } from '@/constants/routes'
import { useGlobalAuth } from '@/core/session'
import { clearStorage } from '@/core/storage'
import { translate } from '@/i18n/translate'

/** "SEARCH_HISTORY" reads "Search history". */
const titleOf = (name: string) => name.charAt(0) + name.slice(1).toLowerCase().replaceAll('_', ' ')

/** Stands in for a screen that the app does not have yet, so that each way to it can be walked. */
export function PageToCome() {
  const { name } = useRoute()
  const { isAuthenticated, logout } = useGlobalAuth()
  return (
    <View flex={1} backgroundColor="backgroundDefault">
      <CommonHeader titleText={titleOf(name)} />
      <View margin="m">
        <Text color="textPrimary">This page is not here yet.</Text>
        {name === ROUTES.ACCOUNT_PROFILE && isAuthenticated && (
          <Button label={translate('LogOut')} onPress={() => void logout().then(clearStorage)} />
        )}
      </View>
    </View>
  )
}
