/*
 * Plays strays and the new-year beast through in a running game, from the note, tap or purchase to
 * the figures on the map, the player's coins and the requests made. The tests share one game and
 * one player, so each sets up its park anew before it acts.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { TileAvatarScript } from '../../map/figures/TileAvatarScript'
import { AvatarType } from '../../map/figures/TileAvatarVO'
import { PlayerManager } from '../../model/PlayerManager'
import { ConstForGame, Model } from '../../model/rules'
import { startGame } from '../../testing/game'
import { onMap } from '../../testing/map'
import { layOut, offer } from '../../testing/placing'
import { item, tapItem, visit, watchFlights } from '../../testing/tiles'

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
/**
 * Searches the map afresh on each call, so the helpers below show the moment of the check, not
 * that of an earlier call.
 */
const figures = (type: AvatarType) => onMap(TileAvatarScript).filter(({ vo }) => vo.avatarType === type)
const strays = () => figures(AvatarType.Help)
const beasts = () => figures(AvatarType.YearMonster)

test('a stray comes, is rescued with a tap for an award, and stays gone', async () => {
  await game.restart('empty', { level: 8, coins: 0, items: [item(Model.rescueCentre, [42, 42])] })
  game.send(NoteName.STRAY_DINOSAUR_CREATE)
  await game.play(500)
  expect([strays().length, player.rescuebabyNumber]).toEqual([1, 1])
  // Kept before the tap, because the figure is gone by the time the award note is compared.
  const { realId: id } = strays()[0].vo
  const flown = watchFlights()
  await tapItem(game, strays()[0], 2200)
  // Coins and experience are fixed for this set-up, while the diamonds may be any number.
  expect(game.heard(NoteName.STRAY_DINOSAUR_HELP_TV)).toEqual([{ id, coin: 80, exp: 10, diamind: expect.any(Number) }])
  expect(flown()).toMatchObject({ stars: 10, coins: 10, numbers: expect.arrayContaining(['+80', '+10']) })
  // The first pass checks the running game, the second what the reload at the end of the first has
  // brought back.
  for (const _ of ['now', 'after a reload']) {
    expect([strays().length, player.rescuebabyNumber]).toEqual([0, 0])
    expect(player.coin).toBeGreaterThanOrEqual(80)
    await game.reload()
  }
})

test('a stray that the server no longer has goes without an award', async () => {
  await game.restart('empty', { coins: 0, strays: 1, items: [item(Model.rescueCentre, [42, 42])] })
  // Takes the stray from the server while the map still shows it, so the request below meets an
  // empty park there and the figure has to leave unpaid.
  await game.change({ strays: 0 })
  game.send(NoteName.STRAY_DINOSAUR_HELP, strays()[0].vo.realId)
  await game.play(2200)
  expect([strays().length, player.coin]).toEqual([0, 0])
})

test("the player's beast stands in a friend's park, too, and pays there", async () => {
  await game.restart('empty', { coins: 0, beast: { here: true, since: 0 } })
  await visit(game, {})
  await tapItem(game, beasts()[0], 5000)
  expect([beasts().length, player.coin > 0]).toEqual([0, true])
  // The player outlives the test, so the visit is ended by hand for those that follow.
  player.visitId = undefined
})

test('the first beast comes as soon as its palace is bought', async () => {
  await layOut(game, [], { unlocked: [Model.beastPalace] })
  await offer(game, Model.beastPalace)
  await game.tap('certainBtn')
  // Buying the palace must lead to one request as well as one beast.
  expect([beasts().length, game.asked('/action/nian/create').length]).toEqual([1, 1])
})

test('the palace calls the beast, a tap sends it off, and the next comes two hours later', async () => {
  await game.restart('empty', { level: 8, coins: 0, items: [item(Model.beastPalace, [43, 43])] })
  await game.until(() => beasts().length)
  await tapItem(game, beasts()[0], 100)
  const { coin } = player
  // It answers while it leaves, but pays only once.
  await tapItem(game, beasts()[0], 5000)
  // The second tap did reach the server, which refused it, and the sum is still the one read after
  // the first.
  expect([game.takeRefusals(), player.coin]).toEqual([['/action/nian/click'], coin])
  expect([beasts().length, player.coin > 0, game.asked('/action/nian/create')]).toEqual([0, true, []])
  await game.reload()
  expect(beasts()).toEqual([])
  // The plain reload before this one shows that reloading alone brings no beast; only the passing
  // of the interval does.
  await game.reload(ConstForGame.NianCreateInterval)
  await game.until(() => beasts().length)
})
