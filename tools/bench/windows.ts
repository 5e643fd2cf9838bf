import './gpu'
import { test, vi } from 'vitest'
import { people } from '../../server/neighbours/people'
import { ViewType } from '../../src/core/ViewType'
import { loader, stage } from '../../src/engine'
import { startCensus } from '../../src/testing/census'
import { startGame } from '../../src/testing/game'
import { morning } from '../../src/testing/link'
import { stops } from '../../src/testing/tours'
import { beginAt } from '../../src/testing/tours/dated'
import { shopsTour } from '../../src/testing/tours/park'
import type { Stop } from '../../src/testing/tours/Stop'
import { Walker } from '../../src/testing/tours/Walker'
import { PopupManager } from '../../src/view/windows/PopupManager'
import { copyOf } from './bareCopy'
import { type Figure, median, ratio } from './figure'
import { drawn, textureCount, textureMemory, timed } from './gpu'

/** What opening a window costs and what stays behind it, over all kinds, each reached as a player does. */

declare module 'vitest' {
  interface TaskMeta {
    figures?: Figure[]
  }
}

const manager = PopupManager.instance
const census = startCensus()
const game = await startGame()
const walker = new Walker(game)

const memory: { name: string; held: number; used: number }[] = []

async function visit(stop: Stop, look?: (kind: ViewType) => Promise<unknown>): Promise<void> {
  await walker.reach(stop)
  // Pictures that are got ready go onto the card one with each drawing.
  for (let i = 0; i < 30; i++) stage.draw()
  memory.push({ name: ViewType[stop.kind], ...textureMemory() })
  await look?.(stop.kind)
  await walker.leave(stop)
}

async function walk(way: readonly Stop[], look?: (kind: ViewType) => Promise<unknown>): Promise<void> {
  for (const stop of way) {
    await walker.prepare(stop)
    await visit(stop, look)
  }
}

test('leaks', async ({ task }) => {
  /** In an empty park nothing comes and goes by itself. */
  async function countAfterAll(): Promise<Record<string, number>> {
    await walk(stops)
    await beginAt(game, morning)
    await game.play(5000)
    stage.draw()
    return { ...census(), textures: textureCount() }
  }
  // Chance picks the rivals. A face that it first shows in the second walk is no leak: there are two dozen, each kept once.
  await loader.loaded(people.map(({ picture }) => picture))
  const before = await countAfterAll()
  task.meta.figures = Object.entries(await countAfterAll()).map(([name, now]) => ({
    what: `more ${name} after all ${stops.length} kinds of windows`,
    value: now - before[name],
    budget: 0,
    note: `of ${before[name]}`,
  }))
})

const openings = vi.spyOn(manager, 'openWindow')

/** Opens the top window again and again as the game has just done, in turn with a bare copy of what it holds when it opens. */
async function timeOpening(kind: ViewType) {
  const call = openings.mock.calls.findLast(([opened]) => opened === kind)!
  function open(): void {
    manager.openWindow(...call)
    stage.draw()
  }
  async function close(): Promise<void> {
    await game.settle()
    const { script } = manager.getTop()!
    manager.removeTop(false)
    script.disposeWindown()
    await game.play(50)
  }
  await close()
  open()
  const { view } = manager.getTop()!.view.node
  const [copy, objects] = [copyOf(view), drawn(view).length]
  const pairs = []
  for (let i = 0; i < 21; i++) {
    await close()
    const bare = await timed(() => {
      stage.view.addChild(copy())
      stage.draw()
    })
    stage.view.children.at(-1)!.destroy({ children: true })
    await game.play(50)
    pairs.push({ game: await timed(open), bare })
  }
  await game.play(1200)
  return { name: ViewType[kind], objects, pairs }
}

test('opening', async ({ task }) => {
  const all: Awaited<ReturnType<typeof timeOpening>>[] = []
  // The level-up window isn't opened by its kind.
  const way = stops.filter(({ kind }) => kind !== ViewType.playerLevelUpWin)
  await walk(way, async (kind) => all.push(await timeOpening(kind)))
  const [largest] = all.toSorted((one, other) => other.objects - one.objects)
  const msOf = ({ pairs }: typeof largest) => median(pairs.map(({ game }) => game))
  const [slowest] = all.toSorted((one, other) => msOf(other) - msOf(one))
  const ofLargest = ratio('opening the largest window, against bare PixiJS', 2, largest.pairs)
  const together = largest.pairs.map((_, i) => ({
    game: all.reduce((sum, { pairs }) => sum + pairs[i].game, 0),
    bare: all.reduce((sum, { pairs }) => sum + pairs[i].bare, 0),
  }))
  const ofAll = ratio(`opening all ${all.length} windows, against bare PixiJS`, 2, together)
  task.meta.figures = [
    { ...ofLargest, note: `${ofLargest.note}; ${largest.name}, ${largest.objects} objects` },
    { ...ofAll, note: `${ofAll.note}; slowest ${slowest.name}, ${msOf(slowest).toFixed(2)} ms` },
  ]
})

test('textures', async ({ task }) => {
  await game.restart('full')
  for (const stop of shopsTour) await visit(stop)
  const [{ name, held, used }] = memory.toSorted((one, other) => other.held - one.held)
  const note = `${used.toFixed(0)} of them drawn at one time; ${name}`
  task.meta.figures = [{ what: 'textures with any window, also in a full park, MB', value: held, budget: 120, note }]
})
