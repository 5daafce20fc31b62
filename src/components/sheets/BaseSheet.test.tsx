import { act, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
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

function Broken(): never {
  throw new Error('A list was expected.')
}

test('a sheet that cannot be drawn costs its page, and nothing beside it', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  const sheet = createRef<SheetHandle>()
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <ThemeProvider>
        <SectionBoundary name="page" fallback={() => <Text>Something went wrong</Text>}>
          <BaseSheet ref={sheet}>
            <Broken />
          </BaseSheet>
        </SectionBoundary>
        <Text>Tabs</Text>
        <SheetHost />
      </ThemeProvider>
    </SafeAreaProvider>,
  )
  await act(async () => sheet.current?.open())
  screen.getByText('Something went wrong')
  screen.getByText('Tabs')
})
