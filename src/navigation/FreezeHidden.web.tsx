import { NavigationContext, useIsFocused } from '@react-navigation/native'
import { Suspense, use, useState, type ReactNode } from 'react'
import { ScreenOverlayContext } from '@/components/notices/ScreenOverlayContext'

/**
 * Phones leave a screen as it is while it is out of sight. In the browser it would go on, but without a size, so that
 * a long list takes all its rows for visible.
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
  // React hands later changes of a context, such as the colours, only to those below who suspends reading one itself.
  use(NavigationContext)
  if (isFrozen) use(never)
  return children
}
