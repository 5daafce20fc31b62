import { act, renderHook } from '@testing-library/react-native'
import { formDrafts } from '@/core/formDrafts'
import { endSession } from '@/core/sessionEnd'
import { clearOtherUsersData } from '@/core/userData'
import { banner } from '@/platform/banner'
import { useFormDraft, useWhenAccepted } from './useFormDraft'

jest.mock('@/platform/outside')

const signIn = (sub: string) => act(() => clearOtherUsersData(`.${btoa(JSON.stringify({ sub }))}.`))
const drafts = formDrafts<{ name: string; place: string }>()
const ann = { name: 'Ann', place: 'Hull' }

function open(record = ann, isKept = false) {
  const whenAccepted = jest.fn()
  const { result, unmount } = renderHook(() => {
    useWhenAccepted(drafts, 'profile', whenAccepted)
    return useFormDraft(drafts, 'profile', record, { isKept })
  })
  const form = () => result.current
  const type = (part: Partial<typeof ann>) => act(() => form().change(part))
  return { form, type, close: unmount, whenAccepted }
}

/** Sends the form, and returns the function that ends the write. */
async function send({ form }: ReturnType<typeof open>) {
  const write = Promise.withResolvers<boolean>()
  await act(async () => form().send(() => write.promise))
  return (isAccepted: boolean) =>
    act(async () => {
      write.resolve(isAccepted)
      await new Promise(setImmediate)
    })
}

beforeEach(() => signIn('ann'))
afterEach(() => signIn(''))

test.each([
  [true, ann],
  [false, { name: 'Anna', place: 'Hull' }],
])(
  'what is being sent shows each time the form is opened, and is not changed or sent again (accepted: %s)',
  async (isAccepted, values) => {
    const first = open()
    first.type({ name: 'Anna' })
    const end = await send(first)
    first.close()

    const second = open()
    second.type({ name: 'Bob' })
    const sendAgain = jest.fn()
    await act(async () => second.form().send(sendAgain))
    expect(sendAgain).not.toHaveBeenCalled()
    expect(second.form()).toMatchObject({ isSending: true, values: { name: 'Anna' } })

    await end(isAccepted)
    expect(second.whenAccepted).toHaveBeenCalledTimes(isAccepted ? 1 : 0)
    expect(second.form()).toMatchObject({ isSending: false, values })
    second.type({ place: 'York' })
    second.close()
    expect(open().form().values).toEqual(isAccepted ? ann : { name: 'Anna', place: 'York' })
  },
)

test('"Cancel" closes a form in any case, and says when it comes too late', async () => {
  const show = jest.spyOn(banner, 'show')
  const form = open()
  form.type({ name: 'Anna' })
  const close = jest.fn()
  form.form().cancel(close)
  expect(show).not.toHaveBeenCalled()
  const end = await send(form)
  form.form().cancel(close)
  expect(show.mock.lastCall?.[0].message).toMatch(/^Too late to cancel/)
  expect(close).toHaveBeenCalledTimes(2)
  await end(true)
})

test('what was never sent is dropped when the last form that shows it is closed, unless it is to be kept', () => {
  const [one, other] = [open(), open()]
  one.type({ name: 'Anna' })
  one.close()
  expect(other.form().values.name).toBe('Anna')
  other.close()
  const kept = open(ann, true)
  expect(kept.form().hasChanges).toBe(false)
  kept.type({ name: 'Anna' })
  kept.close()
  expect(open().form().values.name).toBe('Anna')
})

test('a field follows the record until it is typed into; what was refused gives way to a change made since', async () => {
  const form = open()
  form.type({ name: 'Anna' })
  form.type({ place: 'York' })
  const end = await send(form)
  await end(false)
  form.close()
  // One of the two had got through, or was changed elsewhere.
  expect(open({ name: 'Ann', place: 'Leeds' }).form().changes).toEqual({ name: 'Anna' })
})

test('a form that is opened again offers to discard what could not be saved, until that is discarded', async () => {
  const form = open()
  form.type({ name: 'Anna' })
  await (
    await send(form)
  )(false)
  // The user has just been told, and needs no reminder.
  expect(form.form().discard).toBeUndefined()
  form.close()

  const again = open()
  again.type({ place: 'York' })
  act(() => again.form().discard?.())
  expect(again.form()).toMatchObject({ values: ann, discard: undefined })
  again.type({ place: 'York' })
  expect(again.form().discard).toBeUndefined()
  again.close()
  expect(open().form()).toMatchObject({ values: ann, discard: undefined })

  const left = open()
  left.type({ name: 'Anna' })
  const end = await send(left)
  left.close()
  const early = open()
  await end(false)
  expect(early.form().discard).toBeDefined()
})

test('what is being typed when the session ends waits for the same user, and for nobody else', async () => {
  const form = open()
  form.type({ name: 'Anna' })
  await act(endSession)
  form.close()
  await signIn('ann')
  const again = open()
  expect(again.form().values.name).toBe('Anna')

  const end = await send(again)
  await signIn('bob')
  await end(false)
  expect(again.form().values.name).toBe('Ann')
})
