import { startCensus } from '../../src/testing/census'
import { watchFight } from './fight'
import type { Figure } from './figure'
import { textureCount } from './gpu'
import { play, start, visit } from './play'

/** What stays behind after fights and visits. It is counted in an empty park, where nothing comes and goes by itself. */

const neighbour = 1002

async function round(): Promise<void> {
  await watchFight()
  await play(1000)
  await visit(neighbour)
  await visit()
}

export async function leakFigures(): Promise<Figure[]> {
  const census = startCensus()
  const count = (): Record<string, number> => ({ ...census(), textures: textureCount() })
  await start()
  await round()
  const before = count()
  for (let i = 0; i < 10; i++) await round()
  return Object.entries(count()).map(([name, now]) => ({
    what: `more ${name} after 10 fights and 10 visits`,
    value: now - before[name],
    budget: 0,
    note: `of ${before[name]}`,
  }))
}
