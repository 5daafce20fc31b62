import { lazy, Suspense, type ComponentType } from 'react'
import { App } from '../App'

/** Pages that show the building blocks, by their address. */
const pages: { [path: string]: ComponentType | undefined } = {
  '/icons': lazy(async () => ({ default: (await import('./IconsPage')).IconsPage })),
  '/components': lazy(async () => ({ default: (await import('./components')).ComponentsPage })),
}

export function DevelopmentApp() {
  const Page = pages[window.location.pathname] ?? App
  return (
    <Suspense>
      <Page />
    </Suspense>
  )
}
