/*
 * Runs the project command named by the first argument and hands further words to its last step.
 * Packages are installed first if the lock file is newer than the last installation. Each step is
 * a child Node.js process that is waited for, and a failing one ends the run with its status.
 */
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { needBrowser } from './browser.mjs'

/** Every command of the project: installs what is missing, then runs its steps. Imports no package before that. */

const root = join(dirname(fileURLToPath(import.meta.url)), '..')
process.chdir(root)
process.env.UV_THREADPOOL_SIZE ??= '8'

function run(...words) {
  const { status, signal } = spawnSync(process.execPath, words, { stdio: 'inherit' })
  // A child killed by a signal has a null status, so 1 is reported instead.
  if (status !== 0) process.exit(signal ? 1 : status)
}
const script = (file, ...words) => run('--import', 'tsx', file, ...words)
const bin = (name, ...words) => run(`node_modules/${name}`, ...words)
const makeResources = () => script('tools/build.ts')

const installed = 'node_modules/.package-lock.json'
// npm rewrites its hidden lock file on installing, so that file's time dates the last
// installation.
if (!existsSync(installed) || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) run(process.env.npm_execpath, 'ci')

const [command, ...words] = process.argv.slice(2)
const commands = {
  build() {
    makeResources()
    script('tools/dist.ts', ...words)
  },
  start() {
    makeResources()
    script('server/start.ts', ...words)
  },
  test() {
    needBrowser()
    makeResources()
    bin('typescript/bin/tsc', '--noEmit')
    bin('@biomejs/biome/bin/biome', 'check')
    bin('vitest/vitest.mjs', 'run', ...words)
  },
  gallery() {
    makeResources()
    script('tools/gallery.ts', ...words)
  },
  picture() {
    needBrowser()
    makeResources()
    script('tools/picture.ts', ...words)
  },
  bench() {
    needBrowser()
    makeResources()
    script('tools/bench.ts', ...words)
  },
}
commands[command]()
