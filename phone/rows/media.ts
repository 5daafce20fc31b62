import { Platform } from 'react-native'
import { ROUTES } from '@/constants/routes'
import { audioPlayer } from '@/platform/audioPlayer'
import { emit, press, pressRow, see, until } from '../steps'
import { walk } from '../walk'

const release = {
  screen: ROUTES.SEARCH_RELEASE_ALBUM,
  as: 'newcomer',
  params: () => ({ resource_url: '/releases/7100001' }),
  shows: 'Scrobble on Last.FM',
} as const

// The players have no screens of their own.
walk({}, [
  {
    ...release,
    title: 'previews',
    async steps() {
      await press('Play previews')
      await until(() => expect(audioPlayer.state()).toBe('playing'))
      await press('Sell a copy of Never Out Of Print', 'link')
      // An iPhone's form covers the bar.
      const besideForm = Platform.OS === 'ios' ? 'paused' : 'playing'
      await until(() => expect(audioPlayer.state()).toBe(besideForm))
      await press('Cancel')
      await until(() => expect(audioPlayer.state()).toBe('playing'))
      await press('next')
      await press('Maximize video player')
      await emit('Slider', 'slidingComplete', 10)
      await until(() =>
        expect([audioPlayer.activeTrackIndex(), audioPlayer.progress().position]).toEqual([1, 10]),
      )
      // When a screen reader moves the slider, there are no events for the beginning and the end.
      await emit('Slider', 'valueChange', 12)
      await until(() => expect(audioPlayer.progress().position).toBe(12))
      await press('Close')
      await until(() => expect(audioPlayer.state()).toBe('none'))
    },
  },
  {
    ...release,
    title: 'a video',
    async steps() {
      await press(/^The Perennials - /)
      await emit('WebView', 'message', { nativeEvent: { data: '{"event":"onReady"}' } })
      await press(/^The Perennials - /)
      await pressRow('video-player-close-button')
    },
  },
  {
    ...release,
    title: 'scrobbling',
    async steps() {
      await press('Scrobble on Last.FM')
      await see('Scrobble just one of the tracks to Last.FM')
    },
  },
])
