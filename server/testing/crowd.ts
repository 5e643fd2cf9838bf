import { rmSync } from 'node:fs'
import { onTestFinished, vi } from 'vitest'
import { seeded } from '../chance'
import { GameServer } from '../GameServer'
import { Malformed } from '../net/body'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import { readSettings } from '../settings'
import { atDesk, type Desk } from '../store/Desk'
import { type Answer, codeOf, loginBody, morning, ownFolder, sessionBody } from '.'

/** The code that stands for a request which the server couldn't read. */
const unreadable = -1
const { random } = Math

/**
 * For tests of thousands of requests: a server that is asked without a network. Its clock stands unless `vi.setSystemTime` moves it,
 * and its dice are always the same, so that a failure can be repeated.
 */
export function openCrowd(...flags: string[]) {
  vi.setSystemTime(morning)
  Math.random = seeded('dice')
  const server = new GameServer(readSettings(['--data', ownFolder(), '--park', 'started', ...flags]))
  onTestFinished(() => {
    vi.useRealTimers()
    Math.random = random
    server.store.close()
    rmSync(server.settings.data, { recursive: true })
  })
  const desk = <T>(work: (desk: Desk) => T) => atDesk(server.store, server.now, work)

  function answer(path: string, body: string): Answer {
    try {
      return server.answer(path, body) as Answer
    } catch (error) {
      if (error instanceof Malformed) return { ret: unreadable }
      throw new Error(`${path} ${body.slice(0, 300)}`, { cause: error })
    }
  }

  function enter(name: string, invitation = 'inviterId=0&inviteId=0') {
    const login = answer('/login/channel', loginBody(codeOf(name), name).replace(/inviterId=.*/, invitation))
    const id = Number(login.userId)
    return {
      id,
      secrets: [codeOf(name), String(login.sid)],
      send: (path: string, fields: object = {}) => answer(path, sessionBody(login.sid, fields)),
      /** As on the disk, without being brought up to the present. */
      saved: () => server.store.read(players, id)!,
      change: (fields: Partial<Player>) => desk((open) => Object.assign(open.find(id)!, fields)),
    }
  }
  return { data: server.settings.data, desk, enter }
}

export type Crowd = ReturnType<typeof openCrowd>
export type Guest = ReturnType<Crowd['enter']>
