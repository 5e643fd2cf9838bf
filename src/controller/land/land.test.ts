/*
 * Plays the clearing of land in a running game, through taps and notices, and looks at the map,
 * the player's data and the requests that went out. One game serves all the tests, and each
 * restarts it with the park it needs, so none depends on what another left behind. Reloads in
 * between show what has lasted beyond the running scene.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { ConstructState } from '../../map/items/ConstructState'
import { MapGridManager } from '../../map/MapGridManager'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { DailyTaskOperateType, DailyTaskTarget } from '../../model/vo'
import { find, startGame, words } from '../../testing/game'
import { fieldsAsked, forest, minutes, plot, tapItem } from '../../testing/tiles'
import { PopupManager } from '../../view/windows/PopupManager'

const game = await startGame({ park: 'empty' })
/**
 * Used across restarts and reloads alike, so the tests count on the instance staying the same one.
 */
const player = PlayerManager.instance
/**
 * Clearing it costs 300 coins in the empty park and takes the one keeper there is.
 */
const slot = 34
/**
 * Looks the forest up afresh each time, because the item is gone once the land is open. The result
 * is undefined then.
 */
const look = () => forest(slot)?.getConstructState()

async function expectOpenForGood(): Promise<void> {
  // The same checks run twice, with a reload between them, so land that was opened on the screen
  // alone would fail the second time.
  for (const _ of ['now', 'after a reload']) {
    // No forest, ground that can be built on, and the keeper free again.
    expect([forest(slot), MapGridManager.instance.canBuild(55, 39, 8), player.usedKeepers]).toEqual([undefined, true, 0])
    expect([find('expendBtn'), find('finishNowBtn')]).toEqual([undefined, undefined])
    await game.reload()
  }
}

test('forest is bought, cleared, and opened by a last tap', async () => {
  // Exactly the price, so that no coin is left afterwards.
  await game.restart('empty', { coins: 300 })
  await tapItem(game, forest(slot))
  await game.tap('expendBtn')
  expect([look(), player.coin, player.curKeepers, words(forest(slot)?.ui)]).toEqual([ConstructState.BUILDING, 0, 0, ['1']])
  expect(find('finishNowBtn')).toBeDefined()
  expect(words(find('accBtn'))).toContain('剩余3次')
  await game.until(() => look() === ConstructState.COMPLETE, 11_000)
  // Finished work waits for the player's tap, even over a reload.
  await game.reload()
  expect(look()).toBe(ConstructState.COMPLETE)
  // A short wait, so that the next tap falls into the fading.
  await tapItem(game, forest(slot), 100)
  // It answers no more while it fades.
  forest(slot)?.tapHandler()
  await game.play(1500)
  // Two taps, but one request: a second would show up as another entry in this list.
  expect(fieldsAsked(game, '/map/finish')).toEqual([`id=${slot}`])
  await expectOpenForGood()
})

test('a video shortens the clearing, and diamonds end it', async () => {
  // Fourteen minutes are left, and the diamonds are just enough for what remains after the video.
  await game.restart('empty', { diamonds: 4, land: [plot(slot, 2, 14 * minutes)] })
  await tapItem(game, forest(slot))
  const bar = forest(slot)!.ui.m_pBar
  // A precision of -0.5 allows a difference of 10^0.5 / 2, about 1.6 points, for the time that
  // passes meanwhile.
  expect(bar.value).toBeCloseTo(16, -0.5)
  await game.tap('accBtn', 2200)
  expect(bar.value).toBeCloseTo(33, -0.5)
  expect(words(find('accBtn'))).toContain('剩余2次')
  await game.reload()
  // The video has taken about three minutes off the fourteen. The precision of 0 leaves half a
  // minute either way.
  expect(ScheduleProxy.instance.getExpandLandLeftTime(slot) / minutes).toBeCloseTo(11, 0)
  expect(player.expandLandInfo.get(slot)?.canWatchVideoLeftTimes).toBe(2)
  // Selected anew after the reload, to bring the button back.
  await tapItem(game, forest(slot))
  await game.tap('finishNowBtn', 2000)
  expect(player.diamond).toBe(0)
  await expectOpenForGood()
})

// One coin less than the price in the first case; in the second, work on another slot holds the
// only keeper. The coin shop opens only when no month card is lacking, so the first case rests on
// that as well.
test.each([
  { short: 'coins', park: () => ({ coins: 299 }), note: NoteName.OPEN_COIN_SHOP, body: undefined },
  { short: 'keepers', park: () => ({ land: [plot(28, 1, minutes)] }), note: NoteName.OPEN_KEEPER_SHOP, body: [false, 0] },
])('without $short nothing is asked, and the panels go only for a window', async ({ park, note, body }) => {
  await game.restart('empty', park())
  await tapItem(game, forest(slot))
  await game.tap('expendBtn')
  expect([game.heard(note), game.asked('/map/buy')]).toEqual([[body], []])
  // Both sides are true or both false: the mode for windows is entered exactly when a window is
  // open.
  expect(game.heard(NoteName.ENTER_POPWINDOW_MODE).length > 0).toBe(PopupManager.instance.getViewSize() > 0)
})

// The blink is caught halfway, at less than full opacity, and has to end at 1 with nothing
// selected.
test('forest that borders on no open land only blinks', async () => {
  await game.restart('empty')
  const far = forest(33)!
  await tapItem(game, far, 100)
  expect(far.owner.alpha).toBeLessThan(1)
  await game.play(600)
  expect([far.owner.alpha, far.selectMode, find('expendBtn')]).toEqual([1, false, undefined])
})

// With 34, 23, 24 and 28 all begun the choice falls back to 34, the same as with none begun. If 28
// alone is untouched, it goes there.
test('the shop and the daily tasks lead to a slot, if possible to one on which no work has begun, and select it', async () => {
  for (const [begun, next] of [
    [[], slot],
    [[slot, 23, 24, 28], slot],
    [[slot, 23, 24], 28],
  ] as const) {
    await game.restart('empty', { land: begun.map((one, i) => plot(one, i + 1, minutes)) })
    game.send(NoteName.SEND_EXPAND_LAND_MESSAGE_TO_MAP)
    await game.play(1500)
    expect(forest(next)?.selectMode).toBe(true)
  }
  // Goes on in the park of the last round. The latest notice is the one compared, since selecting
  // may have been heard before.
  game.send(NoteName.MAP_GO_TO_BUILDING, [undefined, 28, DailyTaskOperateType.findExpandLand, DailyTaskTarget.expandOneLand])
  await game.play(600)
  expect(game.heard(NoteName.MAP_SELECT_EXPAND_LAND).at(-1)).toEqual([28, DailyTaskTarget.expandOneLand])
})

test('the month card opens the slots of the invitations, and no others', async () => {
  await game.restart('empty')
  // The configuration says which slots belong to invitations, so the test follows any change to
  // it.
  const invited = GameConfigManager.instance.inviteGiftConfig.filter(({ type }) => type === 1).map(({ param }) => param)
  game.send(NoteName.MONTH_CARD_OK, [{}, 0])
  await game.play(1200)
  // A slot without forest counts as open. The four added below are open from the start and need no
  // card.
  const open = Array.from({ length: 36 }, (_, i) => i + 1).filter((one) => !forest(one))
  expect(new Set(open)).toEqual(new Set([...invited, 29, 30, 35, 36]))
})

test('more land is on offer until every slot has been begun', async () => {
  // Leaves 32 slots that can be begun. The first round begins 31 of them and expects true, the
  // second all 32 and expects false.
  const slots = Array.from({ length: 34 }, (_, i) => i + 1).filter((one) => one !== 29 && one !== 30)
  for (const begun of [slots.slice(1), slots]) {
    await game.restart('empty', { land: begun.map((one, i) => plot(one, i + 1, minutes)) })
    game.send(NoteName.GET_EXPAND_LAND_ENABLED)
    expect(game.heard(NoteName.GET_EXPAND_LAND_ENABLED_OK)).toEqual([begun !== slots])
  }
})
