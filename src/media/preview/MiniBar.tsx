import { useRef, useState } from 'react'
import {
  Animated,
  Platform,
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type ViewProps,
} from 'react-native'
import { IconButton } from '@/components/buttons/IconButton'
import { useSideInsets } from '@/components/hooks/useSideInsets'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { CommonImage } from '@/components/images/CommonImage'
import { Text } from '@/components/primitives/Text'
import { PINNED_TEXT_GROWTH } from '@/constants/layout'
import { translate } from '@/i18n/translate'
import { PauseIcon, PlayIcon } from '@/icons'
import type { PlayingRecord } from '@/state/records'
import { SkipButton } from './SkipButton'
import { useProgress, type Playback } from './usePlayback'

/** The texts hardly grow with the phone's text size, since the bar takes its room from the page above it. */
const line = { numberOfLines: 1, selectable: false, maxFontSizeMultiplier: PINNED_TEXT_GROWTH }

/** A touch that moves further than this is a drag. */
const SLOP = 5
/** A drag further than this opens the sheet or closes the player. */
const DECISIVE = 40

type MiniBarProps = {
  release: PlayingRecord
  playback: Playback
  onMaximize: () => void
  onClose: () => void
}

/** It stays as it is beneath the sheet, so that the keyboard's focus can return to it. */
export function MiniBar({ release, playback, onMaximize, onClose }: MiniBarProps) {
  const colors = useThemeColors()
  const sides = useSideInsets()
  const { offset, handlers, unlessDragged } = useVerticalDrag(onMaximize, onClose)
  const { activeTrack, activeIndex, isPlaying } = playback
  const PlayOrPause = isPlaying ? PauseIcon : PlayIcon

  return (
    <Animated.View
      {...handlers}
      testID="mini-player"
      style={[
        sides,
        {
          borderTopWidth: 1,
          backgroundColor: colors.backgroundDefault,
          borderColor: colors.borderLight,
          transform: [{ translateY: offset }],
        },
      ]}
    >
      <Pressable
        role="button"
        aria-label={translate('Maximize')}
        onPress={unlessDragged(onMaximize)}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.row}>
        <View style={styles.track}>
          <View style={[styles.cover, { backgroundColor: colors.borderLight }]}>
            <CommonImage
              source={release.images?.[0]?.uri}
              resizeMode="cover"
              style={StyleSheet.absoluteFill}
            />
          </View>
          <View style={styles.texts}>
            <Text variant="F700S14" lineHeight={18} {...line}>
              {activeTrack?.title ?? ''}
            </Text>
            <Text variant="F400S14LH18" color="textSecondary" {...line}>
              {activeTrack?.artist || release.artists?.[0]?.name || ''}
            </Text>
          </View>
        </View>
        {activeIndex > 0 && <SkipButton to="previous" size={24} onPress={unlessDragged(playback.previous)} />}
        <IconButton
          label={translate(isPlaying ? 'pause' : 'play')}
          onPress={unlessDragged(playback.togglePlayback)}
        >
          <PlayOrPause width={14} height={13} color={colors.textPrimary} />
        </IconButton>
        <SkipButton to="next" size={24} onPress={unlessDragged(playback.next)} />
      </View>
      <ProgressLine />
    </Animated.View>
  )
}

function ProgressLine() {
  const colors = useThemeColors()
  const { position, duration } = useProgress()
  const percent = duration > 0 ? Math.min(100, (position / duration) * 100) : 0
  return (
    <View style={{ height: 2, backgroundColor: colors.borderLight }}>
      <View style={{ height: 2, width: `${percent}%`, backgroundColor: colors.textPrimary }} />
    </View>
  )
}

function useVerticalDrag(onUp: () => void, onDown: () => void) {
  const [offset] = useState(() => new Animated.Value(0))
  const touch = useRef({ startY: 0, isDrag: false })
  const distance = (event: GestureResponderEvent) => event.nativeEvent.pageY - touch.current.startY

  const springBack = () => {
    Animated.spring(offset, { toValue: 0, useNativeDriver: Platform.OS !== 'web' }).start()
    // In a browser the release of a mouse still clicks on what is beneath it.
    setTimeout(() => (touch.current.isDrag = false))
  }

  const handlers: ViewProps = {
    onStartShouldSetResponderCapture: ({ nativeEvent }) => {
      touch.current.startY = nativeEvent.pageY
      return false
    },
    onMoveShouldSetResponderCapture: (event) => Math.abs(distance(event)) > SLOP,
    onResponderGrant: () => void (touch.current.isDrag = true),
    onResponderMove: (event) => offset.setValue(distance(event)),
    onResponderRelease: (event) => {
      if (distance(event) > DECISIVE) return onDown()
      if (distance(event) < -DECISIVE) onUp()
      springBack()
    },
    onResponderTerminate: springBack,
  }

  return { offset, handlers, unlessDragged: (press: () => void) => () => touch.current.isDrag || press() }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 8, pointerEvents: 'box-none' },
  track: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingStart: 12,
    paddingVertical: 8,
    pointerEvents: 'none',
  },
  cover: { width: 48, height: 48, borderRadius: 4, overflow: 'hidden' },
  texts: { flex: 1, gap: 2 },
})
