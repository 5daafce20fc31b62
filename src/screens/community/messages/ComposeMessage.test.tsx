import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/components/testing/renderScreen'
import { answer, requests } from '@/state/testServer'
import { ComposeMessage } from './ComposeMessage'

jest.mock('@/platform/outside')
jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })))
const errors = () => screen.queryAllByText(/^- /).map(({ props }) => props['children'])

test('the dialog lists the wrong fields, then what the service has refused', async () => {
  await renderScreen(ComposeMessage, { user: 'me' })
  await press('Send')
  expect(errors()).toEqual([/^- Subject/, /^- Message/, /^- Please add/].map(expect.stringMatching))
  expect(requests).toEqual([])
  await press('OK')

  for (const [label, text] of Object.entries({ To: 'ann', Subject: 'Hello', Message: 'Still for sale?' }))
    fireEvent.changeText(screen.getByLabelText(label), text)
  await press('Send')
  await act(() => answer(404))
  expect(errors()).toEqual(['- Could not send message to ann. ann does not exist.'])
})
