// Builds and starts the app on a phone or simulator, where the platform's kit is installed. What follows the platform is
// handed on, such as the name of a device.
import { run, runInFront } from './run.ts'

const [platform = '', ...options] = process.argv.slice(2)

// An iPhone is only taken when a device is asked for. See react-native.config.ts.
if (!options.some((option) => /^(-d|--device)\b/.test(option))) process.env['IOS_SIMULATOR'] = '1'

// A native project that is there already would keep the hosts and permissions of the build before. The next command
// installs its pods, which takes minutes, and shows that it does.
const { ok, output } = await run('expo', ['prebuild', '--platform', platform, '--no-install'])
if (!ok) throw new Error(output)
runInFront('expo', [`run:${platform}`, ...options])
