import { rmSync } from 'node:fs'
import { openPlayers } from './Desk'
import { GameServer } from './GameServer'
import { beginner, type Player } from './park/Player'
import { settleIn } from './park/readyMade'
import { readSettings, type Settings } from './settings'
import { ownFolder } from './testing'

/** For tests that run the game in a page: a server for each test file, whose time is the page's. */

const servers = new Map<string, GameServer>()

export function open(test: string, flags: string[]) {
  close(test)
  servers.set(test, new GameServer(readSettings(['--data', ownFolder(), ...flags])))
}

export function ask(test: string, path: string, body: string, now: number) {
  const server = servers.get(test)!
  server.settings.clock = now - Date.now()
  return server.answer(path, body)
}

/** Changes a saved player behind the game's back, after giving him a ready-made park if one is named; returns him. */
export function change(test: string, id: number, now: number, fields: Partial<Player>, park?: Settings['park']): Player {
  const archive = openPlayers(servers.get(test)!.settings.data)
  const saved = { ...beginner(id), ...archive.read(id) }
  const player = park ? { ...beginner(id), code: saved.code, sessions: saved.sessions } : saved
  if (park) settleIn(player, park, now)
  archive.write(id, Object.assign(player, fields))
  return player
}

export function close(test: string) {
  const server = servers.get(test)
  if (server) rmSync(server.settings.data, { recursive: true })
  servers.delete(test)
}
