import dayjs from 'dayjs'
import { ageTitle, type AgeTable } from '@/components/lists/ageTitle'

const groups: AgeTable = [
  ['Today', ({ calendarDays }) => calendarDays === 0],
  ['Past Week', ({ calendarDays }) => calendarDays >= 1 && calendarDays <= 7],
  ['Past Month'],
]

const patterns: AgeTable = [
  ['HH:mm', ({ calendarDays }) => calendarDays === 0],
  ['[Yesterday] HH:mm', ({ calendarDays }) => calendarDays === 1],
  ['dddd HH:mm', ({ calendarDays }) => calendarDays >= 2 && calendarDays <= 6],
  ['YYYY-MM-DD HH:mm', ({ calendarDays }) => calendarDays === 7],
  ['MMM DD, HH:mm'],
]

export const historyGroup = (searchTime: string, now?: Date) => ageTitle(searchTime, groups, now)

export const historyTime = (searchTime: string, now?: Date) =>
  dayjs(searchTime).format(ageTitle(searchTime, patterns, now))
