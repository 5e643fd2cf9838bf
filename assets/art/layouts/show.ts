import { mkdirSync, writeFileSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { type Point, place } from '../svg'
import { font } from '../typefaces'
import { draw, type State } from './draw'
import { layouts } from './index'
import { own } from './park'
import { paint } from './skins'

/** A component in a state that players meet, on a stage of 1334 x 750 if nothing else is said. */
export interface Sample {
  component: string
  state?: State
  stage?: Point
  size?: Point
  /** It fills the stage. */
  full?: true
  /** Everything on the stage, if it is more than a window over the park. */
  picture?: (stage: Point) => string
}
export type Samples = Record<string, Sample>

export const usual: Point = [1334, 750]

export function save(file: string, [width, height]: Point, content: string): void {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`
  mkdirSync(file.replace(/[^/]*$/, ''), { recursive: true })
  writeFileSync(file, new Resvg(svg, { font }).render().asPng())
}

/** A window in the middle of the stage, over the dimmed park. */
export function scene({ component, state = {}, stage = usual, size: wished, full, picture }: Sample): string {
  if (picture) return picture(stage)
  const size = full ? stage : (wished ?? layouts[component].size)
  const window = place((stage[0] - size[0]) / 2, (stage[1] - size[1]) / 2, draw(component, size, state))
  return own(stage) + paint({ skin: 'dim' }, stage) + window
}

export const show = (file: string, sample: Sample): void => save(file, sample.stage ?? usual, scene(sample))
