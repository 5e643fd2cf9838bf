/*
 * Plays the arena through its windows, from entering and tapping to the texts on screen, the
 * requests sent and the saved state. One game is started for the whole file and shared by the
 * tests, so each test sets up its own arena with enterArena before it taps anything. Replies can
 * be lost, held back or replaced, which lets the tests check what the window does when the line is
 * bad.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import type { Component, List } from '../../../kit'
import { PlayerManager } from '../../../model/PlayerManager'
import { DailyTaskTarget, type Opponent } from '../../../model/rules'
import { enterArena, fighter, foughtOut, leaveFight, openArena, sufferDefeat, team } from '../../../testing/arena'
import { find, startGame, words } from '../../../testing/game'
import { screen, screens } from '../../../testing/home'
import { tapTask } from '../../../testing/tasks'
import { fieldsAsked } from '../../../testing/tiles'
import { said, topKind } from '../../../testing/windows'

const game = await startGame({ flags: ['--neighbours', 'lively'] })
const store = PlayerManager.instance

/**
 * Fails if the path has not been asked for yet, so it belongs after the tap that sends the
 * request.
 */
const lastReply = (path: string) => game.asked(path).at(-1)!.reply!
const row = (index: number) => (find('DinosaurMatchingWin/list') as List).childAt(index) as Component
const hurt = (health: number) => team.map((model) => fighter(model, 5, health))

test('a fight is played from the health before it, and leaves wounds, honour and the next opponent', async () => {
  // One fighter has 1000 of his 1344 health, which is enough to bring up the question before the
  // fight.
  await enterArena(game, { honour: 12_345, fighters: team.map((model) => fighter(model, 5, model === team[0] ? 1000 : undefined)) })
  const first = lastReply('/arena/getInfo').opp as Opponent
  expect(said('panel_left')).toMatch(/原角龙LV\.5\|1000\/1344.*1\.2万\|战斗力:\d+\|编辑阵型\|-等级6/)
  expect(said('panel_right')).toContain(`${first.honor}`)
  expect(said('tips')).toBe('今日剩余挑战次数:5')

  await game.tap('startFightBtn')
  // Closing the question must neither start a fight nor close the arena.
  await game.tap('DinosaurConfirmWin/close')
  expect([topKind(), game.asked('/arena/fight')]).toEqual(['dinosaurMatchingWin', []])
  await game.tap('startFightBtn')
  // The left button fights without feeding, so the fight has to begin at 1000 of 1344.
  await game.tap('leftBtn', 0)
  await game.until(() => topKind() === 'dinosaurFightWin')
  const { leftHp, addHonor, opp } = lastReply('/arena/fight') as { leftHp: number[]; addHonor: number; opp: Opponent }
  expect(said('slot1/hpValue')).toBe('1000/1344')
  // The reply with the new health has already come, but the arena's window must not give the
  // result away before the fight has been shown.
  expect(said('panel_left')).toContain('1000/1344')
  expect(said('rightPanel/name')).toBe(first.nickname)
  await leaveFight(game)
  expect(said('panel_left')).toContain(`${leftHp[0]}/1344`)
  expect(said('panel_right/player_name')).toBe(opp.nickname)
  expect([said('tips'), store.honorValue]).toEqual(['今日剩余挑战次数:4', 12_345 + addHonor])
})

test.each([
  ['阵型为空，请先编辑阵型', () => ({ formation: [0, 0, 0, 0] })],
  ['当前上阵恐龙血量不足，请喂食后再战斗！', () => ({ fighters: hurt(1) })],
])('no fight: %s', async (tip, fields) => {
  // With 1 health each, all four count as knocked out, so the tip appears instead of the question
  // about feeding.
  await enterArena(game, fields())
  await game.tap('startFightBtn', 300)
  expect(words()).toContain(tip)
  expect([topKind(), game.asked('/arena/fight')]).toEqual(['dinosaurMatchingWin', []])
})

test('feeding takes the food that the button names; without it the kitchen opens', async () => {
  // One fighter lacks 100 health and the other 48; together the button asks 2 food for them.
  const lineUp = () => ({ formation: [40002, 40001, 0, 0], fighters: [fighter(40002, 5, 1244), fighter(40001, 5, 1800)] })
  await enterArena(game, { ...lineUp(), fightFood: 1 })
  expect(said('feedbtn')).toBe('一键喂食|2')
  await game.tap('feedbtn')
  expect(topKind()).toBe('dinosaurKitchenWin')

  // Exactly the food needed is enough, and it leaves 0.
  await enterArena(game, { ...lineUp(), fightFood: 2 })
  await game.tap('feedbtn')
  expect(said('panel_left')).toMatch(/1344\/1344.*1848\/1848/)
  expect([said('addFoodBtn'), said('feedbtn')]).toEqual(['0', '一键喂食'])
  // Both are at full health now, so the need is 0 and no request is made.
  await game.tap('feedbtn', 300)
  expect(words()).toContain('没有需要喂食的恐龙')
})

test('another opponent is free once, then costs twenty diamonds', async () => {
  await enterArena(game, { diamonds: 39 })
  expect(said('panel_right/price')).toBe('免费')
  await game.tap('matchingBtn')
  expect(said('panel_right/price')).toBe('20')
  await game.tap('matchingBtn')
  expect(said('panel_right/player_name')).toBe((lastReply('/arena/refresh').opp as Opponent).nickname)
  await game.tap('matchingBtn')
  // Of 39 diamonds the free refresh takes none and the second takes 20. The 19 left are too few
  // for the third, which opens the shop and sends no request.
  expect([store.diamond, game.asked('/arena/refresh').length, game.heard(NoteName.OPEN_DIAMOND_SHOP).length]).toEqual([19, 2, 1])
})

test('a fight whose reply was lost is seen with the next tap, and neither it nor another opponent is paid twice', async () => {
  await enterArena(game, { diamonds: 20, fighters: hurt(800), fightFood: 100 })
  for (const [path, button] of [
    ['/arena/dinosaur/speedFeed', 'feedbtn'],
    ['/arena/refresh', 'matchingBtn'],
    ['/arena/fight', 'startFightBtn'],
  ]) {
    // Each of the three requests loses its reply once: the first tap brings the network error and
    // leaves the arena open, the second tap gets the result.
    game.loseReply(path)
    await game.tap(button, 1100)
    expect([words().includes(text('net_error')), topKind()]).toEqual([true, 'dinosaurMatchingWin'])
    await game.tap(button)
  }
  await leaveFight(game)
  const { arena, fightFood } = await game.saved()
  // Every button was tapped twice, yet the saved day holds one fight and one refresh. That refresh
  // was the free one, so the 20 diamonds are still there.
  expect(arena.today).toMatchObject({ fought: 1, refreshed: 1 })
  expect([said('tips'), store.diamond, said('addFoodBtn')]).toEqual(['今日剩余挑战次数:4', 20, String(fightFood)])
})

test('whoever comes by a task is shown the start button, but nothing in the log; whoever has no line-up, its editor', async () => {
  await enterArena(game, { formation: [0, 0, 0, 0] })
  // This tap ends in a tip about the empty line-up and never reaches startFight, so the arrow has
  // to stay on the editor's button.
  await game.tap('startFightBtn')
  expect(find('editBtn/HomeArrowAni')).toBeDefined()
  await game.tap('editBtn')
  await game.tap('quickFormationBtn')
  await game.tap('saveBtn')
  await game.tap('DinoFormationEditWin/backBtn')
  // The tap on the editor's button has removed the arrow. Saving a line-up draws the side again
  // but adds no new one.
  expect(find('DinosaurMatchingWin/HomeArrowAni')).toBeUndefined()

  // With a full line-up, only the way in by a task brings up the arrow.
  await game.restart('started', { arenaTaught: true, fighters: hurt(600), formation: team })
  await tapTask(game, DailyTaskTarget.dinosaurFight)
  const arrows = []
  for (const tab of ['tab_fight', 'tab_record', 'tab_fight']) {
    await game.tap(tab)
    arrows.push(Boolean(find('startFightBtn/HomeArrowAni')))
  }
  // The tabs don't remove the arrow; it goes out of sight with the start button and is back with
  // it.
  expect(arrows).toEqual([true, false, true])
})

test('an extra fight counts as bought once it has been fought', async () => {
  await enterArena(game, { ...foughtOut(), diamonds: 10, fighters: hurt(600) })
  const price = () => said('DinosaurPurchaseFightTimesConfirmWin/price')
  const buy = async () => {
    // Confirming leads on to the health question after a short delay, as the fighters are hurt.
    // Its right button feeds them and fights.
    await game.tap('confirmBtn', 2000)
    await game.tap('rightBtn')
  }
  // The first extra fight fails on the way, so it must not count as bought.
  game.answerNext('/arena/fight', new Error('lost'))
  await game.tap('startFightBtn')
  await buy()
  await game.play(5000)

  await game.tap('startFightBtn')
  // Still the price of the first extra fight, though one had been confirmed before.
  expect(price()).toBe('2')
  await buy()
  expect(game.asked('/arena/fight').at(-1)!.body).toContain('speedFeed=true')
  await leaveFight(game)
  await game.tap('startFightBtn')
  // The fight that took place cost 2 of the 10 diamonds, and the next one now costs 4.
  expect([store.diamond, price()]).toEqual([8, '4'])
})

test("the log tells of the neighbours' attacks; one can be replayed, and a defeat avenged once", async () => {
  await enterArena(game)
  await game.tap('tab_record')
  expect(words()).toContain('快去跟大家比试一下吧~')
  const index = await sufferDefeat(game)
  await openArena(game)
  await game.tap('tab_record')
  expect(words(row(index)).join('')).toMatch(/败.*对你发起了挑战，你失败了。/)

  await game.tap(row(index).child('playBackBtn')!)
  // A replay closed halfway leads back to the arena, and the same record can then be played again
  // to its end.
  await game.tap('DinosaurFightWin/close')
  expect(topKind()).toBe('dinosaurMatchingWin')
  await game.tap(row(index).child('playBackBtn')!)
  await game.until(() => find('resultPanel'), 90_000)
  await game.play(600)
  expect(said('rightPanel/level')).toBe('等级6')
  // A replay's result has no buttons for sharing or strengthening, and it leaves the honour as it
  // was.
  expect([find('resultPanel/share'), find('resultPanel/strengthen'), store.honorValue]).toEqual([undefined, undefined, 0])
  const result = words(find('resultPanel'))
  expect(result).toEqual(expect.arrayContaining(['失败', '+0']))
  // The whole beaten team ends at 1 health, not at 0.
  expect(result.filter((word) => word.startsWith('1/')).sort()).toEqual(['1/1162', '1/1344', '1/1568', '1/1848'])
  await game.tap('resultPanel/close')

  await game.tap(row(index).child('revengeBtn')!)
  await leaveFight(game)
  // Nobody is hurt, so no question comes up and the revenge goes out without feeding.
  expect(game.asked('/arena/warLog/revenge')[0].body).toContain('speedFeed=false')
  expect(row(index).child('revengeBtn')!.enabled).toBe(false)
  await game.tap('tab_fight')
  // A revenge uses up one of the day's 5 fights too.
  expect(said('tips')).toBe('今日剩余挑战次数:4')
})

test('a name in the log is no markup, and each line replays its own fight', async () => {
  await enterArena(game)
  // Months count from 0 here, so 9 is October, as the row's text shows below.
  const logTime = new Date(2019, 9, 1, 8, 5).getTime()
  const line = { id: 1, type: 1, winStatus: 1, addHonor: 25, canRevenge: false, logTime }
  game.answerNext('/arena/warLog/getInfo', {
    ret: 0,
    logs: [
      { ...line, oppNickname: '一二三四五六七八' },
      { ...line, id: 2, oppNickname: '[/color][url=x]', logTime: logTime + 1 },
      { ...line, id: 3, oppNickname: '强盗', type: 2, winStatus: 2, logTime: logTime - 1 },
    ],
  })
  await game.tap('tab_record')
  // The log is sorted by time with the newest first: ids 2, 1 and 3, though the reply has them as
  // 1, 2 and 3. The name must appear letter by letter, brackets included.
  expect(words(row(0)).join('')).toContain('你在对[/color][url=x]发起')
  expect(words(row(1)).join('')).toMatch(/胜.*你在对一二三四五六七八发起.*获得 25.*10月01日 08:05/)
  expect(words(row(2)).join('')).toMatch(/胜.*强盗对你发起了挑战，你胜利了。/)
  await game.tap(row(1).child('playBackBtn')!)
  // Row 1 shows id 1. Had the row kept to the order of the reply, it would have asked for id 2.
  expect(fieldsAsked(game, '/arena/warLog/replay')).toEqual(['id=1'])
})

test('a fight is shown also when the arena has been closed before its reply', async () => {
  await enterArena(game)
  // The reply is held back until the arena's window has been closed.
  const arrive = game.holdReply('/arena/fight')
  await game.tap('startFightBtn', 100)
  await game.tap('DinosaurMatchingWin/close', 2000)
  expect([topKind(), screen()]).toEqual([undefined, screens.selected])
  arrive()
  // The fight opens all the same, and leaving it must not bring the arena back.
  await leaveFight(game)
  expect([topKind(), screen()]).toEqual([undefined, screens.selected])
  // The wounds reach the model although no arena window was there to show them.
  expect(store.fightDinosaurInfo.get(team[0])!.currentHP).toBe((lastReply('/arena/fight').leftHp as number[])[0])
})
