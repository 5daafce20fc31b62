import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { CommonImage } from '@/components/images/CommonImage'
import { Images } from '@/constants/images'
import { translate } from '@/i18n/translate'
import { PauseIcon, PlayIcon } from '@/icons'
import { audioPlayer } from '@/platform/audioPlayer'
import { banner } from '@/platform/banner'
import { settings } from '@/platform/settings'
import { colors, lightColors } from '@/theme/colors'
import { PlaybackService } from './PlaybackService'
import { SearchMusicData } from './SearchMusicData'

/** Sound and pictures are those of the local service's sample world. */
const sample = (number: number, album: string, genre: string, duration: number) => ({
  id: String(number),
  title: `Test Title${number}`,
  artist: `Test Artist${number}`,
  album,
  genre,
  date: '2014-05-20T07:00:00+00:00',
  duration,
  url: `${settings.apiHost}/previews/7100001-${number}.wav`,
  artwork: `${settings.apiHost}/pictures/sleeve/7100001/${number}/full.jpg`,
})

const samples = [
  sample(1, 'Test Album', 'Progressive Test', 372),
  sample(2, 'while(1<2)', 'Progressive House, Electro House', 600),
  sample(3, 'while(1<2)', 'Progressive House, Electro House', 420),
] as const

const showRefusal = ({ message }: Error) =>
  banner.show({
    message,
    type: 'danger',
    duration: 2000,
    color: colors.white,
    backgroundColor: colors.redBE3723,
  })

/** For trying out the audio engine; no navigator holds it. Each visit adds the samples to the queue again. */
export function SearchReleasePlay() {
  const [shownIndex, setShownIndex] = useState<number>()
  const [isPaused, setPaused] = useState(true)

  useEffect(() => {
    audioPlayer.add([...samples]).then(() => setShownIndex(audioPlayer.activeTrackIndex()), showRefusal)
    return PlaybackService()
  }, [])

  function playAlbum() {
    ;(isPaused ? audioPlayer.play() : audioPlayer.pause()).catch(showRefusal)
    setPaused(!isPaused)
  }

  const skip = (move: () => Promise<void>, isInRange: (index: number) => boolean) => () =>
    move()
      .then(async () => {
        const index = audioPlayer.activeTrackIndex()
        if (!isInRange(index)) await audioPlayer.stop()
        setShownIndex(isInRange(index) ? index : 1)
      })
      .catch(showRefusal)
  const nextAlbum = skip(audioPlayer.skipToNext, (index) => index <= 2)
  const previousAlbum = skip(audioPlayer.skipToPrevious, (index) => index >= 0)
  const PlayOrPause = isPaused ? PlayIcon : PauseIcon

  return (
    <View style={styles.screen}>
      <SearchMusicData trackData={samples[shownIndex ?? 2] ?? samples[2]} />
      <View style={styles.buttons}>
        <IconButton label={translate('previous')} onPress={previousAlbum} style={styles.button}>
          <CommonImage source={Images.BackwardButton} style={styles.image} />
        </IconButton>
        <IconButton label={translate(isPaused ? 'play' : 'pause')} onPress={playAlbum} style={styles.button}>
          <PlayOrPause color={lightColors.textPrimary} />
        </IconButton>
        <IconButton label={translate('next')} onPress={nextAlbum} style={styles.button}>
          <CommonImage source={Images.ForwardButton} style={styles.image} />
        </IconButton>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.greyE6E6E6 },
  buttons: { flexDirection: 'row', justifyContent: 'center', marginTop: 32 },
  button: { width: 100, height: 50 },
  image: { width: 50, height: 50 },
})
