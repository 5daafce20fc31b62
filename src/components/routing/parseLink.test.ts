import { mayCarryToken } from '@/core/tokenAddress'
import { settings } from '@/platform/settings'
import { parseLink, withoutSecrets } from './parseLink'

const site = settings.webHost

test.each([
  [`${site}/release/123-Some-Title?a=1`, { kind: 'release', id: '123' }],
  [`${site}/de/master/7`, { kind: 'master', id: '7' }],
  ['/artist/12', { kind: 'artist', id: '12' }],
  [`${site}/label/5/release/6`, { kind: 'label', id: '5' }],
  [`${site}/user/dj-one`, { kind: 'user', id: 'dj-one' }],
  [`${site}/user/M%C3%BCller/collection`, { kind: 'user', id: 'Müller' }],
  [`${site}/release/best-label-ever`, undefined],
  [`${site}/help/doc/labels`, undefined],
  ['https://band.example/artist/12', undefined],
  [`javascript:${site}/artist/12`, undefined],
])('the page of %s', (link, page) => {
  expect(parseLink(link)?.page).toEqual(page)
})

test.each([
  ['https://www.shop.test', 'https://shop.test'],
  ['https://shop.test', 'https://www.shop.test'],
])('for the site at %s, links to %s count as well, but get no token', (webHost, other) => {
  jest.replaceProperty(settings, 'webHost', webHost)
  expect(parseLink(`${other}/release/5`)?.page).toEqual({ kind: 'release', id: '5' })
  expect([webHost, other].map(mayCarryToken)).toEqual([true, false])
})

test('secrets stay out of logs, the rest of the address stays', () => {
  expect(withoutSecrets('https://x.example/a?id=1&token=abc&PayerID=D%3D&code=#state=y')).toBe(
    'https://x.example/a?id=1&token=[REDACTED]&PayerID=[REDACTED]&code=[REDACTED]#state=[REDACTED]',
  )
  expect(withoutSecrets('https://x.example/??token=abc')).toBe('https://x.example/??token=[REDACTED]')
  expect(withoutSecrets('/sign-in?next=/pay?token=abc')).toBe('/sign-in?next=/pay?token=[REDACTED]')
})
