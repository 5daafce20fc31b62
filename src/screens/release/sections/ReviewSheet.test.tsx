import { act, fireEvent, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import { renderScreen } from '@/components/testing/renderScreen'
import type { Review } from '@/state/records'
import { answer, requests } from '@/state/testServer'
import { ReviewSheet, type ReviewSheetHandle } from './ReviewSheet'

jest.mock('@/core/restClient', () => jest.requireActual('@/state/testServer').restClient)

const REVIEW = 'Six discs later I still put the first one on again'

async function openSheet(onPosted: () => void, replyTo?: Review) {
  const sheet = createRef<ReviewSheetHandle>()
  const { unmount } = await renderScreen(
    () => <ReviewSheet ref={sheet} place="release" releaseId={7} onPosted={onPosted} />,
    { user: 'ann' },
  )
  await act(async () => sheet.current?.open(replyTo))
  return unmount
}

const save = () => act(async () => fireEvent.press(screen.getByText('Save')))

test('a review that is still being sent when its page is opened again is sent once, and that page is told, too', async () => {
  const leave = await openSheet(() => {})
  fireEvent.changeText(screen.getByLabelText('Review'), REVIEW)
  await save()
  leave()

  const onPosted = jest.fn()
  await openSheet(onPosted)
  expect(screen.getByLabelText('Review')).toHaveProp('value', REVIEW)
  await save()
  expect(requests.map(({ call }) => call)).toEqual(['POST /releases/7/reviews'])
  await act(() => answer(201, { id: 1 }))
  expect(onPosted).toHaveBeenCalledTimes(1)
  expect(requests).toEqual([])
})

test('a reply that is accepted after its page was opened again is shown there', async () => {
  const leave = await openSheet(() => {}, { vellomiId: 5 })
  fireEvent.changeText(screen.getByLabelText('Review'), REVIEW)
  await save()
  leave()

  const onPosted = jest.fn()
  await openSheet(onPosted)
  await act(() => answer(201, { id: 1 }))
  expect(onPosted).toHaveBeenCalledWith(expect.objectContaining({ vellomiId: 1 }), 5)
  expect(screen.getByLabelText('Review')).toHaveProp('value', '')
})

test.each([
  ['These nine words are one less than it needs', 'now'],
  ['音が良い。', 'これは素晴らしいレコードです。音がとても良い。'],
  ['เสียงดีมาก', 'แผ่นเสียงนี้เสียงดีมาก บรรจุภัณฑ์สวยงามและส่งเร็วมาก'],
])('"%s" is too short, and with "%s" it can be sent', async (start, rest) => {
  await openSheet(() => {})
  const field = () => screen.getByLabelText('Review')
  fireEvent.changeText(field(), start)
  await save()
  expect(requests).toEqual([])
  fireEvent.changeText(field(), `${start} ${rest}`)
  await save()
  await act(() => answer(201, { id: 1 }))
})
