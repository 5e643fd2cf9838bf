import { loader, loadTypeface, stage } from '../../engine'
import { addPackage } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { Plat } from '../../platform/Plat'
import { gameloadingBinder } from '../../ui'
import { followForeground } from '../../view/foreground'
import { GameConfig } from '../../view/GameConfig'
import { firstFiles, firstPackage } from '../../view/loading/preload'
import { showResourceError } from '../../view/loading/resourceError'
import { startWindows } from '../../view/windows/kinds'
import { Global } from '../Global'
import { PlatMode } from '../PlatMode'
import { SceneManager, SceneName } from '../SceneManager'
import { AppFacade } from './AppFacade'

/** When a video is forced on the player. */
const videoRules = ['forceLevel', 'forceTime', 'activeTimesNum', 'forceTimesNum'] as const

const report = (step: number) => Plat.instance.enterLog(step)

/** Brings the game from a blank page to its loading scene. It leaves the running of the clock to whoever makes it. */
export class Main {
  private readonly startTime = Date.now()

  constructor() {
    GameConfig.init()
    this.start().catch(reportError)
  }

  private async start(): Promise<void> {
    const typeface = loadTypeface()
    await stage.open()
    report(1)
    await this.readVideoRules()
    report(2)
    await new Promise<void>((ready) => loader.enableVersions('res/version.json', ready))
    report(3)
    await new Promise<void>((ready) => loader.enableAtlases('res/fileconfig.json', ready))
    report(9)
    GameConfigManager.instance.readAnnouncements(await this.loadFresh(Global.CONFIG_ANNOUNCEMENT))
    report(4)
    await Promise.all([loader.loaded(firstFiles), typeface])
    if (loader.get(`${firstPackage}.bin`)) this.openGame()
    else showResourceError()
    // Also over the error, or the app's splash screen would hide it for ever.
    Plat.instance.hideSplash()
  }

  private openGame(): void {
    report(5)
    addPackage(firstPackage)
    gameloadingBinder.bindAll()
    startWindows()
    AppFacade.getInstance().startup(this)
    if (Global.PLAT_MODE !== PlatMode.WEB_PEXA) followForeground()
    report(6)
    SceneManager.instance.open(SceneName.GameLoadingScene)
  }

  /** What is no number fails every comparison, and so switches forced videos off. */
  private async readVideoRules(): Promise<void> {
    const file = await this.loadFresh<Record<string, unknown>>(Global.CONFIG_URL)
    if (file) for (const rule of videoRules) PlayerManager.instance[rule] = Number.parseInt(String(file[rule]), 10)
  }

  /** A file of the resource host, past every cache. */
  private async loadFresh<File>(url: string): Promise<File | undefined> {
    const address = `${url}?v=${this.startTime}`
    await loader.loaded(address)
    return loader.get<File>(address)
  }
}
