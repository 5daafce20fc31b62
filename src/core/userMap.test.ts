import { endSession } from './sessionEnd'
import { currentOwner, handOverUserData } from './userData'
import { userMap } from './userMap'

jest.mock('@/platform/outside')

const tokenOf = (sub: string) => `.${btoa(JSON.stringify({ sub }))}.`

test('what a user has typed waits for their next sign-in, and for nobody else’s', async () => {
  const texts = userMap<string, string>()
  await handOverUserData(tokenOf('ann'))
  texts.set('review', 'Sounds as good as new')
  const owner = currentOwner()
  await endSession()
  await handOverUserData(tokenOf('ann'))
  expect([texts.get('review'), currentOwner()]).toEqual(['Sounds as good as new', owner])

  await handOverUserData(tokenOf('bob'))
  expect(texts.size).toBe(0)
  expect(currentOwner()).not.toBe(owner)
})
