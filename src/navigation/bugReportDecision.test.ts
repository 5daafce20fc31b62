import { storage } from '@/core/storage'
import { decideBugReportButton } from './bugReportDecision'

jest.mock('@/core/luciq', () => ({ initializeLuciq: async () => {} }))

test.each([
  ['true', true],
  ['false', false],
])('the bug-report button follows the choice "%s"', async (choice, isVisible) => {
  storage.set('instabug', choice)
  expect(await decideBugReportButton('ann', undefined)).toBe(isVisible)
})
