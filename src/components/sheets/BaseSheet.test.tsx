import { act, render, screen } from '@testing-library/react-native'
import { createRef, type ReactNode } from 'react'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { SectionBoundary } from '@/components/loading/SectionBoundary'
import { ThemeProvider } from '@/theme/ThemeProvider'
import { BaseSheet } from './BaseSheet'
import type { SheetHandle } from './Sheet'
import { SheetHost } from './SheetHost'

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

const inApp = (page: ReactNode) => (
  <SafeAreaProvider initialMetrics={metrics}>
    <ThemeProvider>
      {page}
      <Text>Tabs</Text>
      <SheetHost />
    </ThemeProvider>
  </SafeAreaProvider>
)

test('an open sheet is dismissed when its page unmounts, since the library might leave it open', async () => {
  const sheet = createRef<SheetHandle>()
  const onClose = jest.fn()
  const page = (
    <BaseSheet ref={sheet} onClose={onClose}>
      <Text>Loading results...</Text>
    </BaseSheet>
  )
  const { rerender } = render(inApp(page))
  await act(async () => sheet.current?.open())
  screen.getByText('Loading results...')
  await act(async () => rerender(inApp(null)))
  expect(onClose).toHaveBeenCalledTimes(1)
})

function Broken(): never {
  throw new Error('A list was expected.')
}

test('if a sheet cannot be rendered, its page fails, and nothing else', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  const sheet = createRef<SheetHandle>()
  render(
    inApp(
      <SectionBoundary name="page" fallback={() => <Text>Something went wrong</Text>}>
        <BaseSheet ref={sheet}>
          <Broken />
        </BaseSheet>
      </SectionBoundary>,
    ),
  )
  await act(async () => sheet.current?.open())
  screen.getByText('Something went wrong')
  screen.getByText('Tabs')
})
