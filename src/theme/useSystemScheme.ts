import { useEffect, useState } from 'react'
import { Appearance } from 'react-native'
import { appState } from '@/platform/appState'

type Scheme = 'light' | 'dark'

const readScheme = (): Scheme | undefined => {
  const scheme = Appearance.getColorScheme()
  return scheme === 'light' || scheme === 'dark' ? scheme : undefined
}

/**
 * The colour scheme of the system, if it has one. A phone may report the other scheme for a moment while the
 * app goes to the background, so only what it reports to the active app counts.
 */
export function useSystemScheme() {
  const [scheme, setScheme] = useState(readScheme)

  useEffect(() => {
    const update = () => {
      if (appState.current() === 'active') setScheme(readScheme())
    }
    const subscription = Appearance.addChangeListener(update)
    const stopListening = appState.onChange(update)
    return () => {
      subscription.remove()
      stopListening()
    }
  }, [])

  return scheme
}
