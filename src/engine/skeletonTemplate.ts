import type { Texture } from 'pixi.js'
import { frameTime } from './clock'
import { loader } from './loader'

/** What a bone does at a moment (0 to 1) of an action: degrees, pixels, factors. Between two keys it moves smoothly. */
export type BoneKey = readonly [at: number, turn: number, x: number, y: number, scaleX: number, scaleY: number]

/** What stands in a file NAME_ske.bin. */
export interface SkeletonFile {
  /** Pixels of the texture for each pixel of the stage. */
  density: number
  /** How far it goes in a second of "walk" while its feet stand still on the ground. */
  pace?: number
  /** In the order in which they are drawn; a parent, by its number, stands before its children. */
  bones: readonly {
    parent: number
    joint: readonly [x: number, y: number]
    /** In pixels of the texture, and where its corner lies from the joint in pixels of the stage. */
    picture?: readonly [x: number, y: number, width: number, height: number, left: number, top: number]
  }[]
  actions: Record<string, { ms: number; keys: Record<number, readonly BoneKey[]>; labels?: Record<string, number> }>
}

/** An action as it is played: a pose for each frame, worked out when it is first shown. */
export class Take {
  readonly ms: number
  /** By their moments in ms, the earliest first. */
  readonly labels: readonly (readonly [name: string, at: number])[]
  private readonly poses: (Float32Array | undefined)[]

  constructor(
    private readonly file: SkeletonFile,
    private readonly action: SkeletonFile['actions'][string],
  ) {
    const { ms, labels = {} } = action
    this.ms = ms
    this.labels = Object.entries(labels)
      .map(([name, at]) => [name, at * ms] as const)
      .sort(([, one], [, other]) => one - other)
    this.poses = Array.from({ length: Math.max(1, Math.round(ms / frameTime)) + 1 })
  }

  /** Where the four corners of every picture are after some ms. Nobody may change them. */
  cornersAt(time: number): Float32Array {
    const last = this.poses.length - 1
    const pose = Math.round(Math.min(1, Math.max(0, time / this.ms)) * last)
    this.poses[pose] ??= cornersOf(this.file, this.action.keys, pose / last)
    return this.poses[pose]
  }
}

const resting: BoneKey = [0, 0, 0, 0, 1, 1]
const templates = new WeakMap<Texture, SkeletonTemplate>()

/** The part of a skeleton that all its figures share. */
export class SkeletonTemplate {
  readonly actions: readonly string[]
  readonly uvs: Float32Array
  readonly indices: Uint32Array
  private readonly takes = new Map<string, Take>()

  /** The template of an address; nothing is called when its files can't be had. */
  static load(address: string, done: (template: SkeletonTemplate) => void): void {
    const picture = address.replace(/bin$/, 'png')
    loader.load([address, picture], () => {
      const texture = loader.get<Texture>(picture)
      const template = texture && (templates.get(texture) ?? SkeletonTemplate.read(address, texture))
      if (template) done(template)
    })
  }

  private static read(address: string, texture: Texture): SkeletonTemplate | undefined {
    const file = loader.unpack<SkeletonFile>(address)
    if (!file) return undefined
    const template = new SkeletonTemplate(file, texture)
    templates.set(texture, template)
    return template
  }

  constructor(
    private readonly file: SkeletonFile,
    readonly texture: Texture,
  ) {
    this.actions = Object.keys(file.actions)
    const { pixelWidth: width, pixelHeight: height } = texture.source
    const pictures = file.bones.flatMap(({ picture }) => (picture ? [picture] : []))
    this.uvs = new Float32Array(
      pictures.flatMap(([x, y, wide, high]) => {
        const [left, top, right, bottom] = [x / width, y / height, (x + wide) / width, (y + high) / height]
        return [left, top, right, top, right, bottom, left, bottom]
      }),
    )
    this.indices = new Uint32Array(pictures.flatMap((_, i) => [0, 1, 2, 0, 2, 3].map((corner) => 4 * i + corner)))
  }

  get pace(): number {
    return this.file.pace ?? 0
  }

  take(action: string): Take | undefined {
    const known = this.takes.get(action)
    if (known || !this.actions.includes(action)) return known
    const take = new Take(this.file, this.file.actions[action])
    this.takes.set(action, take)
    return take
  }
}

/** The corners of all pictures at a moment from 0 to 1. */
function cornersOf({ bones, density }: SkeletonFile, keys: Record<number, readonly BoneKey[]>, moment: number): Float32Array {
  const matrices: Matrix[] = []
  const corners: number[] = []
  bones.forEach(({ parent, joint, picture }, i) => {
    const own = matrixOf(joint, keys[i] ? keyAt(keys[i], moment) : resting)
    matrices.push(parent < 0 ? own : within(matrices[parent], own))
    if (!picture) return
    const [a, b, c, d, x, y] = matrices[i]
    const [, , width, height, left, top] = picture
    const corner = (px: number, py: number) => corners.push(a * px + c * py + x, b * px + d * py + y)
    corner(left, top)
    corner(left + width / density, top)
    corner(left + width / density, top + height / density)
    corner(left, top + height / density)
  })
  return new Float32Array(corners)
}

type Matrix = readonly [a: number, b: number, c: number, d: number, x: number, y: number]

const matrixOf = ([left, top]: readonly [number, number], [, turn, x, y, scaleX, scaleY]: BoneKey): Matrix => {
  const [cos, sin] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)]
  return [cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, left + x, top + y]
}

const within = ([a, b, c, d, x, y]: Matrix, own: Matrix): Matrix => [
  a * own[0] + c * own[1],
  b * own[0] + d * own[1],
  a * own[2] + c * own[3],
  b * own[2] + d * own[3],
  a * own[4] + c * own[5] + x,
  b * own[4] + d * own[5] + y,
]

function keyAt(keys: readonly BoneKey[], moment: number): BoneKey {
  const next = keys.findIndex(([at]) => at > moment)
  const to = keys[next < 0 ? keys.length - 1 : next]
  const from = next > 0 ? keys[next - 1] : to
  const span = to[0] - from[0]
  const way = span > 0 ? (moment - from[0]) / span : 0
  const ease = way * way * (3 - 2 * way)
  return from.map((value, field) => value + (to[field] - value) * ease) as unknown as BoneKey
}
