import { splitDescription } from './splitDescription'

test.each([
  ['Artist - Title (LP, Album)', 'Artist', 'Title', 'LP, Album'],
  ['Wren-Hall (2) - Night Out (Live) (LP, Album)', 'Wren-Hall (2)', 'Night Out (Live)', 'LP, Album'],
  ['Artist - One - Two (12", Blue (Clear))', 'Artist', 'One - Two', '12", Blue (Clear)'],
  ['Artist (2) - (No) Format', 'Artist (2)', '(No) Format', ''],
  ['Only a title (LP)', '', 'Only a title (LP)', ''],
  [null, '', '', ''],
])('%s', (description, artist, title, format) => {
  expect(splitDescription(description)).toEqual({ artist, title, format })
})
