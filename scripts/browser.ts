import { execFileSync, spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright-core'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function onPath(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return folders
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((file) => {
      try {
        accessSync(file, constants.X_OK)
        return true
      } catch {
        return false
      }
    })
}

const ownDownload = () => (existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined)

/** The browser for tests: the one in BROWSER_PATH or on the PATH; else it is installed. */
export function findBrowser(): string {
  const there = process.env.BROWSER_PATH || onPath() || ownDownload()
  if (there) return there

  spawnSync('playwright-core', ['install', 'chromium'], { stdio: 'ignore', timeout: 300_000 })
  const downloaded = ownDownload()
  if (downloaded) return downloaded

  execFileSync('apt-get', ['update', '-qq'], { stdio: 'ignore' })
  execFileSync('apt-get', ['install', '-y', '-qq', 'chromium'], { stdio: 'ignore' })
  const installed = onPath()
  if (!installed) throw new Error('No browser found. Install Chromium or name one in BROWSER_PATH.')
  return installed
}
