import { GameProxy } from '../core/facade'
import { windows } from '../core/windows'
import { TipsManager } from '../map/tips/TipsManager'

export class SceneProxy extends GameProxy {
  /** Before another scene opens: windows and the map's tips would outlive the park. */
  leaveMineHomeScene(): void {
    windows.disposeAll()
    TipsManager.instance.removeAllTips()
  }
}

declare module '../core/facade' {
  interface Proxies {
    SCENE_PROXY: SceneProxy
  }
}
