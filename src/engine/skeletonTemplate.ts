import type { Texture } from 'pixi.js'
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

/** An action as it is played: where the four corners of every picture are, at even distances in time. */
export interface Take {
  ms: number
  /** By their moments in ms, the earliest first. */
  labels: readonly (readonly [name: string, at: number])[]
  poses: number
  corners: Float32Array
}

/** Poses taken of each second; between them everything moves straight on. */
const posesPerSecond = 30
const resting: BoneKey = [0, 0, 0, 0, 1, 1]
const templates = new WeakMap<Texture, SkeletonTemplate>()

/** The part of a skeleton that all its figures share. What they play is worked out once, when it is first played. */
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
    const { ms, keys, labels = {} } = this.file.actions[action]
    const poses = Math.max(1, Math.round((ms * posesPerSecond) / 1000))
    const corners = new Float32Array((poses + 1) * this.uvs.length)
    for (let pose = 0; pose <= poses; pose++) this.pose(keys, pose / poses, corners, pose * this.uvs.length)
    const named = Object.entries(labels).map(([name, at]) => [name, at * ms] as const)
    const take = { ms, poses, corners, labels: named.sort(([, one], [, other]) => one - other) }
    this.takes.set(action, take)
    return take
  }

  /** Writes the corners of all pictures at a moment. */
  private pose(keys: Record<number, readonly BoneKey[]>, moment: number, into: Float32Array, place: number): void {
    const { bones, density } = this.file
    const matrices: Matrix[] = []
    let at = place
    bones.forEach(({ parent, joint, picture }, i) => {
      const own = matrixOf(joint, keyAt(keys[i] ?? [resting], moment))
      const [a, b, c, d, x, y] = parent < 0 ? own : within(matrices[parent], own)
      matrices.push([a, b, c, d, x, y])
      if (!picture) return
      const [, , width, height, left, top] = picture
      const [right, bottom] = [left + width / density, top + height / density]
      for (const [px, py] of [
        [left, top],
        [right, top],
        [right, bottom],
        [left, bottom],
      ]) {
        into[at++] = a * px + c * py + x
        into[at++] = b * px + d * py + y
      }
    })
  }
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
