import { ViewEvent } from '../core/ViewEvent'
import { clock, Script } from '../engine'
import { type Component, uiRoot } from '../kit'

/** The view of a scene with one screen that fills the stage. */
export abstract class SceneScript<Screen extends Component> extends Script {
  protected ui!: Screen

  protected showScreen(screen: Screen): void {
    this.ui = uiRoot.add(screen.resize(uiRoot.width, uiRoot.height))
  }

  /** Takes the screen, the timers and the mediator with it. */
  override onDisable(): void {
    clock.clearAll(this)
    this.ui.dispose()
    this.owner.raise(ViewEvent.DISPOSE)
    clock.delay(0, () => this.owner.destroy())
  }
}
