import { Facade } from '../../src/core/facade'
import { NoteName } from '../../src/core/NoteName'
import { type Node, stage } from '../../src/engine'
import { TileAvatarScript } from '../../src/map/figures/TileAvatarScript'
import { AvatarType } from '../../src/map/figures/TileAvatarVO'
import { TileBuildingScript } from '../../src/map/items/TileBuildingScript'
import { MapGridManager } from '../../src/map/MapGridManager'
import { TileDinoScript } from '../../src/map/tiles/TileDinoScript'
import { mapView, onMap } from '../../src/testing/map'
import { type Figure, ratio } from './figure'
import { isFigure, timeFrames } from './frames'
import { drawCalls, drawn } from './gpu'
import { play, start } from './play'

/** What a frame of the park costs, seen from as far as the player can. */

const wantedDinosaurs = 60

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

/** Starts the game, fills the park and looks about in it; the camera ends where most figures are in view. */
export async function startInCrowd() {
  await start()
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
  return { views, busiest }
}

export async function parkFigures(): Promise<Figure[]> {
  const { views, busiest } = await startInCrowd()
  const frame = ratio('frame of a full park, against bare PixiJS', 1.3, await timeFrames())
  const counts = `${onMap(TileBuildingScript).length} items, ${dinosaurs()} dinosaurs (${strays()} strays), ${busiest.figures} figures in view`
  return [
    { ...frame, note: `${frame.note}; ${counts}` },
    { what: 'draw calls for ground and items, at most', value: Math.max(...views.map(({ items }) => items)), budget: 15 },
    { what: 'draw calls with HUD and tips, at most', value: Math.max(...views.map(({ all }) => all)), budget: 30 },
  ]
}
