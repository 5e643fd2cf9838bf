import type { Point } from '../../engine'

/** Also the name of the event that a gesture raises on its object. */
export enum GestureType {
  Pan = 'Pan',
  Scale = 'Scale',
  Tap = 'Tap',
}

/** A finger that is down: where it began, and its last two places on the stage. */
export interface Input {
  readonly identifier: number
  readonly initial: Point
  previous: Point
  current: Point
}

/** Reads the fingers on one object. Each step gets all of them, the one that is lifted included. */
export interface Gesture<Output = unknown> {
  start(inputs: readonly Input[]): void
  /** An output is raised. */
  move(inputs: readonly Input[]): Output | undefined
  /** Raised with or without an output. */
  end(inputs: readonly Input[], lifted: Input): Output | undefined
}

export const distanceBetween = (one: Point, other: Point) => Math.hypot(other.x - one.x, other.y - one.y)
