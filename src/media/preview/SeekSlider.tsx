import Slider from '@react-native-community/slider'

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

export const SeekSlider = ({
  label,
  value,
  valueText,
  duration,
  color,
  restColor,
  onSlide,
  onRelease,
}: SeekSliderProps) => (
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
    onSlidingStart={onSlide}
    onSlidingComplete={onRelease}
    style={{ height: 44 }}
  />
)
