/*
 * Sends the friendship requests and turns their replies into notifications for the screens. The
 * public methods go through ask or straight to post, which sends the request, holds back repeated
 * taps and asks anew for lists that are out of date. Replies are then mapped to the game's own
 * value objects before they are told. None of the requests returns data to its caller, so a screen
 * has to listen for the notifications.
 */
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ProxyName } from '../core/ProxyName'
import { text } from '../core/text'
import { showTip } from '../core/windows'
import { tellDropped } from '../engine'
import { GameConfigManager } from '../model/config'
import { PlayerManager } from '../model/PlayerManager'
import { codes, FriendWorkType, FriendLogType as Log, questions } from '../model/rules'
import type { DeleteScene, SocialMessageVO, SocialPlayerInfoVO } from '../model/vo'
import { Plat } from '../platform/Plat'
import { noteDeed, watchDeeds } from './commonFields'
import { NetProxy } from './NetProxy'
import { OwnerInfoManager } from './OwnerInfoManager'
import type { AnswerOf, FieldsOf, FieldsThen, Path, ReplyTo } from './Reply'

/**
 * The invite code is optional because entries made by toInviter carry none.
 */
type PlayerEntry = ReplyTo<'/friend/getInfo'>['friendInfo'][number] & { invitedCode?: string }
type RequestEntry = ReplyTo<'/friend/getReqList'>['reqInfo'][number]
type LogEntry = ReplyTo<'/friend/logList'>['friendLog'][number]

/**
 * Refusals that post tells as ADD_FRIEND_ERROR with the code, whichever path they came from.
 */
const limits = [codes.theirFriendsFull, codes.theirRequestsFull, codes.ownFriendsFull]
/**
 * Log types whose message names a building. For others toMessage leaves the name undefined.
 */
const aboutBuildings = [
  ...[Log.helpedBuild, Log.helpedEgg, Log.helpedNest, Log.helpedHatch],
  ...[Log.lostCoins, Log.tookCoins, Log.caughtThief, Log.wasCaught],
]

/** Friendships and their log. It reads no common fields, and tells only of a bad line, a full list, and a friendship that can't be asked for. */
export class SocialProxy extends NetProxy {
  /**
   * Path and fields of the requests without an answer yet. Only those that aren't questions are
   * held back by it.
   */
  private readonly underWay = new Set<string>()

  /**
   * A missing list is told as an empty one. The fail note is sent only when there was no answer: a
   * refusal sends neither note.
   */
  async getFriendList(): Promise<void> {
    const reply = await this.ask('/friend/getInfo', undefined, NoteName.GET_FRIEND_LIST_FAIL)
    if (reply) this.sendNotification(NoteName.GET_FRIEND_LIST_OK, reply.friendInfo?.map(toPlayer) ?? [])
  }

  async getStangerList(): Promise<void> {
    const reply = await this.ask('/friend/recommend', undefined, NoteName.GET_STRANGER_LIST_FAIL)
    if (reply) this.sendNotification(NoteName.GET_STRANGER_LIST_OK, reply.strangerInfo?.map(toPlayer) ?? [])
  }

  /** The home screen asks by itself, and then nobody needs to hear of a bad line. */
  async getInviterList(isTapped = true): Promise<void> {
    const reply = await this.ask('/friend/getReqList', undefined, NoteName.GET_INVITER_LIST_FAIL, isTapped)
    if (reply) this.sendNotification(NoteName.GET_INVITER_LIST_OK, reply.reqInfo?.map(toInviter) ?? [])
  }

  async getSocialMessageList(): Promise<void> {
    const reply = await this.ask('/friend/logList', undefined, NoteName.GET_SOCIAL_MESSAGE_LIST_FAIL)
    if (reply) this.sendNotification(NoteName.GET_SOCIAL_MESSAGE_LIST_OK, reply.friendLog?.map(toMessage) ?? [])
  }

  /**
   * Takes the pair as one argument. There is no fail note, so a bad line shows only the tip.
   */
  async inviteResponse([friendId, agree]: [friendId: number, agree: boolean]): Promise<void> {
    if (await this.ask('/friend/response', { friendId, agree })) this.sendNotification(NoteName.INVITE_RESPONSE_OK, friendId)
  }

  /** A user id serves as well as an invite code. */
  async addFriend(code: string | number): Promise<void> {
    if (code === '') return
    // As text, 42 and '42' make the same key in post, so the second is held back while the first
    // is under way.
    const invitedCode = String(code)
    const reply = await this.post('/friend/req', { invitedCode })
    if (!reply) showTip(text('net_error'))
    // They are friends at once if the other had asked before.
    else if (reply.ret === 0)
      this.sendNotification(NoteName.ADD_FRIEND_OK, { invitedCode, news: reply.areFriends ? text('add_friend_done') : undefined })
    else if (reply.ret === codes.noNewFriend) showTip(text('add_friend_refused'))
  }

  async deleteFriend(userid: number, scene: DeleteScene): Promise<void> {
    if (await this.ask('/friend/delete', { userid })) this.sendNotification(NoteName.DELETE_FRIEND_OK, [userid, scene])
  }

  /**
   * Asks the server nothing: the card is put together from what the managers hold, and told at
   * once.
   */
  getMyInfo(): void {
    const { userId, nickName, avatar } = OwnerInfoManager.instance
    const { level, levelAtHome, invitedId, profileBadge } = PlayerManager.instance
    const card: SocialPlayerInfoVO = {
      userId: Number(userId),
      nickname: nickName,
      avatar,
      level: levelAtHome ?? level,
      invitedCode: invitedId,
      vipType: profileBadge,
    }
    this.sendNotification(NoteName.GET_MY_PLAYER_INFO_OK, card)
  }

  /** Resolves with the reply if it is a success. */
  private async ask<To extends Path>(
    path: To,
    ...[fields, fail, isTapped = true]: FieldsThen<To, [fail?: NoteName, isTapped?: boolean]>
  ): Promise<AnswerOf<To> | undefined> {
    const reply = await this.post(path, fields)
    if (!reply && isTapped) showTip(text('net_error'))
    // Sent even if nobody tapped, since isTapped silences only the tip and the log.
    if (!reply && fail) this.sendNotification(fail)
    if (reply?.ret && isTapped) tellDropped(`the server has refused it with ${reply.ret}`, path)
    return reply?.ret === 0 ? reply : undefined
  }

  /**
   * Has three outcomes besides success: undefined when there was no answer, an empty object for a
   * repeated tap, and a reply with another ret for a refusal. The empty object has no ret, so
   * callers show neither a net error nor a success for it.
   */
  private async post<To extends Path>(path: To, fields?: FieldsOf<To>): Promise<AnswerOf<To> | undefined> {
    const wish = path + JSON.stringify(fields)
    // A second tap: the answer to the first tells enough.
    if (this.underWay.has(wish) && !questions.has(path)) {
      tellDropped('the same has been asked for, and has no answer yet', path)
      return {}
    }
    // Entered before the wait below, so that a second tap during that wait is held back, too.
    this.underWay.add(wish)
    // Lost requests of the other proxy are settled before a change, but a mere question doesn't
    // wait for them.
    if (!questions.has(path)) await this.facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).settleLost()
    // Begun just before sending, so that the reply can be compared with deeds done while it was on
    // its way.
    const isFromBefore = watchDeeds()
    const reply = await this.exchange(path, fields).catch(() => undefined)
    this.underWay.delete(wish)
    // A list from before he answered a request would bring that back.
    if (reply && questions.has(path) && isFromBefore(reply)) return this.post(path, fields)
    // Only successes count as deeds, and lists under way are checked against them.
    if (reply?.ret === 0) noteDeed(path, reply)
    if (reply?.ret && limits.includes(reply.ret)) this.sendNotification(NoteName.ADD_FRIEND_ERROR, reply.ret)
    return reply
  }

  /** Unlike the game's own renewal it shows nothing. */
  override async changeCode(code?: string): Promise<boolean> {
    // On this platform the login is left to Plat, and false is returned without waiting for it.
    if (Global.PLAT_MODE !== PlatMode.WEB_PEXA) return super.changeCode(code)
    Plat.instance.reLogin()
    return false
  }
}

const toPlayer = ({ userId, nickname, image, level, vipType, invitedCode }: PlayerEntry): SocialPlayerInfoVO => ({
  userId,
  nickname,
  avatar: image,
  level,
  vipType,
  invitedCode,
})

/**
 * Renames the fields of a request entry so that both kinds of list give the same value object.
 */
const toInviter = ({ oppid, usernickname, userimage, userlevel, vipType }: RequestEntry) =>
  toPlayer({ userId: oppid, nickname: usernickname, image: userimage, level: userlevel, vipType })

function toMessage({ friendnickname, logtype, buldingid, buildingtype, value }: LogEntry): SocialMessageVO {
  // An entry of type lostCoins with the building type land gets no building name, though its log
  // type is listed. An id that the configuration doesn't know leaves the name undefined as well.
  const hasBuilding = aboutBuildings.includes(logtype) && buildingtype !== FriendWorkType.land
  const buildingName = hasBuilding ? GameConfigManager.instance.getBuildingById(buldingid)?.name : undefined
  return { friendNickname: friendnickname, logType: logtype, buildingId: buldingid, buildingType: buildingtype, value, buildingName }
}

declare module '../core/facade' {
  interface Proxies {
    SOCIAL_PROXY: SocialProxy
  }
}
