/*
 * Draws three rides as SVG strings, painted from back to front. The carousel and the big wheel
 * hand moving() a still picture plus a function that draws the rest for a moment; the bumper cars
 * are one plain string. A turn of the moment from 0 to 1 has to end on a picture equal to its
 * start, or the loop would jump. The wheel and its lights share the rim geometry, so they stay
 * aligned.
 */
import { at, drum } from '../iso'
import { moving } from '../moving'
import { circle, ellipse, type Point, path, place, shade } from '../svg'
import { baby, canopy, pennant } from './parts'
import { ball, block, icon, line, onFront, onTop, post, rectangle, shadow, stand } from './shapes'

/** Rides on 2 x 2 cells. */

const sweets = ['#f0645a', '#ffc62e', '#57b6ec', '#7fcf55', '#b985e0', '#ff9a3d', '#f48fb1', '#4fc9b8']

/** It turns by a sixth, until each mount stands where the next one stood. */
export const carousel = moving(shadow(2, 62) + drum(1, 1, 0, 0.94, 0.14, '#e8604c'), (moment = 0) => {
  const mounts = Array.from({ length: 6 }, (_, i) => {
    // At moment 1 mount i has the angle that mount i - 1 had at moment 0. All six look alike, so
    // the film closes after a sixth of a turn.
    const turn = ((i - moment) / 6) * 2 * Math.PI + 0.25
    // Neighbours ride in opposite phase: even mounts start at lift 7 and odd ones at 13. At moment
    // 1 mount 1 has come to 7, just where mount 0 began. This needs an even number of mounts.
    const [x, y, lift] = [1 + Math.cos(turn) * 0.62, 1 + Math.sin(turn) * 0.62, 10 - 3 * Math.cos((i - moment) * Math.PI)]
    const picture = stand(
      x,
      y,
      0.26,
      ellipse(0, 0, 9, 4, '#8a5a33', { opacity: 0.25 }) + post(0, 0, 2.2, 70, '#ffcf4a') + place(0, -lift, baby('#ff9a3d'), 0.72),
    )
    // x + y grows towards the viewer, so sorting by it paints far mounts first. The axis lies at 1
    // + 1 = 2, which is where seats() divides them around the central column.
    return { near: x + y, picture }
  }).sort((one, other) => one.near - other.near)
  const seats = (behind: boolean) =>
    mounts
      .filter(({ near }) => near < 2 === behind)
      .map(({ picture }) => picture)
      .join('')
  const [cx, cy] = at(1, 1, 1.66)
  const floor = at(1, 1, 0.26)[1]
  // Lamps sit 15 degrees apart and move two places per moment, which keeps the two colours in step
  // at the loop. They start at -30 to 180 degrees and end at 0 to 210, so the front half, 0 to
  // 180, is always filled.
  const lamps = Array.from({ length: 15 }, (_, i) => {
    const turn = ((i - 2 + 2 * moment) / 12) * Math.PI
    return circle(cx - Math.cos(turn) * 63, cy + Math.sin(turn) * 31.5, 2.2, i % 2 ? '#fff6c8' : '#ffd23f')
  }).join('')
  return (
    drum(1, 1, 0.14, 0.88, 0.12, '#ffe3a6') +
    // Without a wall behind them, the mounts of the picture would look out beside those of the film.
    path(`M${cx - 59} ${floor}a59 29.5 0 0 1 118 0v-62h-118z`, { fill: '#bfe8f7' }) +
    seats(true) +
    drum(1, 1, 0.26, 0.22, 1.34, '#7fd3e8') +
    [-12, -4, 5, 12].map((x) => stand(1, 1, 0.26, line(`M${x} ${7 - Math.abs(x) / 4}v-62`, '#fff6dc', 1.6))).join('') +
    seats(false) +
    // The outline of the roof stays while its panels turn.
    canopy(1, 1, 1.78, 0.98, 0.73, ['#f0645a'], 48, 0.2) +
    drum(1, 1, 1.56, 0.94, 0.2, '#f7b733') +
    lamps +
    canopy(1, 1, 1.78, 0.97, 0.72, ['#f0645a', '#fff6dc'], 12, 0.2, -2 * moment) +
    stand(1, 1, 2.5, ball(0, -3, 5, 5, '#ffd23f') + pennant(0, -6, '#57b6ec'))
  )
})

const [radius, hub] = [1.22, 1.95]
/**
 * The wheel stands in the plane of x and z: angle 0 is at hub height on the right, and growing
 * angles climb. The result is a screen point.
 */
const rim = (turn: number, y: number, size = radius): Point => at(1 + Math.cos(turn) * size, y, hub + Math.sin(turn) * size)
/**
 * The half step keeps cabins off the very bottom; the lowest hang at 1.95 - 1.22 * sin(67.5°),
 * about 0.82 cells up.
 */
const turns = Array.from({ length: 8 }, (_, i) => ((i + 0.5) / 8) * 2 * Math.PI)

const bigWheel = () => {
  const ring = (y: number, colour: string) =>
    onFront(
      1,
      y,
      hub,
      circle(0, 0, radius * 48, 'none', { stroke: colour, 'stroke-width': 4.5 }) +
        circle(0, 0, radius * 30, 'none', { stroke: colour, 'stroke-width': 2 }),
    ) + turns.map((turn) => line(`M${at(1, y, hub)}L${rim(turn, y)}`, colour, 2.2)).join('')
  const legs = (y: number, colour: string) =>
    line(`M${at(0.42, y)}L${at(1, y, hub)}L${at(1.58, y)}`, colour, 6) + line(`M${at(0.68, y, 0.75)}L${at(1.32, y, 0.75)}`, colour, 3.5)
  const cabin = (colour: string) =>
    line('M-8 12v-12M8 12v-12', shade(colour, -0.3), 1.6) +
    path('M-11 10h22q0 13 -7 13h-8q-7 0 -7 -13z', { fill: colour }) +
    path('M4 10h7q0 13 -7 13h-3q4 -4 3 -13z', { fill: shade(colour, -0.18) }) +
    path('M-12 2q12 -15 24 0q-12 4 -24 0z', { fill: shade(colour, 0.45) })
  // Cabins are placed at rim points without being turned, so they hang upright. sweets needs a
  // colour for each of the eight.
  return (
    shadow(2) +
    block(0.2, 0.5, 0, 1.6, 1, 0.14, '#f3c98b') +
    legs(0.72, '#d9b6f0') +
    ring(0.88, '#c583dd') +
    ring(1.12, '#fff1f8') +
    turns.map((turn, i) => place(...rim(turn, 1), cabin(sweets[i]))).join('') +
    legs(1.3, '#a86fd0') +
    place(...at(1, 1.3, hub), circle(0, 0, 10, '#a86fd0') + circle(0, 0, 8, '#fff6dc') + icon('star', 0, 0, 14)) +
    block(1.3, 1.42, 0, 0.34, 0.34, 0.42, '#ff9a3d') +
    canopy(1.47, 1.59, 0.5, 0.3, 0.26, ['#fff6dc', '#ff9a3d'], 10)
  )
}

/** Two lights run round it, each with a weaker one behind. */
export const ferrisWheel = moving(bigWheel(), (moment) =>
  turns
    .map((turn, i) => {
      // The pattern repeats every four lamps, giving two bright ones among eight. At moment 0 they
      // are lamps 0 and 4, at 0.25 lamps 3 and 7, with the weaker light one index behind; at 1 the
      // remainder is 0 again. Without a moment all stay dim.
      const light = moment === undefined ? 0 : [2, 1, 0, 0][(i + Math.floor(moment * 4)) % 4]
      const [x, y] = rim(turn + Math.PI / 8, 1.12)
      return circle(x, y, 4 * light, '#ffe27a', { opacity: 0.7 }) + circle(x, y, 2.4 + light, '#fff3b0')
    })
    .join(''),
)

export const bumperCars = () => {
  // Adding the row number makes a chequerboard; with four tiles to a row, i alone would give
  // stripes.
  const floor = Array.from({ length: 16 }, (_, i) =>
    rectangle((i % 4) * 21 + 6, Math.floor(i / 4) * 21 + 6, 21, 21, (i + Math.floor(i / 4)) % 2 ? '#5a6cc4' : '#6f82d8'),
  ).join('')
  const rail = (x: number, y: number, width: number, depth: number) => {
    const [alongX, parts] = [width > depth, 8]
    return Array.from({ length: parts }, (_, i) => {
      const colour = i % 2 ? '#fff6ea' : '#f0645a'
      return alongX
        ? block(x + (i * width) / parts, y, 0.08, width / parts, depth, 0.2, colour)
        : block(x, y + (i * depth) / parts, 0.08, width, depth / parts, 0.2, colour)
    }).join('')
  }
  const car = (x: number, y: number, colour: string, driver: string, facing: 1 | -1) =>
    stand(
      x,
      y,
      0.1,
      ellipse(0, 2, 19, 10, '#2c3468', { opacity: 0.4 }) +
        line('M-12 -6v-38', '#e7ecff', 1.6) +
        circle(-12, -45, 2.6, '#ffe066') +
        ellipse(0, -2, 18, 9.5, '#3c3a55') +
        ellipse(0, -5, 17, 8.6, shade(colour, -0.15)) +
        place(-3, -2, baby(driver), 0.62) +
        path('M-17 -6q2 9 17 9t17 -9q-1 -7 -8 -8q-2 7 -12 7t-13 -5q-1 2 -1 6z', { fill: colour }) +
        path('M-15 -4q4 5 14 5', { fill: 'none', stroke: shade(colour, 0.5), 'stroke-width': 1.6, 'stroke-linecap': 'round' }) +
        circle(12, -5, 2.3, '#fff6c8'),
      [facing * 1.15, 1.15],
    )
  const mast = (x: number, y: number) => stand(x, y, 0.08, post(0, 0, 4.4, 66, '#ffcf4a') + ball(0, -68, 5, 5, '#f48fb1'))
  const cord = (a: Point, b: Point) =>
    line(`M${a}Q${(a[0] + b[0]) / 2} ${(a[1] + b[1]) / 2 + 12} ${b}`, '#fff6dc', 1.2) +
    [1, 2, 3, 4, 5, 6, 7]
      .map((i) => {
        const t = i / 8
        // The curve's control point lies 12 below the middle, so the cord sags by 24 * t * (1 -
        // t), which is 6 at t = 0.5. The bulbs use the same term plus 2 to hang just under it.
        return ball(a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t + 24 * t * (1 - t) + 2, 2.6, 3, sweets[i])
      })
      .join('')
  const top = (x: number, y: number) => at(x, y, 1.42)
  const [low, high] = [0.14, 1.86]
  // Back rails come before the cars and front rails after them. The front corner gets only a ball,
  // as a mast there would cross the cars.
  return (
    shadow(2, 62) +
    block(0.06, 0.06, 0, 1.88, 1.88, 0.08, '#ffd98a') +
    onTop(0.06, 0.06, 0.08, rectangle(3, 3, 84, 84, '#4a5ab0', 5) + floor) +
    rail(0.1, 0.1, 1.8, 0.08) +
    rail(0.1, 0.1, 0.08, 1.8) +
    mast(low, low) +
    cord(top(low, low), top(high, low)) +
    cord(top(low, low), top(low, high)) +
    car(0.72, 0.6, '#ffc62e', '#57b6ec', 1) +
    car(1.45, 0.78, '#4fc9b8', '#f48fb1', -1) +
    car(0.72, 1.36, '#f48fb1', '#ff9a3d', 1) +
    mast(high, low) +
    mast(low, high) +
    rail(0.1, 1.82, 1.8, 0.08) +
    rail(1.82, 0.1, 0.08, 1.8) +
    stand(high, high, 0.32, ball(0, -3, 5, 5, '#ffcf4a'))
  )
}
