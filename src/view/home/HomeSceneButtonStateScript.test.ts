/*
 * Drives the home screen's mode machine by events on a bare node, and checks the mode it reaches
 * and what it announces. `machineAfter` puts a machine on the stage, feeds it inputs and only then
 * starts listening, so `told` holds just what the step under test causes. `waysInto` gives the
 * inputs that lead to each mode. The tables cover direct moves, longer sequences, the reasons for
 * ending an edit, refreshes and time off the stage.
 */
import { expect, onTestFinished, test } from 'vitest'
import { type AnyEvent, Node, stage } from '../../engine'
import { QuitEditingModeScene } from '../../model/vo'
import { HomeSceneButtonStateScript } from './HomeSceneButtonStateScript'
import { ButtonActEvent, ButtonOperationEvent, SceneState } from './modes'

const { NormalMode, SelectedMode, EditingMode, PopWindowMode, MiniGameMode } = SceneState
type Input = Exclude<keyof typeof ButtonOperationEvent, 'GetCurStatusOk' | 'SendMsgToMap'>

/** A machine on the stage after some inputs, and what it announces from then on. */
function machineAfter(...inputs: Input[]) {
  // The node must be on the stage before the first input, as the script subscribes when it is
  // enabled.
  const node = new Node()
  const machine = node.attach(HomeSceneButtonStateScript)
  stage.add(node)
  onTestFinished(() => node.destroy())
  for (const input of inputs)
    if (input === 'QuitEditingMode') node.raise(ButtonOperationEvent.QuitEditingMode)
    else node.raise(ButtonOperationEvent[input])
  const told: unknown[] = []
  const outputs: AnyEvent[] = [...Object.values(ButtonActEvent), ButtonOperationEvent.GetCurStatusOk]
  // Reading modeState inside the listener proves that the new mode is already set when the event
  // arrives.
  for (const event of outputs) node.on(event, null, (mode) => told.push([event, mode, machine.modeState]))
  return { node, machine, told }
}

/**
 * Editing can't be entered from the normal mode by a direct move, hence the selection first.
 */
const waysInto: Record<SceneState, Input[]> = {
  [NormalMode]: [],
  [SelectedMode]: ['SelectBuilding'],
  [EditingMode]: ['SelectBuilding', 'EditingBuiling'],
  [PopWindowMode]: ['PopWindow'],
  [MiniGameMode]: ['MiniGame'],
}

// The numbers are the target modes, in rising order, because the moves below are tried from 1 to 5
// and the lists are compared in order.
test.each([
  [NormalMode, { ChangeToSelect: 2, ChangeToPopWindow: 4, ChangeToMiniGame: 5 }],
  [SelectedMode, { ChangeToNormal: 1, ChangeToEditing: 3, ChangeToPopWindow: 4, ChangeToMiniGame: 5 }],
  [EditingMode, { ChangeToNormal: 1, ChangeToSelect: 2 }],
  [PopWindowMode, { ChangeToNormal: 1, ChangeToSelect: 2, ChangeToEditing: 3 }],
  [MiniGameMode, { ChangeToNormal: 1, ChangeToSelect: 2 }],
])('from mode %i only the allowed moves are made, and announced once they are made', (from, allowed) => {
  // Each target gets a fresh machine, since an accepted move would change where the next one
  // starts. A refused move shows as no event and an unchanged mode, and that includes a move to
  // the mode it is already in.
  const told = [1, 2, 3, 4, 5].flatMap((to) => {
    const { machine, told } = machineAfter(...waysInto[from])
    machine.modeState = to
    expect(machine.modeState).toBe(told.length ? to : from)
    return told
  })
  expect(told).toEqual(Object.entries(allowed).map(([event, to]) => [event, from, to]))
})

// In the second row the second PopWindow is refused, so the remembered mode stays SelectedMode and
// closing leads back there. In the third, buying has already moved on to editing, so closing the
// shop has nothing to undo.
test.each<[string, Input[], SceneState]>([
  ['windows close', ['PopWindow', 'QuitPopWinMode'], NormalMode],
  ['a second window keeps the way back', ['SelectBuilding', 'PopWindow', 'PopWindow', 'QuitPopWinMode'], SelectedMode],
  ['the shop closes over a new item', ['PopWindow', 'BuyNewBuilding', 'QuitPopWinMode'], EditingMode],
  ['a window comes and goes during the game', ['MiniGame', 'PopWindow', 'QuitPopWinMode'], MiniGameMode],
  ['the game ends', ['MiniGame', 'QuitMiniGameMode'], NormalMode],
  ['the game ends over a selection', ['SelectBuilding', 'MiniGame', 'QuitMiniGameMode'], SelectedMode],
  ['an edit ends without a reason', ['PopWindow', 'RebuildBuilding', 'QuitEditingMode'], SelectedMode],
  ['a dinosaur is shared', ['SelectBuilding', 'PopWindow', 'BackToNormalStatus'], NormalMode],
])('%s', (_, inputs, mode) => {
  expect(machineAfter(...inputs).machine.modeState).toBe(mode)
})

// After the first three reasons the item is still in place and stays selected; after the others
// there is nothing left to select.
test.each([
  ['edting', SelectedMode],
  ['buyBuilding', SelectedMode],
  ['takeOut', SelectedMode],
  ['storage', NormalMode],
  ['selling', NormalMode],
  ['cancelEditing', NormalMode],
] as const)('an edit that ends by %s leads to mode %i', (why, mode) => {
  const { node, machine } = machineAfter(...waysInto[EditingMode])
  node.raise(ButtonOperationEvent.QuitEditingMode, QuitEditingModeScene[why])
  expect(machine.modeState).toBe(mode)
})

// Refresh events carry no mode, which is why undefined is expected in the second place.
test.each([
  [SelectedMode, 'RefreshSelect'],
  [EditingMode, 'RefreshEditing'],
])('another selection in mode %i only refreshes', (mode, event) => {
  const { node, told } = machineAfter(...waysInto[mode])
  node.raise(ButtonOperationEvent.SelectBuilding)
  expect(told).toEqual([[event, undefined, mode]])
})

// Disabling resets the mode without going through the setter, so no ChangeToNormal is heard. It
// removes the machine's own listeners only; those of the test stay, and catch the one answer at
// the end.
test('off the stage it is deaf, and it comes back in the normal mode without a word', () => {
  const { node, told } = machineAfter('PopWindow')
  node.removeSelf()
  node.raise(ButtonOperationEvent.SelectBuilding)
  stage.add(node)
  node.raise(ButtonOperationEvent.GetCurStatus)
  expect(told).toEqual([['GetCurStatusOk', NormalMode, NormalMode]])
})
