/*
 * Runs the groups named on the command line, or all of them, one after another, and prints each
 * figure they yield. The park, fight, leaks and village groups open a served page and call a
 * function there by name. The tours run through Vitest, the server group works in this process,
 * and the download group counts what the game's own page asks for. Whichever way a figure comes,
 * it ends in `print`, which also decides the exit code.
 */
import { startVitest } from 'vitest/node'
import type { Figure } from './bench/figure'
import { serverFigure } from './bench/server'
import { isolated } from './bench/vitest.config'
import { Journey } from './journey/Journey'
import { serveTool, withPage } from './pages'

/**
 * Measures the game against its budgets, in ratios and counts that hold on any machine. Fails when one is exceeded.
 * `npm run bench -- park fight` measures only those groups.
 */

/** Calls one of the functions of `bench/main.ts`, in a page of its own. */
async function inPark(park: string, measure: string): Promise<void> {
  const server = await serveTool('tools/bench', ['--park', park], (http) =>
    http.addHook('onRequest', async (_request, reply) => {
      reply.headers(isolated)
    }),
  )
  const figures = await withPage(async (page) => {
    await page.goto(server.address)
    return page.evaluate<Figure[]>(`${measure}()`)
  })
  await server.close()
  figures.forEach(print)
}

async function onTours(): Promise<void> {
  const vitest = await startVitest('test', [], { config: 'tools/bench/vitest.config.ts', watch: false })
  for (const file of vitest.state.getTestModules()) for (const one of file.children.allTests()) one.meta().figures?.forEach(print)
}

function print({ what, value, budget, note = '' }: Figure): void {
  const isOver = value > budget
  // A value equal to its budget still passes. Setting the code instead of exiting lets the
  // remaining figures be measured and printed.
  if (isOver) process.exitCode = 1
  console.log(`${what.padEnd(52)} ${String(+value.toFixed(2)).padStart(7)} ${isOver ? 'OVER' : '  of'} ${String(budget).padEnd(4)} ${note}`)
}

/** The game's own page, as `npm start` serves it. */
async function wayTo(park: string) {
  const journey = new Journey('--park', park)
  await journey.open()
  const { page, requests } = journey
  const files = journey.files.filter((path) => !path.endsWith('/enterlog'))
  let bytes = JSON.stringify(requests.map(({ reply }) => reply)).length
  for (const file of files) bytes += (await (await fetch(new URL(file, page.url()))).arrayBuffer()).byteLength
  await journey.close()
  // Lists each repeat, not each file: a, b, a, a gives a, a. `download` counts these repeats but
  // names each file once.
  return { megabytes: bytes / 1e6, count: files.length, twice: files.filter((file, i) => files.indexOf(file) < i) }
}

async function download(): Promise<void> {
  const [first, full] = [await wayTo('new'), await wayTo('full')]
  const twice = [...first.twice, ...full.twice]
  print({
    what: 'download until the first park stands, MB',
    value: first.megabytes,
    budget: 12,
    note: `${first.count} files, none compressed; ${full.megabytes.toFixed(2)} for a full park`,
  })
  print({ what: 'files asked for twice', value: twice.length, budget: 0, note: [...new Set(twice)].join(' ') })
}

const groups: Record<string, () => unknown> = {
  download,
  park: () => inPark('full', 'parkFigures'),
  fight: () => inPark('full', 'fightFigures'),
  windows: onTours,
  leaks: () => inPark('empty', 'leakFigures'),
  village: () => inPark('empty', 'villageFigures'),
  server: () => print(serverFigure()),
}

const [all, asked] = [Object.keys(groups), process.argv.slice(2)]
const unknown = asked.filter((name) => !all.includes(name))
// Names are checked before any group starts, so a typing error costs no measuring time. Just the
// first unknown one is reported.
if (unknown.length) {
  console.error(`The bench has no group "${unknown[0]}". There are: ${all.join(', ')}.`)
  process.exit(1)
}
// Waiting for each group keeps the timings of one from being disturbed by the next.
for (const name of asked.length ? asked : all) await groups[name]()
