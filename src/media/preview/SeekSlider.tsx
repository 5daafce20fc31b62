import Slider from '@react-native-community/slider'
import { useRef } from 'react'
import { View } from 'react-native'
import { adjustableProps } from '@/components/primitives/accessibilityProps'
import { IS_IOS } from '@/components/primitives/IS_IOS'

/** Times are in seconds. */
export type SeekSliderProps = {
  label: string
  value: number
  valueText: string
  duration: number
  color: string
  restColor: string
  onSlide: (value: number) => void
  onRelease: (value: number) => void
}

export function SeekSlider({
  label,
  value,
  valueText,
  duration,
  color,
  restColor,
  onSlide,
  onRelease,
}: SeekSliderProps) {
  const isHeld = useRef(false)
  const change = (by: 1 | -1) => {
    // An iPhone can't seek in a clip that is still loading.
    if (duration > 0) onRelease(Math.min(duration, Math.max(0, value + (by * duration) / 10)))
  }
  return (
    // VoiceOver reads the package's slider, but can't move it.
    <View
      {...(IS_IOS && {
        ...adjustableProps({ label, value, maximum: duration, change }),
        accessibilityValue: { text: valueText },
      })}
    >
      <Slider
        accessibilityLabel={label}
        accessibilityValue={{ text: valueText }}
        value={value}
        maximumValue={duration || 1}
        disabled={duration === 0}
        tapToSeek
        minimumTrackTintColor={color}
        thumbTintColor={color}
        maximumTrackTintColor={restColor}
        onSlidingStart={(start) => {
          isHeld.current = true
          onSlide(start)
        }}
        // A step by TalkBack or a key has no beginning and no end.
        onValueChange={(next) => (isHeld.current ? onSlide(next) : onRelease(next))}
        onSlidingComplete={(end) => {
          isHeld.current = false
          onRelease(end)
        }}
        style={{ height: 44 }}
      />
    </View>
  )
}
