import { useEffect, useState, type ComponentType } from 'react'
import { ErrorView } from '@/components/loading/ErrorView'
import { Loader } from '@/components/loading/Loader'
import { reloadIfOutdated } from '@/platform/page'
import { FreezeHidden } from './FreezeHidden'

/** A screen whose code is loaded when it is first opened, so that the start does not wait for it. */
export function lazyScreen(load: () => Promise<ComponentType>): ComponentType {
  let loaded: ComponentType | undefined

  return function LazyScreen() {
    const [Screen, setScreen] = useState(() => loaded)
    const [hasFailed, setHasFailed] = useState(false)

    useEffect(() => {
      if (Screen || hasFailed) return
      let isShown = true
      load().then(
        (screen) => {
          loaded = screen
          if (isShown) setScreen(() => screen)
        },
        () => isShown && setHasFailed(true),
      )
      return () => {
        isShown = false
      }
    }, [Screen, hasFailed])

    if (Screen)
      return (
        <FreezeHidden>
          <Screen />
        </FreezeHidden>
      )
    if (!hasFailed) return <Loader />
    const retry = () => {
      setHasFailed(false)
      void reloadIfOutdated()
    }
    return <ErrorView message="This page could not be loaded." onRetry={retry} hasBackButton />
  }
}
