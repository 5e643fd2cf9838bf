/*
 * Drives a running game into the state in which a button still shows something that no longer
 * holds on the server, then taps it. In most tests a lost reply causes this; in others it is a
 * request made aside from the game. A tap that comes too late must change nothing but what is
 * shown, and the next deliberate tap must act on the new label. All tests share one game and its
 * player object, so each sets up its own park, arena or tribe first.
 */
import { expect, test } from 'vitest'
import { commands } from 'vitest/browser'
import { NoteName } from '../core/NoteName'
import { clock } from '../engine'
import { TileAvatarScript } from '../map/figures/TileAvatarScript'
import { AvatarType } from '../map/figures/TileAvatarVO'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingState, DonationType, Model } from '../model/rules'
import { enterArena, openArena } from '../testing/arena'
import { startGame, words } from '../testing/game'
import { onMap } from '../testing/map'
import { pointOf } from '../testing/screen'
import { forest, friend, item, tapItem } from '../testing/tiles'
import { askAside, enterAsChief, goHome, tapBuilding } from '../testing/union'
import { said, topKind } from '../testing/windows'
import { OwnerInfoManager } from './OwnerInfoManager'

/** A lost reply can bring something new to light between a tap and its request: then the player is to look again. */

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance

const late = '晚了一步，情况已经变了'
const [raptor, protoceratops] = [40005, 40002]

/** Whoever taps it sees nothing come of it, since the reply is lost. */
async function tapInVain(button: Parameters<typeof game.tap>[0], path: string): Promise<void> {
  // This has to be set before the tap, as the request goes out with it. The server may have
  // carried it out all the same, and the screen keeps the old state.
  game.loseReply(path)
  await game.tap(button, 3000)
}

/** What he saw is no longer so, and a quick second tap doesn't take what has come instead. */
async function tapTooLate(button: string): Promise<void> {
  // The point is worked out once, before the first tap, so the second hits the same place on the
  // screen whatever lies there by then.
  const spot = pointOf(button)
  await game.tap(spot, 300)
  expect(words()).toContain(late)
  await game.tap(spot, 2000)
}

test("a baby that was changed for another isn't released in its place", async () => {
  const babies = [item(raptor, [47, 47], BuildingState.hatchDone), item(protoceratops, [52, 47], BuildingState.hatchDone)]
  const release = { from: 1, dinosaur: raptor, double: false }
  await game.restart('empty', { level: 6, xp: 0, items: [...babies, item(Model.rescueCentre, [43, 43])], release })
  await game.tap('freeDino')
  await tapInVain('refreshBtn', '/rescure/runbaby/refresh')
  expect(said('dinoName')).toBe('迅猛龙\n 1/1')
  await tapTooLate('confirm')
  // The second baby is still on offer after two taps on the same spot, so neither of them released
  // it. Only the third tap, after the new name has been read, does.
  expect(said('dinoName')).toBe('原角龙\n 1/1')
  await game.tap('confirm', 3000)
  expect([topKind(), player.buildings.get(raptor)?.state, player.buildings.get(protoceratops)?.state]).toEqual([
    undefined,
    BuildingState.hatchDone,
    BuildingState.nestBuilt,
  ])
})

test('a fight is against the opponent on the screen', async () => {
  await enterArena(game)
  const before = said('panel_right/player_name')
  await tapInVain('matchingBtn', '/arena/refresh')
  expect(said('panel_right/player_name')).toBe(before)
  await tapTooLate('startFightBtn')
  const next = said('panel_right/player_name')
  // The matching window is still on top, so the late taps started no fight, neither with the old
  // opponent nor with the new one.
  expect([topKind(), next === before]).toEqual(['dinosaurMatchingWin', false])
  await game.tap('startFightBtn', 3000)
  expect([topKind(), said('rightPanel/name').slice(0, 2)]).toEqual(['dinosaurFightWin', next.slice(0, 2)])
})

test('an opponent whom a lost reply has brought, and who has been seen since, gives way to the next', async () => {
  await enterArena(game, { diamonds: 60 })
  await tapInVain('matchingBtn', '/arena/refresh')
  await game.tap('DinosaurMatchingWin/close', 2000)
  await openArena(game)
  const before = said('panel_right/player_name')
  expect(said('panel_right/price')).toBe('20')
  await game.tap('matchingBtn')
  // 60 diamonds less the 20 on the button leave 40. The refresh goes through at the first tap,
  // because reopening the arena has already shown what the lost one brought.
  expect([said('panel_right/player_name') === before, player.diamond]).toEqual([false, 40])
})

test('land costs what its button says', async () => {
  const huts = [20001, 20002, 20003].map((model, i) => item(model, [44 + 4 * i, 44]))
  await game.restart('empty', { level: 6, xp: 0, coins: 10_000, items: huts })
  await tapItem(game, forest(23))
  await tapInVain('expendBtn', '/map/buy')
  await tapItem(game, forest(24))
  const price = () => said('expendBtn').split('|').at(-1)
  // The game doesn't know yet that the first plot is sold: it still has all 10,000 coins and asks
  // 300 for the second.
  expect([price(), player.coin]).toEqual(['300', 10_000])
  await tapTooLate('expendBtn')
  // The late taps buy nothing. The 300 that are gone are for the first plot, whose reply was lost.
  expect(player.coin).toBe(9700)
  await tapItem(game, forest(24))
  expect(price()).toBe('1200')
  await game.tap('expendBtn')
  // The second plot costs its new price: 9,700 - 1,200 = 8,500, in the game and in what is saved.
  expect([player.coin, (await game.saved()).coins]).toEqual([8500, 8500])
})

test('a gift to the tribe costs what its button says', async () => {
  await enterAsChief(game)
  await tapBuilding(game, 'unionAltar')
  const price = () => said('diamondBtn').split('|').at(-1)
  const { diamonds } = await game.saved()
  expect([price(), diamonds]).toEqual(['5', player.diamond])
  // On another device, for 5 and 6.
  for (const _ of [1, 2]) await askAside('/guild/donate/buy', { type: DonationType.diamonds })
  await tapTooLate('diamondBtn')
  // 5 + 6 = 11 diamonds went on the other device and none by the late taps. The next gift, at 7,
  // makes it 18.
  expect([price(), (await game.saved()).diamonds]).toEqual(['7', diamonds - 11])
  await game.tap('diamondBtn')
  expect([price(), player.diamond]).toEqual(['8', diamonds - 18])
  await game.tap('AltarWin/closeBtn')
  await goHome(game)
})

test('a stray at home is rescued there, also when the way to a friend, long given up, still arrives', async () => {
  const strays = () => onMap(TileAvatarScript).filter(({ vo }) => vo.avatarType === AvatarType.Help)
  await game.restart('empty', { level: 8, strays: 1, items: [item(Model.rescueCentre, [42, 42])] })
  await commands.changePlayer(friend, clock.now, { strays: 1 })
  // The visit carries the game's own session, so to the server it is this player who goes to the
  // friend, while his screen stays at home.
  const body = `sid=${OwnerInfoManager.instance.sessionId}&userid=${friend}`
  await commands.askServer('/friend/visit', body, clock.now)
  await tapItem(game, strays()[0], 2200)
  expect((await game.saved()).strays).toBe(0)
  // An empty change only reads the friend's record: his stray must still be there.
  expect((await commands.changePlayer(friend, clock.now, {})).strays).toBe(1)
})

test('who wants the one slot that is taken, as only a lost reply would have told, hears why it stays so', async () => {
  const eggs = [raptor, protoceratops].map((model, i) => item(model, [47, 47 + 5 * i], BuildingState.eggBuilt))
  const items = [...eggs, item(Model.hatchingCentre, [41, 41]), item(20001, [53, 41]), item(20002, [53, 47])]
  // Only the first slot is unlocked, so both eggs compete for it.
  const hatching = [1, 2, 3].map((slot) => ({ unlocked: slot === 1, dinosaur: 0, until: 0 }))
  await game.restart('empty', { level: 6, xp: 0, coins: 100_000, items, hatching })
  game.loseReply('/dinosaur/upgrade')
  for (const model of [raptor, protoceratops]) {
    await game.play(1200)
    game.send(NoteName.UPGRADE_DINOSAUR, [model, 1])
  }
  await game.play(300)
  expect([player.hatchingCentreInfo.get(1)?.dinoId, words().includes(late)]).toEqual([raptor, true])
  // Just one of the two upgrades was refused, the second. The first took the slot although its
  // reply never came.
  expect(game.takeRefusals()).toEqual(['/dinosaur/upgrade'])
})
