// Builds and starts the app on a phone or simulator, if the platform's SDK is installed. Further arguments, such as the
// name of a device, are passed on.
import { run, runInFront } from './run.ts'

const [platform = '', ...options] = process.argv.slice(2)

// Without an option for a device, iOS builds are for the simulator. See react-native.config.ts.
if (!options.some((option) => /^(-d|--device)\b/.test(option))) process.env['IOS_SIMULATOR'] = '1'

// Generates the native project again, since an existing one would keep the hosts and permissions of the last build. The
// next command installs the pods, which takes minutes, and shows its progress.
const { ok, output } = await run('expo', ['prebuild', '--platform', platform, '--no-install'])
if (!ok) throw new Error(output)
runInFront('expo', [`run:${platform}`, ...options])
