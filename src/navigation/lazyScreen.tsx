import { useEffect, useState, type ComponentType } from 'react'
import { ErrorView } from '@/components/loading/ErrorView'
import { Loader } from '@/components/loading/Loader'
import { FreezeHidden } from './FreezeHidden'

/** A screen whose code is loaded when it is first opened, so that the start does not wait for it. */
export function lazyScreen(load: () => Promise<ComponentType>): ComponentType {
  let loaded: ComponentType | undefined

  return function LazyScreen() {
    const [Screen, setScreen] = useState(() => loaded)
    const [attempt, setAttempt] = useState(1)
    const [failedAttempt, setFailedAttempt] = useState(0)

    useEffect(() => {
      if (Screen) return
      let isShown = true
      load().then(
        (screen) => {
          loaded = screen
          if (isShown) setScreen(() => screen)
        },
        () => isShown && setFailedAttempt(attempt),
      )
      return () => {
        isShown = false
      }
    }, [Screen, attempt])

    if (Screen)
      return (
        <FreezeHidden>
          <Screen />
        </FreezeHidden>
      )
    if (failedAttempt < attempt) return <Loader />
    return (
      <ErrorView
        message="This page could not be loaded."
        onRetry={() => setAttempt(attempt + 1)}
        hasBackButton
      />
    )
  }
}
