import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { BrowserCommand } from 'vitest/node'

type Servers = typeof import('../server/pageTests')

/** Loaded only when a test asks: the server needs the built tables. */
const onServer =
  (name: keyof Servers): BrowserCommand<unknown[]> =>
  async ({ project, testPath }, ...args) => {
    const servers = await project.import<Servers>('/server/pageTests.ts')
    return (servers[name] as (...args: unknown[]) => unknown)(testPath, ...args)
  }

const savePicture: BrowserCommand<[file: string, base64: string]> = (_, file, base64) => {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, base64, 'base64')
}

/** What a test in the browser can have done in Node.js. */
export const testCommands = {
  openServer: onServer('open'),
  askServer: onServer('ask'),
  answeredPaths: onServer('answeredPaths'),
  changePlayer: onServer('change'),
  joinTribe: onServer('joinTribe'),
  closeServer: onServer('close'),
  savePicture,
}
