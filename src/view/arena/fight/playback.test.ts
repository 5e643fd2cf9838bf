/*
 * Plays whole fights in the running game and compares what the window shows with the report behind
 * them. The first test lets the server decide; the others go through playBack, which answers the
 * next fight request with the tutorial's reply and rounds of the test's choosing. Then they wait
 * for a visible moment, such as a number starting to move, and read the cells by slot. They share
 * one started game, and each enters the arena anew.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { ViewType } from '../../../core/ViewType'
import { Film, stage } from '../../../engine'
import type { ProgressBar } from '../../../kit'
import { MapGridManager } from '../../../map/MapGridManager'
import { GameConfigManager } from '../../../model/config'
import { tutorialFight } from '../../../model/opponents'
import { PlayerManager } from '../../../model/PlayerManager'
import { type FightOutcome, type HitEntry, WinStatus } from '../../../model/rules'
import { Plat } from '../../../platform/Plat'
import { enterArena, fighter } from '../../../testing/arena'
import { find, shown, startGame, words } from '../../../testing/game'
import { pointOf } from '../../../testing/screen'
import { said } from '../../../testing/windows'
import type { UI_DinosaurFightCell } from '../../../ui'
import { QRCode } from '../../common/QRCode'
import { PopupManager } from '../../windows/PopupManager'

const game = await startGame()

const cell = (slot: number) => find(`slot${slot}`) as UI_DinosaurFightCell
const health = (slot: number) => Number.parseInt(cell(slot).m_hpValue.text, 10)
const untilResult = () => game.until(() => find('resultPanel'), 120_000)

test.each([
  [1, [40001, 0, 0, 0]],
  [7, [0, 40007, 40008, 40005]],
  [25, [40003, 40077, 40009, 40010]],
])("a fight at level %i ends with the report's health on every bar", async (level, formation) => {
  await enterArena(game, { formation, fighters: formation.filter(Boolean).map((model) => fighter(model, level)) })
  await game.tap('startFightBtn')
  await untilResult()
  const { report, winStatus, addHonor } = game.asked('/arena/fight')[0].reply as unknown as FightOutcome & { addHonor: number }
  // A Map built from pairs keeps the last value for a key, which leaves the last health reported
  // for a slot. Within a round the hits have to come before the effects at its end, as Playback
  // plays them; swapped, an older health could win.
  const last = new Map(
    report.warRoundReportList.flatMap(({ T, N }) => [
      ...T.flatMap(({ E }) => E.map(({ E1, E5 }) => [E1, E5] as const)),
      ...N.map(({ U3, U5 }) => [U3, U5] as const),
    ]),
  )
  expect([...last.keys()].map((slot) => [slot, health(slot)])).toEqual([...last])
  expect(said('roundTitle')).toBe(String(10 - report.warRoundReportList.length))
  // winStatus counts from 1, so 2 picks 失败.
  expect(words(find('resultPanel'))).toEqual(expect.arrayContaining([['胜利', '失败', '平局'][winStatus - 1], `+${addHonor}`]))
})

/** Has the Diplodocus on place 1 fight the tutorial's opponent on place 6, with these rounds. */
async function playBack(warRoundReportList: object[] | undefined, more: object = {}): Promise<void> {
  await enterArena(game, { formation: [40001, 0, 0, 0], fighters: [fighter(40001, 1)] })
  const file = tutorialFight()
  const report = warRoundReportList && { warRoundReportList }
  // Later entries win: the given report replaces the tutorial's, and more can replace any field,
  // such as winStatus.
  game.answerNext('/arena/fight', { ...file, ret: 0, fighterB: file.adversaryInfo, report, ...more })
  await game.tap('startFightBtn')
}

const hit = (E1: number, E2: number, E5: number, more: Partial<HitEntry> = {}) => ({ E1, E2, E5, ...more })
const passive = (P2: number, P3: number, ...P4: number[]) => ({ P1: 1, P2, P3, P4 })

test('a cell shows numbers, luck, rage, buffs and the knock-out', async () => {
  await playBack([
    { T: [{ A: 6, D: 0, G: 2, E: [hit(1, -300, 492, { E7: true, E3: [passive(14, 1, 1), passive(15, 2, 1), passive(11, 1, 1)] })] }] },
    { T: [{ A: 6, D: 0, E: [hit(1, -120, 372, { E6: true })] }], Z: [{ Z1: 1, Z2: 1 }] },
    { T: [{ A: 1, D: 1, G: 0, E: [hit(1, 300, 792)] }], N: [{ U1: 1, U2: 3, U3: 6, U4: -600, U5: 1, U6: 498 }] },
  ])
  const own = cell(1)
  await game.until(() => own.m_reduceHp.playing)
  // The hit takes 300 of 792, and 492 / 792 is 62 percent. The yellow bar is there as soon as the
  // number moves; m_reduceProgress is checked for the same 62 after another 200.
  expect([own.m_reduceValue.text, own.m_crited.playing, own.m_hpCtl.selectedIndex, own.m_progress_yellow.value]).toEqual([
    '-300',
    true,
    0,
    62,
  ])
  await game.play(200)
  expect([own.m_reduceProgress.value, own.m_buffNode.node.count, cell(6).m_progress_power.value]).toEqual([62, 2, 66])
  // Three passives meet one fighter, but Playback merges them into a single effect, so one film is
  // expected.
  expect(shown(own.node).filter((node) => node instanceof Film)).toHaveLength(1)

  await game.until(() => own.m_doged.playing)
  // A dodged hit leaves the bar at 492 although its entry says 372, and an action that gives no
  // rage leaves the 66 standing.
  expect([health(1), cell(6).m_progress_power.value]).toEqual([492, 66])
  await game.until(() => own.m_addHp.playing)
  expect([own.m_addedValue.text, own.m_buffNode.node.count]).toEqual(['+300', 1])

  // The node holds two figures: one seen while the fighter stands, the other once he is knocked
  // out.
  const figures = () => cell(6).m_aniNode.node.children.map(({ visible }) => visible)
  expect(figures()).toEqual([true, false])
  await untilResult()
  expect(figures()).toEqual([false, true])
  // These figures come from the tutorial's reply, not from the rounds played, which left this
  // fighter at 792: 612 - 792 is -180.
  expect(said('resultPanel/hpNode')).toBe('梁龙|-180|612/792')
  expect(['original', 'final'].map((when) => (find(`hpNode/progress_${when}`) as ProgressBar).value)).toEqual([100, 77])
})

test('empty places, unknown skills, a missing film and two hits on one fighter stop nothing', async () => {
  // A film that has been played is never looked for again.
  const skill = GameConfigManager.instance.getDinosaurSkillById(1)!
  const { aniUrl } = skill
  // The entry belongs to the shared config, so its film's name is put back after the fight for the
  // tests that follow.
  Object.assign(skill, { aniUrl: 'missing' })
  const nobody = { U1: 3, U2: 3, U3: 3, U4: -1, U5: 1, U6: 9 }
  await playBack([
    {},
    { S: [nobody], T: [{ A: 8, D: 0, B: [nobody], C: [passive(11, 1, 2)], E: [hit(7, -1, 1)], F: [nobody] }], Z: [{ Z1: 4, Z2: 1 }] },
    {
      T: [
        { A: 1, D: 999, C: [passive(999, 99, 1)] },
        { A: 1, D: 1, E: [hit(1, 0, 792)] },
      ],
    },
    { T: [{ A: 1, D: 0, E: [hit(6, -100, 398), hit(5, -1, 1), hit(6, -100, 298)] }] },
  ])
  await untilResult()
  Object.assign(skill, { aniUrl })
  // Both hits on slot 6 belong to one action, 398 and then 298, and the last one stands. The empty
  // first round counts too: 10 - 4 is 6.
  expect([health(6), said('roundTitle')]).toEqual([298, '6'])
})

test('a reply without a report shows its result, which can be shared', async () => {
  await playBack(undefined)
  await untilResult()
  await game.play(600)
  const code = vi.spyOn(QRCode, 'create')
  const share = vi.spyOn(Plat.instance, 'shareScreenShoot')
  // Two taps 100 apart must lead to one share, since the button is guarded.
  await game.tap('share', 100)
  await game.tap('share', 100)
  await vi.waitUntil(() => share.mock.calls.length)
  expect(share.mock.calls).toEqual([[expect.stringMatching(/^iVBORw0KGgo.{20000}/), expect.toBeOneOf([0, 1])]])
  expect(code.mock.lastCall?.[0]).toMatch(/&&99$/)
})

test('whoever leaves a fight sees how it has ended, and then which task that has achieved', async () => {
  const arenaChangeTaskInfo = [{ taskid: PlayerManager.instance.arenaDailyTask[0].id, process: 1, status: 1 }]
  const topType = () => PopupManager.instance.getTop()?.type
  // Different moments, so that leaving meets different timers and films under way.
  for (const after of [0, 900, 1750, 2100, 30_000]) {
    await playBack(tutorialFight().report.warRoundReportList, { arenaChangeTaskInfo, winStatus: WinStatus.lost })
    // Taken while the button can be found, as showResult hides it. The second tap falls on the
    // same spot and must not close the result.
    const cross = pointOf('DinosaurFightWin/close')
    await game.play(after)
    for (const wait of [300, 8000]) await game.tap(cross, wait)
    expect([words(find('resultPanel')), topType()]).toEqual([expect.arrayContaining(['失败']), ViewType.dinosaurFightWin])
    expect(said('resultPanel/hpNode')).toBe('梁龙|-180|612/792')
    // Leaving clears the timers and disposes the ground, so even after the long wait no film may
    // be left or have started anew.
    expect(shown(stage).filter((node) => node instanceof Film)).toEqual([])
    await game.tap('resultPanel/close', 2500)
    expect([find('DinosaurFightWin'), topType()]).toEqual([undefined, ViewType.arenaTaskAchieveWin])
    await game.tap('sureBtn')
    expect(topType()).toBe(ViewType.dinosaurMatchingWin)
  }
})

test('the park is not drawn behind a fight, and is back for whatever comes next', async () => {
  const isParkDrawn = () => MapGridManager.instance.map!.layers.some(({ children }) => children.some(({ visible }) => visible))
  await playBack([])
  await untilResult()
  await game.play(600)
  expect(isParkDrawn()).toBe(false)
  await game.tap('strengthen')
  expect([PopupManager.instance.getTop()?.type, isParkDrawn()]).toEqual([ViewType.dinosaurExploreWin, true])
  PopupManager.instance.removeTop()
  // The park is hidden when the window has finished opening, so that needs its time before the
  // check.
  await game.play(2500)
  expect(isParkDrawn()).toBe(false)
  // No time passes here: closing shows the park again before the window itself goes.
  await game.tap('resultPanel/close', 0)
  expect(isParkDrawn()).toBe(true)
})

test('on a flat screen the cells shrink, but the fighters stay as large', async () => {
  await playBack([])
  const size = () => cell(1).m_aniNode.toStage(100, 0).x - cell(1).m_aniNode.toStage(0, 0).x
  const before = size()
  await page.viewport(1334, 620)
  await vi.waitUntil(() => stage.height === 620)
  // 620 of 750 is 0.826, cut to tenths 0.8. Field scales the nodes inside by 1 / 0.8 = 1.25, so
  // the product stays 1.
  expect([cell(1).scaleX, size()]).toEqual([0.8, expect.closeTo(before)])
})
