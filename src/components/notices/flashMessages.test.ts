import { extractError } from './flashMessages'

test.each([
  [{ message: 'No' }, '- message: No \n  '],
  [{ a: { b: ['No'] } }, '- a: - b:\n   No \n   \n  '],
  [['one', 'two'], '  one  two'],
  [{}, ' '],
  [5, 'Something went wrong '],
])('an error body %j as text', (body, text) => {
  expect(extractError(body)).toBe(text)
})
