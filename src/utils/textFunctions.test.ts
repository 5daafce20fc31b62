import { convertToUPC, formatRenderHTML, titleCase } from './textFunctions'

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
  ['ABBA, 2xLP – (33 ⅓ rpm)', 'ABBA, 2xLP – (33 ⅓ Rpm)'],
  ['rock ’n’ roll isn’t “lo-fi”, don´t', 'Rock ’N’ Roll Isn’t “Lo-Fi”, Don´t'],
  ['élan für später, il·lusió, ქართული ხმები', 'Élan Für Später, Il·lusió, ქართული ხმები'],
])('words of %s', (text, capitalised) => {
  expect(titleCase(text)).toBe(capitalised)
})
