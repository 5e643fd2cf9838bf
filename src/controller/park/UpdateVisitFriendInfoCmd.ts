/*
 * Overwrites the identity, level and park in the model with a friend's, empties the hatching and
 * breeding centres and the feeding list, and then sends the game on to the main scene.
 */
import type { Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { LoadParkCmd } from './LoadParkCmd'
import type { FriendParkReply } from './replies'

/** Puts a friend's park into the model. What the player owns, and his fighters, stay his. */
export class UpdateVisitFriendInfoCmd extends LoadParkCmd {
  execute({ body: park }: Notification<FriendParkReply>): void {
    const { player, store } = this
    const { nickname, userId, invitedId, image, nurseryCanAcce, vipType } = park
    Object.assign(store, { nickname, userId, InvitedId_visited: invitedId, image, nurseryCanAcce, vipType })
    this.restartClock(park)
    // Keeps the own level over several visits: from level 10 to a friend of level 26 and on to
    // another, it stays 10.
    store.levelAtHome ??= store.level
    store.level = park.level
    store.rescuebabyNumber = park.rescuebabynum
    player.resetHatchingCentreInfo()
    player.resetBreedingCentreInfo()
    player.resetFeedDinosaurInfo()
    this.loadLand(park)
    this.loadItems(park)
    this.loadPatrols(park)
    this.sendNotification(NoteName.TURN_TO_MAIN_SCENE_AFTER_VISIT_FRIEND)
  }
}
