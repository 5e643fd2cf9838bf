import type { Page } from 'playwright-core'
import type { Figure } from './bench/figure'
import { serveTool, withPage } from './pages'

/** Measures the game against its budgets, in ratios and counts that hold on any machine. Fails when one is exceeded. */

async function inPark(park: string, measure: (page: Page) => Promise<Figure[]>): Promise<void> {
  const server = await serveTool('tools/bench', ['--park', park], (http) =>
    // Such a page gets a clock with steps of 5 µs instead of 100.
    http.addHook('onRequest', async (_request, reply) => {
      reply.headers({ 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' })
    }),
  )
  const figures = await withPage(async (page) => {
    await page.goto(server.address)
    return measure(page)
  })
  await server.close()
  figures.forEach(print)
}

function print({ what, value, budget, note = '' }: Figure): void {
  const isOver = value > budget
  if (isOver) process.exitCode = 1
  console.log(`${what.padEnd(52)} ${String(+value.toFixed(2)).padStart(7)} ${isOver ? 'OVER' : '  of'} ${String(budget).padEnd(4)} ${note}`)
}

const call = (page: Page, name: string) => page.evaluate<Figure[]>(`${name}()`)

async function wayToPark(page: Page): Promise<Figure[]> {
  await call(page, 'start')
  const entries = await page.evaluate<PerformanceResourceTiming[]>('performance.getEntriesByType("resource").map((one) => one.toJSON())')
  const files = entries.filter(({ name }) => /\.\w+(\?|$)/.test(name))
  const twice = files.map(({ name }) => name).filter((name, i, all) => all.indexOf(name) < i)
  const megabytes = files.reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0) / 1e6
  return [
    { what: 'download until a full park stands, MB', value: megabytes, budget: 12, note: `${files.length} files, none compressed` },
    { what: 'files asked for twice', value: twice.length, budget: 0, note: twice.join(' ') },
  ]
}

await inPark('full', async (page) => [
  ...(await wayToPark(page)),
  ...(await call(page, 'parkFigures')),
  ...(await call(page, 'windowFigures')),
])
await inPark('new', (page) => call(page, 'leakFigures'))
