/*
 * Runs a friend's park in the real game and checks what a visitor sees and may do there: take
 * coins, help with unfinished work, and find the woods unchanged from one load to the next.
 * `visit` loads the park from the given items and plots, taps go through the map, and the notes
 * heard afterwards tell what they led to. The tests share one started game, so what one of them
 * leaves behind is still there when the next begins.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { uiOf } from '../../kit'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, codes, Model } from '../../model/rules'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { find, startGame, words } from '../../testing/game'
import { itemView, onMap, showCell } from '../../testing/map'
import { forest, friend, item, minutes, plot, tapItem, tipsOf, visit, watchFlights } from '../../testing/tiles'
import { UI_MapBuildingAccBtn } from '../../ui'
import { ConstructState } from '../items/ConstructState'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import { TileSpriteScript } from '../items/TileSpriteScript'
import { TileForestScript } from './TileForestScript'

/** The tiles in a friend's park. */

const game = await startGame({ park: 'empty' })
const [dino, hut, market] = [40006, 20003, 20023]
/**
 * The help button hangs on the node of the item or plot itself; undefined means that there is none
 * at the moment.
 */
const buttonOf = ({ owner }: TileBuildingScript) => owner.children.map(uiOf).find((one) => one instanceof UI_MapBuildingAccBtn)

afterEach(() => void vi.restoreAllMocks())

test('a visitor can take coins, and select or finish nothing', async () => {
  const earners = [item(dino, [48, 48]), item(market, [53, 48])].map((one) => ({ ...one, collected: 0 }))
  // What the own dinosaur wants isn't asked of the friend's.
  await game.change({ items: [item(dino, [48, 48])], gifts: [dino], hungry: [dino] })
  await game.reload()
  expect(tipsOf(dino)).toContain('DinoGift')
  // With -1 as the time left, the hut and plot 34 are ready to be finished, which a visitor's tap
  // must not do.
  await visit(game, { items: [...earners, item(hut, [48, 53], BuildingState.building, -1)], land: [plot(34, 1, -1)] })
  expect([dino, market].map(tipsOf)).toEqual([['Collect'], ['Collect']])
  game.notes.length = game.requests.length = 0
  // The dinosaur is tapped twice but is expected once in the list below, so a second tap must not
  // ask for its coins again.
  for (const one of [dino, dino, market, hut, forest(34), forest(28)]) await tapItem(game, one, 200)
  expect(game.heard(NoteName.COLLECT_FRIEND_COIN)).toEqual([dino, market])
  expect([dino, market].map(tipsOf)).toEqual([[], []])
  const own = [NoteName.MAP_SELECT_BUILDING, NoteName.MAP_TRY_SELECT_EXPAND_LAND, NoteName.MAP_FINISH_BUILD, NoteName.FINISH_EXPAND_LAND]
  expect(own.flatMap((name) => game.heard(name))).toEqual([])

  // In the first reply the second number is monthAdd less oppMonthReduce, 2 - 5 = -3. Without
  // stoleSucc the 7 shows as a loss, and an error code shows no number.
  for (const [reply, numbers] of [
    [{ ret: 0, stoleSucc: true, changeGold: 22, monthAdd: 2, oppMonthReduce: 5 }, ['+22', '-3']],
    [{ ret: 0, changeGold: 7 }, ['-7']],
    [{ ret: codes.noFriend }, []],
  ]) {
    // The hook above runs after the whole test, so each round has to undo the previous watch
    // itself.
    vi.restoreAllMocks()
    const flown = watchFlights()
    game.send(NoteName.COLLECT_FRIEND_COIN_OK, [reply, market])
    await game.play(1000)
    expect(flown()).toEqual({ stars: 0, coins: 0, saved: 0, numbers })
  }
})

test('the woods are the same at every load and for every visitor, and others in another park', async () => {
  // Place and picture of each piece, in the order of the map, so that a changed order counts as a
  // difference too.
  const woods = () => [...onMap(TileForestScript), ...onMap(TileSpriteScript)].map(({ vo }) => [vo.gridX, vo.gridY, vo.baseUrl])
  PlayerManager.instance.visitId = undefined
  await game.reload()
  const own = woods()
  await game.reload()
  expect(woods()).toEqual(own)
  // A visit to the own id brings up the visit panel but must give the same woods: they depend on
  // whose park it is, not on who looks.
  PlayerManager.instance.visitId = PlayerManager.instance.userId
  await game.reload()
  expect([find('visitPanel') !== undefined, woods()]).toEqual([true, own])
  await visit(game, {})
  expect(woods()).not.toEqual(own)
})

test('each work has a button of its own, which goes when it has helped', async () => {
  const sites = [item(dino, [48, 48], BuildingState.building, 4 * minutes), item(hut, [53, 48], BuildingState.building, 4 * minutes)]
  const egg = item(40002, [53, 53], BuildingState.hatching, 50 * minutes)
  await visit(game, { items: [...sites, egg, item(Model.hatchingCentre, [46, 53])], land: [plot(34, 2, 4 * minutes)] })
  const { COMPLETE, NORMAL } = ConstructState
  // What the note must say for each kind of work. Only the hut repeats its id as serid, and the
  // hatching centre goes by type 3 with id 0. It also keeps its normal look, while the others,
  // with four minutes left, are complete after one help.
  const works = [
    { view: itemView(dino), work: { id: dino, type: 1, serid: 0 }, look: COMPLETE },
    { view: itemView(hut), work: { id: hut, type: 0, serid: hut }, look: COMPLETE },
    { view: forest(34)!, work: { id: 34, type: 2, serid: 0 }, look: COMPLETE },
    { view: itemView(Model.hatchingCentre), work: { id: 0, type: 3, serid: 0 }, look: NORMAL },
  ]
  for (const [i, { view, work, look }] of works.entries()) {
    await showCell(game, view.vo.gridX - 3, view.vo.gridY - 3)
    await game.tap(buttonOf(view)!)
    expect(game.heard(NoteName.ACC_FRIEND_BUILD).at(-1)).toEqual({ ...work, userid: friend })
    // The button goes with the tap, before the window is answered. At i = 1 the expected list is
    // true, true, false, false.
    expect(works.map((other) => !buttonOf(other.view))).toEqual(works.map((_, other) => other <= i))
    await game.tap('yesBtn')
    expect(view.getConstructState()).toBe(look)
  }
  expect(ScheduleProxy.instance.getExpandLandLeftTime(34)).toBe(-1)
  // The reply is sent by hand as a note, since the message belongs to the answer and not to the
  // tap.
  game.send(NoteName.ACC_FRIEND_BUILD_OK, [0, works[0].work, true])
  await game.play(1200)
  expect(words()).toContain(text('acc_over'))
})
