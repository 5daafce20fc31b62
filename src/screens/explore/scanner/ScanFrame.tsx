import { useEffect, useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutRectangle } from 'react-native'
import { accessibility } from '@/platform/accessibility'
import { bugReporter } from '@/platform/bugReporter'

const MARK = 2.5

const corners = [
  { top: 0, left: 0, borderTopWidth: MARK, borderLeftWidth: MARK },
  { top: 0, right: 0, borderTopWidth: MARK, borderRightWidth: MARK },
  { bottom: 0, left: 0, borderBottomWidth: MARK, borderLeftWidth: MARK },
  { bottom: 0, right: 0, borderBottomWidth: MARK, borderRightWidth: MARK },
]

const around = ({ x, y, width, height }: LayoutRectangle) => [
  { top: 0, left: 0, right: 0, height: y },
  { top: y + height, left: 0, right: 0, bottom: 0 },
  { top: y, left: 0, width: x, height },
  { top: y, left: x + width, right: 0, height },
]

/** The square to aim with, and below it the children. Taps go through to the camera. */
export function ScanFrame({ children }: { children: ReactNode }) {
  const [frame, setFrame] = useState<LayoutRectangle>()
  const reducesTransparency = useReduceTransparency()
  return (
    <View style={styles.overlay}>
      {frame &&
        !reducesTransparency &&
        around(frame).map((place, index) => <View key={index} style={[styles.dimming, place]} />)}
      <View style={styles.frame} onLayout={({ nativeEvent }) => setFrame(nativeEvent.layout)}>
        {corners.map((corner, index) => (
          <View key={index} style={[styles.corner, corner]} />
        ))}
      </View>
      {children}
    </View>
  )
}

function useReduceTransparency() {
  const [isReduced, setReduced] = useState(false)
  useEffect(() => {
    const take = (value: boolean) => {
      bugReporter.log.info(`Reduce Transparency is ${value}`)
      setReduced(value)
    }
    void accessibility.reduceTransparency().then(take)
    return accessibility.onReduceTransparencyChanged(take)
  }, [])
  return isReduced
}

const styles = StyleSheet.create({
  overlay: { flex: 1, justifyContent: 'center', gap: 24, paddingVertical: 16, pointerEvents: 'box-none' },
  dimming: { position: 'absolute', backgroundColor: 'rgba(0, 0, 0, 0.3)', pointerEvents: 'none' },
  frame: { marginHorizontal: 48, aspectRatio: 1, flexShrink: 1, pointerEvents: 'none' },
  corner: { position: 'absolute', width: 75, height: 75, borderColor: '#FFFFFF' },
})
