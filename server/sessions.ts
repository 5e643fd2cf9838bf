import { createHash, randomBytes, timingSafeEqual } from 'node:crypto'
import type { Desk } from './Desk'
import { beginner, type Player } from './park/Player'

const hash = (secret: string) => createHash('sha256').update(secret).digest('hex')
const same = (a: string, b: string) => a.length === b.length && timingSafeEqual(Buffer.from(a), Buffer.from(b))

/** Sessions of a player that hold at the same time. */
const mostSessions = 10

export const opens = (player: Player, code: string) => same(player.code, hash(code))

/** The account that a secret code opens. Its number follows from the code, so a damaged file costs the park, but not the account. */
export function byCode(desk: Desk, code: string): { player: Player; isNew: boolean } {
  const key = hash(code)
  for (let id = 10_000_000 + (Number.parseInt(key.slice(0, 12), 16) % 90_000_000); ; id++) {
    const player = desk.find(id)
    if (!player) return { player: desk.add({ ...beginner(id), code: key }), isNew: true }
    if (opens(player, code)) return { player, isNew: false }
  }
}

/** A session's id names its player, so no list of sessions is needed. */
export function openSession(player: Player, until: number): string {
  const sid = `${player.id}.${randomBytes(16).toString('hex')}`
  player.sessions = [...player.sessions, { key: hash(sid), until: Number.isFinite(until) ? until : undefined }].slice(-mostSessions)
  return sid
}

export const playerOf = (sid = '') => Number(/^(\d+)\.[0-9a-f]{32}$/.exec(sid)?.[1] ?? 0)

export const holds = (player: Player, sid: string, now: number) =>
  player.sessions.some(({ key, until = Number.POSITIVE_INFINITY }) => same(key, hash(sid)) && now < until)
