/*
 * Guards the art and its declarations: bad layouts, missing pictures and duplicate components must
 * be refused with an exact message, and the real layouts, tables and films must yield no faults.
 * The refusal tests feed small made-up samples to the checkers, while the others run over the real
 * data. File paths are relative, so the tests have to run from the project root.
 */
import { readFileSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { expect, test } from 'vitest'
import { gameConfig } from '../tables/build'
import { buildings } from './buildings'
import { faultsInUse } from './layouts/check'
import { complaintsAbout } from './layouts/checkWhole'
import { joined } from './layouts/joined'
import type { Layout } from './layouts/model'
import { child, icon, use, white } from './layouts/parts'
import { svgOf } from './resources'
import { checkResources } from './resources/check'
import { films } from './resources/films'

/**
 * `more` is spread last, so a case states only the field it is about and may override the
 * defaults.
 */
const layout = (more: Partial<Layout>): Layout => ({ size: [100, 100], children: [], ...more })
const at = [0, 0] as const
/**
 * A correct child. Cases spread it and add one mistake, or list it twice to make a clash.
 */
const name = child('name', white(''), at, at)

// Each row breaks one rule only. Children and controllers share one set of names, so a controller
// called name clashes with the child. A transition needs one value more than it has durations: one
// entry in `lasts` asks for 2 values, and 3 are given.
test.each<[string, Partial<Layout>]>([
  ["picture needs the picture nothing, which isn't there", { children: [child('picture', icon('nothing'), at, at)] }],
  ["part needs the component Nobody, which isn't there", { children: [child('part', use('Nobody'), at, at)] }],
  ['has name twice', { children: [name, name] }],
  ['has name twice', { children: [name], controllers: ['name'] }],
  ['can\'t have a field called "the name"', { controllers: ['the name'] }],
  ["fly moves bird, which isn't there", { transitions: { fly: [{ child: 'bird', alpha: [0, 1], lasts: [100] }] } }],
  ['fly needs 2 values', { transitions: { fly: [{ alpha: [0, 1, 0], lasts: [100] }] } }],
  ['name waits for an unknown controller age', { children: [{ ...name, on: { age: 1 } }] }],
  ['has no transition fly', { children: [{ ...name, waits: 'fly' }] }],
])('refuses a component that %s', (complaint, declaration) => {
  // Compares the whole list, so a second, unexpected complaint fails the case too.
  expect(complaintsAbout('Sample', layout(declaration))).toEqual([complaint])
})

test('refuses the name of a picture that nobody has drawn, and tells who asks for it', () => {
  // The lookup itself throws, so it must happen inside the arrow function. The message holds the
  // path of this test, which has to change if the file moves.
  expect(() => buildings.igloo).toThrow('assets/art/check.test.ts: there is no picture "igloo"')
})

test('refuses two components of one name and tells where they are', () => {
  const one = { SettingWin: layout({}) }
  expect(() => joined(one, one)).toThrow('assets/art/layouts/homeWindows.ts: SettingWin is declared twice')
})

test('every finger finds what it wants, and all words fit', () => expect(faultsInUse()).toEqual([]))

test('every name in the tables leads to something, and everything has a name', () => {
  const texts = JSON.parse(readFileSync('assets/lang/zh-CN.json', 'utf8'))
  expect(checkResources(gameConfig() as never, texts)).toEqual([])
})

test.each(Object.entries(films))('the film of %s hides what its picture shows of it', (_, { field, frames, covers }) => {
  // The pixels come as RGBA, four bytes each, so indices 3, 7, 11 and so on are the opacities.
  // Both drawings are rendered with the same `field`, which lets them be compared index by index.
  const opacity = (drawing: string) => new Resvg(svgOf({ drawing, field })).render().pixels.filter((_, i) => i % 4 === 3)
  const still = opacity(covers)
  for (const frame of frames) {
    const film = opacity(frame)
    // The margin of 128 lets soft edges differ. Where the still picture is fully opaque (255), a
    // film pixel of 126 counts as a hole and one of 127 does not.
    expect(still.filter((px, i) => px > film[i] + 128).length).toBe(0)
  }
})
