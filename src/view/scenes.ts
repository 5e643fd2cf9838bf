/*
 * Ties scenes to their code in two tables. The first maps the script paths written in scene files
 * to classes; the second maps a scene's name to a function that takes the scene's root, fetches
 * the main script there and wraps it in a new mediator. Since the second is keyed by SceneName,
 * the compiler demands a row for each scene, while a path left out of the first goes unnoticed by
 * it.
 */
import type { Mediator } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { SceneName } from '../core/SceneManager'
import type { Node, Script } from '../engine'
import { HomeSceneButtonStateScript } from './home/HomeSceneButtonStateScript'
import { HomeSceneMediator } from './home/HomeSceneMediator'
import { HomeSceneScript } from './home/HomeSceneScript'
import { GameLoadingSceneMediator } from './loading/GameLoadingSceneMediator'
import { GameLoadingSceneScript } from './loading/GameLoadingSceneScript'
import { UnionLoadingSceneMediator } from './loading/UnionLoadingSceneMediator'
import { UnionLoadingSceneScript } from './loading/UnionLoadingSceneScript'
import { VisitLoadingSceneMediator } from './loading/VisitLoadingSceneMediator'
import { VisitLoadingSceneScript } from './loading/VisitLoadingSceneScript'
import { UnionSceneMediator } from './union/UnionSceneMediator'
import { UnionSceneScript } from './union/UnionSceneScript'

/** Scripts by the paths that the scene files know them by. */
export const sceneScripts: Record<string, new () => Script> = {
  'view/loading/GameLoadingSceneScript': GameLoadingSceneScript,
  'view/loading/VisitLoadingSceneScript': VisitLoadingSceneScript,
  'view/home/HomeSceneScript': HomeSceneScript,
  'view/home/HomeSceneButtonStateScript': HomeSceneButtonStateScript,
  'view/loading/UnionLoadingSceneScript': UnionLoadingSceneScript,
  'view/union/UnionSceneScript': UnionSceneScript,
}

/** How each scene gets its mediator. */
export const sceneMediators: Record<SceneName, (root: Node) => Mediator> = {
  [SceneName.GameLoadingScene]: around(GameLoadingSceneScript, GameLoadingSceneMediator, MediatorName.GameLoadingSceneMediator),
  [SceneName.VisitLoadingScene]: around(VisitLoadingSceneScript, VisitLoadingSceneMediator, MediatorName.VisitLoadingSceneMediator),
  [SceneName.HomeScene]: around(HomeSceneScript, HomeSceneMediator, MediatorName.HomeSceneMediator),
  [SceneName.UnionLoadingScene]: around(UnionLoadingSceneScript, UnionLoadingSceneMediator, MediatorName.UnionLoadingSceneMediator),
  [SceneName.UnionScene]: around(UnionSceneScript, UnionSceneMediator, MediatorName.UnionSceneMediator),
}

/**
 * The table above calls this while the module loads, which works because function declarations are
 * hoisted; a const arrow function in this place would throw. The script is fetched only when the
 * returned function gets a root, so each call makes a new mediator. The shared View type keeps a
 * script from being paired with a mediator that can't take it.
 */
function around<View extends Script>(view: new () => View, Kind: new (name: string, view: View) => Mediator, name: string) {
  return (root: Node) => new Kind(name, root.script(view) as View)
}
