/*
 * Keeps the mark for open friend requests up to date. The list is requested at the start and again
 * by a frame loop; replies and answered invitations both end in show(), which stores the ids and
 * switches the mark.
 */
import { type Answers, Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { clock } from '../../../engine'
import type { SocialPlayerInfoVO } from '../../../model/vo'
import { Concern } from './Concern'

/**
 * In frames: 3600 of them, a minute at 60 per second.
 */
const minute = 60 * 60

/** The dot on the friends' button, while somebody waits to become one. */
export class FriendRequests extends Concern {
  /**
   * Kept because an answered invitation brings one id, which has to be taken out of the last known
   * list.
   */
  private inviters: number[] = []

  override answers(): Answers {
    return {
      [NoteName.GET_INVITER_LIST_OK]: (inviters: SocialPlayerInfoVO[]) => this.show(inviters.map(({ userId }) => userId)),
      [NoteName.INVITE_RESPONSE_OK]: (answered: number) => this.show(this.inviters.filter((id) => id !== answered)),
    }
  }

  override start(): void {
    this.ask()
    clock.frameLoop(minute, this, this.ask)
  }

  private ask(): void {
    void Facade.instance.retrieveProxy(ProxyName.SOCIAL_PROXY).getInviterList(false)
  }

  private show(inviters: number[]): void {
    this.inviters = inviters
    this.view.showFriendRequests(inviters.length > 0)
  }
}
