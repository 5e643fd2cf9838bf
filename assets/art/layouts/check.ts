import { stageHeights } from '../../../src/engine/stageSize'
import { kindTable } from '../../../src/view/windows/kindTable'
import type { Point } from '../svg'
import { layouts } from './index'
import { boxOf, isOn, pagesOf, type Words } from './model'

/**
 * Says what is too small for a finger, what can be tapped lies on something else, and which words are too long, on every page of the
 * declarations. What the game puts into them is looked at in the game (`src/testing/flaws.ts`).
 */

interface Spot {
  path: string
  at: Point
  size: Point
}

const smallest = 64
const complaints = new Set<string>()
const round = (spot: Spot) => `${spot.path || 'it'} ${spot.size.map(Math.round).join(' x ')}`

/** Everything that can be tapped inside a component; words are measured on the way. */
function spotsIn(component: string, { path, at, size }: Spot, scale = 1, pages?: Record<string, number>, title?: string): Spot[] {
  const layout = layouts[component]
  const seen = layout.children.filter((child) => !(child.hidden || child.waits || child.alpha === 0) && isOn(child, pages))
  const inner = seen.flatMap((child): Spot[] => {
    const { name, look } = child
    const box = boxOf(child, size)
    const corner: Point = [at[0] + box.at[0] * scale, at[1] + box.at[1] * scale]
    const own = { path: path ? `${path}.${name}` : name, at: corner, size: box.size }
    if ('text' in look) measure(`${component} ${own.path}`, { ...look, text: (name === 'title' && title) || look.text }, box.size)
    return 'use' in look ? spotsIn(look.use, own, scale * (child.scale ?? 1), {}, look.title) : []
  })
  const clipped =
    layout.clip === undefined ? inner : inner.filter((spot) => overlap(spot, { path, at, size: [size[0] * scale, size[1] * scale] }) > 20)
  const [x, y] = layout.reach ?? [0, 0]
  const spot: Spot = { path, at: [at[0] - x * scale, at[1] - y * scale], size: [(size[0] + 2 * x) * scale, (size[1] + 2 * y) * scale] }
  return layout.button || layout.reach ? [...clipped, spot] : clipped
}

const wide = (character: string) => (character.charCodeAt(0) > 255 ? 1 : /[ilj.,:!1]/.test(character) ? 0.36 : 0.58)
const widthOf = (text: string, font: number) => [...text].reduce((sum, character) => sum + wide(character) * font, 0)

function measure(where: string, { text: declared, font }: Words, [width, height]: Point): void {
  // A template shows its usual words, and an empty last line is not drawn.
  const text = declared.replace(/\{\w+=([^}]*)\}/g, '$1').trimEnd()
  const lines = Math.max(1, Math.floor(height / (font * 1.33)))
  const longest = text.split('\n').reduce((sum, line) => sum + Math.max(1, Math.ceil(widthOf(line, font) / (width + 4))), 0)
  if (lines === 1 ? widthOf(text, font) > width + 4 : longest > lines) complaints.add(`words too long: ${where} "${text}"`)
}

/** A village that follows the finger lies below everything. */
const meant = (one: Spot) => one.path.startsWith('groundScene')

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
      if (overlap(spot, other) > 8 && !meant(spot) && !holds(spot, other) && !holds(other, spot))
        complaints.add(`overlap ${Math.round(overlap(spot, other))}: ${name} ${round(spot)} and ${round(other)}`)
  })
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

/** What players would stumble over. */
export function faultsInUse(): string[] {
  for (const [name, layout] of Object.entries(layouts))
    for (const pages of pagesOf(layout)) weigh(name, spotsIn(name, { path: '', at: [0, 0], size: layout.size }, 1, pages))
  for (const kind of Object.values(kindTable)) if (kind && kind.place !== 'whole') onLowestStage(kind.component)
  return [...complaints].sort()
}
