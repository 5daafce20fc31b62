import { splitDescription } from './splitDescription'

test.each([
  ['Artist - Title (LP, Album)', 'Artist', 'Title', 'LP, Album'],
  ['Wren-Hall (2) - Night Out (Live) (LP, Album)', 'Wren-Hall (2)', 'Night Out (Live)', 'LP, Album'],
  ['Artist - One - Two (12", Blue (Clear))', 'Artist', 'One - Two', '12", Blue (Clear)'],
  ['Jay-Z - 4:44 (CD, Album)', 'Jay-Z', '4:44', 'CD, Album'],
  ['Ann - Blue (Live) - Two (LP, RE (2nd))', 'Ann', 'Blue (Live) - Two', 'LP, RE (2nd)'],
  ['Artist (2) - (No) Format', 'Artist (2)', '(No) Format', ''],
  ['Only a title (LP)', '', 'Only a title (LP)', ''],
  ['Untitled', '', 'Untitled', ''],
  [null, '', '', ''],
])('%s', (description, artist, title, format) => {
  expect(splitDescription(description)).toEqual({ artist, title, format })
})
