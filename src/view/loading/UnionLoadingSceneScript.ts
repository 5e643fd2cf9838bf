/*
 * Loads and unpacks the village's package, then raises the event on which the tribe's data is
 * asked for. The inherited finish and onUpdate lead on to arrive, which opens the village. Failed
 * files, failed answers and the timer all end in turnBack instead.
 */
import { SceneManager, SceneName } from '../../core/SceneManager'
import { text } from '../../core/text'
import { showTip } from '../../core/windows'
import { clock, event, loader, stage } from '../../engine'
import { addPackage } from '../../kit'
import { UnionManager } from '../../model/UnionManager'
import { Plat } from '../../platform/Plat'
import { unionsceneBinder } from '../../ui'
import { TravelSceneScript } from './TravelSceneScript'

export const GameloadingUnionSceneEvent = {
  GET_MINE_UNION_INFO: event('GET_MINE_UNION_INFO'),
  LOAD_FINISH: event('LOAD_FINISH'),
}

export const village = 'res/ui/unionscene'
const pages = [`${village}_atlas0.png`, `${village}_atlas0_1.png`, 'res/ui/common_atlas0.png']
const files = [`${village}.bin`, ...pages]

/** After so many ms the player is brought home: this screen has no button. */
const patience = 30_000

/** The way to the tribe's village. */
export class UnionLoadingSceneScript extends TravelSceneScript {
  override onEnable(): void {
    super.onEnable()
    this.showAd()
    // Runs over the whole way, files and answers alike, until arrive clears it.
    clock.once(patience, this, this.turnBack, text('net_error'))
    loader.load(files, () => this.unpack())
  }

  turnBack(reason?: string): void {
    if (reason) showTip(reason)
    // Cleared before the scene changes, because arrive opens the village only while this is set.
    UnionManager.instance.isUnion = false
    SceneManager.instance.open(SceneName.VisitLoadingScene)
  }

  protected arrive(): void {
    clock.clear(this, this.turnBack)
    if (!UnionManager.instance.isUnion) return
    SceneManager.instance.open(SceneName.UnionScene)
    Plat.instance.hideNativeAd()
  }

  private unpack(): void {
    // The load can end after the scene has been left.
    if (!this.enabled) return
    // The callback also runs when files have failed, so each one is looked up.
    if (!files.every((file) => loader.get(file))) return void this.turnBack(text('net_error'))
    addPackage(village)
    unionsceneBinder.bindAll()
    stage.prepare(pages)
    clock.once(1000, this, () => this.owner.raise(GameloadingUnionSceneEvent.GET_MINE_UNION_INFO))
  }
}
