import { formatReleaseDeepLink } from './formatReleaseDeepLink'

test.each([
  ['249504', '/releases/249504'],
  ['/249504', '/releases/249504'],
  [' /releases/249504 ', '/releases/249504'],
  ['/releases249504', '/releases/249504'],
  ['https://api.vellomi.com/v3/releases/249504', '/releases/249504'],
  ['/releases', '/releases'],
  ['/masters/96559', '/masters/96559'],
  ['https://api.vellomi.com/artists/45', 'https://api.vellomi.com/artists/45'],
])('%s becomes %s', (reference, path) => {
  expect(formatReleaseDeepLink(reference)).toBe(path)
})
