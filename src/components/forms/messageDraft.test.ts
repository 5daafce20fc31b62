import { wrongFields } from './messageDraft'

it.each([
  [1, 5, 10, []],
  [1, 80, 1600, []],
  [1, 4, 1601, ['subject', 'body']],
  [0, 81, 9, ['subject', 'body', 'recipient']],
])('checks a recipient of %i, a subject of %i and a body of %i spaces', (to, subject, body, wrong) => {
  const draft = { recipient: ' '.repeat(to), subject: ' '.repeat(subject), body: ' '.repeat(body) }
  expect(wrongFields(draft)).toEqual(wrong)
})
