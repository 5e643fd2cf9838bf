import { openScene } from '../engine'

/** The scenes by their files. */
export enum SceneName {
  HomeScene = 'HomeScene.scene',
  GameLoadingScene = 'GameLoadingScene.scene',
  VisitLoadingScene = 'VisitLoadingScene.scene',
  UnionScene = 'UnionScene.scene',
  UnionLoadingScene = 'UnionLoadingScene.scene',
}

/** Shows one scene at a time. */
export class SceneManager {
  static readonly instance = new SceneManager()
  /** The one asked for last; the old one stays on screen until the file of this one is there. */
  currentSceneName?: SceneName

  open(name: SceneName): void {
    this.currentSceneName = name
    openScene(name)
  }
}
