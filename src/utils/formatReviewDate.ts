import dayjs from 'dayjs'

/** "Today", "Yesterday", "3 days ago" within a week, then the date: "Mar 05, 2024". */
export function formatReviewDate(text?: string | null): string {
  const date = dayjs(text || null)
  if (!date.isValid()) return 'Invalid date'
  // Counted between midnights, with a day of 23 or 25 hours as one day.
  const days = dayjs().startOf('day').diff(date.startOf('day'), 'day')
  if (days <= 0) return 'Today'
  if (days === 1) return 'Yesterday'
  return days <= 7 ? `${days} days ago` : date.format('MMM DD, YYYY')
}
