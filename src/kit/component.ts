import { type Field, isWithinCorners, type Node, type Rect } from '../engine'
import { Controller } from './controller'
import type { Child, Layout } from './layout'
import { UiObject, uiOf } from './object'
import { Transition } from './transition'

const nothing: Layout = { size: [0, 0], children: [] }

/** Holds other objects, as a declaration says or as the game adds them. */
export class Component extends UiObject {
  /** What its package calls it, whatever its name is in the place where it stands. */
  componentName = ''
  /** As it is declared. */
  layout = nothing
  readonly controllers: Controller[] = []
  readonly transitions: Transition[] = []
  /** The children of the declaration, bottom to top, wherever they are now. */
  readonly declared: UiObject[] = []

  /** For what the class needs once everything declared is there. */
  onBuilt?(): void

  /** The display object that holds the children. */
  protected get ground(): Node {
    return this.node
  }

  /** What is in it now, bottom to top. */
  get children(): UiObject[] {
    return this.ground.children.flatMap((node) => uiOf(node) ?? [])
  }
  get count() {
    return this.children.length
  }
  childAt(index: number): UiObject | undefined {
    return this.children[index]
  }
  child(name: string): UiObject | undefined {
    return this.children.find((one) => one.name === name)
  }
  /** What a window shows in its frame. */
  get contents(): UiObject[] {
    return this.children.filter((one) => !this.layout.children[this.declared.indexOf(one)]?.isFrame)
  }
  add<T extends UiObject>(child: T): T {
    this.ground.add(child.node)
    return child
  }
  /** Between the others, counted from the bottom. */
  addAt<T extends UiObject>(child: T, index: number): T {
    const others = this.children.filter((one) => one !== child)
    const next = others[index]
    this.ground.addAt(child.node, next ? this.ground.children.filter((node) => node !== child.node).indexOf(next.node) : this.ground.count)
    return child
  }
  remove(child: UiObject, dispose = false): void {
    if (child.node.parent === this.ground) child.removeSelf()
    if (dispose) child.dispose()
  }
  removeAll(dispose = false): void {
    for (const child of this.children) this.remove(child, dispose)
  }

  controller(name: string): Controller | undefined {
    return this.controllers.find((one) => one.name === name)
  }
  transition(name: string): Transition | undefined {
    return this.transitions.find((one) => one.name === name)
  }

  /** Where it can be touched itself, in place of its field. */
  get hitArea(): Field | undefined {
    return this.node.hitArea
  }
  set hitArea(value: Field | undefined) {
    this.node.hitArea = value
  }

  /** What leaves this field is cut off; it costs draw calls, so only where something really does. */
  get clip(): Rect | undefined {
    return this.node.clip
  }
  set clip(value: Rect | undefined) {
    this.node.clip = value
  }

  /** Takes over a declaration, before its children come. */
  declare(layout: Layout, width: number, height: number): void {
    this.layout = layout
    this.resize(width, height)
    const { reach, touch, isWayOut } = layout
    if (reach) this.reach = reach
    if (isWayOut) this.meaning = this.componentName
    if (touch) this.hitArea = (x, y) => isWithinCorners(touch, x, y)
    const names = layout.button === true ? ['button', ...(layout.controllers ?? [])] : (layout.controllers ?? [])
    for (const name of names) this.controllers.push(new Controller(name, () => this.turnPage(name)))
  }

  /** A declared child that is ready. */
  settle(child: UiObject, { name, hidden, alpha, on }: Child): void {
    child.name = name
    if (hidden) child.visible = false
    if (alpha !== undefined) child.alpha = alpha
    if (on) child.isOnPage = this.isOn(on)
    this.declared.push(child)
    this.add(child)
  }

  /** Everything declared is there: now the fields of the class can lead to it. */
  finish(): void {
    const { layout, controllers, declared, transitions } = this
    for (const [name, moves] of Object.entries(layout.transitions ?? {})) transitions.push(new Transition(name, this, moves))
    for (const { name, waits } of layout.children) if (waits) this.transition(waits)?.prepare(name)
    const fields = this as unknown as Record<string, unknown>
    for (const all of [controllers, declared, transitions]) for (const one of all) fields[`m_${one.name}`] = one
    if (layout.clip !== undefined) this.cut()
    this.onBuilt?.()
  }

  /** Where a declared child stands, and how large it is, while the component has its present size. */
  standOf({ at, pin = [0, 0] }: Child): [x: number, y: number] {
    return [at[0] + pin[0] * this.width, at[1] + pin[1] * this.height]
  }

  protected override fill(wider: number, higher: number): void {
    const { layout, declared } = this
    declared.forEach((child, i) => {
      const { pin = [0, 0], stretch = [0, 0] } = layout.children[i]
      if (stretch[0] || stretch[1]) child.resize(child.width + stretch[0] * wider, child.height + stretch[1] * higher)
      if (pin[0] || pin[1]) child.move(child.x + pin[0] * wider, child.y + pin[1] * higher)
    })
    if (layout.clip !== undefined) this.cut()
  }

  protected override onDispose(): void {
    for (const controller of this.controllers) controller.offAll()
    // Declared children that are off the screen would stay.
    for (const child of this.declared) if (!child.node.parent) child.dispose()
  }

  private cut(): void {
    const top = this.layout.clip ?? 0
    this.clip = { x: 0, y: top, width: this.width, height: this.height - top }
  }

  private isOn(on: NonNullable<Child['on']>): boolean {
    return Object.entries(on).every(([name, pages]) => [pages].flat().includes(this.controller(name)?.selectedIndex ?? 0))
  }

  private turnPage(controller: string): void {
    this.declared.forEach((child, i) => {
      const { on } = this.layout.children[i]
      if (on && controller in on) child.isOnPage = this.isOn(on)
    })
  }
}
