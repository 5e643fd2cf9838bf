import { Global } from '../../core/Global'
import { SceneManager, SceneName } from '../../core/SceneManager'
import { SoundManager, SoundName } from '../../core/SoundManager'
import { ViewEvent } from '../../core/ViewEvent'
import { clock, loader, Skeleton, stage } from '../../engine'
import { dinoSkeletonUrl } from '../../map/figures/skeletons'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, isDinosaurModel } from '../../model/rules'
import { Plat } from '../../platform/Plat'
import { mapFiles, parkPictures, tablesFile } from './preload'
import { fetchNeeded } from './resourceError'
import { TravelSceneScript } from './TravelSceneScript'

/** The way to a park, the player's own or a friend's, until the park is in the model. */
export class VisitLoadingSceneScript extends TravelSceneScript {
  override onEnable(): void {
    super.onEnable()
    stage.prepare(parkPictures)
    if (!Global.configInit) setUpRun()
    const sound = SoundManager.instance
    if (sound.musicOn && !sound.backgroundMusicPlaying) sound.playBackgroundMusic(SoundName.HOME_BG)
    clock.once(1000, this, this.askForPark)
    if (!PlayerManager.instance.firstEnter) this.showAd()
  }

  private askForPark(): void {
    this.owner.raise(ViewEvent.GET_USER_INFO)
  }

  /** The park is in the model. */
  async toHomeScene(): Promise<void> {
    prepareDinosaurs()
    await fetchNeeded(mapFiles)
    if (this.enabled) this.finish()
  }

  protected arrive(): void {
    SceneManager.instance.open(SceneName.HomeScene)
    const player = PlayerManager.instance
    if (player.firstEnter) player.firstEnter = false
    else Plat.instance.hideNativeAd()
  }
}

/** They come while this screen still stands, or they would all hold up the park's first frames. */
function prepareDinosaurs(): void {
  for (const { cfgId, state } of PlayerManager.instance.buildings.values()) {
    const model = isDinosaurModel(cfgId) && GameConfigManager.instance.getDinosaurInfoById(cfgId)
    if (!model || state === BuildingState.storage || state === BuildingState.building) continue
    Skeleton.prepare(dinoSkeletonUrl(model.aniUrl))
    if (state === BuildingState.hatchDone) Skeleton.prepare(dinoSkeletonUrl(model.aniUrl, true))
  }
}

/** What is done once, on the way to the first park. */
function setUpRun(): void {
  Global.configInit = true
  Plat.instance.createRewardedVideoAd()
  GameConfigManager.instance.parseConfig(loader.get(tablesFile) ?? {})
  SoundManager.instance.restoreSwitches()
}
