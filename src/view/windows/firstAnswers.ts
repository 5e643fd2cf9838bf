import { type Asked, askedBy } from '../../core/waiting'
import { clock } from '../../engine'
import { KitEvent } from '../../kit'
import { UI_UnansweredPanel } from '../../ui'
import type { ViewVO } from './factory'

/** ms after which it says that it waits. */
const wonder = 700

/** What has brought nothing, once all has ended. A refusal counts, too: it leaves the window as empty as a lost reply. */
async function lostOf(asked: readonly Asked[]): Promise<readonly Asked[]> {
  const areDone = await Promise.all(asked.map(({ answer }) => answer))
  return asked.filter((_, i) => !areDone[i])
}

/**
 * What a window asks for as it opens is what it shows. Until that has come there is only its frame, so that nobody takes an example or
 * an old number for true; and what is lost is asked for again by a tap.
 */
export async function awaitFirstAnswers(opened: ViewVO, asked: readonly Asked[]): Promise<void> {
  const { type, script } = opened
  const { contents } = script.ui
  for (const part of contents) part.holdBack(true)
  opened.isBlank = true
  let panel: UI_UnansweredPanel | undefined
  const tell = (isLost: boolean) => {
    panel ??= addPanel(opened)
    panel.m_lostCtl.selectedIndex = Number(isLost)
    return panel
  }
  clock.once(wonder, script, tell, false)

  let lost = await lostOf(asked)
  clock.clear(script, tell)
  while (lost.length && !script.isClosed) {
    const { m_again } = tell(true)
    await new Promise<void>((tapped) => m_again.once(KitEvent.tap, m_again, () => tapped()))
    tell(false)
    const [, again] = askedBy(type, () => lost.map((one) => one.repeat()))
    lost = await lostOf(again)
  }
  if (script.isClosed) return

  opened.isBlank = false
  panel?.dispose()
  const hasBeenSeen = clock.time > script.owner.standsSince
  for (const part of contents) {
    part.holdBack(false)
    if (hasBeenSeen) part.node.cameAt = clock.time
  }
}

/** In the middle of the frame. */
function addPanel({ script: { ui } }: ViewVO): UI_UnansweredPanel {
  const panel = ui.add(UI_UnansweredPanel.createInstance())
  const ground = ui.declared[ui.layout.children.findIndex(({ isFrame }) => isFrame)] ?? ui
  const middle = ground.toStage(ground.width / 2, ground.height / 2)
  const { x, y } = ui.fromStage(middle.x, middle.y)
  panel.move(x - panel.width / 2, y - panel.height / 2)
  return panel
}
