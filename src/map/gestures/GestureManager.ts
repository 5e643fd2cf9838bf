import type { Node } from '../../engine'
import { Binder } from './Binder'
import type { GestureType } from './Gesture'

/** All gestures that are bound to display objects. */
export class GestureManager {
  static readonly instance = new GestureManager()
  private readonly binders: Binder[] = []

  /** From now on the object raises an event with the name of the type. */
  bind(object: Node, type: GestureType, stopsPropagation = false): void {
    this.binders.push(new Binder(object, type, stopsPropagation))
  }

  unbind(object: Node, type: GestureType): void {
    const index = this.binders.findIndex((binder) => binder.object === object && binder.type === type)
    if (index >= 0) this.binders.splice(index, 1)[0].dispose()
  }

  /** For when the game is shown again: the fingers of before are long gone. */
  reset(): void {
    for (const binder of this.binders) binder.reset()
  }
}
