import { rmSync } from 'node:fs'
import { type Chance, seeded } from './chance'
import { endpoints } from './endpoints'
import { GameServer } from './GameServer'
import { doors } from './login'
import { beginner, type Player } from './park/Player'
import { players } from './park/players'
import { settleIn } from './park/readyMade'
import { readSettings, type Settings } from './settings'
import { atDesk } from './store/Desk'
import { ownFolder } from './testing'
import { score } from './union/contest'
import { admit, leave } from './union/membership'
import { seatOf, tribes } from './union/Tribe'

/** For tests that run the game in a page: a server for each test file, whose time is the page's. */

const servers = new Map<string, GameServer>()
/** Those of each server fall the same way each time, whatever other tests run beside. */
const dice = new Map<string, Chance>()
const { random } = Math
/** The time of the page whose request is being answered. */
let pageTime = 0

export function open(test: string, flags: string[]) {
  close(test)
  dice.set(test, seeded('dice', process.env.VITE_DICE ?? 0))
  servers.set(test, new GameServer(readSettings(['--data', ownFolder(), ...flags]), () => pageTime))
}

export function ask(test: string, path: string, body: string, now: number) {
  pageTime = now
  Math.random = dice.get(test)!
  try {
    return servers.get(test)!.answer(path, body)
  } finally {
    Math.random = random
  }
}

export const answeredPaths = () => Object.keys({ ...doors, ...endpoints })

/** Changes a player, or makes one, behind the game's back, after giving him a ready-made park if one is named; returns him. */
export function change(test: string, id: number, now: number, fields: Partial<Player>, park?: Settings['park']): Player {
  return atDesk(servers.get(test)!.store, now, (desk) => {
    const player = desk.find(id) ?? desk.add(players, { id, step: 0 })
    if (park) {
      const { code, sessions, name, picture, day, canInvite } = player
      settleIn(Object.assign(player, beginner(id), { code, sessions, name, picture, day, canInvite }), park, now)
    }
    return Object.assign(player, fields)
  })
}

/** Moves somebody into a tribe, with so many points for its research and for its activity. */
export function joinTribe(test: string, now: number, tribeId: number, playerId: number, points = 0) {
  atDesk(servers.get(test)!.store, now, (desk) => {
    const player = desk.find(playerId)!
    if (player.union.id) leave(seatOf(desk, player))
    const tribe = desk.open(tribes, tribeId)!
    admit(tribe, player, now)
    tribe.points += points
    score(desk, player, now, points)
  })
}

export function close(test: string) {
  const server = servers.get(test)
  server?.store.close()
  if (server) rmSync(server.settings.data, { recursive: true })
  servers.delete(test)
}
