const twoDigits = (value: number) => String(value).padStart(2, '0')

/** A playback time: 65 seconds are "01:05". Parts of a second are rounded up; an unknown length is "00:00". */
export function convertSecondsToMinutes(seconds: number): string {
  const whole = Number.isFinite(seconds) ? Math.max(0, Math.ceil(seconds)) : 0
  return `${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`
}
