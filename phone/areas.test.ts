import { readdirSync } from 'node:fs'

test('each area has its file of rows', () => {
  const files = readdirSync('src/screens').map((area) => `${area}.ts`)
  expect(readdirSync('phone/rows')).toEqual(expect.arrayContaining(files))
})
