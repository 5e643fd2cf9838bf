/*
 * Ties the notes about loading and showing a park to the commands that handle them, and declares
 * what a number of notes carry. The two commands defined here turn a request into a server call;
 * updating the model and gathering data is left to the imported ones. The rows stand in two tables
 * because one serves the whole run and the other the time when a park is on screen.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { ViewType } from '../../core/ViewType'
import type { FigureAward, FriendMainSceneData, KeeperDisplay, MainSceneData, MiniGameResult, UsedKeeperInfoVO } from '../../model/vo'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { ParkCommand } from '../ParkCommand'
import { dailyTaskCommands } from './dailyTasks'
import type { FriendParkReply, OwnParkReply } from './replies'
import { GetFriendMainSceneDataCmd, GetMainSceneDataCmd, RefreshMainSceneDisplayCmd } from './sceneData'
import { UpdateUserInfoCmd } from './UpdateUserInfoCmd'
import { UpdateVisitFriendInfoCmd } from './UpdateVisitFriendInfoCmd'

class GetUserInfoCmd extends ParkCommand {
  execute({ body }: Notification<number | undefined>): void {
    // Both undefined and 0 fall back to the player's own id, which is converted to a number for
    // the call.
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

/**
 * Merges these entries into the Notes interface of the facade, which ties each note to the type of
 * its body. It exists for the type checker alone and registers nothing at run time.
 */
declare module '../../core/facade' {
  interface Notes {
    [NoteName.GET_USER_INFO_OK]: OwnParkReply
    [NoteName.GET_VISIT_FRIEND_INFO_OK]: FriendParkReply
    [NoteName.GET_MAIN_SCENE_DATA_OK]: MainSceneData
    [NoteName.GET_FRIEND_MAIN_SCENE_DATA_OK]: FriendMainSceneData
    [NoteName.REFRESH_MAIN_SCENE_DISPLAY_OK]: KeeperDisplay

    [NoteName.WINDOW_OPENED]: ViewType
    /** Whether the tasks that have been achieved are to be shown now. */
    [NoteName.DISPOSE_ALL_WINDOW]: boolean | undefined
    [NoteName.OPEN_KEEPER_INFO_VIEW]: boolean
    [NoteName.GET_USED_KEEPER_INFO_TV]: readonly UsedKeeperInfoVO[]

    /**
     * The order counts: the dinosaur first, then the target.
     */
    [NoteName.MINI_GAME_START]: readonly [dinosaur: number, target: number]
    [NoteName.MINI_GAME_STOP]: MiniGameResult
    [NoteName.MINI_GAME_SHOW_AWARD]: FigureAward
  }
}
