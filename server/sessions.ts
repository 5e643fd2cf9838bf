import { createHash, randomBytes, timingSafeEqual } from 'node:crypto'
import { append } from './lists'
import { must } from './net/endpoint'
import type { Player } from './park/Player'
import { players } from './park/players'
import type { Desk } from './store/Desk'

const hash = (secret: string) => createHash('sha256').update(secret).digest('hex')
const same = (a: string, b: string) => a.length === b.length && timingSafeEqual(Buffer.from(a), Buffer.from(b))

/** Sessions of a player that hold at the same time. */
const mostSessions = 10

/** Whoever brings no account plays as this one. */
export const guest = { id: 1000, code: '1000.guest' }

/** The account that a secret code opens. Its number stands in front, so a damaged record costs the park, but not the account. */
export function byCode(desk: Desk, given: string): { player: Player; isNew: boolean } {
  const [code, id] = /^([1-9]\d{7})\..{3,}$/.exec(given) ?? [guest.code, guest.id]
  const player = desk.find(Number(id))
  if (!player) return { player: desk.add(players, { id: Number(id), code: hash(code) }), isNew: true }
  must(same(player.code, hash(code)))
  return { player, isNew: false }
}

/** A session's id names its player, so no list of sessions is needed. */
export function openSession(player: Player, until: number): string {
  const sid = `${player.id}.${randomBytes(16).toString('hex')}`
  append(player.sessions, { key: hash(sid), until: Number.isFinite(until) ? until : undefined }, mostSessions)
  return sid
}

export const playerOf = (sid = '') => Number(/^(\d+)\.[0-9a-f]{32}$/.exec(sid)?.[1] ?? 0)

export const holds = (player: Player, sid: string, now: number) =>
  player.sessions.some(({ key, until = Number.POSITIVE_INFINITY }) => same(key, hash(sid)) && now < until)
