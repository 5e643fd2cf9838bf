import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { EngineEvent, stage } from '../../engine'
import { Shade } from '../../kit'
import { UI_WinBase_3 } from '../../ui'

let alert: UI_WinBase_3 | undefined

/** What the page shows is no longer true: nothing else can be done here, and nothing else is said. */
export const isPlayedElsewhere = () => alert !== undefined

/** Stands above whatever is there, a fight or a tutorial included. */
export function offerToGoOnHere(): void {
  if (alert) return
  const shade = stage.add(new Shade().cover())
  alert = UI_WinBase_3.createInstance()
  // As large as the alert that a park couldn't be loaded, which may stand behind it.
  alert.resize(380, 320)
  alert.anchorX = alert.anchorY = 0.5
  alert.m_content.text = '公园已在另一处打开'
  alert.m_yesBtn.title = '在这里继续'
  alert.m_yesBtn.onTap(alert, goOnHere)
  stage.add(alert.node).once(EngineEvent.removed, shade, shade.destroy).on(EngineEvent.resized, null, place)
  place()
}

const place = () => alert?.move(stage.width / 2, stage.height / 2)

function goOnHere(): void {
  alert?.dispose()
  alert = undefined
  notify(NoteName.GO_ON_HERE)
}
