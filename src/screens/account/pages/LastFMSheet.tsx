import { useState, type RefObject } from 'react'
import { Pressable } from 'react-native'
import { useDeliberatePress } from '@/components/hooks/useDeliberatePress'
import { showErrorMessage, showSuccessMessage } from '@/components/notices/flashMessages'
import { Text } from '@/components/primitives/Text'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { translate } from '@/i18n/translate'
import { authLastFM, clearLastFM, isAuthenticated } from '@/media/lastFM/lastFM'

const BANNER_TIME = 1000

function signOut() {
  void clearLastFM()
  showSuccessMessage('Signed out successfully', BANNER_TIME)
}

async function signIn() {
  if (await authLastFM()) showSuccessMessage('Signed in to Last.FM successfully', BANNER_TIME)
  else showErrorMessage('Could not sign in to Last.FM')
}

/** Links or unlinks the user's Last.fm account. */
export function LastFMSheet({ ref }: { ref: RefObject<SheetHandle | null> }) {
  const [isLinked, setLinked] = useState(false)
  const press = useDeliberatePress(() => {
    ref.current?.close()
    void (isLinked ? signOut() : signIn())
  }, isLinked)

  return (
    <Sheet ref={ref} title="Last.FM" onOpen={() => void isAuthenticated().then(setLinked)}>
      <Pressable role="button" onPress={press} style={{ gap: 4, paddingHorizontal: 16, paddingVertical: 24 }}>
        <Text variant="F500S16">{translate(isLinked ? 'LogOut' : 'LogIn')}</Text>
        <Text variant="F400S14lh20">
          {translate(isLinked ? 'ClearLastFMLogin' : 'AuthenticateWithLastFM')}
        </Text>
      </Pressable>
    </Sheet>
  )
}
