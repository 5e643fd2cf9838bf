/*
 * Plays the arena while single replies of the server are lost or held back, and compares what the
 * windows say, what PlayerManager holds and what the server has saved. One game, started once,
 * serves the tests in turn, so each hands enterArena the state it needs. A reply is marked as lost
 * or held before the tap that asks for it. Most tests then let the game go on, leave the fight and
 * finish with expectSettled, which would show a fight or a price counted twice.
 */
import { expect, test } from 'vitest'
import { text } from '../../core/text'
import { clock } from '../../engine'
import type { Component, List } from '../../kit'
import { DinosaurInColosseumUtils } from '../../model/DinosaurInColosseumUtils'
import { PlayerManager } from '../../model/PlayerManager'
import { dayLength } from '../../model/rules'
import { enterArena, fighter, leaveFight, openArena, sufferDefeat, team } from '../../testing/arena'
import { find, startGame, words } from '../../testing/game'
import { pointOf } from '../../testing/screen'
import { said, topKind } from '../../testing/windows'

/** Whatever the line loses or holds up: a wanted fight is fought once and shown as it was, and everything is paid once. */

const game = await startGame({ flags: ['--neighbours', 'lively'] })
const store = PlayerManager.instance

const [first, second, third, fourth] = team
const swapped = [second, first, third, fourth]
/**
 * Wounded fighters make the start button ask about healing first. With 500 food and 60 diamonds at
 * hand, a wrong charge would show.
 */
const hurt = () => ({ fighters: team.map((model) => fighter(model, 5, 800)), fightFood: 500, diamonds: 60 })
const mostOf = (model: number) => DinosaurInColosseumUtils.getDinosaurMaxHP(model, 5)
/** Some may have got a few points back meanwhile. */
const hurtBars = team.map((model) => expect.stringMatching(`^80\\d/${mostOf(model)}$`))
/** The health bars of the left side, place by place. */
const bars = () => [1, 2, 3, 4].map((place) => said(`slot${place}/hpValue`))

const isFightOpen = () => topKind() === 'dinosaurFightWin'
const heardOfBadLine = () => words().includes(text('net_error'))

/** Without healing. */
async function loseFight(): Promise<void> {
  // Has to come before the taps, since the request goes out with the answer to the question.
  game.loseReply('/arena/fight')
  await game.tap('startFightBtn')
  // No wait here: the next line itself watches for the message about the line.
  await game.tap('leftBtn', 0)
  await game.until(heardOfBadLine)
  // The fight window hasn't opened, though the server may already count the fight.
  expect(topKind()).toBe('dinosaurMatchingWin')
}

/** The first two change places. */
async function saveSwapped(): Promise<void> {
  await game.tap('panel_left/editBtn')
  // Dropping the first fighter on the second one's place is what swaps the two.
  await game.drag('DinoFormationEditWin/dino1', pointOf('DinoFormationEditWin/dino2'))
  await game.tap('saveBtn', 100)
}

/** The game and the server know of the same wounds and the same fights. */
async function expectSettled(fought: number): Promise<void> {
  // Read from the server's side; all that follows holds the game's own numbers against it.
  const { arena, fighters, diamonds, honour } = await game.saved()
  expect(arena.today.fought).toBe(fought)
  // Five fights a day: after one the line says 4, on a new day 5 again.
  expect(said('tips')).toBe(`今日剩余挑战次数:${5 - fought}`)
  // Compared by position, so the saved fighters have to stand in the order of `team`, whatever the
  // line-up is.
  expect(team.map((model) => store.fightDinosaurInfo.get(model)!.currentHP)).toEqual(fighters.map(({ health }) => health))
  expect([store.diamond, store.honorValue]).toEqual([diamonds, honour])
}

test('a fight whose reply was lost is told with the next one, however he answers then', async () => {
  await enterArena(game, hurt())
  const opponent = said('panel_right/player_name')
  await loseFight()
  await game.tap('startFightBtn')
  // This time he chooses healing, unlike in loseFight.
  await game.tap('rightBtn', 0)
  await game.until(isFightOpen)
  expect([bars(), said('rightPanel/name')]).toEqual([hurtBars, opponent])
  await leaveFight(game)
  // The healing he has just chosen isn't charged: what he saw was the first fight, fought without
  // it, so all 500 portions are left.
  expect(store.fightDinosaurFoodNumber).toBe(500)
  await expectSettled(1)
})

test('a fight lost in the evening is told in the morning, answers the question about it, and leaves no trace on the new day', async () => {
  await enterArena(game, hurt())
  await loseFight()
  await game.tap('startFightBtn')
  expect(topKind()).toBe('dinosaurConfirmWin')
  // The day changes while the question is still open, so the fight belongs to yesterday and the
  // question to a fight that is already over.
  clock.now += dayLength
  // The game asks by itself for what comes with time, and hears of the fight first.
  await game.until(isFightOpen)
  expect(bars()).toEqual(hurtBars)
  await leaveFight(game)
  // The question has gone as well; otherwise it would be on top here.
  expect(topKind()).toBe('dinosaurMatchingWin')
  // Yesterday's fight leaves today's count at 0, while wounds and honour must still agree.
  await expectSettled(0)
})

test('an opponent lost in the evening comes in the morning, and the next one is free', async () => {
  await enterArena(game, { diamonds: 60 })
  const before = said('panel_right/player_name')
  game.loseReply('/arena/refresh')
  await game.tap('matchingBtn', 0)
  await game.until(heardOfBadLine)
  clock.now += dayLength
  await game.until(() => said('panel_right/player_name') !== before)
  // Yesterday's change of opponent isn't counted today, so the price reads as free and the
  // server's count is 0.
  expect([said('panel_right/price'), (await game.saved()).arena.today.refreshed]).toEqual(['免费', 0])
})

test('a lost fight that comes with a new line-up shows those who have fought, and the next one the new line-up', async () => {
  await enterArena(game, hurt())
  await loseFight()
  await saveSwapped()
  // Nobody has tapped the start button again: the reply to the saved line-up brings the fight
  // along.
  await game.until(isFightOpen)
  // Still in the order of `team`, as the fight took place before the swap.
  expect(bars()).toEqual(hurtBars)
  await leaveFight(game)
  await game.tap('DinoFormationEditWin/backBtn')
  await expectSettled(1)
  expect((await game.saved()).formation).toEqual(swapped)
})

test('a line-up whose reply is late is the one that he sees and that fights', async () => {
  await enterArena(game, { diamonds: 60 })
  const names = () => words(find('panel_left')).filter((word) => word.includes('LV.'))
  const before = names()
  // Keeps the reply back until the returned function is called.
  const arrive = game.holdReply('/arena/formation/setup')
  await saveSwapped()
  await game.tap('DinoFormationEditWin/backBtn')
  // Until the server has answered, the window goes on showing the old line-up.
  expect(names()).toEqual(before)
  arrive()
  await game.play(500)
  expect(names()).toEqual([before[1], before[0], before[2], before[3]])
  await game.tap('startFightBtn', 0)
  await game.until(isFightOpen)
  // Nobody was wounded here, so the bars are full, and their order is that of the new line-up.
  expect(bars()).toEqual(swapped.map((model) => `${mostOf(model)}/${mostOf(model)}`))
  await leaveFight(game)
  await expectSettled(1)
})

test('however often he taps while an answer is on its way, he gets one opponent and one fight, and can go on at once', async () => {
  await enterArena(game, { diamonds: 60 })
  for (const [path, button] of [
    ['/arena/refresh', 'matchingBtn'],
    ['/arena/fight', 'startFightBtn'],
  ]) {
    const arrive = game.holdReply(path)
    // The reply is held through all three rounds, 9500 in waits, so impatient taps come early as
    // well as late.
    for (const wait of [500, 4000, 5000]) {
      await game.tap(button, 0)
      // The other button is tried too: no new opponent may be asked for while a fight is on its
      // way.
      await game.tap('matchingBtn', wait)
    }
    expect(game.asked(path)).toHaveLength(1)
    arrive()
    await game.play(100)
  }
  await leaveFight(game)
  // Still the one request from the first round, so the taps during the fight asked for nothing.
  expect(game.asked('/arena/refresh')).toHaveLength(1)
  await game.tap('matchingBtn')
  // The first change was free and this one costs 20, which leaves 40 of 60.
  expect(store.diamond).toBe(40)
  await expectSettled(1)
})

test('two taps on the free opponent cost nothing, also when he comes between them', async () => {
  await enterArena(game, { diamonds: 60 })
  await game.tap('matchingBtn', 500)
  const opponent = said('panel_right')
  // Comes 500 after the first tap, when the new opponent may already be there, and must not be
  // taken as a wish for another.
  await game.tap('matchingBtn', 1000)
  expect([said('panel_right'), store.diamond]).toEqual([opponent, 60])
  // After a further 1000 the tap counts as meant, and the paid change takes 20.
  await game.tap('matchingBtn')
  expect(store.diamond).toBe(40)
})

test('what the line has kept from the window comes when it is asked for again', async () => {
  // Set before the arena opens, because opening it is what asks for this.
  game.loseReply('/arena/getInfo')
  await enterArena(game, { diamonds: 60 })
  await game.until(() => find('again'))
  // Without the server's answer there is nobody to fight, so the start button is missing.
  expect(find('startFightBtn')).toBeUndefined()
  await game.tap('again')
  expect(said('panel_right/player_name')).toMatch(/./)
  await expectSettled(0)
})

test('a fight counts once when the arena has been closed and opened again before its reply', async () => {
  await enterArena(game)
  const arrive = game.holdReply('/arena/fight')
  await game.tap('startFightBtn')
  await game.tap('DinosaurMatchingWin/close', 2000)
  await openArena(game)
  // The reply reaches a window opened after the request was made.
  arrive()
  await leaveFight(game)
  await expectSettled(1)
})

test('a revenge whose reply was lost is told with the next tap, which costs no other fight', async () => {
  await enterArena(game)
  const index = await sufferDefeat(game)
  await openArena(game)
  await game.tap('tab_record')
  // Looked up anew at each call, so that no row of an earlier list is kept.
  const row = () => (find('DinosaurMatchingWin/list') as List).childAt(index) as Component
  // Kept from before the revenge, to recognise the opponent by name later.
  const avenged = words(row()).join('')
  game.loseReply('/arena/warLog/revenge')
  await game.tap(row().child('revengeBtn')!, 0)
  await game.until(heardOfBadLine)
  expect([topKind(), avenged]).toEqual(['dinosaurMatchingWin', expect.stringContaining('你失败了')])

  await game.tap('tab_fight')
  await game.tap('startFightBtn', 0)
  await game.until(isFightOpen)
  // The start button shows the revenge on the one from the record, not a fight with the opponent
  // on offer.
  expect(avenged).toContain(said('rightPanel/name'))
  await leaveFight(game)
  // The revenge has used one of the five fights, and the tap on the start button none.
  expect([said('tips'), (await game.saved()).arena.today.fought]).toEqual(['今日剩余挑战次数:4', 1])
})
