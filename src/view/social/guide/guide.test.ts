/*
 * Tests the run of the tutorial with made-up rows, and the window of hints with the real table.
 * The first group sends notifications that GuideProxy listens to and reads which step it has come
 * to. The second opens a hint's window by its button, taps in it and compares the screen and the
 * hint that is due. Both share one game.
 */
import { afterEach, describe, expect, test } from 'vitest'
import { Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { windows } from '../../../core/windows'
import { GameConfigManager, type GuideVO } from '../../../model/config'
import { hints } from '../../../model/hints'
import { PlayerManager } from '../../../model/PlayerManager'
import { find, startGame, words } from '../../../testing/game'
import { items, screen, screens } from '../../../testing/home'
import { guideStep } from '../../../testing/tutorial'
import { checkCondition } from './condition'
import { startGuide } from './GuideProxy'

const game = await startGame({ park: 'empty' })
const config = GameConfigManager.instance

describe('the engine', () => {
  /** Starts made-up steps from 900 on, each leading to the next. */
  function run(...rows: Partial<GuideVO>[]): void {
    const plain = { ...config.getGuideConfigByStep(2)!, endBtn: 'shop', endBtnMask: false }
    // A single row 900 leads to 901, which has no row, so the run ends there as finished. The
    // fields of the test come last and win over these numbers, even one set to undefined.
    for (const [i, row] of rows.entries())
      config.guideConfig.set(900 + i, { ...plain, step: 900 + i, rebootStep: 900 + i, nextStep: 901 + i, ...row })
    game.notes.length = 0
    startGuide(900)
  }
  const goOn = () => game.send(NoteName.GUIDE_CLICK_EMPTY_IN_VIEW)

  afterEach(async () => {
    // No run here has more than three rows. One left behind would be a next step where a later run
    // expects its end.
    for (const step of [900, 901, 902]) config.guideConfig.delete(step)
    await game.restart('empty')
  })

  // Step 0 has no row, so the run saves 0 and announces its end, as after 901. Without a next step
  // the proxy is removed in silence.
  test.each([
    ['0', { nextStep: 0, save: true }, [900, 0], 1],
    ['a step without a row', {}, [0], 1],
    ['none', { nextStep: undefined }, [], 0],
  ])('the end when the next step is %s', (_, row, saved, announced) => {
    run(row)
    goOn()
    expect([game.heard(NoteName.SAVE_GUIDE_STEP), game.heard(NoteName.GUIDE_FINISHED).length]).toEqual([saved, announced])
    expect(Facade.instance.retrieveProxy(ProxyName.GUIDE_PROXY)).toBeUndefined()
  })

  test('a target that goes leads back, and a step that is left no longer hears its target', async () => {
    run({}, { endUI: 'ShopWin', endBtn: 'breeder', preStep: 900 }, {})
    await game.play(1000)
    await game.tap('shop', 2000)
    expect(guideStep()).toBe(901)
    await game.tap('ShopWin/close', 2500)
    expect(guideStep()).toBe(900)
    goOn()
    // The listener of step 900 would lead on to 902 if it were still there.
    await game.tap('shop', 100)
    expect(guideStep()).toBe(901)
  })

  test('a step waits for its condition, its screen and, if told, the menu', async () => {
    const isShown = async () => game.play(1000).then(() => words().includes('第一只恐龙'))
    // The rows wait for different things: a level above 1, a shop that stays closed, and the
    // notification about the menu.
    run({ startCond: ['level', '>', 1] }, { startUI: 'ShopWin' }, { waitMenu: true })
    expect(await isShown()).toBe(false)
    PlayerManager.instance.level = 2
    expect(await isShown()).toBe(true)
    goOn()
    expect(await isShown()).toBe(false)
    goOn()
    expect(await isShown()).toBe(false)
    game.send(NoteName.BUTTON_CHANGED_SHOW_TV)
    expect(await isShown()).toBe(true)
    expect(['=', '!=', '<', '<=', '>=', '~'].map((operator) => checkCondition(['level', operator, 2]))).toEqual([
      true,
      false,
      false,
      true,
      true,
      false,
    ])
  })

  test('a start during a run ends that one without a word', async () => {
    run({ save: true })
    await game.play(1000)
    // Type 0 shows no dialog and arrowDir 0 no arrow, so either one found below could only come
    // from the first run.
    run({ type: 0, arrowDir: 0 })
    await game.play(1000)
    expect([find('GuildeDialog'), find('GuideArrow'), game.asked('/user/freshStep')]).toEqual([undefined, undefined, []])
  })
})

describe('the hints', () => {
  const garden = { unlocked: true, dinosaur: 0, until: 0 }
  const idOf = (name: string) => config.promptConfig.find((hint) => hint.name === name)!.id
  const shown =
    (name: string, ...models: number[]) =>
    async () => {
      hints.due = idOf(name)
      await game.restart('empty', { level: 4, items: items(...models), breeding: [garden, garden] })
      await game.play(2000)
      await game.tap('promptBtn')
      expect(words()).toContain(name)
      return idOf(name)
    }
  const [dinosaur, building, stray] = [shown('原角龙来敲门'), shown('柠檬水摊'), shown('迷路的小恐龙')]
  const date = shown('第一次约会', 40001, 40002, 20013)

  // The last column is how far the hint that is due has moved. Starting to build leaves it where
  // it was; a tap beside the window closes an offer, but not the window about the strays.
  test.each([
    ['a dinosaur', dinosaur, 'ok', screens.editing, 0],
    ['a building', building, 'ok', screens.editing, 0],
    ['a building', building, 'pass', screens.normal, 1],
    ['a building', building, { x: 40, y: 300 }, screens.normal, 0],
    ['a building', building, { x: 667, y: 250 }, screens.window, 0],
    ['strays', stray, 'ok', screens.normal, 1],
    ['strays', stray, { x: 40, y: 300 }, screens.window, 0],
    ['a date', date, 'ok', screens.window, 1],
  ])('about %s, case %#', async (_, open, target, after, moved) => {
    const id = await open()
    await game.tap(target, 2000)
    expect([screen(), hints.due]).toEqual([after, id + moved])
  })

  test('the way to a date ends with the screen back, and the next hint comes', async () => {
    await date()
    await game.tap('ok', 2000)
    // Below it is only the park.
    expect(find('BreedCenterWin/backBtn')).toBeUndefined()
    // The hint's window was disposed of before this one opened, so closing it leaves none.
    await game.tap('BreedCenterWin/close', 3000)
    expect([screen(), windows.getViewSize(), hints.due]).toEqual([screens.normal, 0, idOf('柠檬水摊')])
    expect(find('promptBtn')).toBeDefined()
  })
})
