import { canUserSell } from './canUserSell'

test.each([
  ['every condition met', { uid: 7, seller_exists: true, seller_onboarding_complete: true }, true],
  ['a condition unmet', { uid: 7, seller_exists: true, seller_onboarding_complete: false }, false],
  ['conditions unknown', { uid: 7, seller_exists: null }, true],
  ['no account', { uid: null, seller_exists: true }, false],
  ['no record', null, false],
])('%s', (_, details, expected) => {
  expect(canUserSell(details)).toBe(expected)
})
