import { registerScript, whenSceneFails } from '../engine'
import { offerAnotherTry } from './loading/resourceError'
import { PmvcScript } from './PmvcScript'
import { sceneScripts } from './scenes'

export const GameConfig = {
  /** Tells the engine which classes the scene files mean, and what to do when one doesn't come. */
  init(): void {
    whenSceneFails(offerAnotherTry)
    registerScript('view/PmvcScript', PmvcScript)
    for (const [path, script] of Object.entries(sceneScripts)) registerScript(path, script)
  },
}
