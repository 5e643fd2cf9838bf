/*
 * Joins a tribe, then goes into its village and home again eleven times, opening one window after
 * another on each way. The first way gives the draw calls and the texture memory. The counts taken
 * after it are the base for the other ten, so that what is loaded once and kept doesn't pass for a
 * leak.
 */
import { Facade } from '../../src/core/facade'
import { MediatorName } from '../../src/core/MediatorName'
import { NoteName } from '../../src/core/NoteName'
import { ProxyName } from '../../src/core/ProxyName'
import type { EventName } from '../../src/engine'
import { UnionSceneOperationType } from '../../src/model/vo'
import { operations } from '../../src/net/operations'
import { startCensus } from '../../src/testing/census'
import { UnionButtonCallbackEvent as Click } from '../../src/view/union/events'
import type { UnionSceneMediator } from '../../src/view/union/UnionSceneMediator'
import { PopupManager } from '../../src/view/windows/PopupManager'
import type { Figure } from './figure'
import { drawCalls, textureCount, textureMemory } from './gpu'
import { arrive, play, start } from './play'

/** What the tribe's village costs, and what stays behind it. */

const openTribe = 1
const village = () => Facade.instance.retrieveMediator<UnionSceneMediator>(MediatorName.UnionSceneMediator)
/**
 * The village is looked up when the tap happens, since the list of taps is built before the game
 * has started. `NoInfer` lets the event alone fix the argument types, so that a wrong argument
 * doesn't compile.
 */
const tap =
  <Args extends unknown[]>(event: EventName<Args>, ...args: NoInfer<Args>) =>
  () =>
    village()!.view.owner.raise(event, ...args)
const taps = [
  tap(Click.CLICK_HALL),
  tap(Click.CLICK_ACTIVITY),
  tap(Click.CLICK_SHOP),
  tap(Click.CLICK_ALTAR),
  tap(Click.CLICK_GIFT),
  tap(Click.CLICK_RANK),
  tap(Click.CLICK_TECH, UnionSceneOperationType.TECH),
  tap(Click.CLICK_BOARD, UnionSceneOperationType.BOARD),
]

/** In, through the windows of all its buildings, and out. */
async function round() {
  const popups = PopupManager.instance
  Facade.instance.sendNotification(NoteName.ENTER_UNION)
  while (!village()) await play(100)
  await play(1000)
  // Counted before the first window opens, so that this is the village alone.
  const calls = drawCalls()
  let held = 0
  for (const open of taps) {
    open()
    while (!popups.getTop()) await play(100)
    await play(2100)
    held = Math.max(held, textureMemory().held)
    // The next turn of the loop waits until there is a top window. One left open would end that
    // wait at once, and the memory of two windows would be measured together.
    popups.clearViews()
  }
  Facade.instance.sendNotification(NoteName.BACK_HOME)
  await arrive()
  return { calls, held }
}

export async function villageFigures(): Promise<Figure[]> {
  // The census begins before the game does, so that it is in place for what the start creates.
  const census = startCensus()
  const count = (): Record<string, number> => ({ ...census(), textures: textureCount() })
  await start()
  const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
  await server.send(operations.joinUnion({ id: openTribe }))
  const { calls, held } = await round()
  const before = count()
  for (let i = 0; i < 10; i++) await round()
  return [
    { what: 'draw calls of the village', value: calls, budget: 30 },
    { what: 'textures of the village with a window, MB', value: held, budget: 120 },
    ...Object.entries(count()).map(([name, now]) => ({
      what: `more ${name} after 10 ways into the village`,
      value: now - before[name],
      budget: 0,
      note: `of ${before[name]}`,
    })),
  ]
}
