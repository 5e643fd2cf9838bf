import type { Node } from '../../engine'
import { Binder } from './Binder'
import { GestureType } from './Gesture'
import { Pan } from './Pan'
import { Scale } from './Scale'
import { Tap } from './Tap'

function binderOf(object: Node, type: GestureType, stopsPropagation: boolean) {
  if (type === GestureType.Pan) return new Binder(object, GestureType.Pan, new Pan(), stopsPropagation)
  if (type === GestureType.Scale) return new Binder(object, GestureType.Scale, new Scale(), stopsPropagation)
  return new Binder(object, GestureType.Tap, new Tap(), stopsPropagation)
}

/** All gestures that are bound to display objects. */
export class GestureManager {
  static readonly instance = new GestureManager()
  private readonly binders: ReturnType<typeof binderOf>[] = []

  /** From now on the object raises an event with the name of the type. */
  bind(object: Node, type: GestureType, stopsPropagation = false): void {
    this.binders.push(binderOf(object, type, stopsPropagation))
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
