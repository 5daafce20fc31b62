import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { ROUTES } from '@/constants/routes'
import type { Message } from '@/state/records'
import { answer, requests } from '@/state/testServer'
import { MessageDetails } from './MessageDetails'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)
jest.mock('./NoticeView', () => ({ NoticeView: () => null }))

const press = (name: string) => fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!)

const item: Message = {
  id: 1,
  folder: 'inbox',
  type: 'user-message',
  subject: 'Offer',
  body: '',
  timestamp: '2026-01-01',
  read: true,
  from_user: { username: 'ann' },
}

const open = (shown = item) =>
  renderScreen(MessageDetails, {
    route: ROUTES.MESSAGES_DETAILS,
    params: { item: shown, activeTab: 'Inbox' },
    user: 'me',
  })

test('after a spam report the menu offers to take it back, not to report the message again', async () => {
  await open()
  press('Actions menu')
  for (let step = 0; step < 3; step++) press('Report as spam')
  await act(() => answer(204))
  await act(() => answer(200, { ...item, folder: 'spam' }))
  press('Actions menu')
  screen.getByText('Not Spam')
  expect(screen.queryByText('Report as spam')).toBeNull()
})

test.each([
  [204, ''],
  [422, 'It is still there.'],
])(
  'a reply that is opened again while it is sent goes out once; after a %i there is "%s"',
  async (status, text) => {
    const openReply = async () => {
      await open()
      press('Actions menu')
      press('Reply')
    }
    const field = () => screen.getByLabelText('Message')
    const send = () => act(async () => press('Send'))
    requests.length = 0
    await openReply()
    fireEvent.changeText(field(), 'It is still there.')
    await send()
    screen.unmount()

    await openReply()
    expect(field().props).toMatchObject({ value: 'It is still there.', readOnly: true })
    await send()
    expect(requests.map(({ call }) => call)).toEqual(['POST /messages'])
    await act(() => answer(status, { message: 'No.' }))
    if (status === 204) {
      expect(screen.queryByLabelText('Message')).toBeNull()
      press('Actions menu')
      press('Reply')
    }
    expect([field().props['value'], field().props['readOnly']]).toEqual([text, undefined])
  },
)

test('what was typed for one message does not show in the reply to another with the same subject', async () => {
  const typedFor = async (id: number) => {
    await open({ ...item, id })
    press('Actions menu')
    press('Reply')
    return screen.getByLabelText('Message')
  }
  fireEvent.changeText(await typedFor(1), 'Only for the first.')
  screen.unmount()
  expect((await typedFor(2)).props['value']).toBe('')
  screen.unmount()
  expect((await typedFor(1)).props['value']).toBe('Only for the first.')
})
