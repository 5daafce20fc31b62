import type { UnknownAction } from '@reduxjs/toolkit'
import { useEffect, useState, type ComponentType } from 'react'
import { manageStopSoundTrack, manageVideoStopTrack } from '@/state/actions/player'
import { useAppDispatch, useAppSelector } from '@/state/hooks'
import { showErrorMessage } from '@/utils/banners'

/**
 * A player whose code is loaded when it is first opened. If that fails it closes, and the next press tries again. It
 * also closes with the app's window: on Android the store outlives that, and the next window would play by itself.
 */
function lazyPlayer<Props extends Record<string, unknown>>(
  load: () => Promise<ComponentType<Props>>,
  close: () => UnknownAction,
) {
  return function LazyPlayer(props: Props) {
    const dispatch = useAppDispatch()
    const [Player, setPlayer] = useState<ComponentType<Props>>()

    useEffect(() => {
      load().then(
        (loaded) => setPlayer(() => loaded),
        () => {
          dispatch(close())
          showErrorMessage()
        },
      )
      return () => void dispatch(close())
    }, [dispatch])

    return Player && <Player {...props} />
  }
}

const MusicPlayer = lazyPlayer(
  async () => (await import('./preview/MusicPlayer')).MusicPlayer,
  manageStopSoundTrack,
)
const VideoPlayer = lazyPlayer(
  async () => (await import('./video/VideoPlayer')).VideoPlayer,
  manageVideoStopTrack,
)

/** The preview player, while it is open. Its bar takes up room in the layout around it. */
export function MusicPlayerOverlay({ isBehindForm }: { isBehindForm: boolean }) {
  const sound = useAppSelector((state) => state.managePlaySound)
  const release = useAppSelector((state) => state.searchSpecificRelease.playingVideoData)
  return sound.showPlayList && <MusicPlayer release={release} isBehindForm={isBehindForm} {...sound} />
}

export function VideoPlayerOverlay() {
  const { isVideoPlay, release, index } = useAppSelector((state) => state.manageVideoPlayer)
  const record = useAppSelector((state) => state.searchSpecificRelease.playingVideoData)
  return isVideoPlay && <VideoPlayer release={release} playingVideoData={record} videoIndex={index} />
}
