/*
 * Sets up the model when the game starts: the start-up command runs one step, which goes through
 * the table of proxies, makes each under its name, lets it initialise and registers it. From then
 * on the other parts fetch them from the facade by these names.
 */
import { ActivityProxy } from '../model/ActivityProxy'
import { CheckProxy } from '../model/CheckProxy'
import { EditBuildingProxy } from '../model/EditBuildingProxy'
import { PlayerProxy } from '../model/PlayerProxy'
import { ScheduleProxy } from '../model/ScheduleProxy'
import { TaskProxy } from '../model/TaskProxy'
import { LoginProxy } from '../net/LoginProxy'
import { PlayerOperationProxy } from '../net/PlayerOperationProxy'
import { SceneProxy } from '../view/SceneProxy'
import { type GameProxy, MacroCommand, SimpleCommand } from './facade'
import { ProxyName } from './ProxyName'

/** The proxies by name, in the order in which they are made. */
export const proxies: readonly (readonly [name: string, proxy: new (name: string) => GameProxy])[] = [
  [ProxyName.LOGIN_PROXY, LoginProxy],
  [ProxyName.PLAYER_PROXY, PlayerProxy],
  [ProxyName.PLAYER_OPERATION_PROXY, PlayerOperationProxy],
  [ProxyName.EDITING_BUILDING_PROXY, EditBuildingProxy],
  [ProxyName.TASK_PROXY, TaskProxy],
  [ProxyName.ACTIVITY_PROXY, ActivityProxy],
  [ProxyName.SCHEDULE_PROXY, ScheduleProxy],
  [ProxyName.CHECK_PROXY, CheckProxy],
  [ProxyName.SCENE_PROXY, SceneProxy],
]

/** Makes the proxies, which then stay to the end. */
class PrepModelCmd extends SimpleCommand {
  execute(): void {
    for (const [name, Kind] of proxies) {
      const proxy = new Kind(name)
      // Runs before the proxy is registered, so within it only the proxies of earlier rows can be
      // fetched: the second row finds the first, but not the third. An exception here ends the
      // loop, and the later proxies are not made.
      proxy.init?.()
      this.facade.registerProxy(proxy)
    }
  }
}

export class StartupCmd extends MacroCommand {
  steps = [PrepModelCmd]
}
