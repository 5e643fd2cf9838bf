import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { ParkCommand } from '../ParkCommand'
import { dailyTaskCommands } from './dailyTasks'
import type { FriendParkReply, OwnParkReply } from './replies'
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
export const parkLoadingCommands = [
  [NoteName.GET_USER_INFO, GetUserInfoCmd],
  [NoteName.UPDATE_USER_INFO, UpdateUserInfoCmd],
  [NoteName.GET_VISIT_FRIEND_INFO, GetVisitFriendInfoCmd],
  [NoteName.UPDATE_VISIT_FRIEND_INFO, UpdateVisitFriendInfoCmd],
  [NoteName.GET_MAIN_SCENE_DATA, GetMainSceneDataCmd],
  [NoteName.GET_FRIEND_MAIN_SCENE_DATA, GetFriendMainSceneDataCmd],
] satisfies CommandRow[]

/** While a park is on screen: what the clock asks for at other times goes unheard. */
export const parkCommands = [[NoteName.REFRESH_MAIN_SCENE_DISPLAY, RefreshMainSceneDisplayCmd], ...dailyTaskCommands] satisfies CommandRow[]

declare module '../../core/facade' {
  interface Notes {
    [NoteName.GET_USER_INFO_OK]: OwnParkReply
    [NoteName.GET_VISIT_FRIEND_INFO_OK]: FriendParkReply
  }
}
