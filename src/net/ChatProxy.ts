import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { clock } from '../engine'
import { ChatChannel, LoopBroadcastType } from '../model/rules'
import { UnionManager } from '../model/UnionManager'
import type { ChatMessageVO, LoopBroadcastVO, VisitFrom } from '../model/vo'
import { NetCommand } from './NetCommand'
import { expired, framesToNextTry, NetProxy } from './NetProxy'
import { OwnerInfoManager } from './OwnerInfoManager'
import type { Reply } from './Reply'
import { refuse } from './refusals'
import type { Fields } from './requestBody'

interface Poll extends Reply {
  msgs?: {
    id: number
    userId: number
    level: number
    nickname: string
    vipType: number
    msg: string
    msgTime: number
    friendType: VisitFrom
  }[]
  scrollMsg?: { id: number; type: LoopBroadcastType; param1: string; param2: string | number; param3: unknown }[]
}

const Max_Count_World_Message = 100
const Max_Count_Union_Message = 100

const noMember = 1091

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

  getAllLoopBroadcast = () => this.loopBroadcastList
  getBroadcastMaxId = () => this.loopBroadcastMaxId

  async getNewMessage(channel: ChatChannel, maxId: number, maxScrollMsgId: number): Promise<void> {
    const fields = { channel, maxId, maxScrollMsgId }
    const isDue = await this.ask(NetCommand.ChatGetMessage, fields, NoteName.CHAT_GET_NEW_MESSAGE_FAIL)
    if (!isDue || this.repeating.has(channel)) return
    this.repeating.add(channel)
    clock.delayFrames(framesToNextTry, () => {
      this.repeating.delete(channel)
      void this.getNewMessage(channel, maxId, maxScrollMsgId)
    })
  }

  /** It is repeated once at most, since each time it may arrive. */
  async sendNewMessage(channel: ChatChannel, msg: string): Promise<void> {
    const send = () => this.ask(NetCommand.ChatSendMessage, { channel, msg }, NoteName.CHAT_SEND_MESSAGE_FAIL)
    if (await send()) clock.delayFrames(framesToNextTry, send)
  }

  /** Resolves with whether the request is to be made again. */
  private async ask(path: string, fields: Fields & { channel: ChatChannel }, fail: NoteName): Promise<boolean> {
    let reply: Reply | undefined
    try {
      reply = await this.xhr_post(path, fields, true)
    } catch {
      this.sendNotification(fail)
      return false
    }
    return this.parseRespectiveData(path, reply, fields.channel)
  }

  private async parseRespectiveData(path: string, reply: Poll | undefined, channel: ChatChannel): Promise<boolean> {
    if (!reply) return true
    if (reply.ret === expired) return this.isMineToRenew(reply) && this.logInAgain()
    if (reply.ret === noMember) refuse(reply, undefined)
    if (reply.ret === 0 && path === NetCommand.ChatGetMessage) {
      this.mergeMessages(reply, channel)
      this.mergeBroadcasts(reply)
    }
    return false
  }

  /** Unlike the game's own renewal it shows nothing, and in two editions it leaves the asking to the next poll. */
  override async changeCode(code?: string): Promise<boolean> {
    this.changingCode = true
    try {
      switch (Global.PLAT_MODE) {
        case PlatMode.WEB_PEXA:
          await this.xhr_post_login(NetCommand.Login).catch(() => {})
          return false
        case PlatMode.ANDROID_TOVIK:
          await super.changeCode()
          return false
        default: {
          const old = OwnerInfoManager.instance.sessionId
          await super.changeCode(code)
          return OwnerInfoManager.instance.sessionId !== old
        }
      }
    } finally {
      // Also when the app's login has failed: the next poll tries again.
      this.changingCode = false
    }
  }

  private mergeMessages({ msgs }: Poll, channel: ChatChannel): void {
    if (!msgs?.length) return
    const [list, most] =
      channel === ChatChannel.world ? [this.worldMessageList, Max_Count_World_Message] : [this.ownTribesList(), Max_Count_Union_Message]
    list.splice(0, list.length + msgs.length - most)
    for (const { id, userId, level, nickname, vipType, msg, msgTime, friendType } of msgs)
      if (!list.some(({ chatId }) => chatId === id))
        list.push({ chatId: id, userId, level, nickName: nickname, vipType, context: msg, chatStamp: msgTime, friendType })
    list.sort((a, b) => a.chatId - b.chatId)
    this.sendNotification(NoteName.CHAT_GET_NEW_MESSAGE_OK, [list, channel])
  }

  /** What a former tribe has said would stand among the new one's messages, and hide those with the same ids. */
  private ownTribesList(): ChatMessageVO[] {
    const { unionId } = UnionManager.instance
    if (unionId !== this.unionId) this.unionMessageList.length = 0
    this.unionId = unionId
    return this.unionMessageList
  }

  private mergeBroadcasts({ scrollMsg }: Poll): void {
    if (!scrollMsg?.length) return
    const list = this.loopBroadcastList
    for (const { id, type, param1, param2, param3 } of scrollMsg) {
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

declare module '../core/facade' {
  interface Proxies {
    CHAT_PROXY: ChatProxy
  }
}
