import { screen } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { showErrorMessage } from '@/components/notices/flashMessages'
import { ROUTES } from '@/constants/routes'
import { audioPlayer } from '@/platform/audioPlayer'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { opened, press, see, settle, until } from './steps'
import { drawApp, walk } from './walk'

/** Android closes a window only after it has opened the next one. */
async function openWindow() {
  const { unmount } = screen
  await drawApp()
  unmount()
}

// A phone can close the app's window, as Android does on Back, and keep its JavaScript running for the next one.
walk({}, [
  {
    screen: ROUTES.HOME,
    title: 'the next window follows its link, be it the same, shows messages, and plays nothing by itself',
    shows: 'Staff picks for slow evenings',
    async steps() {
      jest.spyOn(links, 'initialLink').mockResolvedValue(`${settings.webHost}/release/7100001`)
      await openWindow()
      await opened(ROUTES.SEARCH_RELEASE_ALBUM)
      showErrorMessage('Not now.')
      await see('Not now.')
      await press('Play previews')
      await until(() => expect(audioPlayer.state()).toBe('playing'))

      await openWindow()
      // An iPhone names the link of the first window again.
      await opened(Platform.OS === 'android' ? ROUTES.SEARCH_RELEASE_ALBUM : ROUTES.HOME)
      await settle()
      expect(audioPlayer.state()).toBe('none')
    },
  },
])
