import { act, fireEvent, screen } from '@testing-library/react-native'
import { useRef } from 'react'
import { Text } from 'react-native'
import { Sheet, type SheetHandle } from '@/components/sheets/Sheet'
import { renderScreen, shownRoute } from '@/components/testing/renderScreen'
import { Page } from './Page'
import { useLoaded } from './useLoaded'

jest.mock('@/platform/outside')

const load = jest.fn<Promise<string>, []>()

function Record() {
  const record = useLoaded('one', load)
  const menu = useRef<SheetHandle>(null)
  return (
    <Page loaded={record}>
      {(title) => (
        <>
          <Text onPress={() => menu.current?.open()}>{title}</Text>
          <Sheet ref={menu} title="Menu">
            <Text onPress={record.reload}>Reload</Text>
          </Sheet>
        </>
      )}
    </Page>
  )
}

const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

test('a failure offers to try again, and a failed reload keeps the record', async () => {
  load.mockRejectedValue(new Error('lost'))
  await renderScreen(Record)
  load.mockResolvedValueOnce('Blue Road')
  await press('Retry')
  expect(screen.queryByText('Retry')).toBeNull()
  await press('Blue Road')
  await press('Reload')
  expect(screen.getByText('Something went wrong')).toBeTruthy()
  expect(screen.getByText('Blue Road')).toBeTruthy()
})

test('a page that is still loading can be left', async () => {
  load.mockReturnValue(new Promise(() => {}))
  await renderScreen(Record)
  fireEvent.press(screen.getByTestId('header-back-btn'))
  expect(shownRoute()?.name).toBe('Beneath')
})
