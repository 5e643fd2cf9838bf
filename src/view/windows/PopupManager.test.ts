import { afterEach, expect, test, vi } from 'vitest'
import { Facade } from '../../core/facade'
import { MediatorName } from '../../core/MediatorName'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { waitFor, waitForAnswer } from '../../core/waiting'
import { clock, stage } from '../../engine'
import { uiRoot } from '../../kit'
import { Plat } from '../../platform/Plat'
import { openBareStage } from '../../testing/bareStage'
import { find, pointOf, words } from '../../testing/screen'
import { settled } from '../../testing/testServer'
import * as ui from '../../ui'
import { windowRow } from './factory'
import { kindTable } from './kindTable'
import { PopupManager } from './PopupManager'
import { WindowBaseScript } from './WindowBaseScript'

await openBareStage()
const manager = PopupManager.instance
const { shop, buildingShop, coinShop, superAward, dinosaurFightWin, arenaTaskAchieveWin, dailyTaskTipWin, welcome } = ViewType

/**
 * Records what its init was given, and makes the inherited closeAll callable from a test through
 * close.
 */
class Plain extends WindowBaseScript {
  readonly windowName = 'Plain'
  given: unknown[] = []
  close = () => this.closeAll()
}
const plain = windowRow({
  script: Plain,
  // The count is taken while the script starts: 0 means its mediator isn't registered yet, 1 that
  // it already is. After it come the boolean and the opening arguments. Using mediators before its
  // declaration works because this body runs only once a window opens.
  init: (script, ...given) => {
    script.given = [mediators().length, ...given]
  },
})
for (const kind of [shop, buildingShop, coinShop, superAward, dinosaurFightWin, arenaTaskAchieveWin, dailyTaskTipWin, welcome])
  manager.addKinds({ [kind]: plain })

/**
 * Follows the order of MediatorName, not the order in which windows were opened.
 */
const mediators = () => Object.values(MediatorName).filter((name) => Facade.instance.retrieveMediator(name))
/**
 * Fails on an empty stack, so tests that may leave none ask getTop with an optional chain first.
 */
const top = () => manager.getTop()!.script as Plain
/** Opens windows one above the other, and lets each arrive. */
const open = (...kinds: ViewType[]) =>
  kinds.map((kind) => {
    // Each window gets 800 to slide in before the next one opens, and its script is picked up
    // while it is still on top. The result is therefore in opening order, lowest first.
    manager.openWindow(kind)
    clock.play(800)
    return top()
  })

// Clearing comes first, so that the 3000 also plays out whatever the clearing and the test itself
// left running.
afterEach(() => {
  manager.clearViews()
  clock.play(3000)
  vi.restoreAllMocks()
})

test('every kind but the three spare gift boxes has a component, and a mediator name of its own', () => {
  // A numeric enum's keys include its numbers as strings, as well as its names. Number.isNaN keeps
  // the names only.
  const missing = Object.keys(ViewType).filter((name) => Number.isNaN(Number(name)) && !(name in kindTable))
  expect(missing).toEqual(['giftBoxWin2', 'giftBoxWin3', 'giftBoxWin4'])
  const facts = Object.values(kindTable).flatMap((one) => one ?? [])
  expect(facts.filter(({ component }) => !(`UI_${component}` in ui))).toEqual([])
  const names = facts.flatMap(({ mediator }) => mediator ?? [])
  // Keeps the second and later uses of a name, so a failure prints the names that clash.
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([])
})

test('a kind without a window changes nothing', () => {
  const [below] = open(shop)
  const send = vi.spyOn(Facade.instance, 'sendNotification')
  manager.openWindow(ViewType.giftBoxWin2)
  manager.openWindow(12345 as ViewType)
  clock.play(800)
  expect([manager.getViewSize(), below.isShowing, send.mock.calls]).toEqual([1, true, []])
  // Proves that the spy does see openings; without this, the empty call list above could pass for
  // the wrong reason.
  manager.openWindow(coinShop)
  expect(send).toHaveBeenCalledWith(NoteName.WINDOW_OPENED, coinShop)
})

// No time passes between clearViews and the second opening, so the count of 1 also shows that the
// first mediator went at once. The lone true is the boolean openWindow passes when it is given
// none.
test('the mediator listens before the script starts, but for the kinds that start first', () => {
  manager.openWindow(dailyTaskTipWin, false, 'a', 2)
  expect([top().given, mediators()]).toEqual([[0, false, 'a', 2], ['TaskTipWindowMediator']])
  manager.clearViews()
  manager.openWindow(shop)
  expect(top().given).toEqual([1, true])
})

test.each([
  ['with a mediator', shop],
  ['without one', welcome],
])('a window %s gives the park back as it closes everything', (_, kind) => {
  const [window] = open(kind)
  // Set only after the opening, so that WINDOW_OPENED is not among the calls.
  const send = vi.spyOn(Facade.instance, 'sendNotification')
  window.close()
  expect(send.mock.calls.map(([name]) => name)).toEqual([NoteName.DISPOSE_ALL_WINDOW])
})

test('windows stand in the middle, beside the native ad, or over the whole screen', () => {
  const [show, hide] = [vi.spyOn(Plat.instance, 'showNativeAd'), vi.spyOn(Plat.instance, 'hideNativeAd')]
  // For a window 400 wide on the 1334 stage, the middle is x = 467 and the place beside the ad is
  // x = 700.5. The ad stays up while another window opens above it, and is hidden once when
  // everything closes.
  const [middle, beside, whole] = open(shop, superAward, dinosaurFightWin).map(({ window }) => window)
  expect([middle.x, middle.y]).toEqual([(1334 - middle.width) / 2, (750 - middle.height) / 2])
  expect(beside.x).toBe(((1334 - beside.width) * 3) / 4)
  expect([whole.x, whole.y, whole.width, whole.height]).toEqual([0, 0, 1334, 750])
  expect([show.mock.calls.length, hide.mock.calls.length]).toEqual([1, 0])
  manager.disposeAll()
  expect(hide).toHaveBeenCalledOnce()
})

test('the window below slides out, and comes back while the upper one is still leaving', () => {
  const [below, upper] = open(shop, buildingShop)
  // Hidden means slid down to 850, which is 100 past the 750 high screen.
  expect([below.isShowing, below.ui.y, upper.ui.y]).toEqual([false, 850, 0])
  manager.removeTop()
  clock.play(80)
  expect(below.isOpen).toBe(false)
  clock.play(20)
  // Two mediators at this point show that the upper window is still there while the lower one is
  // already open again.
  expect([below.isOpen, mediators().length]).toEqual([true, 2])
  clock.play(800)
  expect([below.ui.y, upper.window.disposed, mediators()]).toEqual([0, true, ['ShopWindowMediator']])
  open(arenaTaskAchieveWin)
  expect(below.isShowing).toBe(true)
})

test('a window goes, and gives light and touches back, as soon as it has left the screen', () => {
  const [{ ui, window }] = open(dinosaurFightWin)
  manager.disposeAll()
  let top = 0
  let frames = 0
  for (; uiRoot.node.count && frames < 60; frames++) {
    // Read before the step, so after the loop it holds the position in the last frame before the
    // window was removed. The cap of 60 ends the loop if the window never goes.
    top = window.toStage(0, ui.y).y
    clock.step()
  }
  expect(frames).toBeLessThan(30)
  expect(top).toBeGreaterThan(0.95 * stage.height)
})

test('a window that has left the stack is not shown again', () => {
  const [below] = open(shop, buildingShop)
  // The second call comes before the lower window's delayed return, which must then not bring it
  // back.
  manager.removeTop()
  manager.removeTop()
  clock.play(1000)
  expect([below.window.disposed, uiRoot.node.count, mediators()]).toEqual([true, 0, []])
})

// The newer window opens before the delayed return is due. A coinShop keeps the window below
// hidden, while an arenaTaskAchieveWin lets it show beneath.
test.each([
  ['removeTop', coinShop, false],
  ['removeTop', arenaTaskAchieveWin, true],
  ['removeAlertWin', coinShop, false],
  ['removeAlertWin', arenaTaskAchieveWin, true],
] as const)('after %s, with kind %i opened at once, the window below comes back: %s', (close, newer, comesBack) => {
  const [below] = open(shop, buildingShop)
  manager[close]()
  manager.openWindow(newer)
  clock.play(2000)
  expect([below.isShowing, top().isShowing]).toEqual([comesBack, true])
})

test('closing all slides only the top out', () => {
  const all = open(shop, buildingShop, coinShop)
  // The second call returns false although the top window is still sliding out: it has already
  // left the stack.
  expect([manager.disposeAll(), manager.disposeAll()]).toEqual([true, false])
  expect(all.map(({ window }) => window.disposed)).toEqual([true, true, false])
  clock.play(800)
  expect([uiRoot.node.count, mediators()]).toEqual([0, []])
})

// The named kind itself stays. A kind that isn't open, like dailyTaskTipWin here, matches nothing,
// so the whole stack closes.
test.each([
  [shop, [shop]],
  [buildingShop, [shop, buildingShop]],
  [dailyTaskTipWin, []],
])('closing down to kind %i leaves %j', (kind, left) => {
  open(shop, buildingShop, coinShop)
  manager.removeAllTopWithCertainView(kind)
  clock.play(1000)
  expect([manager.getViewSize(), manager.getTop()?.type, mediators().length]).toEqual([left.length, left.at(-1), left.length])
  if (left.length) expect(top().isShowing).toBe(true)
})

// Both windows use the same mediator name, and the old one finishes leaving after the new one has
// registered. Its removal must not take the newer mediator along.
test('a window that is opened again while it leaves keeps its new mediator', () => {
  open(shop)
  manager.disposeAll()
  const [again] = open(shop)
  expect(Facade.instance.retrieveMediator(MediatorName.ShopWindowMediator)?.view).toBe(again)
})

test('a window asks for nothing else until its answer has come or failed, also when it is opened again; others do; a long wait is told', async () => {
  const told = vi.spyOn(manager, 'showNetErrorTips').mockReturnValue()
  // Promise executors run at once, so both placeholders are replaced before they are called.
  let succeed = () => {}
  let fail = () => {}
  const [shopping] = open(shop)
  waitFor(new Promise<void>((done) => (succeed = done)))
  waitFor(new Promise((_, lost) => (fail = lost)).catch(() => {}))
  expect(shopping.touchAvailable).toBe(false)
  const [other] = open(buildingShop)
  expect(other.touchAvailable).toBe(true)
  manager.clearViews()
  // This is a new script, yet it is still blocked: the wait outlives the window that began it.
  // Answering the first request isn't enough while the second is pending.
  const [again] = open(shop)
  succeed()
  await settled()
  expect(again.touchAvailable).toBe(false)
  clock.play(3000)
  expect(told).toHaveBeenCalledOnce()
  fail()
  await settled()
  // What comes with it must be on the screen first.
  clock.step()
  // One frame after the last answer, touches are still off; they return on the next.
  expect(again.touchAvailable).toBe(false)
  clock.step()
  expect(again.touchAvailable).toBe(true)
  clock.play(3000)
  expect(told).toHaveBeenCalledOnce()
})

test('what a window asks for while it is built has its own buttons wait, not those of the window below', async () => {
  let answer = (_: boolean) => {}
  // Runs as the window's init, so the request starts while the window is still being built.
  const ask = () => waitForAnswer({ answer: new Promise((done) => (answer = done)), repeat: ask })
  manager.addKinds({ [superAward]: windowRow({ script: Plain, init: ask }) })
  const [below, asker] = open(buildingShop, superAward)
  expect(asker.touchAvailable).toBe(false)
  manager.removeTop()
  clock.play(1000)
  expect([top(), below.touchAvailable]).toEqual([below, true])
  // The manager is shared, so the plain row goes back, and the answer is given so that no wait
  // runs on into the next test.
  manager.addKinds({ [superAward]: plain })
  answer(true)
  await settled()
})

test('the level-up window stays above everything, and a second level waits for it', () => {
  const button = 'BuildingPlayerLevelUpWin/close'
  manager.openPlayerLevelUpWin(4)
  manager.openPlayerLevelUpWin(5)
  open(shop)
  manager.disposeAll()
  open(coinShop)
  expect(() => pointOf(button)).not.toThrow()
  expect(words().filter((line) => line.startsWith('你达到了'))).toEqual(['你达到了等级4'])
  manager.closePlayerLevelUpWin()
  clock.play(1700)
  // Level 5 appears only after level 4 is closed. The loose match leaves room for the window's
  // other words and for the mediators of windows below.
  expect([words(find('BuildingPlayerLevelUpWin')), mediators()]).toEqual([
    expect.arrayContaining(['你达到了等级5']),
    expect.arrayContaining(['PlayerLevelUpWindowMediator']),
  ])
  manager.closePlayerLevelUpWin()
  clock.play(800)
  // The coinShop is still open under uiRoot, so only the level-up window's own place on the stage
  // has to be gone.
  expect(stage.children).toEqual([uiRoot.node])
})
