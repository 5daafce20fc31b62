import { NavigationContext, useIsFocused } from '@react-navigation/native'
import { Suspense, use, useState, type ReactNode } from 'react'
import { ScreenOverlayContext } from '@/components/notices/ScreenOverlayContext'

/**
 * Phones freeze a screen while it is out of sight. In a browser it would go on, but without a size, so that a long list
 * would take all its rows for visible.
 */
export function FreezeHidden({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const [hasOverlay, setHasOverlay] = useState(false)
  return (
    <ScreenOverlayContext value={setHasOverlay}>
      <Suspense>
        <Content isFrozen={!isFocused && !hasOverlay}>{children}</Content>
      </Suspense>
    </ScreenOverlayContext>
  )
}

const never = new Promise<never>(() => {})

function Content({ isFrozen, children }: { isFrozen: boolean; children: ReactNode }) {
  // While this component suspends, React passes later changes of a context, such as the colours, on to its children
  // only if the component itself reads a context.
  use(NavigationContext)
  if (isFrozen) use(never)
  return children
}
