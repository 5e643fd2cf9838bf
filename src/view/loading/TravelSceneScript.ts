import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { shuffleArray } from '../../core/Utils'
import { clock, EngineEvent, Skeleton, stage } from '../../engine'
import { Plat } from '../../platform/Plat'
import { UI_VisitLoadingScene } from '../../ui'
import { SceneScript } from '../SceneScript'
import { runnerFile } from './preload'

const tipCount = 11
const framesPerTip = 180
/** The screen stays so many ms, however quickly all comes. */
const leastStay = 3500

/** The way from one scene to another: a running dinosaur and tips, until what the next one needs is there. */
export abstract class TravelSceneScript extends SceneScript<UI_VisitLoadingScene> {
  private readonly tips = shuffleArray(Array.from({ length: tipCount }, (_, i) => `loading_tips_${i + 1}`))
  private tipsShown = 0
  private startTime = 0
  private progressDone = false
  private turn = false

  /** Opens the next scene. */
  protected abstract arrive(): void

  override onEnable(): void {
    this.showScreen(UI_VisitLoadingScene.createInstance())
    this.showRunner()
    this.showTip()
    clock.frameLoop(framesPerTip, this, this.showTip)
    this.startTime = clock.now
  }

  /** Nothing is missing any more. */
  finish(): void {
    clock.clear(this, this.showTip)
    this.progressDone = true
  }

  override onUpdate(): void {
    if (this.turn || !this.progressDone || clock.now <= this.startTime + leastStay) return
    this.turn = true
    this.arrive()
  }

  protected showAd(): void {
    Plat.instance.showNativeAd(0, 0, 0, 2)
    notify(NoteName.EVENT_LOG, { name: '切换场景', id: '2' })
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
}
