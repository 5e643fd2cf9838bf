import { EngineEvent, type EventName, type Node, stage, type Touch } from '../../engine'
import type { Gesture, Input } from './Gesture'

/** Follows the fingers that go down on an object all over the stage, and raises there what its gesture makes of them. */
export class Binder<Output> {
  private inputs: Input[] = []

  constructor(
    readonly object: Node,
    readonly type: EventName<[output: Output | undefined]>,
    private readonly gesture: Gesture<Output>,
    /** What holds the object doesn't learn of its fingers. */
    private readonly stopsPropagation: boolean,
  ) {
    object.on(EngineEvent.down, this, this.start)
  }

  /** Forgets the fingers. */
  reset(): void {
    this.keep([])
  }

  dispose(): void {
    this.reset()
    this.object.offAll(this)
  }

  private start({ id, x, y, stop }: Touch): void {
    if (this.stopsPropagation) stop()
    // A finger can't go down twice: its release was lost, and perhaps those of the others.
    const others = this.inputs.some(({ identifier }) => identifier === id) ? [] : this.inputs
    const at = { x, y }
    this.keep([...others, { identifier: id, initial: at, previous: at, current: at }])
    this.gesture.start(this.inputs)
  }

  private move(touch: Touch): void {
    const output = this.follow(touch) && this.gesture.move(this.inputs)
    if (output) this.object.raise(this.type, output)
  }

  private end(touch: Touch): void {
    const lifted = this.follow(touch)
    if (!lifted) return
    const output = this.gesture.end(this.inputs, lifted)
    this.keep(this.inputs.filter((input) => input !== lifted))
    this.object.raise(this.type, output)
  }

  private follow({ id, x, y }: Touch): Input | undefined {
    const input = this.inputs.find(({ identifier }) => identifier === id)
    return input && Object.assign(input, { previous: input.current, current: { x, y } })
  }

  /** The stage is heard only while there are fingers, so that a move doesn't visit every item of the park. */
  private keep(inputs: Input[]): void {
    if (inputs.length) stage.on(EngineEvent.move, this, this.move).on(EngineEvent.up, this, this.end)
    else if (this.inputs.length) stage.offAll(this)
    this.inputs = inputs
  }
}
