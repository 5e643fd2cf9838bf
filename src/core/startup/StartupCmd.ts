/*
 * Makes the game's long-lived proxies when STARTUP is sent. The facade runs the macro command,
 * whose single step walks through the list, makes each proxy under its name and registers it.
 * Whatever looks up a proxy by name has to come after this, so the start-up sends STARTUP before
 * it opens the first scene.
 */
import { ActivityProxy } from '../../model/ActivityProxy'
import { AutoOpenViewCheckProxy } from '../../model/AutoOpenViewCheckProxy'
import { CheckProxy } from '../../model/CheckProxy'
import { EditBuildingProxy } from '../../model/EditBuildingProxy'
import { PlayerProxy } from '../../model/PlayerProxy'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { TaskProxy } from '../../model/TaskProxy'
import { ChatProxy } from '../../net/ChatProxy'
import { LoginProxy } from '../../net/LoginProxy'
import { PlayerOperationProxy } from '../../net/PlayerOperationProxy'
import { SocialProxy } from '../../net/SocialProxy'
import { SceneProxy } from '../../view/SceneProxy'
import { GuideProxy } from '../../view/social/guide/GuideProxy'
import { type GameProxy, MacroCommand, SimpleCommand } from '../facade'
import { ProxyName } from '../ProxyName'

/** The proxies by name, in the order in which they are made. */
export const proxies: readonly (readonly [name: string, proxy: new (name: string) => GameProxy])[] = [
  [ProxyName.LOGIN_PROXY, LoginProxy],
  [ProxyName.PLAYER_PROXY, PlayerProxy],
  [ProxyName.PLAYER_OPERATION_PROXY, PlayerOperationProxy],
  [ProxyName.SOCIAL_PROXY, SocialProxy],
  [ProxyName.EDITING_BUILDING_PROXY, EditBuildingProxy],
  [ProxyName.TASK_PROXY, TaskProxy],
  [ProxyName.ACTIVITY_PROXY, ActivityProxy],
  [ProxyName.SCHEDULE_PROXY, ScheduleProxy],
  [ProxyName.GUIDE_PROXY, GuideProxy],
  [ProxyName.CHECK_PROXY, CheckProxy],
  [ProxyName.AUTO_OPEN_CHECK_PROXY, AutoOpenViewCheckProxy],
  [ProxyName.SCENE_PROXY, SceneProxy],
  [ProxyName.CHAT_PROXY, ChatProxy],
]

/** Makes the proxies, which then stay to the end. */
class PrepModelCmd extends SimpleCommand {
  /**
   * Each proxy is finished before the next is made, so one further down the list can find those
   * above it, but not the other way round. Changing the order of the rows can therefore break an
   * init.
   */
  execute(): void {
    for (const [name, Kind] of proxies) {
      const proxy = new Kind(name)
      // Not every proxy has an init. It runs before the registration, so during it the facade
      // doesn't yet know this proxy by its name.
      proxy.init?.()
      this.facade.registerProxy(proxy)
    }
  }
}

/**
 * Meant to run once per facade: a second STARTUP would make a whole new set of proxies, with none
 * of the state of the first.
 */
export class StartupCmd extends MacroCommand {
  steps = [PrepModelCmd]
}
