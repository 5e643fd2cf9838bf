import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { GameServer } from '../GameServer'
import { createHttp, host } from '../http'
import type { Player } from '../park/Player'
import { readSettings } from '../settings'
import { atDesk, type Desk } from '../store/Desk'

/** A server on a free port with a folder of its own, and players who talk to it as the game does. */

export const ownFolder = () => mkdtempSync(join(tmpdir(), 'park-'))

const game = 'DinosaurServerFree'

export const loginBody = (code: string, name = 'Ann') =>
  `nickname=${name}&image=res/icons/head.png&scene=10544&ver=1&channelId=10001&time=0&paramJson=${code && JSON.stringify({ sid: code })}&code=&plat=android&inviterId=0&inviteId=0`

export type Answer = Record<string, unknown> & { ret: number }

export async function post(address: string, path: string, body: string): Promise<Answer> {
  const { turn, currentTime, ...reply } = await (await fetch(`${address}/${game}${path}`, { method: 'POST', body })).json()
  // No comparison of replies means their numbers and times.
  return Object.defineProperties(reply, { turn: { value: turn }, currentTime: { value: currentTime } })
}

/** The secret code of a player's account. */
export const codeOf = (name: string) => `${10_000_000 + (Number.parseInt(name, 36) % 1_000_000)}.${name}`

/** A form, or JSON values where a field is a list. */
export function sessionBody(sid: unknown, fields: object) {
  const entries = Object.entries(fields)
  const isJson = entries.some(([, value]) => typeof value === 'object')
  const write = (value: unknown) => (isJson ? JSON.stringify(value) : encodeURIComponent(String(value)))
  return `sid=${sid}&${entries.map(([name, value]) => `${name}=${write(value)}`).join('&')}`
}

/** Logs in and returns what posts requests of that session. */
export async function enter(address: string, name: string) {
  const login = await post(address, '/login/channel', loginBody(codeOf(name)))
  const send = (path: string, fields: object = {}) => post(address, path, sessionBody(login.sid, fields))
  return { login, send, park: () => send('/login/getUserInfo', { userid: login.userId }) }
}

/** When tests begin: early in a day, so that none meets midnight by chance. */
export const morning = Date.UTC(2026, 5, 10, 2)

/** Unless the flags say otherwise, there is no tutorial and the neighbours are quiet. */
export async function startServer(...flags: string[]) {
  const data = ownFolder()
  const settings = readSettings(['--data', data, '--park', 'empty', '--neighbours', 'quiet', ...flags])
  let now = morning
  const game = new GameServer(settings, () => now)
  const http = createHttp(settings, game)
  /** Looks at records, or changes them, behind the game's back. */
  const desk = <T>(work: (desk: Desk) => T) => atDesk(game.store, game.now, work)
  const address = await http.listen({ host, port: 0 })
  return {
    address,
    data,
    enter: (name: string) => enter(address, name),
    desk,
    now: () => game.now,
    /** What is saved of the player of a login, or of a neighbour's `{ userId }`. */
    saved: ({ userId }: Partial<Answer>) => desk((open) => open.find(Number(userId))!),
    change: ({ userId }: Partial<Answer>, fields: Partial<Player>) => desk((open) => Object.assign(open.find(Number(userId))!, fields)),
    /** Lets time pass on the server. */
    wait: (ms: number) => {
      now += ms
    },
    close: async () => {
      await http.close()
      rmSync(data, { recursive: true })
    },
  }
}
