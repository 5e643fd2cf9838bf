import type { Point } from '../svg'
import { corner, type Move } from './model'

/** Movements that several components share. */

type Moves = Record<string, Move[]>

/** The two ways of something that leaves the screen and comes back. */
export const slide = (out: string, back: string, away: Point, children: readonly (string | undefined)[] = [undefined]): Moves => ({
  [out]: children.map((child) => ({ child, place: [corner, away], lasts: [220], ease: 'in' })),
  [back]: children.map((child) => ({ child, place: [away, corner], lasts: [280], ease: 'out' })),
})

/** It grows a little and shrinks again, until it is stopped. */
export const pulse = (name: string, larger = 1.06, labels?: Move['labels'], child?: string): Moves => ({
  [name]: [{ child, scale: [1, larger, 1], lasts: [450, 450], ease: 'both', loop: true, labels }],
})

/** It turns on and on. */
export const spin = (name: string, child?: string, lasts = 6000): Moves => ({
  [name]: [{ child, turn: [0, 360], lasts: [lasts], loop: true }],
})

/** It shakes to both sides; `rests` milliseconds pass before it does so again. */
export const shake = (name: string, degrees = 8, rests = 0): Moves => ({
  [name]: [
    {
      turn: [0, degrees, -degrees, degrees, -degrees, 0, ...(rests ? [0] : [])],
      lasts: [70, 110, 110, 110, 70, ...(rests ? [rests] : [])],
      ease: 'both',
      ...(rests && { loop: true }),
    },
  ],
})

/** It nods towards something and back. */
export const nod = (name: string, by: Point, child?: string): Moves => ({
  [name]: [{ child, place: [corner, by, corner], lasts: [380, 380], ease: 'both', loop: true }],
})
