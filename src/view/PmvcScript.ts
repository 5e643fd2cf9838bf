import { Facade } from '../core/facade'
import { SceneManager } from '../core/SceneManager'
import { Script } from '../engine'
import { sceneMediators } from './scenes'

/** Gives its scene a mediator, which leaves by itself when the scene's view closes. */
export class PmvcScript extends Script {
  override onEnable(): void {
    const scene = SceneManager.instance.currentSceneName
    const mediator = scene && sceneMediators[scene](this.owner)
    if (mediator) Facade.instance.registerMediator(mediator)
  }
}
