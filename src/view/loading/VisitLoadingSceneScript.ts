import { Facade } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { SceneManager, SceneName } from '../../core/SceneManager'
import { SoundManager, SoundName } from '../../core/SoundManager'
import { text } from '../../core/text'
import { shuffleArray } from '../../core/Utils'
import { ViewEvent } from '../../core/ViewEvent'
import { clock, EngineEvent, loader, Skeleton, stage } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, isDinosaurModel } from '../../model/rules'
import { Plat } from '../../platform/Plat'
import { UI_VisitLoadingScene } from '../../ui'
import { dinoSkeletonUrl } from '../common/BoneAni'
import { SceneScript } from '../SceneScript'
import { parkPictures, runnerFile, tablesFile } from './preload'

const tipCount = 11
const framesPerTip = 180
/** The screen stays so many ms, however quickly the park comes. */
const leastStay = 3500

/** The way to a park, the player's own or a friend's: a running dinosaur and tips, until the park is in the model. */
export class VisitLoadingSceneScript extends SceneScript<UI_VisitLoadingScene> {
  private readonly tips = shuffleArray(Array.from({ length: tipCount }, (_, i) => `loading_tips_${i + 1}`))
  private tipsShown = 0
  private startTime = 0
  private hasPark = false
  private isLeaving = false

  override onEnable(): void {
    this.showScreen(UI_VisitLoadingScene.createInstance())
    this.showRunner()
    stage.prepare(parkPictures)
    this.showTip()
    clock.frameLoop(framesPerTip, this, this.showTip)
    if (!Global.configInit) setUpRun()
    const sound = SoundManager.instance
    if (sound.musicOn && !sound.backgroundMusicPlaying) sound.playBackgroundMusic(SoundName.HOME_BG)
    clock.once(1000, this, this.askForPark)
    if (!PlayerManager.instance.firstEnter) {
      Plat.instance.showNativeAd(0, 0, 0, 2)
      Facade.instance.sendNotification(NoteName.EVENT_LOG, { name: '切换场景', id: '2' })
    }
    this.startTime = clock.now
  }

  private showRunner(): void {
    Skeleton.load(runnerFile, (template) => {
      if (!this.enabled) return
      const runner = this.ui.node.add(new Skeleton(template))
      const stand = () => runner.move(stage.width / 2, stage.height * 0.75)
      stand().on(EngineEvent.resized, null, stand)
      runner.play('idie')
    })
  }

  private showTip(): void {
    this.ui.m_tips.text = text(this.tips[this.tipsShown++ % tipCount])
  }

  private askForPark(): void {
    this.owner.raise(ViewEvent.GET_USER_INFO)
  }

  /** The park is in the model. */
  toHomeScene(): void {
    clock.clear(this, this.showTip)
    this.hasPark = true
    prepareDinosaurs()
  }

  override onUpdate(): void {
    if (this.isLeaving || !this.hasPark || clock.now <= this.startTime + leastStay) return
    this.isLeaving = true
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
