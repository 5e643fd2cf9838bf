import { vi } from 'vitest'
import { Facade, GameProxy } from '../core/facade'
import { ProxyName } from '../core/ProxyName'
import { fillWindows, type Windows } from '../core/windows'
import { ActivityProxy } from '../model/ActivityProxy'
import { PlayerManager } from '../model/PlayerManager'
import { PlayerProxy } from '../model/PlayerProxy'
import type { Reply } from '../net/Reply'
import { XHR } from '../net/XHR'
import { withoutKey } from './link'

/** What a test's server answers: a reply, nothing, or no answer at all. */
export type Answer = Record<string, unknown> | undefined | Error

class Schedule extends GameProxy {
  calculateCurKeeper = vi.fn()
  getAddedKeeperLeftTime = () => 0
  getServerTime = () => 5000
}

/** A facade with the player's model, a server that answers as told, and a record of what is sent, said and shown. */
export function testServer() {
  const facade = new Facade()
  facade.registerProxy(new Schedule(ProxyName.SCHEDULE_PROXY))
  facade.registerProxy(new PlayerProxy(ProxyName.PLAYER_PROXY))
  facade.registerProxy(new ActivityProxy(ProxyName.ACTIVITY_PROXY))
  const sent: string[] = []
  const notes: unknown[][] = []
  const shown: unknown[][] = []
  const server = {
    facade,
    player: PlayerManager.instance,
    /** Path and body of each request, without its key. */
    sent,
    /** Name and body of each notification. */
    notes,
    shown,
    /** The body of the last notification of a name. */
    heard: (name: string) => notes.findLast(([one]) => one === name)?.[1],
    names: () => notes.map(([name]) => name),
    answer: (_path: string, _body: string): Answer | Promise<Answer> => ({ ret: 0 }),
  }
  facade.setNotifyCallback(null, (name: string, body: unknown) => void notes.push(body === undefined ? [name] : [name, body]))
  const show =
    (what: string) =>
    (...args: unknown[]) =>
      void shown.push([what, ...args])
  fillWindows({ getTop: () => undefined, openWindow: show('window'), showNetErrorTips: show('tip') } as unknown as Windows)
  vi.spyOn(XHR, 'loadJsonByPost').mockImplementation(async (url, body = '') => {
    const path = new URL(url).pathname.replace(/^\/\w+/, '')
    sent.push(`${path} ${withoutKey(body)}`)
    const answer = await server.answer(path, body)
    if (answer instanceof Error) throw answer
    return answer as Reply | undefined
  })
  return server
}

/** Lets everything go on that waits for an answer. */
export const settled = () => new Promise<void>((resolve) => void setTimeout(resolve))
