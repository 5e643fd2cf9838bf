import { event, type Point } from '../../engine'
import type { PanStep } from './Pan'
import type { ScaleStep } from './Scale'
import type { TapEnd } from './Tap'

/** What gestures raise on their objects. The end of one can come without an output. */
export const GestureType = {
  Pan: event<[step: PanStep | undefined]>('Pan'),
  Scale: event<[step: ScaleStep | undefined]>('Scale'),
  Tap: event<[tap: TapEnd | undefined]>('Tap'),
}
export type GestureType = (typeof GestureType)[keyof typeof GestureType]

/** A finger that is down: where it began, and its last two places on the stage. */
export interface Input {
  readonly identifier: number
  readonly initial: Point
  previous: Point
  current: Point
}

/** Reads the fingers on one object. Each step gets all of them, the one that is lifted included. */
export interface Gesture<Output> {
  start(inputs: readonly Input[]): void
  /** An output is raised. */
  move(inputs: readonly Input[]): Output | undefined
  /** Raised with or without an output. */
  end(inputs: readonly Input[], lifted: Input): Output | undefined
}

export const distanceBetween = (one: Point, other: Point) => Math.hypot(other.x - one.x, other.y - one.y)
