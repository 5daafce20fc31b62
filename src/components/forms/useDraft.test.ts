import { act, renderHook } from '@testing-library/react-native'
import { endSession } from '@/core/sessionEnd'
import { handOverUserData } from '@/core/userData'
import { userMap } from '@/core/userMap'
import { useDraft } from './useDraft'

jest.mock('@/platform/outside')

const signIn = (sub: string) => handOverUserData(`.${btoa(JSON.stringify({ sub }))}.`)
const kept = userMap<string, { body: string }>()

function open(staysTyped?: boolean) {
  const { result, unmount } = renderHook(() => useDraft(kept, 'reply', { body: '' }, staysTyped))
  const type = (body: string) => act(() => result.current[1]({ body }))
  return { type, unmount, text: () => result.current[0].body }
}

beforeEach(() => signIn('ann'))
afterEach(() => kept.clear())

test('what is being typed when the session ends is there for the same user, and for nobody else', async () => {
  const form = open()
  form.type('Is it')
  form.type('Is it still there?')
  await endSession()
  form.unmount()
  await signIn('ann')
  const again = open()
  expect(again.text()).toBe('Is it still there?')
  again.type('Is it there?')
  again.unmount()
  expect(open().text()).toBe('Is it there?')

  await signIn('bob')
  expect(open().text()).toBe('')
})

test.each([
  [undefined, ''],
  [true, 'Yes'],
])('a form that is closed keeps its text only where that is wanted (%s)', (staysTyped, text) => {
  const form = open(staysTyped)
  form.type('Yes')
  form.unmount()
  expect(open(staysTyped).text()).toBe(text)
})
