import { settings } from '@/platform/settings'
import { customMarkupToHTML } from './customMarkupToHTML'

const site = settings.webHost
const link = (path: string, text: string) => `<a href="${site}/${path}">${text}</a>`

test.each([
  ['[b]one[/b] and [b]two[/b]', '<b>one</b> and <b>two</b>'],
  ['[b]one\n[/b] [B]two[/B]', '[b]one<br />[/b] [B]two[/B]'],
  ['[b]one [quote=ann] [i]two[/i] [r5]', `[b]one [quote=ann] <i>two</i> ${link('release/5', 'Release 5')}`],
  ['one\r\ntwo\r\n/three\nfour', 'one<br />two<br />three<br />four'],
  [
    '[r5] [r=5] [m5] [m=5]',
    [
      link('release/5', 'Release 5'),
      link('release/5', 'Release Title 5'),
      link('master/5', 'Master Release 5'),
      link('master/5', 'Master 5'),
    ].join(' '),
  ],
  ['[u]line[/u] [u=dj-one]', `<u>line</u> ${link('user/dj-one', 'dj-one')}`],
  ['[g1.2] [gatefold]', `${link('help/doc/1.2', 'RSG §1.2')} [gatefold]`],
  ['[quote=ann]hi[/quote]', '<blockquote>ann said: hi</blockquote>'],
  ['[url=https://a.example]site[/url]', '<a href="https://a.example">site</a>'],
  ['[url=javascript:alert(1)]site[/url]', '[url=javascript:alert(1)]site[/url]'],
  ['[img=http://a.example/b.png]', expect.stringContaining('<img src="https://a.example/b.png"')],
  ['[img=file:///etc/passwd]', '[img=file:///etc/passwd]'],
  [
    '[a=x" onclick="y<b>]',
    link('artist/x&quot; onclick=&quot;y&lt;b&gt;', 'x&quot; onclick=&quot;y&lt;b&gt;'),
  ],
])('%s', (markup, html) => {
  expect(customMarkupToHTML(markup)).toEqual(html)
})
