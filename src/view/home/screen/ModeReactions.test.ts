/*
 * Drives the home screen through its modes and checks which panels a finger can reach afterwards.
 * Notes and events cause the changes, `clock.play` or `game.play` lets the slides run, and the
 * result is compared with a table of panels by mode. Beyond that the tests cover things that come
 * too late or in an unusual order, such as a selection under an open window or a feeding game that
 * ends during an edit. Each one starts from a restarted park.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { clock, EngineEvent, type EventName, stage, type Touch } from '../../../engine'
import { PlayerManager } from '../../../model/PlayerManager'
import { DailyTaskTarget, QuitEditingModeScene } from '../../../model/vo'
import { find, startGame } from '../../../testing/game'
import { canTouch, homeView } from '../../../testing/home'
import { showItem } from '../../../testing/map'
import { pointOf } from '../../../testing/screen'
import { PopupManager } from '../../windows/PopupManager'
import { ButtonOperationEvent, SceneState } from '../modes'
import { tapsOf } from './taps'

const game = await startGame()
const { NormalMode, SelectedMode, EditingMode, PopWindowMode, MiniGameMode } = SceneState
const [diplodocus, stegosaurus] = [40001, 40006]

const mode = () => homeView().getCurFSMStatus()
/**
 * `NoInfer` lets the event alone fix the argument types, so a wrong argument is a type error and
 * doesn't widen them.
 */
const ask = <Args extends unknown[]>(event: EventName<Args>, ...args: NoInfer<Args>) => homeView().owner.raise(event, ...args)
const select = (realId?: number, goal = -1) => game.send(NoteName.MAP_SELECT_BUILDING, [realId, goal])

/** The panels of which a finger reaches a button. */
function panelsInReach(): string[] {
  const { ui } = homeView()
  // One button speaks for each panel, so it has to be one that its panel offers whenever it is in
  // use.
  const buttons = {
    top: ui.m_panel_top.m_setting,
    social: ui.m_panel_left.m_socialBtn,
    drawer: ui.m_panel_left.m_actvityBtnPanel.m_buttonPanel.m_list.m_unusualBtn,
    task: ui.m_panel_right.m_task,
    menu: ui.m_panel_bottom.m_shop,
    row: ui.m_selectedPanel.m_editBtn,
    confirm: ui.m_editPanel_bottom.m_certainBtn,
    tools: ui.m_editPanel_right.m_rotateBtn,
    game: ui.m_miniGamePanel.m_back,
  }
  return Object.entries(buttons).flatMap(([name, button]) => (canTouch(button) ? name : []))
}

/**
 * `toEqual` compares the order too, so each list follows the order of `buttons` above.
 */
const panelsOf = {
  [NormalMode]: ['top', 'social', 'drawer', 'task', 'menu'],
  [SelectedMode]: ['top', 'social', 'drawer', 'task', 'row'],
  [EditingMode]: ['confirm', 'tools'],
  [PopWindowMode]: [],
  [MiniGameMode]: ['game'],
}

beforeEach(() => game.restart('started'))

test('however quickly the modes follow each other, the last one gets its panels and no others', () => {
  // Picks the one that isn't selected, since selecting the same item again would change nothing.
  const other = () => (homeView().selection.building?.realId === diplodocus ? stegosaurus : diplodocus)
  // For each mode the moves that make sense in it. The names only serve the message of a failed
  // round.
  const moves: Record<SceneState, Record<string, () => void>> = {
    [NormalMode]: {
      select: () => select(other()),
      window: () => ask(ButtonOperationEvent.PopWindow),
      feed: () => ask(ButtonOperationEvent.MiniGame),
    },
    [SelectedMode]: {
      another: () => select(other()),
      unselect: () => select(),
      edit: () => ask(ButtonOperationEvent.EditingBuiling),
      window: () => ask(ButtonOperationEvent.PopWindow),
      feed: () => ask(ButtonOperationEvent.MiniGame),
    },
    [EditingMode]: {
      confirm: () => {
        // Set first, so that quitting finds a building whichever way the edit was entered.
        homeView().selection.set(PlayerManager.instance.buildings.get(diplodocus))
        ask(ButtonOperationEvent.QuitEditingMode, QuitEditingModeScene.edting)
      },
      cancel: () => ask(ButtonOperationEvent.QuitEditingMode, QuitEditingModeScene.cancelEditing),
    },
    [PopWindowMode]: { close: () => game.send(NoteName.DISPOSE_ALL_WINDOW), place: () => ask(ButtonOperationEvent.BuyNewBuilding) },
    [MiniGameMode]: { quit: () => ask(ButtonOperationEvent.QuitMiniGameMode) },
  }
  // A fixed seed repeats the same 250 rounds in every run, so a failure can be reproduced. The
  // first draw gives 48271, and 48271 % 4 = 3 picks the fourth entry: round one makes four moves.
  // The products stay far below 2^53 and are therefore exact.
  let seed = 1
  const one = <T>(all: readonly T[]) => {
    seed = (seed * 48271) % 2147483647
    return all[seed % all.length]
  }
  for (let round = 0; round < 250; round++) {
    const way = [SceneState[mode()]]
    for (let left = one([1, 2, 3, 4]); left > 0; left--) {
      // The mode is read again for each move, because the move before may have changed it.
      const [name, move] = one(Object.entries(moves[mode()]))
      // With 0 the next move follows before any time has passed; the others let some of the slide
      // run first.
      const pause = one([0, 50, 240])
      way.push(name, `${pause} ms`)
      move()
      clock.play(pause)
    }
    // Time for the last slides to end. Only the panels at rest are compared, not those on their
    // way.
    clock.play(620)
    expect(panelsInReach(), way.join(', ')).toEqual(panelsOf[mode()])
    // What isn't in reach isn't in view either, but for the counters during an edit.
    const { m_panel_top: top, m_panel_left: left, m_panel_bottom: menu } = homeView().ui
    const inView = [top, left, menu].map((panel) => panel.visible && panel.node.onStage)
    // Relies on the numeric order of `SceneState`: the top panel stays up to 3, the left one up to
    // 2, the menu only at 1. Editing thus gives true, false, false.
    expect(inView, way.join(', ')).toEqual([mode() <= EditingMode, mode() <= SelectedMode, mode() === NormalMode])
  }
})

test('the menu leaves before the row comes, and each tells when it has arrived', () => {
  const told = () => game.notes.map(([name]) => name).filter((name) => name.startsWith('BUTTON_CHANGED'))
  // Measured before the selection, while the menu still stands there.
  const { x, y } = pointOf('shop')
  select(diplodocus)
  clock.play(200)
  expect([told(), find('editBtn')]).toEqual([[], undefined])
  // It belongs to the mode that has ended, but a tap on its place doesn't reach the park, where it would end the selection.
  stage.touches.down(x, y)
  stage.touches.up(x, y)
  clock.play(100)
  expect(told()).toEqual([NoteName.BUTTON_CHANGED_HIDE_TV])
  clock.play(300)
  expect(told()).toEqual([NoteName.BUTTON_CHANGED_HIDE_TV, NoteName.BUTTON_CHANGED_SHOW_TV])

  // The same item again changes nothing, unless a task leads to it.
  select(diplodocus)
  clock.play(600)
  // Still the two from before; the selection with a task's goal then adds another hide and show,
  // which makes four.
  expect(told()).toHaveLength(2)
  select(diplodocus, DailyTaskTarget.collectCoin)
  clock.play(600)
  expect(told()).toHaveLength(4)
})

test("a daily task's arrow comes when its window has closed, and goes with the next tap", async () => {
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  await game.play(500)
  // Comes while the window mode still holds. It has to lead out of that mode, as the arrow hangs
  // in the selected item's panel.
  select(diplodocus, DailyTaskTarget.collectCoin)
  await game.play(500)
  expect(find('selectedPanel/HomeArrowAni')).toBeDefined()
  await game.tap('collectBtn')
  expect(find('selectedPanel/HomeArrowAni')).toBeUndefined()
})

test.each([
  ['the selection comes back', () => {}, SelectedMode],
  ['a selection that has gone leads to the normal mode', () => game.send(NoteName.MAP_SELECT_CLEAR), NormalMode],
  ['and not before, a selection of nothing leads to the normal mode', () => select(), NormalMode],
])('when all windows close, %s', async (_, meanwhile, after) => {
  select(diplodocus)
  await game.play(600)
  await game.tap('setting')
  // Runs under the open window, where it may change the selection but not the mode. Only the
  // closing decides where to go.
  meanwhile()
  expect(mode()).toBe(PopWindowMode)
  await game.tap('SettingWin/close')
  expect([mode(), panelsInReach()]).toEqual([after, panelsOf[after]])
})

test('closing windows leaves an edit alone, also one without a selection', () => {
  select(diplodocus)
  ask(ButtonOperationEvent.EditingBuiling)
  // With the selection gone, the closing can't find its way by it; the edit has to hold on its own
  // account.
  game.send(NoteName.MAP_SELECT_CLEAR)
  game.send(NoteName.DISPOSE_ALL_WINDOW)
  expect(mode()).toBe(EditingMode)
})

test('the park takes no taps during the feeding game, and a game that ends late leaves an edit alone', async () => {
  // The place is found before the feeding game starts, while the park can still be moved to show
  // it.
  const shelter = await showItem(game, stegosaurus)
  game.send(NoteName.MINI_GAME_START, [diplodocus, -1])
  await game.play(600)
  await game.tap(shelter)
  expect(mode()).toBe(MiniGameMode)
  select(stegosaurus)
  ask(ButtonOperationEvent.EditingBuiling)
  // The edit has already begun, so this late end must not put another mode in its place.
  homeView().stopMimiGame()
  expect(mode()).toBe(EditingMode)
})

test('land that begins to open late leaves the row of a building that was selected meanwhile', async () => {
  await game.restart('started', { land: [{ slot: 28, order: 1, open: false, until: clock.now + 3_600_000, speedUps: 0 }] })
  select(diplodocus)
  // The note names a slot and no building, while the selected building must keep its row.
  game.send(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [null, 28])
  await game.play(1200)
  expect(panelsInReach()).toEqual(panelsOf[SelectedMode])
})

test('a building can be selected again after something else has ended its selection', () => {
  select(diplodocus)
  // Ends the mode without a note that clears the selection. Were the old item still remembered,
  // selecting it again would count as no change.
  homeView().backToNormal()
  select(diplodocus)
  expect(mode()).toBe(SelectedMode)
})

test('a pop-up mode without a window is reported once, and ends by itself', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  PopupManager.instance.openWindow(ViewType.settingWin)
  await game.play(5000)
  PopupManager.instance.disposeAll()
  // The mode may outlast its window for a while: no warning after 1.5 s, but exactly one by 6.5 s,
  // when the mode has ended too.
  await game.play(1500)
  expect(warn).not.toHaveBeenCalled()
  await game.play(5000)
  expect([mode(), warn.mock.calls.length]).toEqual([NormalMode, 1])
  warn.mockRestore()
  expect(panelsInReach()).toEqual(panelsOf[NormalMode])
})

test('no button sends the panels away without a window', async () => {
  const { ui } = homeView()
  const editing = [ui.m_editPanel_bottom, ui.m_editPanel_right, ui.m_visitPanel]
  const buttons = new Set(tapsOf(homeView()).map(([button]) => button))
  // The set drops buttons that the table lists twice. The number has to change with the table of
  // taps, which keeps a button from slipping in or out unnoticed.
  expect(buttons.size).toBe(68)
  for (const button of buttons) {
    // Left out are the edit button, which leads to another mode, and the buttons that belong to an
    // edit or a visit.
    if (button === ui.m_selectedPanel.m_editBtn || editing.some((panel) => button.parent === panel)) continue
    const hut = PlayerManager.instance.buildings.find(({ cfgId }) => cfgId === 20001)!
    select(button.name === 'buildingInfoBtn' ? hut.realId : diplodocus)
    // No row offers these for a grown dinosaur.
    button.data ??= { cost: 0, keeper: 0 }
    // Raised on the button itself rather than through a touch on the screen, so that buttons out
    // of view run their step as well.
    button.raise(EngineEvent.tap, {} as Touch)
    await game.play(700)
    expect(mode() === PopWindowMode && !PopupManager.instance.getViewSize(), button.name).toBe(false)
    // Clears what this button has opened, so that the next one isn't judged by a window left over
    // from it.
    PopupManager.instance.clearViews()
    game.send(NoteName.DISPOSE_ALL_WINDOW)
  }
  // These buttons no player sees beside this dinosaur.
  expect(game.takeRefusals().filter((path) => !path.startsWith('/dinosaur/'))).toEqual([])
})
