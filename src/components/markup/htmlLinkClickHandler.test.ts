import { linkAddress } from './htmlLinkClickHandler'

test.each([
  ['https://example.com/a', 'https://example.com/a'],
  ['example.com', 'https://example.com/'],
  ['mailto:a@example.com', 'mailto:a@example.com'],
  ['javascript:alert(1)', undefined],
  [' java\nscript:alert(1)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['#part', undefined],
])('the browser may follow %j to %s', (link, address) => {
  expect(linkAddress(link)).toBe(address)
})
