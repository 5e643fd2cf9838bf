import type { Mediator } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { SceneName } from '../core/SceneManager'
import type { Node, Script } from '../engine'
import { HomeSceneButtonStateScript } from './home/HomeSceneButtonStateScript'
import { HomeSceneMediator } from './home/HomeSceneMediator'
import { HomeSceneScript } from './home/HomeSceneScript'
import { GameLoadingSceneMediator } from './loading/GameLoadingSceneMediator'
import { GameLoadingSceneScript } from './loading/GameLoadingSceneScript'
import { VisitLoadingSceneMediator } from './loading/VisitLoadingSceneMediator'
import { VisitLoadingSceneScript } from './loading/VisitLoadingSceneScript'

/** Scripts by the paths that the scene files know them by. */
export const sceneScripts: Record<string, new () => Script> = {
  'view/loading/GameLoadingSceneScript': GameLoadingSceneScript,
  'view/loading/VisitLoadingSceneScript': VisitLoadingSceneScript,
  'view/home/HomeSceneScript': HomeSceneScript,
  'view/home/HomeSceneButtonStateScript': HomeSceneButtonStateScript,
}

/** How each scene gets its mediator. */
export const sceneMediators: Partial<Record<SceneName, (root: Node) => Mediator>> = {
  [SceneName.GameLoadingScene]: around(GameLoadingSceneScript, GameLoadingSceneMediator, MediatorName.GameLoadingSceneMediator),
  [SceneName.VisitLoadingScene]: around(VisitLoadingSceneScript, VisitLoadingSceneMediator, MediatorName.VisitLoadingSceneMediator),
  [SceneName.HomeScene]: around(HomeSceneScript, HomeSceneMediator, MediatorName.HomeSceneMediator),
}

function around<View extends Script>(view: new () => View, Kind: new (name: string, view: View) => Mediator, name: string) {
  return (root: Node) => new Kind(name, root.script(view) as View)
}
