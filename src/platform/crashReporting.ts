import { createDataCollectionSwitch } from './dataCollectionSwitch'
import { describeError } from './describeError'
import { callOutside } from './outside'

const dataCollection = createDataCollectionSwitch('crash-reporting')

const send = (operation: string, value: unknown) => {
  if (dataCollection.isOn()) callOutside('crashReporting', operation, value)
}

export const crashReporting = {
  recordError: (error: unknown): void => send('recordError', describeError(error)),
  log: (text: string): void => send('log', text),
  setCollectionEnabled: dataCollection.set,
}
