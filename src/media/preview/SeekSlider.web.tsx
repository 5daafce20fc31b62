import { useEffect, useEffectEvent, useRef } from 'react'
import type { SeekSliderProps } from './SeekSlider'

/** The browser's own slider, since the slider package can't be used with the keyboard there. */
export function SeekSlider({
  label,
  value,
  valueText,
  duration,
  color,
  onSlide,
  onRelease,
}: SeekSliderProps) {
  const slider = useRef<HTMLInputElement>(null)
  const released = useEffectEvent(onRelease)

  // React's `onChange` comes with every move; the element's own "change" when the thumb is let go.
  useEffect(() => {
    const element = slider.current
    const listener = () => released(Number(element?.value))
    element?.addEventListener('change', listener)
    return () => element?.removeEventListener('change', listener)
  }, [])

  return (
    <input
      ref={slider}
      type="range"
      aria-label={label}
      aria-valuetext={valueText}
      max={Math.ceil(duration)}
      value={Math.ceil(value)}
      onInput={({ currentTarget }) => onSlide(Number(currentTarget.value))}
      onChange={() => {}}
      onPointerDown={() => onSlide(value)}
      onPointerUp={({ currentTarget }) => onRelease(Number(currentTarget.value))}
      style={{ height: 44, margin: 0, accentColor: color }}
    />
  )
}
