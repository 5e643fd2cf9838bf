import { registerScript } from '../engine'
import { PmvcScript } from './PmvcScript'
import { sceneScripts } from './scenes'

export const GameConfig = {
  /** Tells the engine which classes the scene files mean. */
  init(): void {
    registerScript('view/PmvcScript', PmvcScript)
    for (const [path, script] of Object.entries(sceneScripts)) registerScript(path, script)
  },
}
