import { registerRootComponent } from 'expo'
import { notifications } from '@/platform/notifications'
import { setUpPage } from '@/platform/page'
import { App } from './App'

setUpPage()

// No background event leads to an action.
notifications.onBackgroundEvent(() => {})

const developmentApp = () =>
  (require('./dev/DevelopmentApp') as typeof import('./dev/DevelopmentApp')).DevelopmentApp

registerRootComponent(__DEV__ ? developmentApp() : App)
