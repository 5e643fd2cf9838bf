import { type CommandRow, type Notification, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { SceneManager, SceneName } from '../../core/SceneManager'
import { ViewType } from '../../core/ViewType'
import { showTip, windows } from '../../core/windows'
import { UnionManager } from '../../model/UnionManager'

class EnterUnionCmd extends SimpleCommand {
  execute(): void {
    this.facade.retrieveProxy(ProxyName.SCENE_PROXY).leaveMineHomeScene()
    UnionManager.instance.isUnion = true
    SceneManager.instance.open(SceneName.UnionLoadingScene)
  }
}

class CreateUnionOKCmd extends SimpleCommand {
  /** Who has closed the window and turned to something else isn't torn away from it: the tribe's button leads there, too. */
  execute({ body: { id, addDiamond, isTakenIn } }: Notification<{ id: number; addDiamond: number; isTakenIn?: boolean }>): void {
    const enter = () => this.sendNotification(NoteName.ENTER_UNION)
    UnionManager.instance.unionId = id
    if (windows.getTop()?.type !== ViewType.createUnionWin) return
    if (isTakenIn) showTip('你申请的部落已经接纳了你')
    if (addDiamond) windows.openWindow(ViewType.alertWin, false, '恭喜获得', `获得钻石x${addDiamond}`, enter)
    else enter()
  }
}

/** From the park into the village. */
export const unionEntryCommands = [
  [NoteName.ENTER_UNION, EnterUnionCmd],
  [NoteName.CREATE_UNION_OK, CreateUnionOKCmd],
] satisfies CommandRow[]
