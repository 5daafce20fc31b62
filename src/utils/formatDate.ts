import dayjs from 'dayjs'

/**
 * A date of the service in the phone's time zone; empty when it is missing or unreadable.
 *
 * @param otherYears replaces the pattern for dates that are not of this year
 */
export function formatDate(date: string | null | undefined, pattern: string, otherYears = pattern) {
  const day = dayjs(date ?? null)
  return day.isValid() ? day.format(day.year() === dayjs().year() ? pattern : otherYears) : ''
}
