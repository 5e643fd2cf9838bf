/*
 * Plays the real game against small parks and checks which buttons the selected row shows, with
 * their words, places and prices. The tests share one running game: `begin` restarts it with a
 * park, `select` sends the note of a selection, lets the game run on and reads the row back from
 * the panel. Some tests then change the managers or global switches directly, which spares them
 * another park. Expected words are listed from the right, as the row is laid out.
 */
import { afterEach, expect, test } from 'vitest'
import type { Item, Player } from '../../../../server/park/Player'
import { Global } from '../../../core/Global'
import { NoteName } from '../../../core/NoteName'
import { PlatConfig } from '../../../core/PlatConfig'
import { clock } from '../../../engine'
import { PlayerManager } from '../../../model/PlayerManager'
import { UnionManager } from '../../../model/UnionManager'
import { BuildingState, DailyTaskTarget, LostCentreTaskStatus } from '../../../model/vo'
import { startGame, words } from '../../../testing/game'
import { homeView, items, screen, screens } from '../../../testing/home'
import { UI_HomeArrowAni } from '../../../ui/home'

const game = await startGame({ park: 'empty' })
const minute = 60_000
/**
 * Both the model of a dinosaur and the number it is selected by. Other buildings are selected by
 * their position in `items`, counted from 1.
 */
const dinosaur = 40001
/**
 * The four stages under way have even numbers, which `isAtWork` below counts on.
 */
const { building, built, nestBuilding, nestBuilt, eggBuilding, eggBuilt, hatching, hatchDone } = BuildingState
const panel = () => homeView().ui.m_selectedPanel

// These switches are global and would otherwise reach into the next test: a month card adds a
// button to invited land, and without videos the speed-up button is missing. The hook also runs
// after a failed test.
afterEach(() => {
  Global.MONTHCARD = false
  PlatConfig.CanWatchAD = true
})

/** The words on each button, from the right. */
const row = () =>
  panel()
    .children.filter((child) => child.visible && !(child instanceof UI_HomeArrowAni))
    .sort((a, b) => b.x - a.x)
    .map((button) => words(button).join(' '))

/**
 * `park` is spread last, so a test can override the defaults. The 9000 coins are what the
 * collecting test adds to.
 */
const begin = (park: Partial<Player>) => game.restart('empty', { level: 8, coins: 9000, diamonds: 50, lastId: 50, ...park })

/**
 * The body is an id, or an id with the daily task whose button the arrow shall point at.
 */
async function select(body: unknown, note: string = NoteName.MAP_SELECT_BUILDING): Promise<string[]> {
  game.send(note, body)
  await game.play(1200)
  // Without this, a selection that was ignored could pass by the words of the row before.
  expect(screen()).toBe(screens.selected)
  return row()
}

/** Half a minute more, which passes before anybody looks. */
const working = (minutes: number, speedUps = 3): Partial<Item> => ({ until: clock.now + (minutes + 0.5) * minute, speedUps })

test('buildings have the buttons of their kind and state', async () => {
  // Among the timed cases, 10.5 minutes cost 4 diamonds and 65.5 minutes cost 22. With no
  // speed-ups left that button is missing, and a wait that is already over shows neither of the
  // two.
  const cases: [Partial<Item> & { model: number }, string[]][] = [
    [{ model: 30001 }, ['编辑']],
    [{ model: 20001 }, ['编辑', '信息']],
    [{ model: 20012 }, ['编辑', '孵化']],
    [{ model: 20013 }, ['编辑', '特殊恐龙', '约会']],
    [{ model: 20015 }, ['编辑', '信息', '厨房', '餐厅']],
    [{ model: 20017 }, ['编辑', '信息', '训练', '对战']],
    [{ model: 20018 }, ['编辑', '信息', '仓库']],
    [{ model: 20002, state: building, ...working(10) }, ['编辑', '信息', '立即完成 10分 4', '建造加速 剩余3次']],
    [{ model: 20003, state: building, ...working(65, 0) }, ['编辑', '信息', '立即完成 1小时5分钟 22']],
    [{ model: 20004, state: building, until: clock.now, speedUps: 3 }, ['编辑', '信息']],
  ]
  await begin({ items: items(...cases.map(([item]) => item)) })
  const rows = []
  // One after the other, since there is one game and one row.
  for (const i of cases.keys()) rows.push(await select(i + 1))
  expect(rows).toEqual(cases.map(([, wanted]) => wanted))
  await select(5)
  const places = [panel().m_editBtn, panel().m_buildingInfoBtn, panel().m_kitchenBtn, panel().m_dinnerBtn].map(({ x, y }) => [x, y])
  // Neighbours lie one button and one gap apart, 145 in all: 1259, 1259 - 145 = 1114, and so on.
  expect(places).toEqual([1259, 1114, 969, 824].map((x) => [x, 75]))
})

test.each<[BuildingState, unknown[]]>([
  [building, ['编辑', '信息', '立即完成 10分 4', '建造加速 剩余3次']],
  [built, ['编辑', '收取金币 12', '信息', '筑巢 < 1分钟 0 100']],
  [nestBuilding, ['编辑', '信息', '立即完成 10分 4', '筑巢加速 剩余3次', '升级']],
  [nestBuilt, ['编辑', '收取金币 15', '信息', '产蛋 < 1分钟 0 100', '升级']],
  [eggBuilding, ['编辑', '信息', '立即完成 10分 4', '生产加速 剩余3次', '升级']],
  [eggBuilt, ['编辑', '收取金币 18', '信息', '孵化 10分 0 150', '升级']],
  [hatching, ['编辑', '信息', '立即孵化 10分 4', '孵化加速 剩余3次', '升级']],
  [hatchDone, ['编辑', '收取金币 27', '信息', '升级']],
])('a dinosaur in state %i, in a park with an arena', async (state, wanted) => {
  const isAtWork = state % 2 === 0
  // Only the grown dinosaur is a fighter, which is what takes the grey off its level-up button.
  const fighters = state === hatchDone ? [{ dinosaur, level: 1, xp: 0, health: 1, skills: [1, 1] as [number, number], rested: 0 }] : []
  await begin({ items: items({ model: dinosaur, state, collected: 1, ...(isAtWork && working(10)) }, 20017), fighters })
  expect(await select(dinosaur)).toEqual(wanted)
  // The first two states have no level-up button, so there is nothing to check.
  if (state > built) expect(panel().m_dinosaurLevelUpBtn.greyed).toBe(state !== hatchDone)
})

test('a date and a trip take the place of a stage, and their prices are rounded down', async () => {
  await begin({
    items: items(dinosaur, 40002, { model: 40003, state: hatchDone }, 20013),
    breeding: [{ unlocked: true, dinosaur: 40011, until: clock.now + 179_000 }],
    fighters: [{ dinosaur: 40003, level: 1, xp: 0, health: 1, skills: [1, 1], rested: 0 }],
    trips: [{ slot: 1, dinosaur: 40003, until: clock.now + 19.5 * minute }],
  })
  // 179 seconds do not fill the span that one diamond takes off, so the price is 0 and the label
  // says it is free.
  expect(await select(40002)).toEqual(['编辑', '信息', '结束约会 2分钟 免费'])
  expect(panel().m_dateFinishNowBtn.data).toEqual({ cost: 0 })
  expect(await select(40003)).toEqual(['编辑', '信息', '结束训练 19分 1'])
  expect(panel().m_exploreFinishNow.m_scaleBtn.playing).toBe(true)
  // Its animation has to stop when its row goes, even though the button object stays in the panel.
  expect(panel().m_dateFinishNowBtn.m_scaleBtn.playing).toBe(false)
})

test('the lost-and-found centre offers its task, or the next one for a video and then for diamonds', async () => {
  await begin({ items: items(20016) })
  const { Normal, Achieve } = LostCentreTaskStatus
  const rows = []
  // A running task is offered whatever the time; a finished one gives way to the next as soon as
  // its start has passed. Before that the next one costs a video, and after three of them 420
  // diamonds.
  for (const [status, minutes, todayFlushTimes] of [
    [Normal, 70.5, 0],
    [Achieve, -1, 0],
    [Achieve, 70.5, 0],
    [Achieve, 70.5, 3],
  ]) {
    PlayerManager.instance.finderTaskInfo = { id: 1, status, nextTaskStartTime: clock.now + minutes * minute, todayFlushTimes }
    // The first two are the edit and info buttons, the same in the four cases.
    rows.push((await select([1, DailyTaskTarget.lostCentre])).slice(2))
  }
  expect(rows).toEqual([['寻找失物'], ['寻找失物'], ['新任务 1时10分 1/3'], ['新任务 1时10分 420']])
})

test('when the wait for the next lost thing ends, its centre no longer sells it', async () => {
  await begin({ items: items(20016) })
  PlayerManager.instance.finderTaskInfo = {
    id: 1,
    status: LostCentreTaskStatus.Achieve,
    nextTaskStartTime: clock.now + 5000,
    todayFlushTimes: 0,
  }
  expect(await select(1)).toContain('新任务 < 1分钟 1/3')
  // Longer than the rest of the 5 seconds, because the row looks at the time only every so many
  // frames.
  await game.play(8000)
  // Nothing was selected anew: the row rebuilt itself because a button was due that it had not
  // begun with.
  expect(row()).toEqual(['编辑', '信息', '寻找失物'])
})

test('land is opened, finished at once, or left to an invitation', async () => {
  await begin({ land: [{ slot: 28, order: 1, open: false, until: clock.now + 10.5 * minute, speedUps: 2 }] })
  expect(await select(23, NoteName.MAP_SELECT_EXPAND_LAND)).toEqual(['扩建 16分 1 1200'])
  // -1 names no task, so no arrow appears.
  expect(await select([28, -1], NoteName.MAP_SELECT_EXPAND_LAND)).toEqual(['立即完成 10分 4', '扩建加速 剩余2次'])
  expect(await select(24, NoteName.MAP_SELECT_INVITE_EXPAND_LAND)).toEqual(['邀请好友'])
  Global.MONTHCARD = true
  expect(await select(24, NoteName.MAP_SELECT_INVITE_EXPAND_LAND)).toEqual(['邀请好友', '月卡'])
  // Two speed-ups are left on this slot, yet their button goes when videos cannot be watched.
  PlatConfig.CanWatchAD = false
  expect(await select(28, NoteName.MAP_SELECT_EXPAND_LAND)).toEqual(['立即完成 10分 4'])
})

test('tribe and month card put their cuts on a mark, and leave the price as it is', async () => {
  await begin({ items: items(dinosaur) })
  const techs = [102, 103].map((skillId) => ({ skillId, level: 1 }))
  Object.assign(PlayerManager.instance, { monthCardEndTime: clock.now + 60 * minute, isMonthCardEffective: true })
  const marks = []
  // With `unionId` 0 the tribe's cut is gone although its techs are still listed, and the card
  // counts only while `MONTHCARD` is set. Both together add up: 1 + 10 = 11 and 2 + 10 = 12
  // percent.
  for (const [unionId, hasCard] of [
    [1, false],
    [0, true],
    [1, true],
  ] as const) {
    Object.assign(UnionManager.instance, { unionId, unionInfo: techs })
    Global.MONTHCARD = hasCard
    await select([dinosaur, DailyTaskTarget.collectCoin])
    const { m_discountLabel: mark, data } = panel().m_upgrade_buildNestBtn
    marks.push([mark.m_c1.selectedIndex, ...words(mark)])
    expect(data).toEqual({ cost: 100, keeper: 0 })
  }
  expect(marks).toEqual([
    [3, '-1%', '-2%'],
    [2, '-10%', '-10%'],
    [1, '-11%', '-12%'],
  ])
  expect(await select(23, NoteName.MAP_SELECT_EXPAND_LAND)).toEqual(['扩建 < 1分钟 1 300 -50% -50%'])
})

test('collecting empties its button, which fills again by itself', async () => {
  await begin({ items: items({ model: 20021, collected: 1 }) })
  await select(1)
  const button = panel().m_collectBtn
  const offered = Number(button.m_collectedCoins.text)
  await game.tap(button, 300)
  expect(PlayerManager.instance.coin).toBe(9000 + offered)
  expect([button.enabled, button.m_collectedCoins.text]).toEqual([false, ''])
  // No new selection is made here; the refresh loop has to bring the button back.
  await game.until(() => button.enabled, 5 * minute)
  expect(button.m_collectedCoins.text).toBe('1')
})

test("when a countdown ends its buttons go, the gap closes, and a task's arrow follows its button", async () => {
  await begin({ items: items({ model: dinosaur, state: nestBuilding, until: clock.now + 20_000, speedUps: 3 }, 20017) })
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  expect(await select([dinosaur, DailyTaskTarget.dinosaurLevelUp])).toContain('立即完成 < 1分钟 1')
  const arrow = panel().children.find((child) => child instanceof UI_HomeArrowAni)!
  // The level-up button is fifth, so x is 1259 - 4 * 145 = 679, and the arrow stands 110 above the
  // middle of the row: 75 - 110 = -35.
  expect([arrow.x, arrow.y]).toEqual([679, -35])
  await game.play(20_000)
  expect(row()).toEqual(['编辑', '信息', '升级'])
  // With two buttons gone it is third: 1259 - 2 * 145 = 969.
  expect([panel().m_dinosaurLevelUpBtn.x, arrow.x]).toEqual([969, 969])
  // The second item is the arena, selected without a task, so the arrow must leave the panel.
  await select(2)
  expect(arrow.parent).toBeFalsy()
})
