import { join } from 'node:path'
import { getDay } from '../src/model/rules'
import { Archive } from './Archive'
import { neighbour } from './park/neighbours'
import { beginner, isPlayer, type Player } from './park/Player'

export const openPlayers = (folder: string) => new Archive<Player>(join(folder, 'players'), isPlayer)

/** The players that one request has to do with. Their changes are kept at its end or, when it fails, not at all. */
export class Desk {
  private opened = new Map<number, { player: Player; saved: string }>()

  constructor(
    private archive: Archive<Player>,
    readonly now: number,
  ) {}

  find(id: number): Player | undefined {
    const open = this.opened.get(id)
    if (open) return open.player
    const saved = this.archive.read(id)
    const known = saved && { ...beginner(id), ...saved }
    // Nobody plays the neighbours, so they begin each day anew.
    const player = known?.day === getDay(this.now) ? known : (neighbour(id, this.now) ?? known)
    if (player) this.opened.set(id, { player, saved: JSON.stringify(known) ?? '' })
    return player
  }

  add(player: Player) {
    this.opened.set(player.id, { player, saved: '' })
    return player
  }

  keep() {
    for (const { player, saved } of this.opened.values()) if (JSON.stringify(player) !== saved) this.archive.write(player.id, player)
  }
}
