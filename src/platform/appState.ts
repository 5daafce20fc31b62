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
}
