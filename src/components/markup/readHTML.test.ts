import { readAnchors, readHTML } from './readHTML'

test('keeps the text and its looks, and nothing that runs or loads', () => {
  const html = `<p onclick="x()">One  <b>two <a href="/artist/1" style="position:fixed">three</a></b></p>
    <script>alert(1)</script><iframe src="https://evil.example"></iframe><marquee>four</marquee>
    <ol><li>a</li><li>b</li></ol><img src="http://a.example/1.png"><img src="https://a.example/2.png">`
  expect(readHTML(html)).toEqual([
    {
      runs: [
        { text: 'One ' },
        { text: 'two ', bold: true },
        { text: 'three', bold: true, href: '/artist/1' },
      ],
    },
    { runs: [{ text: 'four' }] },
    { runs: [{ text: 'a' }], marker: '1.' },
    { runs: [{ text: 'b' }], marker: '2.' },
    { image: 'https://a.example/2.png' },
  ])
})

test('keeps the words of a text that is nested far too deeply', () => {
  const html = `${'<b>'.repeat(20_000)}one<script>alert(1)</script>${'</b>'.repeat(20_000)} <a href="/label/1">two</a>`
  expect(readHTML(html)).toEqual([
    {
      runs: [{ text: 'one', bold: true }, { text: ' ' }, { text: 'two', href: '/label/1' }],
    },
  ])
  expect(readAnchors(html)).toEqual([{ url: '/label/1', text: 'two' }])
})

test('finds the plain links of a text', () => {
  const html = `<a href=&quot;/label/1&quot;>A &amp; B</a> <a class="x" href="/label/2">C</a>
    <a href="/label/3"><b>D</b></a> <p><a href="/label/4" class="x">E</a></p>`
  expect(readAnchors(html)).toEqual([
    { url: '/label/1', text: 'A & B' },
    { url: '/label/4', text: 'E' },
  ])
})

test('only a break tag breaks a line', () => {
  expect(readHTML('\n<b>one</b>\n<i>two</i><br>\n<u>three</u>')).toEqual([
    {
      runs: [
        { text: 'one', bold: true },
        { text: ' ' },
        { text: 'two', italic: true },
        { text: '\n' },
        { text: 'three', underline: true },
      ],
    },
  ])
})

test('a list directly inside a list is indented and counts by itself, and a spacer paragraph stays', () => {
  expect(readHTML('\n<ol>\n <li>a</li>\n <ol><li>b</li></ol>\n <li>c</li></ol>\n<p> </p>')).toEqual([
    { runs: [{ text: 'a' }], marker: '1.' },
    { runs: [{ text: 'b' }], marker: '1.', indent: 1 },
    { runs: [{ text: 'c' }], marker: '2.' },
    { runs: [{ text: '\u00a0' }] },
  ])
})
