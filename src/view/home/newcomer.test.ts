import { beforeEach, expect, test } from 'vitest'
import { GameConfigManager } from '../../model/config'
import { Plat } from '../../platform/Plat'
import { find, startGame, words } from '../../testing/game'
import { screen, screens } from '../../testing/home'
import { item } from '../../testing/tiles'

const game = await startGame({ park: 'empty' })
const [firstHint] = GameConfigManager.instance.promptConfig
const soon = '即将开放，敬请期待'

beforeEach(() => {
  Plat.instance.prompt = 10000
})

test('the empty park says where to begin, and its button tells more', async () => {
  await game.restart('empty')
  await game.play(2000)
  expect(firstHint.building).toBe(40002)
  expect(words()).toContain(firstHint.prom)
  await game.play(11_000)
  expect(words()).not.toContain(firstHint.prom)
  await game.tap('promptBtn')
  expect(words()).toContain(firstHint.des)
})

test('nothing turns up by itself that the game could not hand over', async () => {
  await game.restart('empty', { items: [item(40001, [48, 48])] })
  await game.play(2000)
  await game.reload(3 * 3_600_000)
  await game.play(3000)
  expect(['randomAwardBtn', 'monthCardExpBtn'].filter(find)).toEqual([])
  expect(game.asked('/action/adGift/create')).toEqual([])
})

test('a button whose feature is still to come says so, and changes nothing', async () => {
  await game.restart('empty')
  const answers = async (button: string) => {
    await game.until(() => !words().includes(soon))
    await game.tap(button, 300)
    return words().includes(soon)
  }
  for (const button of ['dailySignBtn', 'shareBtn']) expect(await answers(button), button).toBe(true)
  expect(screen()).toEqual(screens.normal)
})
