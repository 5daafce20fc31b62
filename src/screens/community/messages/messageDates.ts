import dayjs from 'dayjs'
import relativeTime from 'dayjs/plugin/relativeTime'
import { ageTitle, ageTitles, type AgeTable } from '@/components/lists/ageTitle'
import { sectionRows } from '@/components/lists/sectionRows'
import type { Message } from '@/state/records'
import { formatDate } from '@/utils/formatDate'

dayjs.extend(relativeTime)

const ages: AgeTable = [
  ['Today', ({ wholeDays }) => wholeDays < 1],
  ['Past Week', ({ wholeDays }) => wholeDays < 7],
  ['Past Month', ({ wholeDays }) => wholeDays < 30],
  ['Past Year', ({ wholeDays }) => wholeDays < 365],
  ['Older Than a Year'],
]

/** Groups messages by age. One without a date counts as written just now. */
export function categorizeData(messages: readonly Message[]) {
  const now = new Date()
  return sectionRows(messages, ({ timestamp }) => ageTitle(timestamp ?? now, ages, now), ageTitles(ages))
}

/** "3 hours ago"; empty for an invalid date. Takes the message, so that the memoized text is renewed with each reload. */
export function messageAge({ timestamp }: Message) {
  const date = dayjs(timestamp)
  return date.isValid() ? date.endOf('second').fromNow() : ''
}

export const messageDate = (timestamp: string) => formatDate(timestamp, 'MMM DD, YYYY, hh:mm A')
