import { tellDropped } from './dropped'
import { EngineEvent, type EventName } from './events'
import { LastTap } from './lastTap'
import { LateAnswers } from './lateAnswers'
import type { Node } from './node'
import { hasCome, isFinal, isStillIn, lineAt, mayAnswer, type Reach, reachOf } from './reach'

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
  /** What each finger pressed, from the topmost object to the stage. */
  private readonly pressed = new Map<number, Reach>()
  private readonly last: LastTap
  private readonly answers = new LateAnswers()

  constructor(private readonly stage: Node) {
    this.last = new LastTap(stage)
  }

  /** For whoever asks for something that the last tap wants. The returned function is to be called when the answer has come. */
  awaitAnswer(): () => void {
    return this.answers.await({ x: this.x, y: this.y })
  }

  down(x: number, y: number, id = 0): void {
    const line = this.under(x, y, true)
    this.answers.noteTap({ x, y })
    if (!hasCome(line)) this.drop(id, 'it has only just come', line)
    else if (!this.last.allows(x, y, line)) this.drop(id, 'the tap before was meant for something else', line)
    else this.pressed.set(id, reachOf(line))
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
    // An answer counts that has come while the finger was down, too.
    const isUnseen = isFinal(line) && this.answers.isUnseen({ x, y })
    if (pressed && isUnseen) this.drop(id, 'a late answer has only just come', line)
    else if (pressed) this.last.note(x, y, line)
    this.send(EngineEvent.up, line, x, y, id, true)
    // What handles the release can end the tap.
    if (!pressed || !this.pressed.delete(id)) return
    const tapped = line.filter((node) => !node.destroyed && isStillIn(pressed, node))
    if (line.some(mayAnswer) && !tapped.some(mayAnswer))
      tellDropped('it has changed since the finger came down, or that was elsewhere', line[0])
    this.send(EngineEvent.tap, tapped, x, y, id)
  }

  wheel(x: number, y: number, delta: number): void {
    this.forget()
    if (!this.onlyTaps) this.send(EngineEvent.wheel, this.under(x, y), x, y, 0, true, delta)
  }

  /** The finger has begun to drag something, so its release taps nothing. */
  endTap(id = 0): void {
    this.pressed.delete(id)
    this.forget()
  }

  /** The finger is down, or just being lifted, and nothing has ended its tap. */
  canTap(id = 0): boolean {
    return this.pressed.has(id)
  }

  private drop(id: number, why: string, [target]: Node[]): void {
    this.pressed.delete(id)
    tellDropped(why, target)
  }

  private forget(): void {
    this.last.forget()
    this.answers.forget()
  }

  private place(x: number, y: number): void {
    this.x = x
    this.y = y
  }

  /** The objects under a point that answer, topmost first; what holds something switched off is still told. */
  private under(x: number, y: number, isDown = false): Node[] {
    this.place(x, y)
    const [line, off] = lineAt(this.stage, x, y)
    if (isDown && off) tellDropped('it is switched off', off)
    else if (isDown && !line.some(mayAnswer)) tellDropped('what lies on top there answers none', line[0])
    return line
  }

  private send(type: EventName<[Touch]>, line: Node[], x: number, y: number, id: number, toStage = false, delta = 0): void {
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
