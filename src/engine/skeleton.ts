import { type Buffer, Mesh, MeshGeometry } from 'pixi.js'
import { frameTime } from './clock'
import { event } from './events'
import { Node } from './node'
import { Script } from './script'
import { SkeletonTemplate, type Take } from './skeletonTemplate'
import { stage } from './stage'

/** What figures and films raise. */
export const PlayEvent = {
  /** An action played once has reached its end. Never raised because another one takes its place, so a handler may call `play`. */
  stopped: event('stopped'),
  /** A named moment of the action has passed. */
  label: event<[name: string]>('label'),
}

/** Keeps the time of a figure while it is on the stage. */
class Playing extends Script {
  declare owner: Skeleton
  override onUpdate(): void {
    this.owner.advance(frameTime)
  }
}

/** A moment counts a little early, since frames are added up with rounding errors. */
const early = 0.01

/** A figure of many pictures that plays its actions. All of it is drawn as one shape, so a park full of them stays cheap. */
export class Skeleton extends Node {
  /** How fast it plays; 1 is the speed at which it was drawn. */
  rate = 1
  private readonly mesh: Mesh<MeshGeometry>
  /** Holds the pose that is shown, which all figures of the template share. */
  private readonly corners: Buffer
  private action = ''
  private take?: Take
  private time = 0
  /** The next label to pass. */
  private label = 0
  private isLooping = false
  private isPlaying = false
  /** Counts what starts and stops actions, since a handler may do so in the middle of a frame. */
  private turns = 0

  constructor(private readonly template: SkeletonTemplate) {
    super()
    const { texture, uvs, indices, actions } = template
    const geometry = new MeshGeometry({ positions: new Float32Array(uvs.length), uvs, indices })
    // Together with the things around it; alone, each figure would be a draw call of its own.
    geometry.batchMode = 'batch'
    this.mesh = this.view.addChild(new Mesh({ geometry, texture }))
    this.corners = geometry.getBuffer('aPosition')
    this.play(actions[0])
    this.stop()
    this.attach(Playing)
  }

  /** The file at an address ("NAME_ske.bin", with its pictures beside it) for any number of figures. Nothing is called when it can't be had. */
  static load(address: string, done: (template: SkeletonTemplate) => void): void {
    SkeletonTemplate.load(address, done)
  }

  /** Loads a file and gets its pictures ready for drawing, ahead of need. */
  static prepare(address: string): void {
    SkeletonTemplate.load(address, ({ texture }) => stage.card?.prepare([texture]))
  }

  get actions(): readonly string[] {
    return this.template.actions
  }

  /** Pixels it goes in a second of "walk" at rate 1, so that its feet stand still on the ground; 0 where nobody knows. */
  get pace(): number {
    return this.template.pace
  }

  /** The black silhouette. */
  get isBlack(): boolean {
    return this.mesh.tint === 0
  }
  set isBlack(value: boolean) {
    this.mesh.tint = value ? 0 : 0xffffff
  }

  /** Plays an action in a loop or once; an unknown one is ignored. Without `restart`, the same action runs on. */
  play(action: string, loop = true, restart = true): void {
    const take = this.template.take(action)
    if (!take) return
    this.isLooping = loop
    if (!restart && this.isPlaying && this.action === action) return
    this.turns++
    this.action = action
    this.take = take
    this.time = 0
    this.label = 0
    this.isPlaying = true
    this.pose(take)
  }

  /** Stands still as it is; nothing is raised. */
  stop(): void {
    this.turns++
    this.isPlaying = false
  }

  /** Lets time pass for it. A hidden figure keeps its time too, since a game may wait for its end. */
  advance(ms: number): void {
    const { take } = this
    if (!take || !this.isPlaying) return
    this.time += ms * this.rate
    while (this.pass(take) && this.time + early >= take.ms) {
      if (!this.isLooping) {
        this.time = take.ms
        this.pose(take)
        this.stop()
        this.raise(PlayEvent.stopped)
        return
      }
      this.time = Math.max(0, this.time - take.ms)
      this.label = 0
    }
    if (this.take === take && this.isShown) this.pose(take)
  }

  /** Tells of the labels up to now. False if somebody has started or stopped an action meanwhile. */
  private pass({ labels }: Take): boolean {
    const { turns } = this
    while (turns === this.turns && this.label < labels.length && labels[this.label][1] <= this.time + early)
      this.raise(PlayEvent.label, labels[this.label++][0])
    return turns === this.turns
  }

  private pose(take: Take): void {
    const corners = take.cornersAt(this.time)
    if (corners !== this.corners.data) this.corners.data = corners
  }
}
