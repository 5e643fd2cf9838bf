import { ChatChannel } from '../../src/model/rules'
import { after, append, nextId } from '../lists'
import { codes, must } from '../net/endpoint'
import { shownAs } from '../park/looks'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'

/** A line of the chat, with its writer as he was then, so that reading opens no player. */
interface Message {
  id: number
  userId: number
  level: number
  nickname: string
  vipType: number
  msg: string
  msgTime: number
}

const kept = 100
/** How many of the latest messages a game gets that has none yet. */
const recent = 20

/** The world's channel, and one for each tribe. */
const channels = kind({ name: 'channel', blank: (id) => ({ id, messages: [] as Message[] }) })

const world = 1
const ofTribe = (tribeId: number) => world + tribeId

function channelOf(desk: Desk, { union }: Player, channel: ChatChannel) {
  if (channel === ChatChannel.world) return desk.openOrBlank(channels, world)
  return union.id ? desk.openOrBlank(channels, ofTribe(union.id)) : undefined
}

export function say(desk: Desk, writer: Player, channel: ChatChannel, msg: string, msgTime: number) {
  const open = channelOf(desk, writer, channel)
  must(open, codes.noMember)
  must(msg.trim())
  const { userId, level, nickname, vipType } = shownAs(writer)
  append(open.messages, { id: nextId(open.messages), userId, level, nickname, vipType, msg, msgTime }, kept)
}

export function messagesAfter(desk: Desk, reader: Player, channel: ChatChannel, seen: number): Message[] {
  const messages = channelOf(desk, reader, channel)?.messages ?? []
  return seen > 0 ? after(messages, seen) : messages.slice(-recent)
}

/** For a tribe that is no more. */
export const dropChannel = (desk: Desk, tribeId: number) => desk.remove(channels, ofTribe(tribeId))
