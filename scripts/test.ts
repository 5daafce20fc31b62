// Runs every check there is. The last lines say what failed.
import { globSync } from 'node:fs'
import { findBrowser } from './browser.ts'
import { run } from './run.ts'

type Check = [name: string, command: string, ...args: string[]]

const bundle = (platform: string): Check => [
  `bundle for ${platform}`,
  'expo',
  'export',
  '--platform',
  platform,
  '--output-dir',
  `dist/${platform}`,
]

// Each row starts when the one above it is done; the checks of a row run side by side.
const rows: Check[][] = [
  [
    ['format', 'prettier', '--check', '--log-level', 'warn', '.'],
    ['generated code', 'node', 'scripts/generate.ts', '--check'],
    ['types of the app', 'tsc', '--noEmit', '-p', 'tsconfig.json'],
    ['types of the service and tools', 'tsc', '--noEmit', '-p', 'tsconfig.node.json'],
    ['lint', 'oxlint', '--deny-warnings'],
    bundle('web'),
  ],
  [
    ['unit tests of the app', 'jest', '--maxWorkers=4'],
    ['tests of the service', 'node', '--test', ...globSync('service/**/*.test.ts')],
    bundle('android'),
  ],
  [['walk as Android and iOS', 'jest', '-c', 'phone/jest.config.cjs', '--maxWorkers=6']],
  [
    bundle('ios'),
    ['tests in the browser', 'node', '--test', '--test-concurrency=3', ...globSync('e2e/*.test.ts')],
  ],
]

process.env.BROWSER_PATH = findBrowser()

const failed: string[] = []
let passed = 0
for (const row of rows) {
  await Promise.all(
    row.map(async ([name, command, ...args]) => {
      const start = Date.now()
      const { ok, output } = await run(command, args)
      console.log(`${ok ? 'passed' : 'FAILED'}  ${name} (${Math.round((Date.now() - start) / 1000)} s)`)
      if (ok) passed++
      else {
        failed.push(name)
        console.log(output)
      }
    }),
  )
}

for (const name of failed) console.log(`failed: ${name}`)
console.log(`${passed} passed, ${failed.length} failed`)
process.exit(failed.length ? 1 : 0)
