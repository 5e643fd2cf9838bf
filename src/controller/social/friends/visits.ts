import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { SceneManager, SceneName } from '../../../core/SceneManager'
import { UnionManager } from '../../../model/UnionManager'
import type { VisitFrom } from '../../../model/vo'
import { thisPage } from '../../../net/thisPage'
import { ParkCommand } from '../../ParkCommand'

/** The ways into another's park and out of it. The loading scene tells by `visitId` whose park to ask for. */

abstract class TravelCmd extends ParkCommand {
  protected leaveFor(loading: SceneName): void {
    this.facade.retrieveProxy(ProxyName.SCENE_PROXY).leaveMineHomeScene()
    UnionManager.instance.isUnion = loading === SceneName.UnionLoadingScene
    SceneManager.instance.open(loading)
  }
}

export class VisitCmd extends TravelCmd {
  execute({ body: [visitId, visitFrom] }: Notification<[number, VisitFrom]>): void {
    Object.assign(this.store, { visitId, visitFrom })
    if (UnionManager.instance.isUnion) this.store.visitFromScene = SceneName.UnionScene
    this.leaveFor(SceneName.VisitLoadingScene)
  }
}

/** Back to where a visit began; from the tribe, to the own park. */
export class BackHomeCmd extends TravelCmd {
  execute(): void {
    const toTribe = this.store.visitFromScene === SceneName.UnionScene
    Object.assign(this.store, { visitId: undefined, visitFrom: undefined, InvitedId_visited: undefined, visitFromScene: undefined })
    this.leaveFor(toTribe ? SceneName.UnionLoadingScene : SceneName.VisitLoadingScene)
  }
}

/**
 * Brings the player home from wherever he is, after he has played on another page. Either way leads past the own park, which is loaded
 * anew.
 */
class GoOnHereCmd extends BackHomeCmd {
  override execute(): void {
    thisPage.id = undefined
    super.execute()
  }
}

/** For the whole run: a loading scene can be open, too. */
export const goOnHere = [NoteName.GO_ON_HERE, GoOnHereCmd] satisfies CommandRow

export const visitCommands = [
  [NoteName.VISIT, VisitCmd],
  [NoteName.BACK_HOME, BackHomeCmd],
] satisfies CommandRow[]
