import { expect, test } from 'vitest'
import { layouts } from './layouts'
import { boxOf } from './layouts/model'
import type { Point } from './svg'

/** Edges of a part of a window, counted from the middle of the screen, where all windows stand. */
function edgesOf(path: string) {
  const [window, ...names] = path.split('/')
  let { size, children } = layouts[window]
  let [left, top]: Point = [-size[0] / 2, -size[1] / 2]
  for (const name of names) {
    const child = children.find((one) => one.name === name)
    if (!child) throw new Error(`${path} has no ${name}.`)
    const box = boxOf(child, size)
    left += box.at[0]
    top += box.at[1]
    size = box.size
    children = 'use' in child.look ? layouts[child.look.use].children : []
  }
  return { left, top, right: left + size[0], bottom: top + size[1] }
}

const tripEnds = [1, 2, 3].map((trip) => `DinosaurExploreWin/item_${trip}/finishNow`)

/**
 * Most of these buttons bring a window only when the server has answered. Whoever taps on until something comes mustn't pay diamonds there,
 * nor lose a meal by a wrong card.
 */
test.each([
  ['BreedCenterListWin/dateBtn', ['BreedCenterWin/slot2']],
  ['HatcheryCentreDetailWin/displayPanel/btn', [1, 2, 3].map((slot) => `HatcheryCentreWin/slot_${slot}/slotBtn`)],
  ['DinosaurExploreSelectWin/startExploreBtn', tripEnds],
  ['DinosaurExporeConfirmWin/confirmBtn', tripEnds],
  ['DinoFormationEditWin/saveBtn', ['DinosaurMatchingWin/panel_right/matchingBtn']],
  ['HomeMiniGameListPanel/feedBtn', ['HomeMiniGameListPanel/list']],
])('nothing dear comes up under %s', (button, dear) => {
  const own = edgesOf(button)
  const isUnder = (path: string) => {
    const { left, top, right, bottom } = edgesOf(path)
    return left < own.right && right > own.left && top < own.bottom && bottom > own.top
  }
  expect(dear.filter(isUnder)).toEqual([])
})
