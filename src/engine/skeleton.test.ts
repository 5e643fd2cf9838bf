/*
 * Plays a skeleton of two bones on the shared stage, which is not opened here: the clock is
 * stepped by hand and nothing is drawn. Each test gets a fresh figure whose labels and ends go
 * into one list, so frames passed are compared with names told. The last two tests look at the
 * corners of the picture instead.
 */
import { type Mesh, Texture } from 'pixi.js'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { clock, frameTime, PlayEvent, Skeleton, type SkeletonFile, SkeletonTemplate, stage } from './index'

/** An arm on a body: the arm turns to the right in "wave", the body moves along in "go". */
const file: SkeletonFile = {
  density: 2,
  bones: [
    { parent: -1, joint: [0, 0] },
    { parent: 0, joint: [10, 0], picture: [0, 0, 8, 4, 0, -1] },
  ],
  actions: {
    idie: { ms: 30 * frameTime, keys: {} },
    wave: {
      ms: 20 * frameTime,
      keys: {
        1: [
          [0, 0, 0, 0, 1, 1],
          [1, 90, 0, 0, 1, 1],
        ],
      },
      labels: { late: 0.9, early: 0.25 },
    },
    go: {
      ms: 60 * frameTime,
      keys: {
        0: [
          [0, 0, 0, 0, 1, 1],
          [0.5, 0, 100, 0, 1, 1],
          [1, 0, 0, 0, 1, 1],
        ],
      },
    },
  },
}
const template = new SkeletonTemplate(file, Texture.WHITE)
const told: string[] = []
let figure: Skeleton
beforeEach(() => {
  told.length = 0
  figure = stage.add(new Skeleton(template))
  figure.on(PlayEvent.stopped, null, () => told.push('stopped'))
  figure.on(PlayEvent.label, null, (name: string) => told.push(name))
})
// The stage outlives the tests; a figure left on it would go on telling into the list of the next
// one.
afterEach(() => figure.destroy())

test('only an action played once tells its end, and not when another one takes its place', () => {
  figure.play('wave')
  // A round has 20 frames, with "early" at 0.25 * 20 = 5 and "late" at 0.9 * 20 = 18, so 45 frames
  // pass 5, 18, 25, 38 and 45.
  clock.step(45)
  expect(told).toEqual(['early', 'late', 'early', 'late', 'early'])
  told.length = 0
  figure.play('wave', false)
  clock.step(10)
  figure.play('idie', false)
  // One frame short of the 30 that "idie" lasts.
  clock.step(29)
  expect(told).toEqual(['early'])
  clock.step(20)
  expect(told).toEqual(['early', 'stopped'])
})

test('what hears the end can play on, with the same action or another', () => {
  figure.on(PlayEvent.stopped, null, () => figure.play('wave', false))
  figure.play('wave', false)
  // Three runs of 20 frames; the fourth has just begun and has reached no label.
  clock.step(60)
  expect(told).toEqual(['early', 'late', 'stopped', 'early', 'late', 'stopped', 'early', 'late', 'stopped'])
})

test('an action runs on unless it shall begin again, at any rate, and an unknown one changes nothing', () => {
  figure.play('wave', false)
  clock.step(15)
  figure.play('nothing')
  figure.play('wave', false, false)
  figure.rate = 0.5
  // At half speed 9 frames count as 4.5: from 15 to 19.5, past "late" at 18 but short of the end
  // at 20.
  clock.step(9)
  expect(told).toEqual(['early', 'late'])
  clock.step(1)
  expect(told.pop()).toBe('stopped')
  // It has ended, so there is nothing that could run on.
  figure.play('wave', false, false)
  figure.rate = 2
  clock.step(10)
  expect(told.splice(2)).toEqual(['early', 'late', 'stopped'])
})

test('off the stage it stands still', () => {
  figure.play('wave', false)
  figure.removeSelf()
  clock.step(30)
  expect(told).toEqual([])
  stage.add(figure)
  clock.step(20)
  expect(told).toEqual(['early', 'late', 'stopped'])
})

test('pictures follow their bones and all that these hang on', () => {
  const corners = (action: string, moment: number) => {
    const take = template.take(action)!
    return [...take.cornersAt(moment * take.ms)].map((value) => Math.round(value) + 0)
  }
  // At density 2 the picture of 8 by 4 measures 4 by 2, and it starts 1 above the joint at (10,
  // 0).
  expect(corners('idie', 0)).toEqual([10, -1, 14, -1, 14, 1, 10, 1])
  // A quarter turn takes (px, py) to (10 - py, px), so the first corner (0, -1) lands on (11, 0).
  expect(corners('wave', 1)).toEqual([11, 0, 11, 4, 9, 4, 9, 0])
  expect(corners('go', 0.5)).toEqual([110, -1, 114, -1, 114, 1, 110, 1])
})

test('a figure does not vanish in the frame in which its loop begins again', () => {
  const mesh = figure.view.children[0] as Mesh
  figure.play('go')
  // The missing 0.001 ms is within the tolerance of 0.01, so the loop wraps with a time just below
  // 0, which is held at 0.
  figure.advance(60 * frameTime - 0.001)
  expect(mesh.geometry.positions[0]).toBeCloseTo(10)
})
