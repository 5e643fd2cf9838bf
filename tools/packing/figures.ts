/*
 * Makes a sheet of every skeleton: the bones' pictures are its frames, and once these are placed,
 * bones, actions and places go into a JSON file beside the texture.
 */
import type { Key, Skeleton } from '../../assets/art/creature'
import { resources } from '../../assets/art/resources'
import type { BoneKey, SkeletonFile } from '../../src/engine/skeletonTemplate'
import type { Placed } from './atlas'
import { densities } from './densities'
import { frameOf } from './frame'
import type { Sheet } from './sheet'

/** Skeletons: one file with bones and actions, one with their pictures. */

const packed = ({ at, turn = 0, x = 0, y = 0, scaleX = 1, scaleY = 1 }: Key): BoneKey => [at, turn, x, y, scaleX, scaleY]
/**
 * Serves as the replacer of JSON.stringify, so every number in the file is rounded to three
 * decimals: 0.12345 becomes 0.123.
 */
const numbers = (_: string, value: unknown) => (typeof value === 'number' ? Math.round(value * 1000) / 1000 : value)

function write({ bones, actions, pace }: Skeleton, frames: readonly Placed[], density: number): string {
  // Parents and action keys refer to bones by position. With body, neck and head in this order, a
  // head that hangs from the neck gets parent 1; -1 means no parent, or one that isn't listed.
  const order = new Map(bones.map(({ name }, i) => [name, i]))
  const pictures = new Map(frames.map((frame) => [frame.name, frame]))
  const file: SkeletonFile = {
    density,
    pace,
    bones: bones.map(({ name, parent, joint }) => {
      const frame = pictures.get(name)
      return {
        parent: parent === undefined ? -1 : (order.get(parent) ?? -1),
        joint,
        ...(frame && { picture: [frame.x, frame.y, frame.width, frame.height, frame.field.x, frame.field.y] as const }),
      }
    }),
    actions: Object.fromEntries(
      Object.entries(actions).map(([name, { keys, ...rest }]) => [
        name,
        { ...rest, keys: Object.fromEntries(Object.entries(keys).map(([bone, list]) => [order.get(bone), list.map(packed)])) },
      ]),
    ),
  }
  return JSON.stringify(file, numbers)
}

export const figures = Object.entries(resources.skeletons).map(
  ([path, skeleton]): Sheet => ({
    path: `${path}_ske`,
    frames: skeleton.bones.flatMap(({ name, picture }) => (picture ? [frameOf(name, { drawing: picture }, densities.figures)] : [])),
    // Reads the first page alone: the sheet sets no `pages`, so the build throws if the pictures
    // need a second.
    beside: ([{ frames }]) => ({ [`${path}_ske.bin`]: write(skeleton, frames, densities.figures) }),
  }),
)
