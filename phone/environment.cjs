const { spawn } = require('node:child_process')
const { once } = require('node:events')
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env')

// Also when the walk is broken off.
const endWithParent = 'data:text/javascript,process.stdin.on("end", process.exit).resume()'

/** Gives each file a local service of its own, so that what one area writes is never seen by another. */
module.exports = class PhoneEnvironment extends ReactNativeEnvironment {
  async setup() {
    await super.setup()
    // The app's timers would go off in the tests of the next file, when its modules are gone.
    for (const name of ['setTimeout', 'setInterval']) {
      const start = this.global[name]
      this.global[name] = (task, ...rest) => start((...args) => this.isOver || task(...args), ...rest)
    }
    this.service = spawn(
      process.execPath,
      ['--import', endWithParent, require.resolve('../service/main.ts')],
      {
        env: { ...process.env, PORT: '0' },
        stdio: ['pipe', 'pipe', 'inherit'],
      },
    )
    const [address] = await Promise.race([
      once(this.service.stdout, 'data'),
      once(this.service.stdout, 'end'),
    ])
    if (!address) throw new Error('The local service did not start.')
    this.global.process.env.EXPO_PUBLIC_LOCAL_SERVICE = String(address).trim()
  }

  async teardown() {
    this.isOver = true
    await super.teardown()
    this.service?.kill()
  }
}
