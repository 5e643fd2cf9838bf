import { stageHeights } from '../../../src/engine/stageSize'
import { kindTable } from '../../../src/view/windows/kindTable'
import type { Point } from '../svg'
import { type Change, filled, type State, visible, widthOf } from './draw'
import { homeSheets as home } from './homeSheets'
import { layouts } from './index'
import { boxOf, pagesOf } from './model'
import { type Screen, screens } from './screens'
import { usual } from './show'
import { drawer } from './states'
import { samples } from './windows/sheets'

/** Says what is too small for a finger, what can be tapped lies on something else, and which words are too long. */

interface Spot {
  path: string
  at: Point
  size: Point
}

const smallest = 64
const complaints = new Set<string>()
const round = (spot: Spot) => `${spot.path || 'it'} ${spot.size.map(Math.round).join(' x ')}`

/** Everything that can be tapped inside a component; words are measured on the way. */
function spotsIn(component: string, size: Point, state: State, path: string, at: Point, scale: number): Spot[] {
  const layout = layouts[component]
  const inner = visible(layout, state, path).flatMap(({ child, change, path: own }): Spot[] => {
    const box = boxOf(child, size)
    const zoom = scale * (child.scale ?? 1)
    const corner: Point = [at[0] + box.at[0] * scale, at[1] + box.at[1] * scale]
    const { look } = child
    if (change.picture) return []
    if ('text' in look) measure(own, component, (change as Change).text ?? look.text, change.font ?? look.font, box.size)
    if ('list' in look)
      for (const item of change.items ?? [])
        weigh(`${component} ${own}`, spotsIn(look.list, item.size ?? layouts[look.list].size, item.state, '', [0, 0], zoom))
    const title: State = 'use' in look && look.title ? { [`${own}.title`]: look.title } : {}
    return 'use' in look ? spotsIn(look.use, box.size, { ...title, ...state }, `${own}.`, corner, zoom) : []
  })
  const clipped =
    layout.clip === undefined ? inner : inner.filter((spot) => overlap(spot, { path, at, size: [size[0] * scale, size[1] * scale] }) > 20)
  const [x, y] = layout.reach ?? [0, 0]
  const spot = {
    path: path.slice(0, -1),
    at: [at[0] - x * scale, at[1] - y * scale] as Point,
    size: [(size[0] + 2 * x) * scale, (size[1] + 2 * y) * scale] as Point,
  }
  return layout.button || layout.reach ? [...clipped, spot] : clipped
}

function measure(path: string, component: string, words: string, font: number, [width, height]: Point): void {
  // An empty last line is not drawn.
  const text = filled(words).trimEnd()
  const lines = Math.max(1, Math.floor(height / (font * 1.33)))
  const longest = text.split('\n').reduce((sum, line) => sum + Math.max(1, Math.ceil(widthOf(line, font) / (width + 4))), 0)
  if (lines === 1 ? widthOf(text, font) > width + 4 : longest > lines) complaints.add(`words too long: ${component} ${path} "${text}"`)
}

/** The open drawer lies over the savings, and a village that follows the finger below everything. */
const meant = (one: Spot, other: Spot) =>
  (one.path.endsWith('piggyBankBtn') && other.path.includes('actvityBtnPanel')) || one.path.startsWith('groundScene')

const overlap = (one: Spot, other: Spot) =>
  Math.min(
    ...([0, 1] as const).map((i) => Math.min(one.at[i] + one.size[i], other.at[i] + other.size[i]) - Math.max(one.at[i], other.at[i])),
  )
const holds = (one: Spot, other: Spot) =>
  ([0, 1] as const).every((i) => one.at[i] <= other.at[i] + 7 && one.at[i] + one.size[i] >= other.at[i] + other.size[i] - 7)

/** Nothing is too small, and nothing lies half over another; what lies wholly on something larger is meant so. */
function weigh(name: string, spots: readonly Spot[]): void {
  spots.forEach((spot, i) => {
    if (Math.min(...spot.size) < smallest - 0.5) complaints.add(`too small: ${name} ${round(spot)}`)
    for (const other of spots.slice(i + 1))
      if (overlap(spot, other) > 8 && !meant(spot, other) && !holds(spot, other) && !holds(other, spot))
        complaints.add(`overlap ${Math.round(overlap(spot, other))}: ${name} ${round(spot)} and ${round(other)}`)
  })
}

function onScreen(name: string, { component, state = {}, above = [] }: Screen, size: Point): void {
  for (const window of above)
    weigh(name, spotsIn(window.component, window.size ?? layouts[window.component].size, window.state, '', [0, 0], 1))
  const spots = above.length ? [] : spotsIn(component, size, state, '', [0, 0], 1)
  weigh(`${name} ${size[1]}`, spots)
  for (const spot of spots)
    if (spot.at[0] < -4 || spot.at[0] + spot.size[0] > size[0] + 4 || spot.at[1] < -4 || spot.at[1] + spot.size[1] > size[1] + 4)
      complaints.add(`beyond the screen: ${round(spot)} (${name} ${size[1]})`)
}

/** A window stands in the middle of the lowest stage; only light around it and a ground that takes taps may leave that. */
function onLowestStage(component: string): void {
  const { size, children } = layouts[component]
  const margin = (stageHeights.lowest - size[1]) / 2
  for (const child of children) {
    const isMeant = child.name === 'groundBtn' || ('skin' in child.look && ['sunburst', 'beams'].includes(child.look.skin))
    const box = boxOf(child, size)
    const isCut = box.at[1] < -margin || box.at[1] + box.size[1] * (child.scale ?? 1) > size[1] + margin
    if (isCut && !isMeant) complaints.add(`cut off on the lowest stage: ${component} ${child.name}`)
  }
}

/** What players would stumble over, on every screen, in every sample and on every page. */
export function faultsInUse(): string[] {
  for (const height of [stageHeights.lowest, 750, stageHeights.highest])
    for (const [name, screen] of Object.entries(screens))
      onScreen(name, { ...screen, state: { ...screen.state, ...drawer(name === 'drawer', height) } }, [1334, height])

  for (const [area, sheets] of Object.entries({ home, ...samples }))
    for (const [name, { component, state = {}, stage = usual, full, size = layouts[component].size }] of Object.entries(sheets))
      weigh(`${area}/${name}`, spotsIn(component, full ? stage : size, state, '', [0, 0], 1))

  for (const [name, layout] of Object.entries(layouts))
    for (const pages of pagesOf(layout)) weigh(name, spotsIn(name, layout.size, { '': { pages } }, '', [0, 0], 1))
  for (const kind of Object.values(kindTable)) if (kind && kind.place !== 'whole') onLowestStage(kind.component)
  return [...complaints].sort()
}
