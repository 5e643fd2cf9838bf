import { clock, loader, loadTypeface, stage } from '../../engine'
import { addPackage } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { Plat } from '../../platform/Plat'
import { gameloadingBinder } from '../../ui'
import { followForeground } from '../../view/foreground'
import { GameConfig } from '../../view/GameConfig'
import { firstFiles, firstPackage } from '../../view/loading/preload'
import { fetchNeeded } from '../../view/loading/resourceError'
import { startWindows } from '../../view/windows/kinds'
import { Global } from '../Global'
import { PlatMode } from '../PlatMode'
import { SceneManager, SceneName } from '../SceneManager'
import { AppFacade } from './AppFacade'

/** When a video is forced on the player. */
const videoRules = ['forceLevel', 'forceTime', 'activeTimesNum', 'forceTimesNum'] as const

/** So many ms the start waits for a file that it could do without. */
const patience = 4000

const report = (step: number) => Plat.instance.enterLog(step)

/** Brings the game from a blank page to its loading scene. It leaves the running of the clock to whoever makes it. */
export class Main {
  private readonly startTime = Date.now()

  constructor() {
    GameConfig.init()
    this.start().catch((error) => {
      // Behind the app's splash screen, nobody would see what the page says.
      Plat.instance.hideSplash()
      reportError(error)
    })
  }

  private async start(): Promise<void> {
    // First, so that it has all that is written to the console.
    if (GameConfig.debug) await import('./debugPanel')
    await stage.open()
    if (GameConfig.stat) (await import('../../engine/statistics')).showStatistics()
    report(1)
    await this.loadFresh(Global.CONFIG_URL, readVideoRules)
    report(2)
    await fetchNeeded([Global.VERSIONS])
    await new Promise<void>((ready) => loader.enableVersions(Global.VERSIONS, ready))
    report(3)
    const typeface = loadTypeface()
    await new Promise<void>((ready) => loader.enableAtlases('res/fileconfig.json', ready))
    report(9)
    await this.loadFresh(Global.CONFIG_ANNOUNCEMENT, (file: object) => GameConfigManager.instance.readAnnouncements(file))
    report(4)
    await Promise.all([fetchNeeded(firstFiles), typeface])
    report(5)
    addPackage(firstPackage)
    gameloadingBinder.bindAll()
    startWindows()
    AppFacade.getInstance().startup(this)
    if (Global.PLAT_MODE !== PlatMode.WEB_PEXA) followForeground()
    report(6)
    Plat.instance.hideSplash()
    SceneManager.instance.open(SceneName.GameLoadingScene)
  }

  /** A file of the resource host, past every cache. The game can start without it, and takes it when it comes late. */
  private async loadFresh<File>(url: string, take: (file: File) => void): Promise<void> {
    const address = `${url}?v=${this.startTime}`
    const taken = loader.loaded(address).then(() => {
      const file = loader.get<File>(address)
      if (file) take(file)
    })
    await Promise.race([taken, new Promise<void>((done) => clock.delay(patience, done))])
  }
}

/** What is no number fails every comparison, and so switches forced videos off. */
function readVideoRules(file: Record<string, unknown>): void {
  for (const rule of videoRules) PlayerManager.instance[rule] = Number.parseInt(String(file[rule]), 10)
}
