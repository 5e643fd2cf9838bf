import { expect, test } from 'vitest'
import { Facade } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingState, Model } from '../model/rules'
import { MiniGameQuitType } from '../model/vo'
import { BadLine } from '../testing/badLine'
import { startGame } from '../testing/game'
import { selected } from '../testing/home'
import { showCell, showItem } from '../testing/map'
import { dragTo, layOut, layout, mode, offer, parkItems, pickUp } from '../testing/placing'
import { forest, plot, tapItem } from '../testing/tiles'
import { topKind } from '../testing/windows'
import { SceneState } from '../view/home/modes'

/** Whatever is done while anything can happen to requests and answers, the game then shows what is saved. */

const game = await startGame({ park: 'empty' })
const line = new BadLine()
const player = PlayerManager.instance
const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)

const [dinosaur, hungry] = [40005, 40002]
const [bench, flowers] = [30002, 30001]
const park = () => Facade.instance.retrieveMediator(MediatorName.HomeSceneMediator)
const isFree = () => park() && [SceneState.NormalMode, SceneState.SelectedMode].includes(mode(game))

/** By which he goes on from a window. */
const buttons: Record<string, string> = { alertWin: 'yesBtn', taskAchieveWin: 'sureBtn', dinosaurGiftWin: 'close' }

/** There may be no such button. */
const tryTo = (button: string, wait?: number) => game.tap(button, wait).catch(() => {})

/** Ends what is being placed, and arrives where the game is on its way to. */
async function rest(): Promise<void> {
  await game.play(1000)
  for (let i = 0; !isFree(); i++) {
    if (i > 100) throw new Error('The player can never go on.')
    // It may be on its way in or out.
    await tryTo(buttons[topKind()] ?? line.pick(['cancelBtn', 'miniGamePanel/back']))
    await game.play(1000)
  }
  game.send(NoteName.MAP_SELECT_BUILDING)
}

async function place(): Promise<void> {
  await dragTo(game, line.pick([42, 44, 46, 48]), line.pick([42, 44, 46, 48]))
  await tryTo('certainBtn', line.pick([100, 1200]))
}

/** Moves an item there, and then on or back. */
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

async function giveUp(): Promise<void> {
  await tapItem(game, line.pick([7, 8, 9]))
  for (const button of ['editBtn', line.pick(['sellBtn', 'recycleBtn']), line.pick(['cancelBtn', 'certainBtn'])]) await tryTo(button)
}

/** Whatever is answered meanwhile, the game is there until he has fed the dinosaur. */
async function feed(): Promise<void> {
  await tapItem(game, hungry)
  if (mode(game) !== SceneState.MiniGameMode) return
  const before = park()
  await game.play(line.pick([0, 3000]))
  if (park() !== before) return
  expect(mode(game)).toBe(SceneState.MiniGameMode)
  game.send(NoteName.MINI_GAME_STOP, { id: hungry, success: true, quitType: MiniGameQuitType.done })
}

/** What is finished takes one tap, and by its answer he has tapped elsewhere. */
async function look(): Promise<void> {
  const things = [...parkItems(), forest(34) ?? parkItems()[0]]
  for (let times = 3; times && isFree(); times--) {
    const there = line.pick([true, true, false]) ? await showItem(game, line.pick(things)) : await showCell(game, 42, 54)
    await game.tap(there, line.pick([100, 1200]))
  }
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
  giveUp,
  feed,
  look,
  look,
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
  hungry: player.canFeedDinosaurInfo,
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
      [hungry, hungry, 46, 55],
      [7, bench, 42, 51],
      [8, bench, 44, 51],
      [9, flowers, 46, 51],
      [6, Model.warehouse, 55, 46, { state: BuildingState.building, until: 1 }],
    ],
    { patrolFood: 0, hungry: [hungry], land: [plot(34, 1, -1)] },
  )
  meals = 0
  line.begin(course)
  for (let i = 0; i < 12; i++) {
    await rest()
    const before = park()
    try {
      await line.pick(acts)()
    } catch (error) {
      // Its item may have gone before, and in the middle of it the park can be loaded anew.
      if (park() === before && !/is not on the map/.test(String(error))) throw error
    }
    await game.play(line.pick([0, 100, 1200]))
    if (isFree()) selected()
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
