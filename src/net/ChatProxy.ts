import { Global } from '../core/Global'
import { Leisure, whenFree } from '../core/later'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { AlertErrorType, windows } from '../core/windows'
import { clock } from '../engine'
import { ChatChannel, codes, LoopBroadcastType } from '../model/rules'
import { UnionManager } from '../model/UnionManager'
import type { ChatMessageVO, LoopBroadcastVO } from '../model/vo'
import { NetCommand } from './NetCommand'
import { framesToNextTry, NetProxy } from './NetProxy'
import { OwnerInfoManager } from './OwnerInfoManager'
import type { AnswerOf, FieldsOf, Reply, ReplyTo } from './Reply'
import { refuse } from './refusals'
import { newKey } from './Wish'
import { staleMap } from './Wishes'

type Polled = ReplyTo<'/chat/getMsg'>

const Max_Count_World_Message = 100
const Max_Count_Union_Message = 100

/** The link to the chat server, and what has come from it. It reads no common fields, and of refusals tells only one: a tribe that he is no longer in. */
export class ChatProxy extends NetProxy {
  /** The lists are handed out as they are, oldest first. The ticker takes its lines off the front of the last. */
  readonly worldMessageList: ChatMessageVO[] = []
  readonly unionMessageList: ChatMessageVO[] = []
  private readonly loopBroadcastList: LoopBroadcastVO[] = []
  private loopBroadcastMaxId = 0
  /** The tribe whose messages are held. */
  private unionId = 0
  /** Channels whose poll waits to be repeated: a silent server mustn't be asked ever more often. */
  private readonly repeating = new Set<ChatChannel>()
  /** Messages that nobody has got, by tribe, or those for everybody. */
  private readonly drafts = new Map<number | 'world', string[]>()
  /** By channel and text, the keys of messages that may still arrive: whoever sends one once more has the same wish. */
  private readonly underWay = new Map<string, number>()

  /** What the player has written there and nobody has got, the oldest first. The chat panel takes one after another into its line. */
  draftsIn(channel: ChatChannel): string[] {
    const place = channel === ChatChannel.world ? 'world' : UnionManager.instance.unionId
    const drafts = this.drafts.get(place) ?? []
    this.drafts.set(place, drafts)
    return drafts
  }

  getAllLoopBroadcast = () => this.loopBroadcastList
  getBroadcastMaxId = () => this.loopBroadcastMaxId

  async getNewMessage(channel: ChatChannel, maxId: number, maxScrollMsgId: number): Promise<void> {
    // The panel still counts from what a former tribe has said.
    const isNew = channel === ChatChannel.tribe && !this.ownTribesList().length
    const fields: FieldsOf<'/chat/getMsg'> = { channel, maxId: isNew ? 0 : maxId, maxScrollMsgId }
    let reply: AnswerOf<'/chat/getMsg'> | undefined
    try {
      reply = await this.xhr_post(NetCommand.ChatGetMessage, fields, true)
    } catch {
      return this.sendNotification(NoteName.CHAT_GET_NEW_MESSAGE_FAIL)
    }
    if (reply?.ret === 0) {
      this.mergeMessages(reply.msgs, channel)
      this.mergeBroadcasts(reply.scrollMsg)
    } else if (reply?.ret === codes.noMember) tellExpelled(reply)
    const isDue = !reply || (reply.ret === codes.expired && this.isMineToRenew(reply) && (await this.logInAgain()))
    if (!isDue || this.repeating.has(channel)) return
    this.repeating.add(channel)
    clock.delayFrames(framesToNextTry, () => {
      this.repeating.delete(channel)
      void this.getNewMessage(channel, maxId, maxScrollMsgId)
    })
  }

  async sendNewMessage(channel: ChatChannel, msg: string): Promise<void> {
    const drafts = this.draftsIn(channel)
    const name = channel + msg
    const key = this.underWay.get(name) ?? newKey()
    this.underWay.set(name, key)
    // Without a page: whoever plays elsewhere can talk here all the same.
    const reply = await this.exchange(NetCommand.ChatSendMessage, { channel, msg }, { key }, true).catch(() => undefined)
    if (reply?.ret === codes.noMember) tellExpelled(reply)
    if (reply) this.underWay.delete(name)
    // It has been answered, or a poll has brought it.
    if (!this.underWay.has(name)) return
    drafts.push(msg)
    windows.showNetErrorTips(AlertErrorType.net_error)
    this.sendNotification(NoteName.CHAT_SEND_MESSAGE_FAIL)
  }

  /** Unlike the game's own renewal it shows nothing. Resolves with whether there is a new session. */
  override async changeCode(code?: string): Promise<boolean> {
    const { sessionId } = OwnerInfoManager.instance
    if (Global.PLAT_MODE === PlatMode.WEB_PEXA) await this.xhr_post_login(NetCommand.Login).catch(() => {})
    else await super.changeCode(code)
    return OwnerInfoManager.instance.sessionId !== sessionId
  }

  private mergeMessages(msgs: Polled['msgs'] = [], channel: ChatChannel): void {
    if (!msgs.length) return
    const [list, most] =
      channel === ChatChannel.world ? [this.worldMessageList, Max_Count_World_Message] : [this.ownTribesList(), Max_Count_Union_Message]
    const newest = list.at(-1)?.chatId ?? Number.POSITIVE_INFINITY
    list.splice(0, list.length + msgs.length - most)
    for (const { id, userId, level, nickname, vipType, msg, msgTime, friendType } of msgs)
      if (!list.some(({ chatId }) => chatId === id))
        list.push({ chatId: id, userId, level, nickName: nickname, vipType, context: msg, chatStamp: msgTime, friendType })
    list.sort((a, b) => a.chatId - b.chatId)
    this.sendNotification(NoteName.CHAT_GET_NEW_MESSAGE_OK, [list, channel])
    // A new panel asks for the last ones again, and he may have said the same before.
    const own = msgs.filter(({ id, userId }) => id > newest && String(userId) === String(OwnerInfoManager.instance.userId))
    for (const { msg } of own) if (this.underWay.delete(channel + msg)) this.forget(channel, msg)
  }

  /** A message without an answer has arrived all the same. */
  private forget(channel: ChatChannel, msg: string): void {
    const drafts = this.draftsIn(channel)
    if (drafts.includes(msg)) drafts.splice(drafts.indexOf(msg), 1)
    else this.sendNotification(NoteName.CHAT_SEND_MESSAGE_OK, [channel, msg])
  }

  /** What a former tribe has said would stand among the new one's messages, and hide those with the same ids. */
  private ownTribesList(): ChatMessageVO[] {
    const { unionId } = UnionManager.instance
    if (unionId !== this.unionId) this.unionMessageList.length = 0
    this.unionId = unionId
    return this.unionMessageList
  }

  private mergeBroadcasts(broadcasts: Polled['scrollMsg'] = []): void {
    if (!broadcasts.length) return
    const list = this.loopBroadcastList
    for (const { id, type, param1, param2, param3 } of broadcasts) {
      if (type === LoopBroadcastType.Welcome) this.loopBroadcastMaxId = id
      else if (!list.some((queued) => queued.id === id)) {
        list.push({ id, type, args_1: param1, args_2: param2, args_3: param3 })
        this.loopBroadcastMaxId = Math.max(this.loopBroadcastMaxId, id)
      }
    }
    list.sort((a, b) => a.id - b.id)
    this.sendNotification(NoteName.LOOP_BROADCAST_REFRESH)
  }
}

/** At home he can be at something else by now. He finishes it, and then the park is loaded anew. */
function tellExpelled(reply: Reply): void {
  const tell = () => refuse(reply, undefined)
  if (UnionManager.instance.isUnion) tell()
  else whenFree(staleMap, Leisure.home, tell)
}

declare module '../core/facade' {
  interface Proxies {
    CHAT_PROXY: ChatProxy
  }
}
