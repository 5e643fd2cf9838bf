/*
 * Forwards the notifications of the social features to the social proxy, which does the actual
 * work. Requests for lists are started and left to themselves, while answers to invitations and
 * changes to friendships are passed to waitFor. The commands are split into two lists: one is
 * registered through RegisterSocialWinCmd, the other is exported on its own.
 */
import { type CommandRow, type Notification, SimpleCommand } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { RegistryCmd } from '../../../core/RegistryCmd'
import { waitFor } from '../../../core/waiting'
import type { DeleteScene } from '../../../model/vo'

abstract class SocialCommand extends SimpleCommand {
  /**
   * Looked up at each use, so the command keeps no reference to the proxy.
   */
  protected get social() {
    return this.facade.retrieveProxy(ProxyName.SOCIAL_PROXY)
  }
}

class GetFriendListCmd extends SocialCommand {
  execute(): void {
    // The void drops the promise on purpose: execute returns at once, and the result doesn't come
    // back through this command.
    void this.social.getFriendList()
  }
}

class GetInviterListCmd extends SocialCommand {
  execute(): void {
    void this.social.getInviterList()
  }
}

class GetSocialMessageListCmd extends SocialCommand {
  execute(): void {
    void this.social.getSocialMessageList()
  }
}

class GetMyPlayerInfoCmd extends SocialCommand {
  execute(): void {
    // Called without void or waitFor, unlike its neighbours, as nothing is done with a result.
    this.social.getMyInfo()
  }
}

class GetStangerListCmd extends SocialCommand {
  execute(): void {
    void this.social.getStangerList()
  }
}

class InviteResponseCmd extends SocialCommand {
  execute({ body }: Notification<[userId: number, agree: boolean]>): void {
    waitFor(this.social.inviteResponse(body))
  }
}

class AddFriendCmd extends SocialCommand {
  /**
   * The code may be text or a number and is passed on unchanged; no check is made here.
   */
  execute({ body: code }: Notification<string | number>): void {
    waitFor(this.social.addFriend(code))
  }
}

class DeleteFriendCmd extends SocialCommand {
  /**
   * The scene travels with the user id, so the proxy learns where the deletion was asked for.
   */
  execute({ body: [userId, scene] }: Notification<[number, DeleteScene]>): void {
    waitFor(this.social.deleteFriend(userId, scene))
  }
}

/** What can be done while the social window is open. */
export const socialWindowCommands = [
  [NoteName.GET_FRIEND_LIST, GetFriendListCmd],
  [NoteName.GET_INVITER_LIST, GetInviterListCmd],
  [NoteName.GET_SOCIAL_MESSAGE_LIST, GetSocialMessageListCmd],
  [NoteName.GET_MY_PLAYER_INFO, GetMyPlayerInfoCmd],
  [NoteName.GET_STRANGER_LIST, GetStangerListCmd],
  [NoteName.INVITE_RESPONSE, InviteResponseCmd],
] satisfies CommandRow[]

/**
 * Supplies only the rows; what is done with them is inherited from RegistryCmd.
 */
export class RegisterSocialWinCmd extends RegistryCmd {
  rows = socialWindowCommands
}

/**
 * Kept apart from the window's rows, so registering those doesn't bring adding and deleting along.
 * Whoever needs these two has to register this list itself.
 */
export const friendshipCommands = [
  [NoteName.ADD_FRIEND, AddFriendCmd],
  [NoteName.DELETE_FRIEND, DeleteFriendCmd],
] satisfies CommandRow[]
