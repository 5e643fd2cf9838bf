/*
 * Opens dialogs and tips through `PopupManager` on a bare stage and checks their size, words, taps
 * and timing. Windows slide, so what is seen depends on how far the clock has been played: `open`
 * plays past the slide, and tests that care about the moment move the clock themselves. The
 * manager is shared, and the cleanup after each test empties it and lets running timers end.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ViewType } from '../../core/ViewType'
import { AlertErrorType } from '../../core/windows'
import { clock, type Point, stage } from '../../engine'
import { openBareStage } from '../../testing/bareStage'
import { find, pointOf, words } from '../../testing/screen'
import type { UI_WinBase_4 } from '../../ui'
import { PopupManager } from '../windows/PopupManager'

await openBareStage()
const manager = PopupManager.instance
const { alertWin, alertGoldWin, alertMaintenance, confirmWin, desWin, customServicePrompt, settingWin } = ViewType

/**
 * Returns the script of the top window, so it is the opened dialog only as long as nothing else
 * lies above it.
 */
function open(kind: ViewType, ...args: unknown[]) {
  manager.openWindow(kind, true, ...args)
  clock.play(800)
  return manager.getTop()!.script
}

/**
 * Touches a point of the stage, not a button, so whatever lies there at that moment gets the tap,
 * even a dialog on its way out.
 */
function tap({ x, y }: Point): void {
  stage.touches.down(x, y)
  stage.touches.up(x, y)
}

afterEach(() => {
  manager.clearViews()
  // Gives closing windows and tips time to finish, so that none of them reaches into the next
  // test.
  clock.play(3000)
})

// An alert takes its size from the number of characters, with steps after 5 and 25, and ignores a
// size that is passed in; a confirm dialog uses the given one, or else 400 × 300. The stage is
// 1334 × 750, so a dialog of 300 × 200 stands at 517, 275.
test.each([
  [alertWin, ['提示'], 300, 200],
  [alertWin, ['提示', '五个字的话', null, 900, 900], 300, 200],
  [alertWin, ['提示', '五个字的话!'], 320, 240],
  [alertMaintenance, ['话'.repeat(25)], 380, 320],
  [alertWin, ['提示', '话'.repeat(26)], 450, 350],
  [alertGoldWin, [2000], 320, 240],
  [alertGoldWin, ['话'.repeat(26)], 450, 350],
  [confirmWin, ['提示', '好吗'], 400, 300],
  [confirmWin, ['提示', '好吗', null, null, null, null, 500, 360], 500, 360],
])('dialog %i with %j is %i × %i, in the middle', (kind, args, width, height) => {
  const { ui, window } = open(kind, ...args)
  expect([ui.width, ui.height, window.x, window.y]).toEqual([width, height, (1334 - width) / 2, (750 - height) / 2])
})

test.each([alertWin, confirmWin])('dialog %i hangs out no ribbon without a title', (kind) => {
  const ribbons = ['提示', ''].map((title) => {
    // Visibility is read before the views are cleared, while the dialog still stands.
    const { visible } = (open(kind, title, '好吗').ui as UI_WinBase_4).m_n0
    manager.clearViews()
    return visible
  })
  expect(ribbons).toEqual([true, false])
})

test('an alert gives the window below back when it has gone, and then runs its function', () => {
  const then = vi.fn()
  const below = open(settingWin)
  open(alertWin, '提示', '金币不足', then)
  expect(below.isShowing).toBe(false)
  tap(pointOf('yesBtn'))
  // The order matters here: at 420 ms the window below is still shut, at 440 ms it is open but the
  // function hasn't run, and by 540 ms it has, without arguments.
  clock.play(420)
  expect(below.isOpen).toBe(false)
  clock.play(20)
  expect([below.isOpen, then.mock.calls.length]).toEqual([true, 0])
  clock.play(100)
  expect(then.mock.calls).toEqual([[]])
})

test.each([
  ['yesBtn', 'noBtn', [1, 0]],
  ['noBtn', 'noBtn', [0, 1]],
])('a confirm dialog acts on its first tap only: %s, then %s', (first, second, calls) => {
  const answers = [vi.fn(), vi.fn()]
  const below = open(settingWin)
  // The last argument, `false`, leaves the window below in its place, so later it must not slide
  // in again.
  const dialog = open(confirmWin, '提示', '好吗', undefined, '好', ...answers, 400, 300, false)
  expect(words(dialog.ui).sort()).toEqual(['提示', '好吗', '好', '取消'].sort())
  const slide = vi.spyOn(below, 'showWindow')
  // Both points are taken before the first tap, so the second tap lands where the button was even
  // though the dialog is already closing.
  for (const point of [pointOf(first), pointOf(second)]) tap(point)
  clock.play(2000)
  expect(answers.map(({ mock }) => mock.calls.length)).toEqual(calls)
  expect([manager.getTop()?.script, below.isShowing, slide.mock.calls]).toEqual([below, true, []])
})

test('a dialog that is tapped while it still slides in goes all the same', () => {
  manager.openWindow(alertWin, true, '提示', '快')
  // This is 100 ms less than `open` plays, so the tap comes during the slide.
  clock.play(700)
  // Kept from before the tap, because a dialog that has gone can't be reached through the manager
  // any more.
  const { view } = manager.getTop()!
  tap(pointOf('yesBtn'))
  clock.play(800)
  expect(view.disposed).toBe(true)
})

test('the description keeps the words of its page, and the help prompt has its own', () => {
  expect(words(open(desWin, '部落说明', '', null, 0).ui).join()).toMatch(/部落说明.*一起建设家园/)
  expect(words(open(customServicePrompt).ui)).toEqual(expect.arrayContaining(['充值失败', '如果充值遇到问题，请联系客服。']))
  tap(pointOf('customserviceBtn'))
  expect(manager.getTop()?.type).toBe(desWin)
})

test('tips grow with their words', () => {
  const long = '这是一条很长很长的提示，一行也要放得下'
  manager.showNetErrorTips(AlertErrorType.other, long)
  manager.showErrorTipsWithImage(AlertErrorType.moonCake, long)
  // At least 25 pixels for each character, so a long tip stays on one line inside its background.
  for (const name of ['HomeErrorTipsWin', 'HomeErrorTipsWithImageWin']) expect(find(name)!.width).toBeGreaterThan(25 * long.length)
})

// Only the kind `other` shows the words passed in; two kinds have fixed words, and `moonCake` has
// none in this tip.
test.each([
  [AlertErrorType.net_error, ['网络信号差，请稍后重试。']],
  [AlertErrorType.chatSendTooFastError, ['操作过于频繁，请稍后！']],
  [AlertErrorType.other, ['自己的话']],
  [AlertErrorType.moonCake, []],
])('a tip of kind %i says %j, rises and is gone', (kind, said) => {
  manager.showNetErrorTips(kind, '自己的话', 2000)
  const tip = find('HomeErrorTipsWin')!
  expect([words(), tip.x, tip.y]).toEqual([said, 667, 325])
  clock.play(1000)
  // Halfway through its 2000 ms the tip has risen 50 pixels, from 325 to 275.
  expect(tip.y).toBeCloseTo(275, 1)
  // A pick at the tip's own place must not find it, so a tap there reaches what lies below.
  expect(stage.pick(tip.x, tip.y)?.line() ?? []).not.toContain(tip.node)
  clock.play(1000)
  expect(tip.disposed).toBe(true)
})
