import { historyGroup, historyTime } from './historyTimes'

const now = new Date(2024, 2, 20, 0, 30)

test.each([
  [20, 'Today', '23:05'],
  [19, 'Past Week', 'Yesterday 23:05'],
  [14, 'Past Week', 'Thursday 23:05'],
  [13, 'Past Week', '2024-03-13 23:05'],
  [12, 'Past Month', 'Mar 12, 23:05'],
  [21, 'Past Month', 'Mar 21, 23:05'],
])('on the 20th a search of day %i stands under %s as %s', (day, group, time) => {
  const then = new Date(2024, 2, day, 23, 5).toISOString()
  expect([historyGroup(then, now), historyTime(then, now)]).toEqual([group, time])
})
