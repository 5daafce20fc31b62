// Runs every check there is. The last lines say what failed.
//
//   npm test -- WORD        only the checks whose name has that word, and what they need
//   npm test -- WORD FILE   of their tests, only those in files whose name has FILE
import { globSync } from 'node:fs'
import { totalmem } from 'node:os'
import { findBrowser } from './browser.ts'
import { run } from './run.ts'

const [word = '', file = ''] = process.argv.slice(2)

// Tests read "1,200 items", whatever language the machine speaks.
process.env.LC_ALL = 'en_US.UTF-8'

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

const jest = (name: string, ...args: string[]): Check => [name, 'jest', ...args, ...(file ? [file] : [])]

/** A test that hangs fails after ten minutes, and what it leaves running ends with it. */
function nodeTests(name: string, folder: string, ...args: string[]): Check {
  const files = globSync(`${folder}/*${file}*.test.ts`)
  // Without a file the runner would look for tests everywhere.
  if (!files.length)
    return [name, 'node', '--eval', `throw Error('No file in ${folder} has "${file}" in its name.')`]
  return [name, 'node', '--test', '--test-timeout=600000', '--test-force-exit', ...args, ...files]
}

// Each worker of the phone walk takes up to 1.5 GB, including its local service.
const walkers = Math.min(6, Math.ceil(totalmem() / 2 ** 31))

const browserTests = nodeTests('tests in the browser', 'e2e', '--test-concurrency=3')
const webBundle: Check = ['bundle for web', 'node', 'scripts/build.ts']

// Each row starts when the one above it is done; the checks of a row run side by side.
const rows: Check[][] = [
  [
    ['format', 'prettier', '--check', '--log-level', 'warn', '.'],
    ['generated code', 'node', 'scripts/generate.ts', '--check'],
    ['types of the app', 'tsc', '--noEmit', '-p', 'tsconfig.json'],
    ['types of the service and tools', 'tsc', '--noEmit', '-p', 'tsconfig.node.json'],
    ['lint', 'oxlint', '--deny-warnings'],
    webBundle,
  ],
  [
    jest('unit tests of the app', '--maxWorkers=4'),
    nodeTests('tests of the service', 'service/**'),
    bundle('android'),
  ],
  [jest('walk as Android and iOS', '-c', 'phone/jest.config.cjs', `--maxWorkers=${walkers}`, '--ci')],
  [bundle('ios'), browserTests],
]

const isChosen = ([name]: Check) => name.includes(word)
const chosen = rows.map((row) =>
  row.filter((check) => isChosen(check) || (check === webBundle && isChosen(browserTests))),
)
if (!chosen.flat().length) {
  const names = rows.flat().map(([name]) => `  ${name}`)
  console.log(`No check has "${word}" in its name. There are:\n${names.join('\n')}`)
  process.exit(1)
}

if (chosen.flat().includes(browserTests)) process.env.BROWSER_PATH = findBrowser()

// Otherwise some unit tests would look for the local service behind the machine's proxy. This is set only now, because the
// installation of the browser, just above, may need the machine's own exceptions.
process.env.no_proxy = 'localhost'

const failed: string[] = []
let passed = 0
for (const row of chosen) {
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
