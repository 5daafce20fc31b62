import { noticePage, readHeight } from './noticePage'

const content = (html: string) => /<\/head>(.*)<\/html>$/s.exec(noticePage(html, ''))?.[1]

it.each([
  ['<p id="a" onclick="go()" style="color:red">Hi<br></p>', '<p id="a" style="color:red">Hi<br></p>'],
  ['<script>go()</script><iframe src="https://a.b"></iframe><form><p>Password<input></form>Hi', 'Hi'],
  ['<meta http-equiv="refresh" content="0;url=https://a.b"><base href="https://a.b"><link href="x">', ''],
  ['<a href="javascript:go()">a</a><a href="tel:1">b</a>', '<a>a</a><a>b</a>'],
  ['<a href="https://a.b/?c&amp;d" target="_top">a</a>', '<a href="https://a.b/?c&#38;d">a</a>'],
  [`<img alt='"><script>' src=x onerror=go()>`, '<img alt="&#34;&#62;&#60;script&#62;">'],
  ['&lt;script&gt;<!-- <script> -->', '&#60;script&#62;'],
  ['<style>p > b { color: red } <img src=x></style>', '<style>p > b { color: red } img src=x></style>'],
  ['<svg><style><img src=x onerror=go()></style></svg>Hi', 'Hi'],
])('rebuilds %s', (html, safe) => expect(content(html)).toBe(safe))

it('takes only a bounded number as the height', () => {
  expect(['812.6', '99999999', '-4', '12px', ''].map(readHeight)).toEqual([
    812,
    50_000,
    undefined,
    undefined,
    undefined,
  ])
})
