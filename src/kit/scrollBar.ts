/*
 * Ties a grip to the first visible one of several lists, in both directions. A scroll event places
 * the grip by the share of its way that the list has gone. Dragging the grip turns its place back
 * into that share and sets the list's position; the grip itself is left to `show`.
 */
import { EngineEvent, stage, type Touch } from '../engine'
import { Component } from './component'
import type { List } from './list'
import { KitEvent, type UiObject } from './object'

/** Shows where the lists beside it stand; its child `grip` goes with them and can be drawn along. */
export class ScrollBar extends Component {
  private lists: readonly List[] = []
  private finger?: { id: number; by: number }

  /** Goes with whichever of some lists is seen. */
  follow(lists: readonly List[]): void {
    this.lists = lists
    for (const list of lists) list.on(KitEvent.scrolled, this, this.show)
    this.grip?.on(EngineEvent.down, this, this.press)
    this.show()
  }

  private get grip(): UiObject | undefined {
    return this.declared.find(({ name }) => name === 'grip')
  }
  private get list(): List | undefined {
    return this.lists.find(({ node }) => node.visible)
  }
  /** How far the grip can go. */
  private get room() {
    return this.height - (this.grip?.height ?? 0)
  }

  private show(): void {
    const { list, grip } = this
    if (!list || !grip) return
    const most = list.contentSize - list.viewSize
    grip.visible = most > 0
    // With a room of 240, a content of 1000 and a view of 400, position 150 is 150/600 of the way,
    // so the grip stands at 60.
    if (most > 0) grip.y = this.room * Math.max(0, Math.min(1, list.position / most))
  }

  private press({ id, x, y }: Touch): void {
    // `by` is how far the finger is from the grip's `y`, so the grip doesn't jump when the drag
    // begins.
    this.finger = { id, by: this.fromStage(x, y).y - (this.grip?.y ?? 0) }
    stage.on(EngineEvent.move, this, this.draw).on(EngineEvent.up, this, this.release)
  }

  private draw({ id, x, y }: Touch): void {
    const { finger, list, room } = this
    // Other fingers move nothing, and without room the division below would have no sense.
    if (id !== finger?.id || !list || room <= 0) return
    const part = (this.fromStage(x, y).y - finger.by) / room
    list.position = Math.max(0, Math.min(1, part)) * (list.contentSize - list.viewSize)
  }

  private release({ id }: Touch): void {
    if (id !== this.finger?.id) return
    this.finger = undefined
    stage.off(EngineEvent.move, this, this.draw).off(EngineEvent.up, this, this.release)
  }
}
