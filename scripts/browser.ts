import { spawnSync } from 'node:child_process'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright-core'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** Some systems have only a stub by that name, and a download may lack libraries of the system. */
const runs = (file: string) => spawnSync(file, ['--version'], { timeout: 30_000 }).status === 0

function onPath(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(runs)
}

const ownDownload = () => [chromium.executablePath()].find(runs)

const install = (command: string, ...args: string[]) =>
  spawnSync(command, args, { stdio: 'ignore', timeout: 300_000 })

/** The browser for tests: the one in BROWSER_PATH or on the PATH; else it is installed. */
export function findBrowser(): string {
  const there = process.env.BROWSER_PATH || onPath() || ownDownload()
  if (there) return there

  console.log('Installing a browser for the tests ...')
  install('playwright-core', 'install', 'chromium')
  const downloaded = ownDownload()
  if (downloaded) return downloaded

  install('apt-get', 'update', '-qq')
  install('apt-get', 'install', '-y', '-qq', 'chromium')
  const installed = onPath()
  if (!installed) throw new Error('No browser found. Install Chromium or name one in BROWSER_PATH.')
  return installed
}
