import { convertToUPC, formatRenderHTML, splitListingDescription } from './textFunctions'

test('cuts a text into its paragraphs', () => {
  expect(formatRenderHTML('a <br/><BR> \n<br  />b<br>')).toEqual(['a ', 'b'])
})

test.each([
  ['03600029145', '0-36000-29145-2'],
  ['036000291459', '0-36000-29145-2'],
  ['12345', '12345'],
])('barcode %s', (digits, code) => {
  expect(convertToUPC(digits)).toBe(code)
})

test.each([
  ['Jay-Z - 4:44 (CD, Album)', { artist: 'Jay-Z', title: '4:44', format: 'CD, Album' }],
  [
    'Ann - Blue (Live) - Two (LP, RE (2nd))',
    { artist: 'Ann', title: 'Blue (Live) - Two', format: 'LP, RE (2nd)' },
  ],
  ['Untitled', { artist: '', title: 'Untitled', format: '' }],
])('listing %s', (description, parts) => {
  expect(splitListingDescription(description)).toEqual(parts)
})
