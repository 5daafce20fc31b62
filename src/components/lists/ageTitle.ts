import dayjs from 'dayjs'

/** How long ago something was, in the phone's time zone. For the future the numbers are 0 or less. */
export type Age = {
  /** Spans of 24 hours, with their fraction. */
  days: number
  /** Full days on the clock, which differs from `days` when the clocks have changed in between. */
  wholeDays: number
  /** 0 for today's date, 1 for yesterday's. */
  calendarDays: number
  /** Weeks begin on Sunday. */
  isThisWeek: boolean
  isThisMonth: boolean
  isThisYear: boolean
}

/**
 * The titles of a list, newest first, each with the ages that it takes. The last takes the rest, and every date that
 * is missing or unreadable.
 *
 *     [['Today', ({ days }) => days < 1], ['Past Week', ({ days }) => days <= 7], ['Older']]
 */
export type AgeTable = readonly [...(readonly [string, (age: Age) => boolean])[], readonly [string]]

const DAY = 86_400_000

const onTheClock = (date: Date) => date.getTime() - date.getTimezoneOffset() * 60_000

function ageOf(then: Date, now: Date): Age {
  const calendarDays = Math.floor(onTheClock(now) / DAY) - Math.floor(onTheClock(then) / DAY)
  const weekday = now.getDay() - calendarDays
  const isThisYear = then.getFullYear() === now.getFullYear()
  return {
    days: (now.getTime() - then.getTime()) / DAY,
    wholeDays: Math.trunc((onTheClock(now) - onTheClock(then)) / DAY),
    calendarDays,
    isThisWeek: weekday >= 0 && weekday < 7,
    isThisMonth: isThisYear && then.getMonth() === now.getMonth(),
    isThisYear,
  }
}

/** The first title of the table that takes the date. */
export function ageTitle(date: string | number | Date | null | undefined, table: AgeTable, now = new Date()) {
  const then = dayjs(date ?? null).toDate()
  const age = Number.isNaN(then.getTime()) ? undefined : ageOf(then, now)
  return table.find(([, takes]) => !takes || (age && takes(age)))?.[0] ?? ''
}

/** The titles in the table's order, for `sectionRows`. */
export const ageTitles = (table: AgeTable) => table.map(([title]) => title)
