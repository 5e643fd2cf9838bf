import { AbstractText, type Container, Mesh } from 'pixi.js'
import { Facade } from '../../src/core/facade'
import { NoteName } from '../../src/core/NoteName'
import { clock, type Node, stage } from '../../src/engine'
import { TileAvatarScript } from '../../src/map/figures/TileAvatarScript'
import { AvatarType } from '../../src/map/figures/TileAvatarVO'
import { TileBuildingScript } from '../../src/map/items/TileBuildingScript'
import { MapGridManager } from '../../src/map/MapGridManager'
import { TileDinoScript } from '../../src/map/tiles/TileDinoScript'
import { mapView, onMap } from '../../src/testing/map'
import { type Figure, ratio } from './figure'
import { drawCalls, drawn, timed } from './gpu'
import { play } from './play'

/** What a frame of the park costs, seen from as far as the player can. */

const frames = 120
const recordings = 20
const pairsOfEach = 10
const wantedDinosaurs = 60

const stateOf = (view: Container) => [view.x, view.y, view.scale.x, view.scale.y, view.rotation, view.alpha]
const isFigure = (view: Container): view is Mesh => view instanceof Mesh && view.geometry.batchMode === 'batch'
const differ = (one: number[], other: number[] = []) => one.some((value, i) => value !== other[i])

type Call = () => void

/** What an object shows now. */
const lookOf = (view: Container) => ({
  state: stateOf(view),
  corners: isFigure(view) ? view.geometry.positions : undefined,
  text: view instanceof AbstractText ? view.text : undefined,
})
type Look = ReturnType<typeof lookOf>

/** The plain calls to PixiJS that take an object from one look to the next. */
function changes(view: Container, { state, corners, text }: Look, before?: Look): Call[] {
  const calls: Call[] = []
  const [x, y, scaleX, scaleY, rotation, alpha] = state
  const buffer = isFigure(view) && view.geometry.getBuffer('aPosition')
  if (differ(state, before?.state))
    calls.push(() => {
      if (view.destroyed) return
      view.position.set(x, y)
      view.scale.set(scaleX, scaleY)
      view.rotation = rotation
      view.alpha = alpha
    })
  if (buffer && corners && corners !== before?.corners)
    calls.push(() => {
      if (!view.destroyed) buffer.data = corners
    })
  if (text !== before?.text) calls.push(() => view.destroyed || Object.assign(view, { text }))
  return calls
}

/** Draws frames. As in the browser, promises are kept between them: walkers get their ways by those. */
async function draw(count: number, prepare: (frame: number) => void): Promise<void> {
  for (let frame = 0; frame < count; frame++) {
    prepare(frame)
    await null
    stage.draw()
  }
}

/** Plays some frames, and returns for each the calls that show the same. */
async function record(): Promise<Call[][]> {
  const known = new Map<Container, Look>()
  const recorded: Call[][] = []
  await draw(frames + 1, () => {
    clock.step()
    recorded.push(
      drawn(stage.view).flatMap((view) => {
        const [before, look] = [known.get(view), lookOf(view)]
        known.set(view, look)
        return changes(view, look, before)
      }),
    )
  })
  return recorded.slice(1)
}

async function timeFrames() {
  const pairs = []
  for (let i = 0; i < recordings; i++) {
    const recorded = await record()
    const replay = (frame: number) => {
      for (const call of recorded[frame]) call()
    }
    // Not timed: it pays for the rubbish that recording leaves.
    await draw(frames, replay)
    for (let j = 0; j < pairsOfEach; j++) {
      const bare = await timed(() => draw(frames, replay))
      const game = await timed(() => draw(frames, () => clock.step()))
      pairs.push({ game: game / frames, bare: bare / frames })
    }
  }
  return pairs
}

/** Draws nothing but the ground and what stands on it. */
function drawCallsOfItems(): number {
  const [, tips] = MapGridManager.instance.map!.layers
  const beside = mapView()
    .owner.line()
    .flatMap((node) => node.parent?.children.filter((other) => other !== node && other.visible) ?? [])
  for (const node of [tips, ...beside]) node.visible = false
  const calls = drawCalls()
  for (const node of [tips, ...beside]) node.visible = true
  return calls
}

const atHome = (node: Node): number =>
  node.children.reduce((sum, child) => sum + atHome(child), node.script(TileDinoScript)?.owner.count ?? 0)
const strays = () => onMap(TileAvatarScript).filter(({ vo }) => vo.avatarType === AvatarType.Help).length
const dinosaurs = () => atHome(mapView().owner) + strays()

/** There are fewer kinds than that, so strays make up the number. They come one by one, as in the game. */
async function addStrays(): Promise<void> {
  for (let missing = wantedDinosaurs - dinosaurs(); missing > 0; missing--) {
    Facade.instance.sendNotification(NoteName.STRAY_DINOSAUR_CREATE_TV)
    await play(100)
  }
}

export async function parkFigures(): Promise<Figure[]> {
  await addStrays()
  for (let i = 0; i < 40; i++) stage.touches.wheel(stage.width / 2, stage.height / 2, -3)
  const views = []
  for (let x = 14; x < 56; x += 9)
    for (let y = 14; y < 56; y += 9) {
      mapView().glideTo(x, y)
      await play(800)
      const figures = drawn(stage.view).filter(isFigure).length
      views.push({ x, y, figures, items: drawCallsOfItems(), all: drawCalls() })
    }
  const busiest = views.reduce((one, other) => (other.figures > one.figures ? other : one))
  mapView().glideTo(busiest.x, busiest.y)
  await play(800)
  const frame = ratio('frame of a full park, against bare PixiJS', 1.3, await timeFrames())
  const counts = `${onMap(TileBuildingScript).length} items, ${dinosaurs()} dinosaurs (${strays()} strays), ${busiest.figures} figures in view`
  return [
    { ...frame, note: `${frame.note}; ${counts}` },
    { what: 'draw calls for ground and items, at most', value: Math.max(...views.map(({ items }) => items)), budget: 15 },
    { what: 'draw calls with HUD and tips, at most', value: Math.max(...views.map(({ all }) => all)), budget: 30 },
  ]
}
