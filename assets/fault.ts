import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** What is wrong with a declaration, in words for the one who wrote it. */
export class Fault extends Error {}

/** The files below a folder in which this stands, for whoever has to mend it; the folder, where there is none. */
export function filesWith(text: RegExp, folder = 'assets'): string {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'))
  const found = files.map((file) => join(folder, file)).filter((file) => text.test(readFileSync(file, 'utf8')))
  return found.join(' and ') || folder
}

/** Pictures by name, where a name that isn't there stops the build and isn't drawn as "undefined". */
export const catalogue = <T extends object>(pictures: T): T =>
  new Proxy(pictures, {
    get(_, name) {
      if (typeof name === 'symbol' || Object.hasOwn(pictures, name)) return Reflect.get(pictures, name)
      throw new Fault(`${filesWith(new RegExp(`(?<![\\w-])${name}(?![\\w-])`))}: there is no picture "${name}"`)
    },
  })
