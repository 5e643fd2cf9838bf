import { Easing, Group, Tween } from '@tweenjs/tween.js'
import { clock, guarded } from './clock'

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

const all = new Group()
const running = new Map<object, Set<Tween>>()
/** A little early counts, since frames are added up with rounding errors. */
clock.everyFrame((time) => all.update(time + 0.001))

function end(target: object, tween: Tween): void {
  all.remove(tween)
  const own = running.get(target)
  own?.delete(tween)
  if (own?.size === 0) running.delete(target)
}

/**
 * Takes numbers of an object, or what its setters stand for, to their end values in some milliseconds; several can run on one object.
 * Afterwards `done` is called, which may destroy the object. The returned function stops it where it is, without `done`.
 */
export function tween<T extends object>(target: T, to: Partial<T>, ms: number, how: Ease = ease.linear, done?: () => void): () => void {
  const one = new Tween(target as Record<string, unknown>, all).to(to as Record<string, unknown>, ms).easing(how)
  one.onComplete(() => {
    end(target, one)
    if (done) guarded(done)
  })
  running.set(target, (running.get(target) ?? new Set()).add(one))
  one.start(clock.time)
  return () => {
    one.stop()
    end(target, one)
  }
}

/** Stops every change of an object where it is; nothing runs afterwards. */
export function stopTweens(target: object): void {
  for (const one of [...(running.get(target) ?? [])]) {
    one.stop()
    end(target, one)
  }
}

export const tweensRunning = () => running.size
