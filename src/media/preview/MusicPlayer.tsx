import { useEffect, useRef } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { navigationRef } from '@/components/routing/navigate'
import { BaseSheet } from '@/components/sheets/BaseSheet'
import type { SheetHandle } from '@/components/sheets/Sheet'
import { useScrollRefs } from '@/components/shell/ScrollProvider'
import { manageStopSoundTrack } from '@/state/actions/player'
import { useAppDispatch } from '@/state/hooks'
import type { AppleMusicTrack, PlayingRecord } from '@/state/records'
import type { CurrentTrack } from '@/state/slices/players'
import { FullPlayer } from './FullPlayer'
import { MiniBar } from './MiniBar'
import { usePlayback } from './usePlayback'

type MusicPlayerProps = {
  release: PlayingRecord
  showPlayList: boolean
  appleMusicList: AppleMusicTrack[]
  currentTrackDetails: Partial<CurrentTrack>
  /** A form has slid over the tabs. */
  isBehindForm?: boolean
}

const pageInFront = () => navigationRef.getCurrentRoute()?.key

/** The preview player: a bar above the tabs that opens into a sheet. The sound ends when it leaves the screen. */
export function MusicPlayer({
  release,
  showPlayList,
  appleMusicList,
  currentTrackDetails,
  isBehindForm = false,
}: MusicPlayerProps) {
  const dispatch = useAppDispatch()
  const playback = usePlayback(appleMusicList, currentTrackDetails, release.id, isBehindForm)
  const { top } = useSafeAreaInsets()
  const { reduceMotionEnabled } = useScrollRefs()
  const sheet = useRef<SheetHandle>(null)

  // The player's own screen holds all tabs, so the sheet would not close when only the page beneath it is left.
  useEffect(() => {
    let page = pageInFront()
    return navigationRef.addListener('state', () => {
      if (page !== pageInFront()) sheet.current?.close()
      page = pageInFront()
    })
  }, [])

  const minimize = () => sheet.current?.close()
  const close = () => {
    minimize()
    dispatch(manageStopSoundTrack())
  }

  return (
    <>
      {showPlayList && (
        <MiniBar
          release={release}
          playback={playback}
          onMaximize={() => sheet.current?.open()}
          onClose={close}
        />
      )}
      <BaseSheet
        ref={sheet}
        snapPoints={['100%']}
        enableDynamicSizing={false}
        topInset={top}
        handleComponent={null}
        activeOffsetY={[-10, 10]}
        failOffsetX={[-5, 5]}
      >
        <FullPlayer
          release={release}
          tracks={appleMusicList}
          playback={playback}
          isStill={reduceMotionEnabled}
          onMinimize={minimize}
          onClose={close}
        />
      </BaseSheet>
    </>
  )
}
