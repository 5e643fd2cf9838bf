/*
 * Gathers the command rows of tasks, sharing, friends and the guide into one list, and types the
 * bodies of the notes that go with them. A row is plain data that pairs a note's name with the
 * command class to run for it. The typing adds to the facade's `Notes` interface by declaration
 * merging, so it exists for the compiler alone.
 */
import type { CommandRow } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import type { ChatChannel } from '../../model/rules'
import type {
  AskedFriend,
  ChatMessageVO,
  DeleteScene,
  LostCentreTaskVO,
  SocialMessageVO,
  SocialPlayerInfoVO,
  TaskLists,
} from '../../model/vo'
import { friendCommands } from './friends'
import { guideCommands } from './guide'
import { shareCommands } from './share'
import { taskChainCommands } from './tasks/chain'
import { taskListCommands } from './tasks/list'
import { lostCommands } from './tasks/lost'

export const socialCommands = [
  ...taskChainCommands,
  ...taskListCommands,
  ...lostCommands,
  ...shareCommands,
  ...friendCommands,
  ...guideCommands,
] satisfies CommandRow[]

declare module '../../core/facade' {
  interface Notes {
    [NoteName.GET_MY_PLAYER_INFO_OK]: SocialPlayerInfoVO
    [NoteName.GET_FRIEND_LIST_OK]: SocialPlayerInfoVO[]
    [NoteName.GET_STRANGER_LIST_OK]: SocialPlayerInfoVO[]
    [NoteName.GET_INVITER_LIST_OK]: SocialPlayerInfoVO[]
    [NoteName.GET_SOCIAL_MESSAGE_LIST_OK]: SocialMessageVO[]
    [NoteName.INVITE_RESPONSE_OK]: number
    [NoteName.ADD_FRIEND_OK]: AskedFriend
    [NoteName.ADD_FRIEND_ERROR]: number
    [NoteName.DELETE_FRIEND_OK]: [userId: number, scene: DeleteScene]

    [NoteName.CHAT_GET_NEW_MESSAGE_OK]: [list: ChatMessageVO[], channel: ChatChannel]
    /** A message that got no answer yet is there all the same. */
    [NoteName.CHAT_SEND_MESSAGE_OK]: readonly [channel: ChatChannel, message: string]
    [NoteName.OPEN_CHAT_WINDOW_WITH_SHARE_DINOSAUR]: number

    /** How many are to be done. */
    [NoteName.UPDATE_TASK]: number
    /**
     * Holds copies of the tasks that the tables know, the open ones first, so a receiver may
     * change them without touching the proxy's own.
     */
    [NoteName.GET_TASK_DATA_OK]: TaskLists
    /**
     * `info` is the finder info as the player model returns it, without defaults filled in.
     */
    [NoteName.GET_LOST_CENTER_TASK_DATA_OK]: { info: LostCentreTaskVO; level: number }
    [NoteName.UPDATE_VIEW_AFTER_ASK_FOR_NEW_LOST_CENTRE_TASK]: LostCentreTaskVO

    [NoteName.GUIDE_DONE_IN_ONE_CERTAIN_STEP]: number
  }
}
