import { configureStore } from '@reduxjs/toolkit'
import { onSessionEnd } from '@/core/sessionEnd'
import { actionListeners } from './actionListeners'
import { logoutReducer, rootReducer } from './rootReducer'

/** The replies of the service that several screens share. It lives as long as the app runs. */
export const store = configureStore({
  reducer: rootReducer,
  // The development checks are too slow: they walk the whole state on each action.
  middleware: (defaults) =>
    defaults({ immutableCheck: false, serializableCheck: false }).prepend(actionListeners),
})

onSessionEnd(() => {
  store.dispatch(logoutReducer())
})

export type { RootState } from './rootReducer'
export type AppDispatch = typeof store.dispatch
