import { type Archive, TooNew } from './Archive'
import { Desk, openPlayers } from './Desk'
import { endpoints } from './endpoints'
import { doors } from './login'
import { readSessionBody } from './net/body'
import { codes, must, Refusal } from './net/endpoint'
import { readFields } from './net/fields'
import type { Player } from './park/Player'
import { totals } from './park/purse'
import { settle } from './park/settle'
import { taskStates } from './park/tasks'
import { holds, playerOf } from './sessions'
import type { Settings } from './settings'

/** Answers the requests of the game, one after the other. What a reply says is on the disk before it leaves. */
export class GameServer {
  private archive: Archive<Player>
  private missing = new Set<string>()

  constructor(readonly settings: Settings) {
    this.archive = openPlayers(settings.data)
  }

  answer(path: string, body: string): object {
    const desk = new Desk(this.archive, Date.now() + this.settings.clock)
    try {
      const reply = doors[path]?.(desk, body, this.settings) ?? this.inSession(desk, path, body)
      desk.keep()
      return reply
    } catch (error) {
      if (error instanceof Refusal) return { ret: error.code, ...(error.code === codes.expired && { sid: readSessionBody(body).sid }) }
      if (error instanceof TooNew) return { ret: codes.closed, errormsg: '这个公园是用更新的版本保存的，请先更新游戏。' }
      throw error
    }
  }

  private inSession(desk: Desk, path: string, body: string): object {
    const { sid, fields } = readSessionBody(body)
    must(sid)
    const player = desk.find(playerOf(sid))
    must(player && holds(player, sid, desk.now), codes.expired)
    const endpoint = endpoints[path]
    if (!endpoint) this.report(path)
    must(endpoint)

    settle(player, desk.now)
    const before = { totals: totals(player), tasks: taskStates(player) }
    const other = (id: number) => {
      const found = desk.find(id)
      must(found)
      return found
    }
    const reply = endpoint.run({ player, now: desk.now, other }, readFields(endpoint.fields, fields))
    return { ret: codes.done, ...changes(before, player), ...reply }
  }

  private report(path: string) {
    if (!this.missing.has(path)) console.warn(`Nothing answers ${path} yet.`)
    this.missing.add(path)
  }
}

/** Totals that changed, by their new value, and tasks that moved on. */
function changes(before: { totals: Record<string, number>; tasks: ReturnType<typeof taskStates> }, player: Player) {
  const moved = taskStates(player).filter(({ process }, i) => process !== before.tasks[i].process)
  return {
    ...Object.fromEntries(Object.entries(totals(player)).filter(([name, value]) => value !== before.totals[name])),
    // The bar of experience is drawn against its level.
    ...(player.level !== before.totals.level && { exp: player.xp }),
    ...(moved.length > 0 && { changeTaskInfo: moved }),
  }
}
