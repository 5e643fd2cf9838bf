import { expect, test } from 'vitest'
import { Facade } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { PlayerManager } from '../model/PlayerManager'
import { Model } from '../model/rules'
import { BadLine } from '../testing/badLine'
import { startGame } from '../testing/game'
import { dragTo, layOut, layout, mode, offer, pickUp } from '../testing/placing'
import { topKind } from '../testing/windows'
import { SceneState } from '../view/home/modes'

/** Whatever is done while anything can happen to requests and answers, the game then shows what is saved. */

const game = await startGame({ park: 'empty' })
const line = new BadLine()
const player = PlayerManager.instance
const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)

const dinosaur = 40005
const [bench, flowers] = [30002, 30001]
const park = () => Facade.instance.retrieveMediator(MediatorName.HomeSceneMediator)
const isFree = () => park() && [SceneState.NormalMode, SceneState.SelectedMode].includes(mode(game))

/** By which he goes on from a window. */
const buttons: Record<string, string> = { alertWin: 'yesBtn', taskAchieveWin: 'sureBtn' }

/** Ends what is being placed, and arrives where the game is on its way to. */
async function rest(): Promise<void> {
  await game.play(1000)
  for (let i = 0; !isFree(); i++) {
    if (i > 100) throw new Error('The player can never go on.')
    // It may be on its way in or out.
    await game.tap(buttons[topKind()] ?? 'cancelBtn').catch(() => {})
    await game.play(1000)
  }
  game.send(NoteName.MAP_SELECT_BUILDING)
}

async function place(): Promise<void> {
  await dragTo(game, line.pick([42, 44, 46, 48]), line.pick([42, 44, 46, 48]))
  // Where it doesn't fit there is no such button.
  await game.tap('certainBtn', line.pick([100, 1200])).catch(() => {})
}

/** There, and on or back. */
async function move(): Promise<void> {
  const id = line.pick([1, 2, 3])
  for (let times = 2; times; times--) {
    await rest()
    await pickUp(game, id)
    await place()
  }
}

async function build(): Promise<void> {
  await offer(game, flowers)
  await place()
}

let meals = 0
function buyFood(): void {
  meals++
  game.send(NoteName.DINOSAUR_KITCHEN_BUY_FOOD, 1)
}

const acts = [
  move,
  move,
  build,
  () => game.reload().catch(rest),
  () => line.deliver(),
  buyFood,
  () => server.unlockDateSlot(2),
  () => server.unlockOneSlotOfHatchingCentre(2),
  () => game.send(NoteName.UPGRADE_DINOSAUR, [dinosaur, 0]),
  () => game.send(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND, dinosaur),
]

const shown = () => ({
  totals: [player.coin, player.diamond, player.xp, player.dinosaurFoodNumber, player.ownKeepers, player.usedKeepers],
  places: [...player.breedingCentreInfo.values(), ...player.hatchingCentreInfo.values()].map(({ unlock }) => unlock),
  states: [...player.buildings.values()].map(({ realId, state }) => `${realId} ${state}`).sort(),
  layout: layout(),
})

test.each([...Array(24).keys()])('the game shows what is saved, course %i', async (course) => {
  line.isBad = false
  await layOut(
    game,
    [
      [1, bench, 42, 42],
      [2, bench, 46, 42],
      [3, flowers, 42, 46],
      [4, Model.breedingCentre, 55, 42],
      [5, Model.hatchingCentre, 55, 50],
      [dinosaur, dinosaur, 50, 55],
    ],
    { patrolFood: 0 },
  )
  meals = 0
  line.begin(course)
  for (let i = 0; i < 12; i++) {
    await rest()
    const before = park()
    try {
      await line.pick(acts)()
    } catch (error) {
      // In the middle of it the park can be loaded anew, and somebody who walks through it can stand before an item.
      if (park() === before && !/No finger reaches/.test(String(error))) throw error
    }
    await game.play(line.pick([0, 100, 1200]))
  }
  line.isBad = false
  await line.deliver()
  await rest()
  // Before this the game finds out what is still open.
  server.purchaseCoin(0)
  await game.play(1000)
  await rest()
  const here = shown()
  await game.reload()
  const there = shown()
  game.takeRefusals()
  expect(here).toEqual(there)
  // Nothing is done twice.
  expect(player.dinosaurFoodNumber).toBeLessThanOrEqual(meals)
})
