import { type Container, Mesh } from 'pixi.js'
import { clock, stage } from '../../src/engine'
import { MapGridManager } from '../../src/map/MapGridManager'
import { mapView } from '../../src/testing/map'
import { type Figure, ratio } from './figure'
import { drawCalls, drawn, timed } from './gpu'
import { play } from './play'

/** What a frame of the park costs, seen from as far as the player can. */

const frames = 120
const rounds = 11

const stateOf = (view: Container) => [view.x, view.y, view.scale.x, view.scale.y, view.rotation, view.alpha]
const cornersOf = (view: Container) => (view instanceof Mesh && view.onRender ? (view.geometry.positions as Float32Array) : [])
const differ = (one: ArrayLike<number>, other: ArrayLike<number> = []) => Array.from(one).some((value, i) => value !== other[i])

/** Plays some frames, and returns for each the plain calls to PixiJS that move everything to the same places. */
function record(): (() => void)[][] {
  const known = new Map<Container, { state: number[]; corners: ArrayLike<number> }>()
  return Array.from({ length: frames + 1 }, () => {
    clock.step()
    stage.draw()
    return drawn(stage.view).flatMap((view) => {
      const [before, state, corners] = [known.get(view), stateOf(view), cornersOf(view).slice()]
      known.set(view, { state, corners })
      const [x, y, scaleX, scaleY, rotation, alpha] = state
      const move = () => {
        if (view.destroyed) return
        view.position.set(x, y)
        view.scale.set(scaleX, scaleY)
        view.rotation = rotation
        view.alpha = alpha
      }
      const pose = () => {
        if (view.destroyed || !(view instanceof Mesh)) return
        view.geometry.positions.set(corners)
        view.geometry.getBuffer('aPosition').update()
      }
      return [...(differ(state, before?.state) ? [move] : []), ...(differ(corners, before?.corners) ? [pose] : [])]
    })
  }).slice(1)
}

function pair() {
  const recorded = record()
  const bare = timed(() => {
    for (const calls of recorded) {
      for (const call of calls) call()
      stage.draw()
    }
  })
  const game = timed(() => {
    for (let i = 0; i < frames; i++) {
      clock.step()
      stage.draw()
    }
  })
  return { game: game / frames, bare: bare / frames }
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

export async function parkFigures(): Promise<Figure[]> {
  for (let i = 0; i < 40; i++) stage.touches.wheel(stage.width / 2, stage.height / 2, -3)
  const views = []
  for (let x = 14; x < 56; x += 9)
    for (let y = 14; y < 56; y += 9) {
      mapView().glideTo(x, y)
      await play(800)
      const figures = drawn(stage.view).filter((view) => cornersOf(view).length).length
      views.push({ x, y, figures, items: drawCallsOfItems(), all: drawCalls() })
    }
  const busiest = views.reduce((one, other) => (other.figures > one.figures ? other : one))
  mapView().glideTo(busiest.x, busiest.y)
  await play(800)
  const frame = ratio('frame of a full park, against bare PixiJS', 1.3, Array.from({ length: rounds }, pair))
  const things = MapGridManager.instance.map!.layers[0].count
  return [
    { ...frame, note: `${frame.note}; ${things} things, ${busiest.figures} figures in view` },
    { what: 'draw calls for ground and items, at most', value: Math.max(...views.map(({ items }) => items)), budget: 15 },
    { what: 'draw calls with HUD and tips, at most', value: Math.max(...views.map(({ all }) => all)), budget: 30 },
  ]
}
