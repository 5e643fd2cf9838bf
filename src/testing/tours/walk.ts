import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { ViewType } from '../../core/ViewType'
import { loader, type Node } from '../../engine'
import { stageHeights, stageWidth } from '../../engine/stageSize'
import { writeWords } from '../../engine/writing'
import { codes } from '../../model/rules'
import { flawsIn } from '../flaws'
import { type Game, startGame } from '../game'
import { screen, screens } from '../home'
import { watchLeftovers } from '../leftovers'
import { pointOf } from '../screen'
import type { Stop } from './Stop'
import { Walker } from './Walker'

/** Set by `npm run picture`, as "21:9". Without it the stage is the lowest, where room is scarcest. */
const shape: string | undefined = import.meta.env.VITE_PICTURES

/** Notes what is written to the console as a fault, and the files that don't come. */
function watchTroubles(): string[] {
  const troubles: string[] = []
  for (const level of ['error', 'warn'] as const) vi.spyOn(console, level).mockImplementation((...all) => troubles.push(all.join(' ')))
  const { load, loadPicture } = loader
  loader.load = (addresses, ...rest) => {
    load.call(loader, addresses, ...rest)
    load.call(loader, addresses, () => troubles.push(...[addresses].flat().flatMap((one) => (loader.get(one) ? [] : `no file ${one}`))))
  }
  loader.loadPicture = (address, done) =>
    loadPicture.call(loader, address, (picture) => {
      if (!picture) troubles.push(`no picture ${address}`)
      done(picture)
    })
  return troubles
}

/** A test for each stop: its window opens in the real game, shows no flaw, closes, and leaves the park as it was. */
export function walk(stops: readonly Stop[]): void {
  const troubles = watchTroubles()
  const leftovers = watchLeftovers()
  let game: Game
  let walker: Walker

  beforeAll(async () => {
    const [width, height] = shape?.split(':').map(Number) ?? [stageWidth, stageHeights.lowest]
    await page.viewport(stageWidth, Math.round((stageWidth * height) / width))
    game = await startGame()
    walker = new Walker(game)
  })

  async function look(name: string, window: Node): Promise<void> {
    // Pictures between words are asked for only when these are written.
    writeWords()
    await game.settle()
    if (shape) await game.shot(`pictures/${shape.replace(':', 'x')}/${name}.png`)
    expect.soft(flawsIn(window), name).toEqual([])
  }

  for (const stop of stops)
    test(ViewType[stop.kind], async () => {
      await walker.prepare(stop)
      const { view } = await walker.reach(stop)
      await look(ViewType[stop.kind], view.node)
      for (const page of stop.pages ?? []) {
        await walker.turn(page)
        await look(`${ViewType[stop.kind]}-${page.replace('/', '-')}`, view.node)
      }

      await walker.leave(stop)
      expect.soft([view.disposed, screen()]).toEqual([true, screens.normal])
      const refused = game.requests.splice(0).flatMap(({ path, reply }) => (reply?.ret === codes.refused ? `refused ${path}` : []))
      expect.soft([...troubles.splice(0), ...refused, ...leftovers()]).toEqual([])
      pointOf('shop')
    })
}
