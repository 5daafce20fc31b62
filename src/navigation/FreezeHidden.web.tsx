import { useIsFocused } from '@react-navigation/native'
import { Suspense, use, type ReactNode } from 'react'

/**
 * Phones leave a screen as it is while it is out of sight. In the browser it would go on, but without a size, so that
 * a long list takes all its rows for visible.
 */
export function FreezeHidden({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  return (
    <Suspense>
      <Content isFrozen={!isFocused}>{children}</Content>
    </Suspense>
  )
}

const never = new Promise<never>(() => {})

function Content({ isFrozen, children }: { isFrozen: boolean; children: ReactNode }) {
  if (isFrozen) use(never)
  return children
}
