import { registerRootComponent } from 'expo'
import { notifications } from '@/platform/notifications'
import { App } from './App'

// No event leads to an action; without a handler the system would complain about each.
notifications.onBackgroundEvent(() => {})

const developmentApp = () =>
  (require('./dev/DevelopmentApp') as typeof import('./dev/DevelopmentApp')).DevelopmentApp

registerRootComponent(__DEV__ ? developmentApp() : App)
