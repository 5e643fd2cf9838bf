import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { sync as writeWhole } from 'write-file-atomic'

/** Thrown for a file that a later program saved. It stays as it is. */
export class TooNew extends Error {}

/** Turns a record of one version into the next version's. */
export type Upgrade = (old: Record<string, unknown>) => Record<string, unknown>

const minute = 60_000

/** A folder of records, each a file of its own that is whole at any moment, whenever the program is killed. */
export class Archive<T extends object> {
  constructor(
    private folder: string,
    /** Tells a record from other things that can be read. */
    private isSound: (record: Record<string, unknown>) => boolean,
    /** The step at i leads from version i + 1 to the next. Never change one that was in use. */
    private upgrades: Upgrade[] = [],
  ) {
    mkdirSync(folder, { recursive: true })
    this.removeLeftovers()
  }

  private get version() {
    return this.upgrades.length + 1
  }

  read(name: string | number): Partial<T> | undefined {
    const file = this.fileOf(name)
    let text: string
    try {
      text = readFileSync(file, 'utf8')
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined
      throw error
    }
    const saved = parse(text)
    if (!saved) return this.setAside(file)
    if (saved.version > this.version) throw new TooNew(`${file} was saved by a later version of the game.`)
    const { version, ...record } = saved
    const upgraded = this.upgrades.slice(version - 1).reduce((old, upgrade) => upgrade(old), record as Record<string, unknown>)
    return this.isSound(upgraded) ? (upgraded as Partial<T>) : this.setAside(file)
  }

  /** On return the record is safe on the disk. */
  write(name: string | number, record: T) {
    writeWhole(this.fileOf(name), JSON.stringify({ version: this.version, ...record }))
  }

  private fileOf(name: string | number) {
    return join(this.folder, `${name}.json`)
  }

  private setAside(file: string): undefined {
    const kept = file.replace(/json$/, `damaged-${Date.now()}`)
    renameSync(file, kept)
    console.error(`${file} is damaged. It is kept as ${kept}, and a new one begins.`)
  }

  /** A killed program leaves half-written copies with a number behind their name. Another one may be writing right now. */
  private removeLeftovers() {
    for (const name of readdirSync(this.folder).filter((name) => /\.json\.\d+$/.test(name))) {
      const file = join(this.folder, name)
      const age = Date.now() - (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? Date.now())
      if (age > minute) rmSync(file, { force: true })
    }
  }
}

function parse(text: string): { version: number } | undefined {
  try {
    const saved = JSON.parse(text)
    return Number.isInteger(saved?.version) && saved.version > 0 ? saved : undefined
  } catch {
    return undefined
  }
}
