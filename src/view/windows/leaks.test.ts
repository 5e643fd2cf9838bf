/*
 * Opens and closes real windows on a bare stage and compares a census before and after, so that
 * whatever stays behind shows as a difference. The setup runs once and both tests share its
 * manager and stage, so each test must empty the stack again. Time passes through `clock.play`,
 * which lets a round cut slides short at chosen moments.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { AppFacade } from '../../core/startup/AppFacade'
import { ViewType } from '../../core/ViewType'
import { AlertErrorType } from '../../core/windows'
import { clock, loader, stage } from '../../engine'
import type { List } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { openBareStage } from '../../testing/bareStage'
import { startCensus } from '../../testing/census'
import { find, pointOf } from '../../testing/screen'
import { tablesFile } from '../loading/preload'
import { PopupManager } from './PopupManager'

// The real windows with their commands, but no park: its figures come and go by themselves.
await openBareStage()
const facade = new AppFacade()
facade.startup({})
facade.sendNotification(NoteName.REGISTER_HOMESCENE_CMD, true)
GameConfigManager.instance.parseConfig(loader.get(tablesFile)!)
const manager = PopupManager.instance

const census = startCensus()

const kinds: [ViewType, ...unknown[]][] = [
  [ViewType.dinosaurInfo, 40001],
  [ViewType.buildingInfo_1, 20019],
  [ViewType.alertWin, '提示', '金币不足'],
  [ViewType.playerInfoWin],
  [ViewType.buildingInfo_2, 20002],
  [ViewType.confirmWin, '提示', '好吗'],
  [ViewType.settingWin],
]

function tap(name: string): void {
  const { x, y } = pointOf(name)
  stage.touches.down(x, y)
  stage.touches.up(x, y)
}

const closings = [
  () => manager.disposeAll(),
  () => manager.clearViews(),
  () => manager.removeAllTopWithCertainView(ViewType.shop),
  () => {
    // No time passes between the calls, so each `bringBack` that is still due finds its window
    // gone from the stack.
    while (manager.getTop()) manager.removeTop()
  },
]

/** Five windows: four stacked quickly and closed at once in one of the ways, and one that is closed by its button. */
async function round(turn: number): Promise<void> {
  for (let i = 0; i < 4; i++) {
    // Turn 5 takes the entries 5, 6, 0 and 1.
    const [kind, ...args] = kinds[(turn + i) % kinds.length]
    manager.openWindow(kind, true, ...args)
    await Promise.all(loader.underWay)
    await loader.loaded([])
    // From 0 to 1000 ms: a slide in takes 800, so most turns open the next window in the middle of
    // one.
    clock.play((turn % 5) * 250)
  }
  closings[turn % closings.length]()
  // The stack is empty by now, so no blank window can suppress the tip.
  manager.showNetErrorTips(AlertErrorType.net_error)
  manager.openPlayerLevelUpWin(3)
  await loader.loaded([])
  clock.play(800)
  tap('BuildingPlayerLevelUpWin/close')
  // Outlasts the slide out of 440 ms, after which the window is disposed of.
  clock.play(800)
}

test('a shop that is scrolled and closed takes its spare rows along', async () => {
  async function browse(): Promise<void> {
    manager.openWindow(ViewType.decorationShop, true)
    await Promise.all(loader.underWay)
    await loader.loaded([])
    clock.play(1000)
    const list = find('list') as List
    expect(list.contentSize).toBeGreaterThan(2 * list.viewSize)
    list.toBottom(true)
    clock.play(500)
    list.toTop()
    manager.disposeAll()
    clock.play(1000)
  }
  // The first pass creates what is made once and kept, which would otherwise count as a leak.
  await browse()
  const before = census()
  await browse()
  expect(census()).toEqual(before)
})

test('a hundred windows leave nothing behind', async () => {
  await round(0)
  const before = census()
  // Proves that the census notices an open window. Turn 1 closes it with its own, through
  // `clearViews`.
  manager.openWindow(ViewType.settingWin)
  expect(census().objects).toBeGreaterThan(before.objects)
  // Twenty rounds of five windows make the hundred.
  for (let turn = 1; turn <= 20; turn++) await round(turn)
  expect(census()).toEqual(before)
})
