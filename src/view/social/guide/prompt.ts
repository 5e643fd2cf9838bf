import { Facade, notify } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { getTileUrlByFilename } from '../../../core/Utils'
import { windows } from '../../../core/windows'
import { Picture } from '../../../engine'
import { GameConfigManager, type PromptItemVO } from '../../../model/config'
import { dueHint, hints } from '../../../model/hints'
import { UI_PromptWin, UI_PromptWin2, UI_PromptWin3, type UI_PromptWin4 } from '../../../ui'
import { showDinosaur } from '../../common/dinosaurFigure'
import { placeInPark } from '../../common/placeInPark'
import { WindowBaseScript } from '../../windows/WindowBaseScript'

/** By the hint's type: a building, a date, something to know, a dinosaur. */
const layouts = ['PromptWin', 'PromptWin2', 'PromptWin3', 'PromptWin4']

/** Without a hint the window only has a button that closes it. */
export const promptLayout = () => layouts[(dueHint()?.type ?? 3) - 1]

/** The hint that is due: what to build or try next. It comes once, so what leads on to the next must have been seen. */
export class PromptWinScript extends WindowBaseScript<UI_PromptWin | UI_PromptWin2 | UI_PromptWin3 | UI_PromptWin4> {
  readonly windowName = 'PromptWin'

  init(): void {
    const { ui } = this
    const hint = dueHint()
    if (!hint) {
      ui.m_ok.onTap(this, this.close)
      return
    }
    ui.m_title.text = hint.name
    ui.m_des.text = hint.des
    if (ui instanceof UI_PromptWin2) this.showDate(ui, hint)
    else if (ui instanceof UI_PromptWin3) this.showPicture(ui, hint)
    else this.showOffer(ui, hint)
  }

  private showDate({ m_pos1, m_pos2, m_ok }: UI_PromptWin2, { icon1, icon2 }: PromptItemVO): void {
    showDinosaur(m_pos1, Number(icon1), { mirrored: true })
    showDinosaur(m_pos2, icon2)
    this.mustBeSeen(m_ok.onTap(this, this.goToDates))
  }

  private showPicture({ m_loader, m_ok }: UI_PromptWin3, { icon1 }: PromptItemVO): void {
    m_loader.url = `ui://guide/${icon1}`
    this.mustBeSeen(m_ok.onTap(this, this.pass))
  }

  private showOffer(ui: UI_PromptWin | UI_PromptWin4, { building }: PromptItemVO): void {
    const isBuilding = ui instanceof UI_PromptWin
    if (isBuilding) showBuilding(ui, building)
    else showDinosaur(ui.m_pos, building, { zoom: 1.2 })
    ui.m_background.opaque = true
    ui.m_groundBtn.onTap(this, this.close)
    this.mustBeSeen(ui.m_pass.onTap(this, this.pass))
    const isOwned = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).getBuildingByModelId(building)
    const isDone = isBuilding && isOwned !== undefined
    this.mustBeSeen(ui.m_ok.onTap(this, isDone ? this.goToDates : this.build, building), isDone)
  }

  private close(): void {
    notify(NoteName.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
  }

  private pass(): void {
    this.close()
    moveOn()
  }

  private goToDates(): void {
    windows.disposeAll()
    notify(NoteName.OPEN_BREED_CENTRE_WINDOW, false)
    moveOn()
  }

  /** The hint moves on when the building is finished. */
  private build(model: number): void {
    placeInPark(model)
  }
}

function showBuilding({ m_loader: place }: UI_PromptWin, model: number): void {
  const picture = place.node.add(new Picture())
  picture.load(getTileUrlByFilename(GameConfigManager.instance.getBuildingById(model)!.iconUrl), () => {
    // A stall would be lost on the meadow.
    const zoom = picture.height < place.height / 2 ? 1.6 : 1
    picture.scale(zoom).move((place.width - zoom * picture.width) / 2, (place.height - zoom * picture.height) / 2)
  })
}

function moveOn(): void {
  hints.due++
  notify(NoteName.HIDE_PROMPT_DISPLAY)
  notify(NoteName.REFRESH_PROMPT_DISPLAY)
}
