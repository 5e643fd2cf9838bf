import { Sprite, Texture } from 'pixi.js'
import { clock, Node } from '../engine'
import { UiObject } from './object'
import { framesOf, type Sprite as Painted } from './packages'

/** They share a timer, since a park is full of them. */
const endless = new Set<MovieClip>()
/** Milliseconds for which each of their pictures stands. */
const calm = 120

function advanceAll(): void {
  for (const clip of endless) clip.advance()
}

/** Pictures that follow each other. */
export class MovieClip extends UiObject {
  /** Milliseconds for which each picture stands. */
  interval = 50
  private frame = 0
  private readonly frames: readonly Painted[]
  private isPlaying = false
  private done?: () => void

  constructor(film = '') {
    super(new Node(new Sprite(Texture.EMPTY)))
    this.frames = framesOf(film)
    const [first] = this.frames
    if (first) this.resize(first.width, first.height)
  }

  /** Once from the first picture to the last, which stays. */
  play(done?: () => void): void {
    this.stop()
    this.frame = 0
    this.done = done
    this.isPlaying = true
    this.show()
    clock.loop(this.interval, this, this.turn)
  }

  /** Again and again, and calmly. Those that begin with different pictures don't move in step. */
  loop(from = 0): void {
    this.stop()
    this.frame = from % (this.frames.length || 1)
    this.isPlaying = true
    this.show()
    if (!endless.size) clock.loop(calm, endless, advanceAll)
    endless.add(this)
  }

  /** The next picture of what is played again and again. On the map, most are out of sight. */
  advance(): void {
    this.frame = (this.frame + 1) % (this.frames.length || 1)
    if (this.node.isShown) this.show()
  }

  stop(): void {
    this.done = undefined
    this.isPlaying = false
    clock.clear(this, this.turn)
    if (endless.delete(this) && !endless.size) clock.clear(endless, advanceAll)
  }

  get playing() {
    return this.isPlaying
  }

  protected override fill(): void {
    this.show()
  }

  protected override onDispose(): void {
    this.stop()
  }

  private turn(): void {
    if (this.disposed || ++this.frame >= this.frames.length) {
      const { done } = this
      this.stop()
      if (!this.disposed) done?.()
    } else this.show()
  }

  private show(): void {
    const { node, frames, width, height } = this
    if (node.view instanceof Sprite) node.view.texture = frames[this.frame]?.sized(width, height) ?? Texture.EMPTY
  }
}
