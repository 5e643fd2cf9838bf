import { spawnSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge']

const found = () =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((file) => {
      try {
        accessSync(file, constants.X_OK)
        return true
      } catch {
        return false
      }
    })

/** The browser for tests and pictures: from the setting BROWSER_PATH, else from PATH. */
export const browser = () => process.env.BROWSER_PATH || found()

/** Installs one where the system's packages can be had; otherwise ends with a line that says what to do. */
export function needBrowser() {
  if (browser()) return
  if (process.platform === 'linux' && process.getuid?.() === 0) {
    console.log('No browser found: installing the package chromium …')
    spawnSync('sh', ['-c', 'apt-get update -qq && apt-get install -y -qq chromium fonts-noto-cjk'], {
      stdio: ['ignore', 'ignore', 'inherit'],
    })
  }
  if (browser()) return
  console.error('The tests need Chromium or Chrome: install one, or name it in BROWSER_PATH.')
  process.exit(1)
}
