import { BottomSheetFlatList } from '@gorhom/bottom-sheet'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton } from '@/components/buttons/IconButton'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { useSheetKeys } from '@/components/sheets/useSheetKeys'
import { translate } from '@/i18n/translate'
import { ArrowDown, CloseIcon, PauseIcon, PlayIcon } from '@/icons'
import type { AppleMusicTrack, PlayingRecord } from '@/state/records'
import { useTheme } from '@/theme/ThemeProvider'
import { convertSecondsToMinutes } from '@/utils/convertSecondsToMinutes'
import { AudioWave } from './AudioWave'
import { SeekSlider } from './SeekSlider'
import { SkipButton } from './SkipButton'
import { useProgress, type Playback } from './usePlayback'

type FullPlayerProps = {
  release: PlayingRecord
  tracks: AppleMusicTrack[]
  playback: Playback
  /** The user has asked for less motion. */
  isStill: boolean
  onMinimize: () => void
  onClose: () => void
}

/** What the player's sheet holds. */
export function FullPlayer({ release, tracks, playback, isStill, onMinimize, onClose }: FullPlayerProps) {
  const colors = useThemeColors()
  const { bottom } = useSafeAreaInsets()
  const frame = useSheetKeys(onMinimize)
  const { activeTrack, activeIndex, isPlaying } = playback
  const disc = [styles.disc, { backgroundColor: colors.secondaryMain }]
  const PlayOrPause = isPlaying ? PauseIcon : PlayIcon

  return (
    <View
      ref={frame}
      role="dialog"
      aria-modal
      aria-label={translate('Previews')}
      accessibilityViewIsModal
      style={{ flex: 1, paddingBottom: bottom }}
    >
      <View style={styles.header}>
        <IconButton label={translate('Close')} onPress={onClose}>
          <View style={disc}>
            <CloseIcon width={15} height={15} color={colors.textPrimary} />
          </View>
        </IconButton>
        <IconButton label={translate('Minimize')} onPress={onMinimize}>
          <View style={disc}>
            <ArrowDown color={colors.textPrimary} />
          </View>
        </IconButton>
      </View>

      <BottomSheetFlatList
        data={tracks}
        keyExtractor={(_: AppleMusicTrack, index: number) => String(index)}
        // It scrolls with the tracks, or a phone on its side would have no room for them.
        ListHeaderComponent={<ReleaseBlock release={release} />}
        renderItem={({ item, index }: { item: AppleMusicTrack; index: number }) => (
          <TrackRow
            track={item}
            number={item.trackNumber || index + 1}
            isActive={
              activeTrack !== undefined && item.name?.toUpperCase() === activeTrack.title?.toUpperCase()
            }
            isPlaying={isPlaying}
            isStill={isStill}
            onPress={() => playback.playTrack(index)}
          />
        )}
        style={{ flex: 1 }}
        contentContainerStyle={styles.list}
      />

      <View style={[styles.controls, { borderColor: colors.borderLight }]}>
        <Position onSeek={playback.seekTo} />
        <View style={styles.buttons}>
          <SkipButton to="previous" size={28} disabled={activeIndex <= 0} onPress={playback.previous} />
          <IconButton
            label={translate(isPlaying ? 'pause' : 'play')}
            onPress={playback.togglePlayback}
            style={[styles.play, { backgroundColor: colors.textPrimary, paddingStart: isPlaying ? 0 : 8 }]}
          >
            <PlayOrPause width={17} height={18} color={colors.backgroundDefault} />
          </IconButton>
          <SkipButton
            to="next"
            size={28}
            disabled={activeIndex >= tracks.length - 1}
            onPress={playback.next}
          />
        </View>
      </View>
    </View>
  )
}

function ReleaseBlock({ release }: { release: PlayingRecord }) {
  const colors = useThemeColors()
  return (
    <View style={styles.release}>
      <CommonImage
        source={release.images?.[0]?.uri}
        resizeMode="cover"
        style={[styles.cover, { backgroundColor: colors.borderLight }]}
      />
      <View style={{ flex: 1, gap: 4 }}>
        <Text variant="F700S18" lineHeight={24} role="heading" numberOfLines={2}>
          {release.title}
        </Text>
        <Text variant="F400S16" color="textSecondary">
          {release.artists?.[0]?.name || release.artists_sort}
        </Text>
      </View>
    </View>
  )
}

type TrackRowProps = {
  track: AppleMusicTrack
  number: number
  isActive: boolean
  isPlaying: boolean
  isStill: boolean
  onPress: () => void
}

function TrackRow({ track, number, isActive, isPlaying, isStill, onPress }: TrackRowProps) {
  const colors = useThemeColors()
  const duration = convertSecondsToMinutes(track.durationInMillis / 1000)
  return (
    <Pressable
      role="button"
      aria-current={isActive}
      disabled={!track.previews}
      onPress={onPress}
      style={[
        styles.row,
        isActive && { borderColor: colors.textPrimary },
        !track.previews && { opacity: 0.4 },
      ]}
    >
      <View style={styles.number}>
        {isActive && isPlaying ? (
          <AudioWave isStill={isStill} />
        ) : (
          <Text variant="F400P14lh20" color="textSecondary">
            {number}
          </Text>
        )}
      </View>
      <Text variant={isActive ? 'F700S16' : 'F400S16'} lineHeight={22} flex={1} numberOfLines={1}>
        {track.name}
      </Text>
      <Text variant="F400P14lh20" color="textSecondary">
        {duration}
      </Text>
    </Pressable>
  )
}

function Position({ onSeek }: { onSeek: (seconds: number) => void }) {
  const { colors, isDark } = useTheme()
  const { position, duration } = useProgress()
  // While the user holds the thumb, the clip's progress must not move it.
  const [held, setHeld] = useState<number>()
  const time = convertSecondsToMinutes(held ?? position)
  return (
    <View>
      <SeekSlider
        label={translate('PlaybackPosition')}
        value={held ?? position}
        valueText={time}
        duration={duration}
        color={colors.primaryMain}
        restColor={isDark ? colors.borderLight : colors.borderMedium}
        onSlide={setHeld}
        onRelease={(seconds) => {
          onSeek(seconds)
          setHeld(undefined)
        }}
      />
      <View aria-hidden style={styles.times}>
        <Text variant="F400S12" color="textSecondary">
          {time}
        </Text>
        <Text variant="F400S12" color="textSecondary">
          {convertSecondsToMinutes(duration)}
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  disc: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  list: { paddingHorizontal: 16, paddingBottom: 8 },
  release: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingTop: 8, paddingBottom: 16 },
  cover: { width: 80, height: 80, borderRadius: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingEnd: 12,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: 'transparent',
  },
  number: { minWidth: 40, minHeight: 24, alignItems: 'center', justifyContent: 'center' },
  controls: { paddingHorizontal: 24, paddingBottom: 12, borderTopWidth: 1 },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 32 },
  play: { width: 72, height: 72, borderRadius: 36 },
})
