import { convertToUPC, formatRenderHTML } from './textFunctions'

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
