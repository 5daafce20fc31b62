// Builds and starts the app on a phone or simulator, where the platform's kit is installed.
import { runInFront } from './run.ts'

const platform = process.argv[2] === 'ios' ? 'ios' : 'android'
runInFront('expo', [`run:${platform}`])
