// Builds and starts the app on a phone or simulator, where the platform's kit is installed.
import { run, runInFront } from './run.ts'

const platform = process.argv[2] === 'ios' ? 'ios' : 'android'

// A native project that is there already would keep the hosts and permissions of the build before.
const { ok, output } = await run('expo', ['prebuild', '--platform', platform])
if (!ok) throw new Error(output)
runInFront('expo', [`run:${platform}`])
