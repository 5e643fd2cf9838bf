import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { sync as writeWhole } from 'write-file-atomic'
import { Fault } from '../../assets/fault'

export const hash = (content: string | Uint8Array) => createHash('sha1').update(content).digest('hex')

/** Everything under some files and folders, as one hash. */
export function hashOf(paths: readonly string[]): string {
  const files = paths.flatMap((path) =>
    statSync(path).isDirectory()
      ? readdirSync(path, { recursive: true, encoding: 'utf8' })
          .sort()
          .map((file) => join(path, file))
          .filter((file) => statSync(file).isFile())
      : path,
  )
  return hash(files.map((file) => `${file} ${hash(readFileSync(file))}`).join('\n'))
}

interface Memory {
  sources: string
  /** By file: what it was made from, and its content, both as a hash. */
  files: Record<string, readonly [from: string, content: string]>
}

/** The files that one part of the build writes. It remembers them, so that only what changed is made again. */
export class Output {
  private readonly before: Memory
  private readonly files: Memory['files'] = {}
  private readonly asked = new Set<string>()

  constructor(private readonly memory: string) {
    this.before = read(memory) ?? { sources: '', files: {} }
  }

  /** Whether everything lies there as it was made, and from the same. */
  isFresh(sources: string): boolean {
    return sources === this.before.sources && Object.keys(this.before.files).every((file) => this.isWhole(file))
  }

  /** Calls `make` only if the file isn't there yet as it was made from the same; tells whether it did. */
  async write(file: string, from: string, make: () => string | Uint8Array | Promise<string | Uint8Array> = () => from): Promise<boolean> {
    if (this.asked.has(file)) throw new Fault(`${file} is made twice`)
    this.asked.add(file)
    const known = this.before.files[file]
    const source = hash(from)
    if (known?.[0] === source && this.isWhole(file)) {
      this.files[file] = known
      return false
    }
    const content = await make()
    mkdirSync(dirname(file), { recursive: true })
    writeWhole(file, Buffer.from(content), { fsync: false })
    this.files[file] = [source, hash(content)]
    return true
  }

  /** Remembers what was written, and removes what isn't made any more. */
  finish(sources: string): void {
    for (const file of Object.keys(this.before.files)) if (!this.files[file]) rmSync(file, { force: true })
    mkdirSync(dirname(this.memory), { recursive: true })
    writeWhole(this.memory, JSON.stringify({ sources, files: this.files } satisfies Memory), { fsync: false })
  }

  private isWhole(file: string): boolean {
    try {
      return hash(readFileSync(file)) === this.before.files[file][1]
    } catch {
      return false
    }
  }
}

function read(file: string): Memory | undefined {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return undefined
  }
}
