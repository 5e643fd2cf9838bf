/*
 * Brings the demo up in stages: a typeface and the loading screen's own package first, then the
 * bulk of the resources with their progress on its bar, then the two maps. One camera is shared by
 * both maps, and `fill` populates the upper one with houses and figures. Touch and wheel events
 * only change that camera; `follow` then has both maps take it over, so ground and cells can't
 * drift apart. Input is connected last, once everything that it moves exists.
 */
import { Camera, EngineEvent, loader, loadTypeface, stage, TileMap, type Touch } from '../engine'
import { addPackage, uiRoot } from '../kit'
import { commonBinder, gameloadingBinder, mapBinder, UI_GameLoadingScene } from '../ui'
import { fill, type Looks } from './park'

/** Shows that engine, kit and resources work together, until the game itself starts here. */

const atlases = 'tile forest shelter hut dec shop struct static'.split(' ').map((name) => `res/tiles/tile_${name}.json`)
const packages = ['common', 'map'].flatMap((name) => [`res/ui/${name}.bin`, `res/ui/${name}_atlas0.png`])
const files = [...packages, ...atlases, 'res/configs/game_config.json', 'res/tiles/refer.png']
const loaded = (addresses: string[], progress?: (part: number) => void) =>
  new Promise<void>((done) => loader.load(addresses, done, progress))
const zooms = { smallest: 0.75, largest: 1.5 }

/** One finger moves the map, two enlarge it, as the wheel does. */
function touch(camera: Camera, follow: () => void): void {
  const fingers = new Map<number, { x: number; y: number }>()
  const zoom = (scale: number, x: number, y: number) => {
    // A step beyond the limits is dropped, not cut to them: at 1.4 a growth of 1.1 would give
    // 1.54, so the scale stays 1.4.
    if (scale >= zooms.smallest && scale <= zooms.largest) camera.zoom(scale, x, y)
    follow()
  }
  stage.on(EngineEvent.down, null, ({ id, x, y }: Touch) => fingers.set(id, { x, y }))
  stage.on(EngineEvent.up, null, ({ id }: Touch) => fingers.delete(id))
  stage.on(EngineEvent.move, null, ({ id, x, y }: Touch) => {
    const finger = fingers.get(id)
    if (!finger) return
    const other = [...fingers.values()].find((one) => one !== finger)
    if (other) {
      // `finger` still holds the place before this move, so it must be overwritten only
      // afterwards. Fingers that were 100 apart and are now 110 give 1.1.
      const growth = Math.hypot(x - other.x, y - other.y) / Math.hypot(finger.x - other.x, finger.y - other.y)
      zoom(camera.scale * growth, (x + other.x) / 2, (y + other.y) / 2)
    } else camera.pan(finger.x - x, finger.y - y)
    Object.assign(finger, { x, y })
    follow()
  })
  stage.on(EngineEvent.wheel, null, ({ x, y, delta }: Touch) => zoom(camera.scale + (2 * delta) / stage.height, x, y))
}

async function start(): Promise<void> {
  await stage.open()
  stage.run()
  window.nativeShell?.create('demo.JSBridge').call('hideSplash', '')
  await Promise.all([loadTypeface('res/kuaile.woff2'), loaded(['res/ui/gameloading.bin', 'res/ui/gameloading_atlas0.png'])])
  addPackage('res/ui/gameloading')
  gameloadingBinder.bindAll()
  const screen = uiRoot.add(UI_GameLoadingScene.createInstance())
  ;[screen.width, screen.height] = [uiRoot.width, uiRoot.height]
  await loaded(files, (part) => {
    screen.m_bar.value = 100 * part
    screen.m_bar.title = `${Math.round(100 * part)}%`
  })
  for (const name of ['common', 'map']) addPackage(`res/ui/${name}`)
  commonBinder.bindAll()
  mapBinder.bindAll()

  const [island, cells] = await Promise.all(
    ['bg_map', 'world_map'].map((name) => new Promise<TileMap>((done) => TileMap.load(`res/maps/${name}.json`, done))),
  )
  const camera = new Camera(stage, island)
  Object.assign(camera, { x: 1710, y: 2200 })
  const follow = () => {
    for (const map of [island, cells]) map.follow(camera)
  }
  fill(cells, loader.get<Looks>('res/configs/game_config.json')!)
  follow()
  stage.addAt(island, 0)
  stage.addAt(cells, 1)
  // Goes only now that both maps are on the stage, so the player doesn't look at an empty one
  // meanwhile.
  screen.dispose()
  touch(camera, follow)
}

start()
