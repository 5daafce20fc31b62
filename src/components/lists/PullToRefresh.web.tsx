import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View, type RefreshControlProps } from 'react-native'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { followMouseDrag, type DragListener } from '@/platform/mouseDrag'

/** A pull of this length refreshes when it is let go. */
const FULL_PULL = 80
const SIDE = 36

/** Replaces `RefreshControl`, which does nothing in a browser. Its child is the scroll view. */
export function PullToRefresh({
  enabled = true,
  refreshing,
  onRefresh,
  style,
  children,
}: RefreshControlProps) {
  const colors = useThemeColors()
  const frame = useRef<View>(null)
  const [pulled, setPulled] = useState(0)

  const letGo = useEffectEvent((distance: number) => {
    setPulled(0)
    if (enabled && distance >= FULL_PULL && !refreshing) onRefresh?.()
  })
  useEffect(
    () =>
      followPulls(frame.current as unknown as HTMLElement, {
        move: (distance) => setPulled(Math.min(distance / FULL_PULL, 1)),
        end: (distance) => letGo(distance),
      }),
    [],
  )

  const progress = refreshing ? 1 : enabled ? pulled : 0
  return (
    // The scroll view keeps its own style, so margins must not be applied here again.
    <View ref={frame} style={[styles.frame, { flex: StyleSheet.flatten(style)?.flex }]}>
      {children}
      {progress > 0 && (
        <ActivityIndicator
          aria-label="Refreshing"
          animating={progress === 1}
          hidesWhenStopped={false}
          color={colors.textPrimary}
          style={[
            styles.indicator,
            { top: (progress - 0.1) * SIDE, opacity: progress, backgroundColor: colors.backgroundDefault },
          ]}
        />
      )}
    </View>
  )
}

/** Reports vertical drags, by finger or mouse, that begin while the list is at its top. Returns the clean-up. */
function followPulls(frame: HTMLElement, listener: DragListener) {
  const following = new AbortController()
  const options = { capture: true, passive: true, signal: following.signal }
  const isAtTop = () => (frame.firstElementChild?.scrollTop ?? 0) <= 0
  let pull: { x: number; y: number; distance?: number } | undefined

  const onPress = (press: MouseEvent) => {
    if (isAtTop()) followMouseDrag(press, 'y', listener)
  }
  const stop = (distance = 0) => {
    if (pull) listener.end(distance)
    pull = undefined
  }
  const onTouch = ({ touches: [finger, second] }: TouchEvent) => {
    stop()
    if (finger && !second && isAtTop()) pull = { x: finger.clientX, y: finger.clientY }
  }
  const onTouchMove = ({ touches: [finger] }: TouchEvent) => {
    if (!pull || !finger) return
    const distance = finger.clientY - pull.y
    const isSideways = pull.distance === undefined && Math.abs(finger.clientX - pull.x) > distance
    if (isSideways || !isAtTop()) return stop()
    pull.distance = distance
    listener.move(distance)
  }

  frame.addEventListener('mousedown', onPress, options)
  frame.addEventListener('touchstart', onTouch, options)
  frame.addEventListener('touchmove', onTouchMove, options)
  frame.addEventListener('touchend', () => stop(pull?.distance), options)
  frame.addEventListener('touchcancel', () => stop(), options)
  return () => following.abort()
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, flexShrink: 1 },
  indicator: {
    position: 'absolute',
    alignSelf: 'center',
    width: SIDE,
    height: SIDE,
    borderRadius: SIDE / 2,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
    pointerEvents: 'none',
  },
})
