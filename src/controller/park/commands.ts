import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { ParkCommand } from '../ParkCommand'
import { dailyTaskCommands } from './dailyTasks'
import { GetFriendMainSceneDataCmd, GetMainSceneDataCmd, RefreshMainSceneDisplayCmd } from './sceneData'
import { UpdateUserInfoCmd } from './UpdateUserInfoCmd'
import { UpdateVisitFriendInfoCmd } from './UpdateVisitFriendInfoCmd'

class GetUserInfoCmd extends ParkCommand {
  execute({ body }: Notification<number | undefined>): void {
    this.server.getUserInfo(body || Number(OwnerInfoManager.instance.userId))
  }
}

class GetVisitFriendInfoCmd extends ParkCommand {
  execute({ body }: Notification<number>): void {
    this.server.getVisitFriendInfo(body)
  }
}

/** For the whole run. */
export const parkLoadingCommands: readonly CommandRow[] = [
  [NoteName.GET_USER_INFO, GetUserInfoCmd],
  [NoteName.UPDATE_USER_INFO, UpdateUserInfoCmd],
  [NoteName.GET_VISIT_FRIEND_INFO, GetVisitFriendInfoCmd],
  [NoteName.UPDATE_VISIT_FRIEND_INFO, UpdateVisitFriendInfoCmd],
  [NoteName.GET_MAIN_SCENE_DATA, GetMainSceneDataCmd],
  [NoteName.GET_FRIEND_MAIN_SCENE_DATA, GetFriendMainSceneDataCmd],
]

/** While a park is on screen: what the clock asks for at other times goes unheard. */
export const parkCommands: readonly CommandRow[] = [[NoteName.REFRESH_MAIN_SCENE_DISPLAY, RefreshMainSceneDisplayCmd], ...dailyTaskCommands]
