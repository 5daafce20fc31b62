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

  /** Calls back each time the user comes back to the app, also from what the system laid over it. */
  onReturn(listener: () => void): () => void {
    let last = appState.current()
    return appState.onChange((state) => {
      if (last !== 'active' && state === 'active') listener()
      last = state
    })
  },
}
