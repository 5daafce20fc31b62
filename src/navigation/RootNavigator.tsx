import { KeyboardProvider } from '@/components/forms/keyboard'
import { useIsFirstPaintDone } from '@/components/hooks/useIsFirstPaintDone'
import { ScrollProvider } from '@/components/shell/ScrollProvider'
import { BeneathSheets } from '@/components/sheets/BeneathSheets'
import { SheetHost } from '@/components/sheets/SheetHost'
import { VideoPlayerOverlay } from '@/media/playerOverlays'
import { BugReportButton } from './BugReportButton'
import { ForceUpdate } from './start/ForceUpdate'
import { NavigationContainer } from './NavigationContainer'
import { Root } from './Root'
import { SheetsAboveAll } from './SheetsAboveAll'

/** The navigation, and what floats above every screen. */
export function RootNavigator() {
  const isFirstPaintDone = useIsFirstPaintDone()
  return (
    <KeyboardProvider>
      <NavigationContainer>
        <ForceUpdate>
          <ScrollProvider>
            <BeneathSheets>
              <Root />
              {isFirstPaintDone && <BugReportButton />}
            </BeneathSheets>
          </ScrollProvider>
        </ForceUpdate>
        {isFirstPaintDone && <VideoPlayerOverlay />}
        {isFirstPaintDone && <SheetsAboveAll />}
      </NavigationContainer>
      {isFirstPaintDone && <SheetHost />}
    </KeyboardProvider>
  )
}
