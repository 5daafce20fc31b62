import { AppState, type AppStateStatus } from 'react-native'

export type ForegroundState = 'active' | 'inactive' | 'background'

const known = (state: AppStateStatus | null): ForegroundState =>
  state === 'inactive' || state === 'background' ? state : 'active'

export const appState = {
  current: (): ForegroundState => known(AppState.currentState),

  onChange(listener: (state: ForegroundState) => void): () => void {
    const subscription = AppState.addEventListener('change', (state) => listener(known(state)))
    return () => subscription.remove()
  },

  /**
   * Calls back each time the user returns to the app, also from a system dialog or panel on top of it, with the
   * milliseconds they were away.
   */
  onReturn(listener: (timeAway: number) => void): () => void {
    let leftAt = appState.current() === 'active' ? undefined : Date.now()
    return appState.onChange((state) => {
      if (state !== 'active') leftAt ??= Date.now()
      else if (leftAt !== undefined) {
        const timeAway = Date.now() - leftAt
        leftAt = undefined
        listener(timeAway)
      }
    })
  },
}
