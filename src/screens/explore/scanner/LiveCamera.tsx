import { useIsFocused } from '@react-navigation/native'
import { useRef, useState, useSyncExternalStore } from 'react'
import { StyleSheet, View, type GestureResponderEvent } from 'react-native'
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import { useDelayedCall } from '@/components/hooks/useDelayedCall'
import { useThemeColors } from '@/components/hooks/useThemeColors'
import { Text } from '@/components/primitives/Text'
import { logAppError } from '@/core/logAppError'
import { FlashIcon, FlashSlashIcon, ThreeDotIcon } from '@/icons'
import { appState } from '@/platform/appState'
import { bugReporter } from '@/platform/bugReporter'
import type { CameraDevice, CameraError, CameraHandle, CameraViewProps, Point } from '@/platform/camera.types'
import { CameraView } from '@/platform/CameraView'
import { MORE_OPTIONS, RoundButton } from './RoundButton'
import { ScanFrame } from './ScanFrame'

const { log } = bugReporter
const ZOOM_FACTORS = [1, 1.5, 2, 5]
const REFOCUS_DELAY = 2000
const RING = 70

type LiveCameraProps = Pick<CameraViewProps, 'device' | 'onCodes' | 'onStopped'> & {
  /** Stops the camera and hides the controls. */
  hasCode: boolean
  onDevice: (device: CameraDevice) => void
  onMore: () => void
}

/** The camera's picture with its controls: zoom, torch, and focus at a tap. */
export function LiveCamera({ device, hasCode, onDevice, onCodes, onStopped, onMore }: LiveCameraProps) {
  const colors = useThemeColors()
  const isFocused = useIsFocused()
  const isAppActive = useSyncExternalStore(appState.onChange, appState.current) === 'active'
  const [isTorchOn, setTorchOn] = useState(false)
  const [level, setLevel] = useState(0)
  const view = useRef<CameraHandle>(null)
  const isInitialized = useRef(false)
  const centre = useRef<Point>({ x: 0, y: 0 })
  const { indicator, showFocusIndicator } = useFocusIndicator()

  const { neutralZoom, minZoom, maxZoom } = device
  const factors = ZOOM_FACTORS.filter((by) => by * neutralZoom >= minZoom && by * neutralZoom <= maxZoom)
  const factor = factors[level] ?? 1

  const focusAt = (point: Point) => void view.current?.focus(point).catch(() => {})
  const refocus = useDelayedCall(() => {
    if (centre.current.x && centre.current.y) focusAt(centre.current)
  }, REFOCUS_DELAY)

  const onTap = ({ nativeEvent: { locationX: x, locationY: y } }: GestureResponderEvent) => {
    showFocusIndicator(x, y)
    if (!isInitialized.current) return
    focusAt({ x, y })
    refocus.call()
  }

  const icon = { width: 16, height: 16, color: colors.lockedBlack }
  return (
    <View style={{ flex: 1, overflow: 'hidden', backgroundColor: colors.lockedBlack }}>
      <View
        testID="camera-picture"
        style={StyleSheet.absoluteFill}
        onLayout={({ nativeEvent: { layout } }) => {
          centre.current = { x: layout.width / 2, y: layout.height / 2 }
        }}
        onStartShouldSetResponder={() => device.supportsFocus}
        onResponderRelease={onTap}
      >
        {/* Behind another tab it would miss that the camera stops, and on Android never get it back from that tab's scanner. */}
        {isFocused && (
          <CameraView
            ref={view}
            device={device}
            isActive={isAppActive && !hasCode}
            zoom={factor * neutralZoom}
            torch={isTorchOn ? 'on' : 'off'}
            onCodes={onCodes}
            onError={reportError}
            onInitialized={(ready) => {
              log.info('Camera session initialized')
              isInitialized.current = true
              onDevice(ready)
            }}
            onStarted={() => log.info('Camera session started')}
            onStopped={() => {
              log.info('Camera session stopped')
              onStopped()
            }}
          />
        )}
      </View>
      <ScanFrame>
        <View style={[styles.hint, hasCode && styles.hidden]}>
          <Text variant="F500S16" color="lockedWhite" textAlign="center">
            Point the camera at a barcode
          </Text>
          <View style={{ flexDirection: 'row', gap: 24 }}>
            <RoundButton
              label={`Zoom ${factor}x`}
              isDimmed={factors.length < 2}
              onPress={() => setLevel((level + 1) % Math.max(1, factors.length))}
            >
              <Text variant="F500S14" color="lockedBlack" allowFontScaling={false}>
                {factor}x
              </Text>
            </RoundButton>
            <RoundButton
              label={isTorchOn ? 'Turn flashlight off' : 'Turn flashlight on'}
              isDimmed={!device.hasTorch}
              onPress={() => setTorchOn(device.hasTorch && !isTorchOn)}
            >
              {isTorchOn ? <FlashSlashIcon {...icon} /> : <FlashIcon {...icon} />}
            </RoundButton>
            <RoundButton label={MORE_OPTIONS} onPress={onMore}>
              <View style={{ transform: [{ rotate: '90deg' }] }}>
                <ThreeDotIcon {...icon} />
              </View>
            </RoundButton>
          </View>
        </View>
      </ScanFrame>
      {indicator}
    </View>
  )
}

function reportError({ code, message }: CameraError) {
  log.error(`Camera runtime error: [${code}] ${message}`)
  logAppError(new Error(message), {
    fingerprint: `camera-runtime-${code}`,
    additionalInfo: 'Camera error during barcode scanning session',
  })
}

function useFocusIndicator() {
  const point = useSharedValue({ x: 0, y: 0 })
  const scale = useSharedValue(1)
  const opacity = useSharedValue(0)
  const moving = useAnimatedStyle(() => ({
    left: point.get().x - RING / 2,
    top: point.get().y - RING / 2,
    opacity: opacity.get(),
    transform: [{ scale: scale.get() }],
  }))
  return {
    indicator: <Animated.View style={[styles.ring, moving]} />,
    showFocusIndicator(x: number, y: number) {
      point.set({ x, y })
      scale.set(withSequence(withTiming(1.3, { duration: 0 }), withTiming(1, { duration: 200 })))
      opacity.set(
        withSequence(withTiming(1, { duration: 100 }), withDelay(600, withTiming(0, { duration: 300 }))),
      )
    },
  }
}

const styles = StyleSheet.create({
  hint: { alignItems: 'center', gap: 24, paddingHorizontal: 16, pointerEvents: 'box-none' },
  hidden: { opacity: 0, pointerEvents: 'none' },
  ring: {
    position: 'absolute',
    width: RING,
    height: RING,
    borderRadius: RING / 2,
    borderWidth: 2.5,
    borderColor: '#FFFFFF',
    pointerEvents: 'none',
  },
})
