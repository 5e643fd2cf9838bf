import { Easing } from '@tweenjs/tween.js'
import { type Cancel, clock } from './clock'
import type { Point } from './geometry'
import type { Node } from './node'

/** How far a change has come, for a moment from 0 to 1. */
export type Ease = (moment: number) => number

const period = 0.45
/** Overshoots at both ends: a pane passes its place before it settles. */
const elasticInOut: Ease = (moment) => {
  if (moment === 0 || moment === 1) return moment
  const way = 2 * moment - 1
  const swing = 0.5 * Math.sin(((way - period / 4) * 2 * Math.PI) / period)
  return way < 0 ? -(2 ** (10 * way)) * swing : 2 ** (-10 * way) * swing + 1
}

export const ease = {
  linear: Easing.Linear.None as Ease,
  in: Easing.Quadratic.In as Ease,
  out: Easing.Quadratic.Out as Ease,
  both: Easing.Quadratic.InOut as Ease,
  sineInOut: Easing.Sinusoidal.InOut as Ease,
  backOut: Easing.Back.Out as Ease,
  elasticInOut,
}

interface Tween {
  target: object
  start: number
  ms: number
  /** Shows a moment from 0 to 1. */
  show: (moment: number) => void
  done?: () => void
  isHeld: boolean
}

/** In the order in which they began. */
const running = new Set<Tween>()

clock.everyFrame((time) => {
  for (const one of running) {
    if (one.isHeld) continue
    // What began in this frame waits for the next, and so does all after it.
    if (one.start >= time) break
    // A little early counts, since frames are added up with rounding errors.
    const moment = time + 0.001 >= one.start + one.ms ? 1 : (time - one.start) / one.ms
    try {
      one.show(moment)
      if (moment === 1 && running.delete(one)) one.done?.()
    } catch (error) {
      running.delete(one)
      reportError(error)
    }
  }
})

function begin(target: object, ms: number, show: Tween['show'], done?: () => void): Cancel {
  const one = { target, start: clock.time, ms, show, done, isHeld: false }
  running.add(one)
  return () => running.delete(one)
}

const between = (from: number, to: number, part: number) => (part === 1 ? to : from + (to - from) * part)

/**
 * Takes numbers of an object, or what its setters stand for, to their end values in some milliseconds; several can run on one object.
 * Afterwards `done` is called, which may destroy the object. The returned function stops it where it is, without `done`.
 */
export function tween<T extends object>(target: T, to: Partial<T>, ms: number, how: Ease = ease.linear, done?: () => void): Cancel {
  const numbers = target as Record<string, number>
  const changes = Object.entries(to as Record<string, number>).map(([name, end]) => ({ name, from: numbers[name], end }))
  const show = (moment: number) => {
    const part = moment === 1 ? 1 : how(moment)
    for (const { name, from, end } of changes) numbers[name] = between(from, end, part)
  }
  return begin(target, ms, show, done)
}

/** A tween of a display object's place at an even pace. While it isn't shown it stays behind, and is only put at the end on time. */
export function stroll(node: Node, { x, y }: Point, ms: number, done?: () => void): Cancel {
  const { x: left, y: top } = node
  const show = (moment: number) => {
    if (moment === 1 || node.isShown) node.move(between(left, x, moment), between(top, y, moment))
  }
  return begin(node, ms, show, done)
}

/** Stops every change of an object where it is; nothing runs afterwards. */
export function stopTweens(target: object): void {
  for (const one of running) if (one.target === target) running.delete(one)
}

/** Holds the changes of some objects where they are; the returned function lets them go on from there. */
export function holdTweens(fits: (target: object) => boolean): () => void {
  const since = clock.time
  const held = [...running].filter(({ target, isHeld }) => !isHeld && fits(target))
  for (const one of held) one.isHeld = true
  return () => {
    for (const one of held) Object.assign(one, { isHeld: false, start: one.start + clock.time - since })
  }
}

export const tweensRunning = () => running.size
