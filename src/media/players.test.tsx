import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { navigationRef, openScreen } from '@/components/routing/navigate'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import * as analytics from '@/core/logEvent'
import { audioPlayer } from '@/platform/audioPlayer'
import { banner } from '@/platform/banner'
import { useAppSelector } from '@/state/hooks'
import { managePlaySoundTrack, manageStopSoundTrack } from '@/state/actions/player'
import type { AppleMusicTrack } from '@/state/records'
import { store } from '@/state/store'
import { MusicPlayer } from './preview/MusicPlayer'
import { SearchReleasePlay } from './SearchReleasePlay'
import { detailLines } from './video/detailLines'
import { VideoPlayer } from './video/VideoPlayer'

jest.mock('@/platform/clipPlayer', () => ({
  openClipPlayer: async () => ({
    load() {},
    unload: async () => {},
    play() {},
    pause() {},
    seekTo: async () => {},
  }),
}))
jest.mock('@react-native-community/slider', () => 'Slider')
jest.mock('lottie-react-native', () => 'Lottie')

const mockPost = jest.fn()
jest.mock('./video/VideoFrame', () => ({
  VideoFrame({ ref, ...props }: { ref: { current: unknown } }) {
    ref.current = { post: mockPost }
    return require('react').createElement('Frame', { testID: 'frame', ...props })
  },
}))

const press = (name: string) =>
  act(async () => fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!))

const tracks = ['One', 'Two'].map((name, index): AppleMusicTrack => ({
  id: name,
  playParamsId: name,
  name,
  artistName: 'Artist',
  previews: `https://clips.test/${name}`,
  durationInMillis: 61_500,
  trackNumber: index + 1,
}))
const start = { trackIndex: 0 }

const openPreviews = (list = tracks) =>
  renderScreen(
    function Previews() {
      const isShown = useAppSelector((state) => state.managePlaySound.showPlayList)
      return (
        isShown && (
          <MusicPlayer release={{ id: 7 }} showPlayList appleMusicList={list} currentTrackDetails={start} />
        )
      )
    },
    { prepare: () => store.dispatch(managePlaySoundTrack()) },
  )

let showBanner: jest.SpyInstance
beforeEach(async () => {
  showBanner = jest.spyOn(banner, 'show').mockImplementation().mockClear()
  await audioPlayer.reset()
})

test('the previews start with one event, and the sound ends with the player, whoever closes it', async () => {
  const logEvent = jest.spyOn(analytics, 'logEvent')
  await openPreviews()
  const starts = () => logEvent.mock.calls.filter(([name]) => name === 'tracklist_click_youtube')
  await waitFor(() => expect(starts().map(([, values]) => String(values?.item_id))).toEqual(['7']))
  expect(audioPlayer.activeTrack()).toMatchObject({ title: 'One', duration: 61.5 })
  await act(async () => void store.dispatch(manageStopSoundTrack()))
  expect([audioPlayer.state(), audioPlayer.activeTrack()]).toEqual(['none', undefined])
})

test('a start that fails says so and offers to play', async () => {
  await openPreviews([])
  await screen.findByRole('button', { name: 'Play' })
  expect(showBanner).toHaveBeenCalledWith(expect.objectContaining({ type: 'danger' }))
})

test('previews are silent while another page covers their bar, even when they start only then', async () => {
  await openPreviews()
  await waitFor(() => expect(audioPlayer.state()).toBe('playing'))
  await act(async () => openScreen(ROUTES.IMAGE_GALLERY, { imageListData: [] }))
  await waitFor(() => expect(audioPlayer.state()).toBe('paused'))
  await act(async () => void store.dispatch(manageStopSoundTrack()))
  await act(async () => void store.dispatch(managePlaySoundTrack()))
  await waitFor(() => expect(audioPlayer.state()).toBe('paused'))
  await act(async () => navigationRef.goBack())
  await waitFor(() => expect(audioPlayer.state()).toBe('playing'))
})

test.each([
  [-41, 'sheet'],
  [-40, 'bar'],
  [40, 'bar'],
  [41, 'nothing'],
])('a drag of the bar by %i points leaves the %s', async (distance, left) => {
  await openPreviews()
  const { props } = screen.getByTestId('mini-player')
  props.onStartShouldSetResponderCapture({ nativeEvent: { pageY: 500 } })
  await act(async () => props.onResponderRelease({ nativeEvent: { pageY: 500 + distance } }))
  const bar = screen.queryByTestId('mini-player') ? 'bar' : 'nothing'
  expect(screen.queryByLabelText('Previews') ? 'sheet' : bar).toBe(left)
})

test('a video that is built anew goes on where it had paused', async () => {
  const video = { uri: 'https://youtu.be/abc?t=30', title: 'Clip', duration: 245 }
  await renderScreen(() => (
    <VideoPlayer release={video} playingVideoData={{ videos: [video] }} videoIndex={0} />
  ))
  const say = (event: string, info?: unknown) =>
    fireEvent(screen.getByTestId('frame'), 'message', JSON.stringify({ event, info }))
  say('infoDelivery', { currentTime: 95 })
  say('infoDelivery', { playerState: 2 })
  expect(screen.getByTestId('frame').props.address).toMatch(/\/embed\/abc\?.*start=0/)

  fireEvent(screen.getByTestId('frame'), 'gone')
  await press('Retry')
  say('onReady')
  expect(screen.getByTestId('frame').props.address).toContain('start=95')
  expect(mockPost).toHaveBeenCalledWith(expect.stringContaining('"func":"seekTo","args":[95,true]'))
})

test('the lines beside a video leave out what the record lacks', () => {
  const record = { artists_sort: 'A', year: 1999, country: 'UK', labels: [{ id: 1, name: 'L' }] }
  expect(detailLines(record)).toEqual(['A', '1999 • UK – L', ''])
  expect(detailLines({ ...record, year: 0, labels: [] })).toEqual(['A', 'UK', ''])
  expect(detailLines({ ...record, type: 'master' })).toEqual(['A', '1999', 'Master'])
})

test('the engine can be tried with three samples, and its refusals are shown', async () => {
  await renderScreen(SearchReleasePlay)
  await screen.findByText('Test Title1')
  await press('previous')
  expect(showBanner).toHaveBeenCalledWith(expect.objectContaining({ type: 'danger', duration: 2000 }))
  await press('next')
  await press('Play')
  expect(screen.getByText('Test Title2')).toBeTruthy()
  expect(audioPlayer.state()).toBe('playing')
})
