import { Global } from '../../core/Global'
import { PlatConfig } from '../../core/PlatConfig'
import { SceneManager, SceneName } from '../../core/SceneManager'
import { fillTexts, text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock, event, loader } from '../../engine'
import { removePackage, uiRoot } from '../../kit'
import { readInvitation } from '../../net/invitation'
import { Plat } from '../../platform/Plat'
import { UI_GameLoadingScene } from '../../ui'
import { SceneScript } from '../SceneScript'
import { addPackages, firstFiles, firstPackage, neededFiles, preloadFiles, textsFile } from './preload'
import { offerAnotherTry } from './resourceError'

export const GameloadingSceneEvent = { LOGIN: event('LOGIN') }

/** With so much loaded, the last files are waited for only so many ms. */
const nearlyAll = 0.985
const patience = 4000

/** The first scene: loads what the whole game needs behind a bar, then has the player logged in. */
export class GameLoadingSceneScript extends SceneScript<UI_GameLoadingScene> {
  private isNearlyDone = false
  private loadDone = false

  override onEnable(): void {
    const host = Plat.instance
    host.enterLog(7)
    this.showScreen(UI_GameLoadingScene.createInstance())
    host.addUpdateListener()
    this.preload()
    if (PlatConfig.CanShare) host.addShareAppMessage()
  }

  /** A second try fetches only what is missing. */
  private preload(): void {
    this.isNearlyDone = this.loadDone = false
    this.showProgress(0)
    loader.load(
      preloadFiles,
      () => this.complete(),
      (part) => this.showProgress(part),
    )
  }

  private showProgress(part: number): void {
    // Stragglers can outlast the scene.
    if (!this.enabled) return
    this.ui.m_bar.value = 100 * part
    this.ui.m_bar.title = `${Math.floor(100 * part)}%`
    if (part <= nearlyAll || this.isNearlyDone) return
    this.isNearlyDone = true
    clock.once(patience, this, this.stopWaiting)
  }

  /** What is needed is waited for all the same; asking again only joins the downloads under way. */
  private stopWaiting(): void {
    loader.load(neededFiles, () => this.complete())
  }

  private complete(): void {
    if (this.loadDone) return
    this.loadDone = true
    clock.clear(this, this.stopWaiting)
    if (neededFiles.every((file) => loader.get(file))) this.prepareGame()
    else offerAnotherTry(() => this.preload())
  }

  private prepareGame(): void {
    const host = Plat.instance
    host.enterLog(301)
    addPackages()
    Global.configInit = false
    host.enterLog(302)
    fillTexts(loader.get(textsFile) ?? {})
    host.enterLog(303)
    clock.once(100, this, this.askForLogin)
  }

  /** The login names the inviter, so the clipboard comes first. */
  private async askForLogin(): Promise<void> {
    readInvitation(await Plat.instance.getClipBoardText())
    this.owner.raise(GameloadingSceneEvent.LOGIN)
  }

  toVisitLoadingScene(): void {
    SceneManager.instance.open(SceneName.VisitLoadingScene)
  }

  loginFail(): void {
    windows.openWindow(ViewType.alertMaintenance, false, text('login_fial_content'))
  }

  /** Points at the host's login button. */
  showAuthorizeAni(): void {
    const { m_aniSp, m_move } = this.ui
    const [x, y] = [uiRoot.width / 2, uiRoot.height - 300]
    m_move.setValue('start', x, y)
    m_move.setValue('middle', x, y + 40)
    m_move.setValue('end', x, y)
    m_aniSp.move(x, y).visible = true
    m_move.play()
  }

  hideAuthorizeAni(): void {
    this.ui.m_move.stop()
    this.ui.m_aniSp.visible = false
  }

  /** The scene never comes again. */
  override onDisable(): void {
    super.onDisable()
    removePackage(firstPackage)
    for (const file of firstFiles) loader.drop(file)
  }
}
