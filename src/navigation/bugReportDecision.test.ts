import { storage } from '@/core/storage'
import { decideBugReportButton } from './bugReportDecision'

jest.mock('@/core/luciq', () => ({ initializeLuciq: async () => {} }))

test.each([
  ['true', true],
  ['false', false],
])('whoever chose %s for the bug-report button gets it so', async (choice, isVisible) => {
  storage.set('instabug', choice)
  expect(await decideBugReportButton('ann', undefined)).toBe(isVisible)
})
