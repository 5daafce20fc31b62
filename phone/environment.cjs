const { spawn } = require('node:child_process')
const { once } = require('node:events')
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env')

/** Gives each file a local service of its own, so that what one area writes is never seen by another. */
module.exports = class PhoneEnvironment extends ReactNativeEnvironment {
  constructor(config, context) {
    super(config, context)
    this.now = config.projectConfig.fakeTimers.now
  }

  async setup() {
    await super.setup()
    this.service = spawn(
      process.execPath,
      ['--import', require.resolve('./oneDay.mjs'), require.resolve('../service/main.ts')],
      {
        env: { ...process.env, PORT: '0', NOW: this.now },
        stdio: ['pipe', 'pipe', 'inherit'],
      },
    )
    const [address] = await Promise.race([
      once(this.service.stdout, 'data'),
      once(this.service.stdout, 'end'),
    ])
    if (!address) throw new Error('The local service did not start.')
    Object.assign(this.global.process.env, {
      EXPO_PUBLIC_LOCAL_SERVICE: String(address).trim(),
      NOW: this.now,
    })
  }

  async teardown() {
    await super.teardown()
    this.service?.kill()
  }
}
