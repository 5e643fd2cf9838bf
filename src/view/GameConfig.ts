import { registerScript, whenSceneFails } from '../engine'
import { offerAnotherTry } from './loading/resourceError'
import { PmvcScript } from './PmvcScript'
import { sceneScripts } from './scenes'

export const GameConfig = {
  /** A debug panel lies over the game. The page's address can ask for it, too. */
  get debug(): boolean {
    return import.meta.env.VITE_DEBUG === 'yes' || new URLSearchParams(location.search).get('debug') === 'true'
  },
  /** The frame statistics are shown. */
  stat: import.meta.env.VITE_STAT === 'yes',

  /** Tells the engine which classes the scene files mean, and what to do when one doesn't come. */
  init(): void {
    whenSceneFails(offerAnotherTry)
    registerScript('view/PmvcScript', PmvcScript)
    for (const [path, script] of Object.entries(sceneScripts)) registerScript(path, script)
  },
}
