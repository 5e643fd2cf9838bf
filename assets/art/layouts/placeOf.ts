import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const folder = 'assets/art/layouts'
let files: [path: string, text: string][] | undefined

/** The files that declare a component, a picture or a piece, for whoever has to mend it. */
export function placeOf(name: string): string {
  files ??= readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts'))
    .map((file) => [join(folder, file), readFileSync(join(folder, file), 'utf8')])
  const declares = new RegExp(`^ *['"]?${name}['"]?(:|,$)`, 'm')
  const found = files.filter(([, text]) => declares.test(text)).map(([path]) => path)
  return found.join(' and ') || folder
}
