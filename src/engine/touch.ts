import { EngineEvent } from './events'
import { isMeant, LastTap, type Limit, type Waiting } from './lastTap'
import type { Node } from './node'
import { hasCome, isStillIn, type Reach, reachOf } from './reach'

/** What a notch of the wheel reports: as much as fingers that spread by so many px. */
export const wheelNotch = 30

/** What a finger, the mouse or its wheel does, in stage pixels. */
export interface Touch {
  type: string
  x: number
  y: number
  /** One for each finger; the mouse has one too. */
  id: number
  /** The topmost object under it. */
  target: Node
  /** Of the wheel: `wheelNotch` for each notch, positive away from the player. */
  delta: number
  /** Keeps it from the objects that hold the current one. The stage hears moves and ups all the same. */
  stop(): void
}

/** Brings touches to the objects of a stage: downs, ups, wheel and taps to what lies under them and its parents, moves and ups always to the stage. */
export class Touches {
  /** Where the last touch was; set before anybody hears of it. */
  x = 0
  y = 0
  /** While it is on, moves and the wheel reach nobody: nothing can be dragged, scrolled or zoomed. */
  onlyTaps = false
  /** The answers for which the player waits. Whoever knows of them sets it. */
  awaited: () => readonly Waiting[] = () => []
  /** What each finger pressed, from the topmost object to the stage, and what its tap may count for. */
  private readonly pressed = new Map<number, { reach: Reach; limit: Limit }>()
  private readonly last: LastTap

  constructor(private readonly stage: Node) {
    this.last = new LastTap(stage)
  }

  down(x: number, y: number, id = 0): void {
    const line = this.under(x, y)
    if (hasCome(line)) this.pressed.set(id, { reach: reachOf(line), limit: this.last.limitAt(x, y) })
    else this.pressed.delete(id)
    this.send(EngineEvent.down, line, x, y, id)
  }

  move(x: number, y: number, id = 0): void {
    this.place(x, y)
    if (!this.onlyTaps) this.send(EngineEvent.move, [this.stage], x, y, id)
  }

  /** Also for a touch that the device has cancelled: it ends like others, but nothing was tapped. */
  up(x: number, y: number, id = 0, isCancelled = false): void {
    const line = this.under(x, y)
    if (isCancelled) this.endTap(id)
    const pressed = this.pressed.get(id)
    if (pressed) this.last.noteWaiting(x, y, pressed.limit, this.awaited())
    if (pressed && isMeant(line, pressed.limit)) this.last.note(x, y, line)
    else this.pressed.delete(id)
    this.send(EngineEvent.up, line, x, y, id, true)
    // What handles the release can end the tap.
    if (!pressed || !this.pressed.delete(id)) return
    const tapped = line.filter((node) => !node.destroyed && isStillIn(pressed.reach, node))
    this.send(EngineEvent.tap, tapped, x, y, id)
  }

  wheel(x: number, y: number, delta: number): void {
    this.last.forget()
    if (!this.onlyTaps) this.send(EngineEvent.wheel, this.under(x, y), x, y, 0, true, delta)
  }

  /** The finger has begun to drag something, so its release taps nothing. */
  endTap(id = 0): void {
    this.pressed.delete(id)
    this.last.forget()
  }

  /** The finger is down, or just being lifted, and nothing has ended its tap. */
  canTap(id = 0): boolean {
    return this.pressed.has(id)
  }

  private place(x: number, y: number): void {
    this.x = x
    this.y = y
  }

  /** The objects under a point that answer, topmost first; what holds something switched off is still told. */
  private under(x: number, y: number): Node[] {
    this.place(x, y)
    const line = this.stage.pick(x, y)?.line() ?? [this.stage]
    const off = line.findLastIndex(({ enabled }) => !enabled)
    return line.slice(off + 1)
  }

  private send(type: string, line: Node[], x: number, y: number, id: number, toStage = false, delta = 0): void {
    let isStopped = false
    const target = line[0] ?? this.stage
    const stop = () => {
      isStopped = true
    }
    const touch: Touch = { type, x, y, id, target, delta, stop }
    for (const node of line) {
      if (isStopped && !(toStage && node === this.stage)) continue
      if (!node.destroyed) node.raise(type, touch)
    }
  }
}
