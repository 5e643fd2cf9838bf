/*
 * Holds a component's page number; on a change the owner turns its children first, then the event
 * is raised, so listeners see them turned.
 */
import { Emitter } from '../engine'
import { KitEvent } from './object'

/** Shows a component in one of several pages. */
export class Controller extends Emitter {
  private page = 0

  constructor(
    readonly name: string,
    private readonly turn: () => void,
  ) {
    super()
  }

  get selectedIndex() {
    return this.page
  }
  set selectedIndex(value: number) {
    if (value === this.page) return
    this.page = value
    this.turn()
    this.raise(KitEvent.changed)
  }
}
