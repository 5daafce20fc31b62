import { profileLinks } from './profileLinks'

test('links are made secure, and those to one host are told apart', () => {
  expect(
    profileLinks([
      'http://a.example/x/one?p=2',
      'https://A.example/two/',
      'https://b.example/c',
      'c.example',
      ' ',
    ]),
  ).toMatchObject([
    { url: 'https://a.example/x/one?p=2', text: 'a.example', suffix: '[one?p=2]' },
    { suffix: '' },
    { text: 'b.example', suffix: '' },
    { url: 'c.example', text: '' },
    { url: '' },
  ])
})
