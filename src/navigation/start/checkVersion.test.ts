import { checkVersion } from './checkVersion'

it.each([
  ['2.10.0.5000', '2.9.9.9999', true],
  ['2.10.0', '2.10.0.1', false],
  ['2.10.0.1', '2.10.0', true],
  ['2.10.0', '2.10.0', true],
  ['', '2.10.0', true],
  ['2.10.0', undefined, true],
])('version %s against the oldest accepted %s: %s', (current, latest, isAccepted) => {
  expect(checkVersion(current, latest)).toBe(isAccepted)
})
