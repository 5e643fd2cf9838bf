import type { Carried, Notes } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import { UnionActEvent } from '../../model/vo'
import type { NetCommand } from '../NetCommand'
import type { FieldsThen, Path, Reply, ReplyTo } from '../Reply'
import type { Fields } from '../requestBody'

/** What is done about a request and its reply. */
export interface Handling {
  /** The notification that it has failed: no reply came. */
  readonly fail?: NoteName
  readonly failBody?: unknown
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
  readonly refused?: NoteName
  /**
   * What it is about, where its fields also say how, or other requests bring about the same. While one is on its way nothing else is
   * asked about it, and a lost reply that comes later answers the player, however he asks then.
   */
  readonly about?: string
  /** Puts a new item on the map, in the place that its fields name. */
  readonly places?: boolean
  /** Can be done so many times a day, and counts for the one on which the server has done it. */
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
  /** Told after everybody else when it has been done, however late that comes out. */
  onDone?(): void
  /** Told before anything else whether a reply has come. One that the wish was given up, or that he plays elsewhere, counts as none. */
  onReply?(hasReply: boolean): void
}

/** One request to the server. */
export interface Request extends Handling {
  readonly to: Path
  readonly fields?: Fields
  /** Kept for those who receive the reply. */
  readonly extra?: unknown
}

/** A server operation: its arguments make the request. */
export type Operations = Record<string, (...args: never[]) => Request>

/** Makes requests of which all this is true. */
const asking =
  (always?: Handling) =>
  <To extends Path>(to: To, fail?: NoteName, ...[fields, extra, more]: FieldsThen<To, [extra?: unknown, more?: Handling]>): Request => ({
    ...always,
    to,
    fail,
    fields,
    extra,
    ...more,
  })

export const request = asking()

/** Those who receive the reply get the fields, too. */
export const withFields = (one: Request): Request => ({ ...one, extra: one.fields })

export const about = (subject: string, one: Request): Request => ({ ...one, about: subject })

/** Asked for by a tap: the player hears whatever comes of it, and can try again. */
export const tapped: Handling = { awaited: true, isTapped: true }
export const ask = asking(tapped)
/** The same, but he takes a no for an answer: only without a reply is `fail` sent. */
export const askTakingNo = asking({ isTapped: true })
/** Puts a new item on the map. */
export const placing: Handling = { ...tapped, places: true }
export const paid: Handling = { insists: true, isPaid: true }
export const awaited: Handling = { awaited: true }

type Note = readonly [name: NoteName, body?: unknown]

/**
 * The compiler takes a record without a field for one in which that may be missing, so a misspelt one would pass. Here each has to be
 * there by name on both sides, also where it may have no value.
 */
type EveryField<T> = T extends readonly unknown[]
  ? { [Index in keyof T]: EveryField<T[Index]> }
  : T extends object
    ? { [Name in keyof Required<T>]: EveryField<T[Name]> }
    : T

/** Makes the notification of a success: its name and its body. Nobody checks what the request has kept. */
export type ReplyRule<Answer = Reply, Extra = never> = (reply: Answer, extra: Extra, entry: UnionActEvent) => Note
/** By path. Two are answered by other servers alone. */
export type ReplyRules = { readonly [To in NetCommand]?: ReplyRule<EveryField<To extends Path ? ReplyTo<To> : Reply>> }

/** What a notification carries. One without an entry tells nobody more than its name. */
type Body<Name extends NoteName> = Name extends keyof Notes ? EveryField<Notes[Name]> : unknown
/** What stands first in a list. */
type First<Body> = unknown extends Body ? unknown : Body extends readonly [infer One, ...unknown[]] ? One : never

export const note = <Name extends NoteName>(name: Name, ...[body]: EveryField<Carried<Name>>): Note => [name, body]
export const plain = (name: NoteName) => (): Note => [name]
export const replied =
  <Name extends NoteName>(name: Name) =>
  (reply: Body<Name>): Note => [name, reply]
export const kept =
  (name: NoteName) =>
  (_: unknown, extra: unknown): Note => [name, extra]
export const both =
  <Name extends NoteName>(name: Name) =>
  (reply: First<Body<Name>>, extra: unknown): Note => [name, [reply, extra]]
/** The new item's instance, and the stamp by which the map knows it so far. */
export const placed =
  (name: NoteName) =>
  ({ serid, timestamp }: { serid: number; timestamp: number }): Note => [name, [serid, timestamp]]
/** One notification when a screen opens, another when it draws itself again. */
export const entered =
  <One extends NoteName, Other extends NoteName>(opening: One, refreshing: Other) =>
  (reply: Body<One> & Body<Other>, _: unknown, entry: UnionActEvent): Note => [entry === UnionActEvent.ENTER ? opening : refreshing, reply]
