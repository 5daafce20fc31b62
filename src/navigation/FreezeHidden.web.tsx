import { NavigationContext, useIsFocused } from '@react-navigation/native'
import { Suspense, use, useLayoutEffect, useState, type ReactNode } from 'react'

/**
 * Phones leave a screen as it is while it is out of sight. In the browser it would go on, but without a size, so that
 * a long list takes all its rows for visible.
 */
export function FreezeHidden({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const [wasLeft, setLeft] = useState(false)
  // One step later, so that what lies above the screen can still go with it, but before the browser lays it out anew.
  // oxlint-disable-next-line react/set-state-in-effect
  useLayoutEffect(() => setLeft(!isFocused), [isFocused])
  return (
    <Suspense>
      <Content isFrozen={wasLeft && !isFocused}>{children}</Content>
    </Suspense>
  )
}

const never = new Promise<never>(() => {})

function Content({ isFrozen, children }: { isFrozen: boolean; children: ReactNode }) {
  // React hands later changes of a context, such as the colours, only to those below who suspends reading one itself.
  use(NavigationContext)
  if (isFrozen) use(never)
  return children
}
