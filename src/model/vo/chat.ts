import type { LoopBroadcastType } from '../rules'
import type { VisitFrom } from './daily'

export interface ChatMessageVO {
  /** A higher one is later. */
  chatId: number
  userId: number
  level: number
  nickName: string
  vipType: number
  /** As it travels, with shared dinosaurs as tokens. */
  context: string
  chatStamp: number
  /** What its writer is to the player. */
  friendType: VisitFrom
}

/** A line for the ticker. */
export interface LoopBroadcastVO {
  id: number
  type: LoopBroadcastType
  /** Who is congratulated. */
  args_1: string
  /** The row of the table `broadcast` that says what for. */
  args_2: string | number
  args_3: unknown
}
