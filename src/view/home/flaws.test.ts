/*
 * Looks for layout flaws on the home screen with the offers switched on, at three stage heights,
 * and proves that the search itself works. The first test walks one game through a chain of states
 * and examines the visible panels in each. The second spoils a window on purpose and expects every
 * kind of flaw to be reported.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock, stage } from '../../engine'
import { stageHeights, stageWidth } from '../../engine/stageSize'
import { Icon, TextField } from '../../kit'
import { PlayerManager } from '../../model/PlayerManager'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { flawsIn } from '../../testing/flaws'
import { type Game, startGame } from '../../testing/game'
import { homeView } from '../../testing/home'
import { switchOffers } from '../../testing/offers'
import { selectModel } from '../../testing/tasks'
import { visit } from '../../testing/tiles'
import { dayIn2019 } from '../../testing/tours/dated'
import { fromBuilding } from '../../testing/tours/steps'
import { topUi } from '../../testing/windows'
import type { UI_WinBase_4 } from '../../ui'

let game: Game
beforeAll(async () => {
  game = await startGame({ flags: ['--offers', 'yes'] })
})

const drawer = (isOpen: boolean) => homeView().getActivityButtonScript()!.setPanelOpen(isOpen)

/** Without the map, which lies below them, and the tools that wait beside the screen. */
function panels() {
  const { children, m_map, m_Tips } = homeView().ui
  return children.filter((one) => one !== m_map && one !== m_Tips && one.toStage().x < stage.width).map(({ node }) => node)
}

/** One after the other. */
const states: Record<string, () => unknown> = {
  'open drawer': () => drawer(true),
  'closed drawer': () => drawer(false),
  keepers: () => game.tap('keeperInfoBtn'),
  // Closes the keepers' list of the state before, so the order of the entries matters.
  chat: () => game.tap('keeperInfoClose').then(() => game.tap('tab_world')),
  building: () => selectModel(game, 40007),
  growing: () => selectModel(game, 40006),
  editing: () => fromBuilding(game, 20020, 'editBtn'),
  visit: () => visit(game, {}),
}

test.each([stageHeights.lowest, 750, stageHeights.highest])(
  'the home screen with every offer has no flaw at a height of %i',
  async (height) => {
    await page.viewport(stageWidth, height)
    // The stage takes on the new height some time after the viewport, and the layout must not be
    // examined before.
    await vi.waitUntil(() => stage.height === height)
    switchOffers(true, false)
    OwnerInfoManager.instance.authorization = true
    PlayerManager.instance.visitId = undefined
    // Set before the restart, so that the game starts on this day.
    clock.now = dayIn2019(10, 2)
    await game.restart('started', { authorised: true })
    for (const [name, enter] of Object.entries(states)) {
      await enter()
      await game.play(700)
      // A soft check lets the remaining states run too, and the name tells which one failed.
      expect.soft(flawsIn(...panels()), name).toEqual([])
    }
  },
)

test('each kind of flaw is found', async () => {
  // Forty characters are too long for their place, and the braces are a raw placeholder.
  windows.openWindow(ViewType.confirmWin, false, '很长'.repeat(20), '{name=某人}')
  await game.play(1000)
  const ui = topUi() as UI_WinBase_4
  // Moved onto the other button for the overlap, and shrunk to be too small.
  ui.m_noBtn.move(ui.m_yesBtn.x + 30, ui.m_yesBtn.y + 20).scale(0.9, 0.7)
  ui.add(new Icon().resize(50, 50)).url = 'ui://common/nothing'
  ui.add(new TextField()).move(0, stage.height).text = '远'
  // Cuts each report at its first colon or quoted part, which leaves the kind alone.
  const kinds = flawsIn(ui.node).map((flaw) => flaw.replace(/(:| ").*/, ''))
  // The exact list also demands that each kind is reported just once.
  expect(kinds.sort()).toEqual(['beyond the screen', 'no picture', 'overlap', 'raw', 'too long', 'too small'])
})
