import { UnionActEvent } from '../../model/vo'
import type { Reply } from '../Reply'
import type { Fields } from '../requestBody'

/** One request to the server, and what is done about its reply. */
export interface Request {
  readonly to: string
  /** The notification that it has failed: no reply came. */
  readonly fail?: string
  readonly failBody?: unknown
  /** A number sends none. */
  readonly fields?: Fields | number
  /** Kept for those who receive the reply. */
  readonly extra?: unknown
  /** Whether a tribe's screen opens or draws itself again: some replies have a notification for each. */
  readonly entry?: UnionActEvent
  /** A screen waits for the end: a refusal, an empty reply or a session that can't be renewed sends `fail`, too. */
  readonly awaited?: boolean
  /**
   * The player has tapped for it; the game doesn't ask by itself. So the buttons of the window wait for the answer, he is told of the bad
   * line if none comes, and even a plain refusal is explained where he couldn't know better as he tapped.
   */
  readonly isTapped?: boolean
  /** Sent with `extra` when the server has said no. */
  readonly refused?: string
  /**
   * What it is about, where its fields also say how, or other requests bring about the same. While one is on its way nothing else is
   * asked about it, and a lost reply that comes later answers the player, however he asks then.
   */
  readonly about?: string
  /** Puts a new item on the map, in the place that its fields name. */
  readonly places?: boolean
  /** Can be done once a day, and counts for the one on which it was asked for. */
  readonly isOfDay?: boolean
  /** The game shows it as done before there is an answer, so it is made up for. */
  readonly isShown?: boolean
  /** The player has watched a video for it, or shared, or given his name and picture. It is made up for, too, and before he watches another. */
  readonly isEarned?: boolean
  /** The player has paid for it with money, or won it. Like what is earned, the server does it on whatever page he plays by then. */
  readonly isPaid?: boolean
  /** Sent again and again until a reply comes: it is paid for, or nobody would ask once more. */
  readonly insists?: boolean
  /** Nobody reads the reply. */
  readonly unread?: boolean
  /** Told before anything else whether a reply has come. One that the wish was given up, or that he plays elsewhere, counts as none. */
  onReply?(hasReply: boolean): void
}

/** A server operation: its arguments make the request. */
export type Operations = Record<string, (...args: never[]) => Request>

export const request = (to: string, fail?: string, fields?: Fields | number, extra?: unknown, more?: Partial<Request>): Request => ({
  to,
  fail,
  fields,
  extra,
  ...more,
})

/** Those who receive the reply get the fields, too. */
export const withFields = (one: Request): Request => ({ ...one, extra: one.fields })

export const about = (subject: string, one: Request): Request => ({ ...one, about: subject })

/** Asked for by a tap: the player hears whatever comes of it, and can try again. */
export const tapped: Partial<Request> = { awaited: true, isTapped: true }
export const ask = (to: string, fail?: string, fields?: Fields | number, extra?: unknown) => request(to, fail, fields, extra, tapped)
/** Puts a new item on the map. */
export const placing: Partial<Request> = { ...tapped, places: true }
export const paid: Partial<Request> = { insists: true, isPaid: true }
export const awaited: Partial<Request> = { awaited: true }

/** Makes the notification of a success: its name and its body. */
export type ReplyRule = (reply: Reply, extra: unknown, entry: UnionActEvent) => readonly [name: string, body?: unknown]
export type ReplyRules = Readonly<Record<string, ReplyRule>>

export const plain =
  (name: string): ReplyRule =>
  () => [name]
export const replied =
  (name: string): ReplyRule =>
  (reply) => [name, reply]
export const kept =
  (name: string): ReplyRule =>
  (_, extra) => [name, extra]
export const both =
  (name: string): ReplyRule =>
  (reply, extra) => [name, [reply, extra]]
/** The new item's instance, and the stamp by which the map knows it so far. */
export const placed =
  (name: string): ReplyRule =>
  ({ serid, timestamp }) => [name, [serid, timestamp]]
/** One notification when a screen opens, another when it draws itself again. */
export const entered =
  (opening: string, refreshing: string): ReplyRule =>
  (reply, _, entry) => [entry === UnionActEvent.ENTER ? opening : refreshing, reply]
