import { clock } from './clock'
import { type Rect, rect } from './geometry'
import { type Claim, Node } from './node'

/** Frames between two changes of order: each makes everything that stands there be put together anew. */
const pause = 10
/** Pixels around the screen in which things are shown, too. Showing or hiding any has all put together anew, so a pan does it rarely. */
const slack = 64
/** Enough for the largest thing there is. */
const anyExtent = rect(-500, -600, 1000, 800)

/**
 * Something that stands on the map. A new depth takes effect together with those of all others.
 * Its layer hides it while it is off the screen, so `visible` is not for the game to set.
 */
export class MapPlace extends Node {
  /** It goes slowly from cell to cell, with a new depth at each. Only then does its layer see whether it is on the screen. */
  isWalker = false
  private wanted?: number
  private drawn = anyExtent

  /** All that it draws lies within this. */
  get extent(): Rect {
    return this.drawn
  }
  set extent(value: Rect) {
    this.drawn = value
    this.cull()
  }

  override move(x: number, y: number): this {
    super.move(x, y)
    if (!this.isWalker) this.cull()
    return this
  }

  override get depth(): number {
    return this.wanted ?? 0
  }
  override set depth(value: number) {
    const isNew = this.wanted === undefined
    this.wanted = value
    if (isNew || !(this.parent instanceof MapLayer)) this.settle()
    else if (this.visible || this.isInView) this.parent.settleSoon(this)
  }

  /** Whatever leads to it, its parts share a touch out by their hit areas. */
  override pick(x: number, y: number, claims?: Claim): Node | undefined {
    const found = super.pick(x, y, claims)
    return found && (super.pick(x, y) ?? found)
  }

  cull(): void {
    if (this.visible !== this.isInView) this.settle()
  }

  /** Puts its depth into effect, and shows or hides it. */
  settle(): void {
    this.visible = this.isInView
    super.depth = this.depth
  }

  private get isInView(): boolean {
    if (!(this.parent instanceof MapLayer)) return true
    const { field, visible } = this.parent
    if (!field || !visible) return visible
    const { drawn } = this
    const [left, top] = [this.x + drawn.x - field.x, this.y + drawn.y - field.y]
    return left < field.width && top < field.height && left + drawn.width > 0 && top + drawn.height > 0
  }
}

/** Things of a map, in front of each other by their depths. */
export class MapLayer extends Node {
  /** What stands here is drawn; everything, until a camera has looked. */
  field?: Rect
  private readonly waiting = new Set<MapPlace>()
  private settled = Number.NEGATIVE_INFINITY
  private wake?: () => void

  constructor() {
    super()
    this.drawApart()
  }

  override addAt<T extends Node>(child: T, index: number): T {
    super.addAt(child, index)
    if (child instanceof MapPlace) child.cull()
    return child
  }

  /** Draws only what reaches into a part of the map (culling). */
  show({ x, y, width, height }: Rect): void {
    const { field } = this
    const margins = field && [x - field.x, y - field.y, field.x + field.width - x - width, field.y + field.height - y - height]
    if (margins?.every((margin) => margin >= 0 && margin <= 2 * slack)) return
    this.field = rect(x - slack, y - slack, width + 2 * slack, height + 2 * slack)
    this.cull()
  }

  override get visible() {
    return super.visible
  }
  /** Each place is hidden with it: within a render group, PixiJS would go on moving them. Its figures rest meanwhile. */
  override set visible(value: boolean) {
    super.visible = value
    this.wake?.()
    this.wake = value ? undefined : this.rest()
    this.cull()
  }

  /** Settles a place together with others, soon but never often. */
  settleSoon(place: MapPlace): void {
    if (!this.waiting.size) clock.frameOnce(this.settled + pause - clock.frame, this, this.settle)
    this.waiting.add(place)
  }

  private cull(): void {
    for (const child of this.children) if (child instanceof MapPlace) child.cull()
  }

  private settle(): void {
    this.settled = clock.frame
    for (const place of this.waiting) if (place.parent === this) place.settle()
    this.waiting.clear()
  }
}
