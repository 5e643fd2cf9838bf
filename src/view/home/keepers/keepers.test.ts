/*
 * Plays the keeper panel through a started game: the server's list of busy keepers turns into
 * pairs of text, and a late or lost reply must not open the panel. The tests share one game
 * without a restart, so each leaves the panel closed for the next.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { isDinosaurModel } from '../../../model/rules'
import { find, startGame, words } from '../../../testing/game'
import { pointOf } from '../../../testing/screen'
import type { UI_HomeKeeperInfoPanel } from '../../../ui'

const game = await startGame()
const player = PlayerManager.instance
const list = () => find('keepInfoPanel') as UI_HomeKeeperInfoPanel | undefined
const beside = { x: 900, y: 400 }

test('the list names the free keepers and what the others do, and leaves out what is unknown', async () => {
  // The park must hold a dinosaur; its name is the third text expected below.
  const { realId, cfgId } = [...player.buildings.values()].find((one) => isDinosaurModel(one.cfgId))!
  // Three entries, but only two lines: type 2 becomes the building's name, type 3 the fixed text,
  // and type 1 with this id is dropped.
  const keeperuseinfo = [
    { type: 2, id: realId, num: 2 },
    { type: 1, id: 987654, num: 1 },
    { type: 3, id: 5, num: 1 },
  ]
  game.answerNext('/user/getUserUseInfo', { ret: 0, keeperuseinfo })
  await game.tap('keeperInfoBtn')
  const { name } = GameConfigManager.instance.getDinosaurInfoById(cfgId)!
  expect(words(list())).toEqual(['空闲中', `x ${player.curKeepers}`, name, 'x 2', '扩建中', 'x 1'])
  expect(list()?.m_container).toMatchObject({ height: 161, y: 276 })
  await game.tap(beside)
  expect(list()).toBeUndefined()
})

test('a reply that comes after the closing opens nothing', async () => {
  game.send(NoteName.OPEN_KEEPER_INFO_VIEW, true)
  game.send(NoteName.OPEN_KEEPER_INFO_VIEW, false)
  await game.play(1000)
  // Shows that the note was heard, so that the missing panel proves something.
  expect(game.heard(NoteName.GET_USED_KEEPER_INFO_TV)).toHaveLength(2)
  expect(list()).toBeUndefined()
})

test('without an answer he hears so, and nothing lies over the park', async () => {
  game.loseReply('/user/getUserUseInfo')
  await game.tap('keeperInfoBtn', 300)
  expect(pointOf('shop')).toBeDefined()
  await game.play(1500)
  expect([words().includes('网络信号差，请稍后重试。'), find('keeperInfoClose')]).toEqual([true, undefined])
  // The next tap gets its answer, so a lost reply doesn't block the button.
  await game.tap('keeperInfoBtn')
  expect(list()).toBeDefined()
  await game.tap(beside)
})
