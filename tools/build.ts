import { fork } from 'node:child_process'
import { Fault } from '../assets/fault'
import { hashOf, Output } from './packing/output'

/** Writes everything that the game loads into res/, and the classes of its components into src/ui/. Only what changed is made again. */

type Make = (output: Output) => Promise<void>

/** What each part is made from, and what makes it; the parts are made beside each other, and load their recipes only then. */
const parts: Record<string, { from: readonly string[]; make: () => Promise<Make> }> = {
  pictures: { from: ['assets/art'], make: async () => (await import('./packing/pictures')).make },
  texts: {
    from: ['assets/art', 'assets/lang', 'assets/sounds', 'assets/tables', 'src/model/rules'],
    make: async () => (await import('./packing/texts')).make,
  },
  music: { from: ['assets/sounds'], make: async () => (await import('./packing/sounds')).makeMusic },
  effects: { from: ['assets/sounds'], make: async () => (await import('./packing/sounds')).makeEffects },
  typeface: { from: ['assets/art/typefaces.ts'], make: async () => (await import('./packing/typeface')).make },
}
const always = ['tools/packing', 'package-lock.json']
const outputOf = (name: string) => new Output(`res/.made/${name}.json`)

async function make(name: string): Promise<void> {
  const start = performance.now()
  /** Taken first: what changes while it is made is seen by the next build. */
  const sources = hashOf([...always, ...parts[name].from])
  const output = outputOf(name)
  try {
    await (await parts[name].make())(output)
    output.finish(sources)
    console.log(`${name}: ${((performance.now() - start) / 1000).toFixed(1)} s`)
  } catch (error) {
    console.error(error instanceof Fault ? error.message : error)
    process.exit(1)
  }
}

const makeBeside = (name: string) => new Promise<boolean>((done) => fork('tools/build.ts', [name]).on('exit', (code) => done(code === 0)))

const [only] = process.argv.slice(2)
if (only) await make(only)
else {
  const stale = Object.keys(parts).filter((name) => !outputOf(name).isFresh(hashOf([...always, ...parts[name].from])))
  const made = await Promise.all(stale.map(makeBeside))
  if (made.includes(false)) process.exit(1)
}
