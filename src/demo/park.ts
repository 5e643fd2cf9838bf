/*
 * Populates the open corner of a map of 56 by 56 cells with buildings, streets and figures, and
 * surrounds it with wood. The tables of names and cells are parsed by `rows` and matched by `url`
 * with the game's configuration; names it doesn't have are left out. Each building marks its cells
 * as taken in `free`, and what is left at the end becomes the visitors' goals, so buildings must
 * be placed before visitors. Skeletons arrive later through callbacks, after which `dwell` and
 * `stroll` keep themselves going, each end of a movement starting the next.
 */
import { cellTop, ease, type MapPlace, Node, PathFinder, Picture, PlayEvent, type Point, Skeleton, type TileMap, tween } from '../engine'
import { create } from '../kit'
import type { UI_MapBuildingContainer4 } from '../ui'

/** A park to look at until the player's own is shown: real houses, their dinosaurs, and visitors on the streets. */

type Pair = readonly [number, number]
interface Look {
  url: string
  imgX: number
  imgY: number
  gridConstant: number
}
interface Home extends Look {
  aniUrl: string
  baseTile: string
  dx: number
  dy: number
  ds: Pair
  bx: number
  by: number
  bs: Pair
}
export interface Looks {
  buildingInfo: readonly Look[]
  dinosaurBuildingInfo: readonly Home[]
}

/** Each with the frontmost cell of its ground. */
const houses = `
  hut_mushroomHouse 36 47   hut_treeHouse 46 52       shop_carousel 38 52        dec_fountain 34 51
  struct_hatchery 50 47     hut_windmillHouse 54 47   hut_stoneCottage 54 51     shop_fruitMarket 49 54    dec_pond 54 54
  hut_saucerHouse 46 42     struct_diningRoom 38 42   shop_ferrisWheel 34 42     hut_boatHouse 41 38       dec_clockTower 36 37
  struct_arena 50 42        hut_observatoryHouse 54 42  shop_cinema 54 38        dec_vineArch 33 37
  shop_iceCreamCart 42 46   shop_popcornWagon 51 53   shop_balloonSeller 52 54   shop_lemonadeStand 43 54
  dec_bench 43 50           dec_topiary 37 49         dec_daisies 34 48          dec_daisies 35 49         dec_signpost 48 52
  dec_mushroomLamp 46 54    dec_mushroomLamp 48 55    dec_bench 52 49            dec_topiary 51 45         dec_totem 43 42
  dec_daisies 51 41         dec_daisies 42 37         dec_stoneEgg 41 54         dec_campfire 38 54
`
const homes = `
  Tyrannosaurus 46 48   Brachiosaurus 41 48   Triceratops 42 52   Stegosaurus 50 51   Chromicorn 42 42
  Spinosaurus 46 38     Ankylosaurus 50 38
`
const streets = [
  ...Array.from({ length: 24 }, (_, i) => [32 + i, 43]),
  ...Array.from({ length: 24 }, (_, i) => [32 + i, 44]),
  ...Array.from({ length: 24 }, (_, i) => [47, 32 + i]),
]
/** The first cell of the land that is open; the rest is wood. */
const open = 32
const size = 56

const rows = (text: string) =>
  (text.match(/\w+ \d+ \d+/g) ?? []).map((row) => row.split(' ')).map(([name, x, y]) => ({ name, x: Number(x), y: Number(y) }))

const picture = (into: Node, address: string, x: number, y: number) => into.add(new Picture()).load(address).move(x, y)
const figure = (into: Node, file: string, start: (figure: Skeleton) => void) =>
  Skeleton.load(`res/${file}_ske.bin`, (template) => start(into.add(new Skeleton(template))))

/** A dinosaur at home: it strolls between the points of its ground, and rests a while at each. */
function dwell(one: Skeleton, points: readonly Pair[], [scaleX, scaleY]: Pair): void {
  let now = points[2]
  one.move(...now).scale(scaleX, scaleY)
  const rest = () => one.play('idie', false)
  // Drives the whole routine: whenever `idie` has played to its end, the dinosaur rests once more
  // in 40% of cases or sets out. So it must be listening before the first `rest`.
  one.on(PlayEvent.stopped, null, () => {
    if (Math.random() < 0.4) return rest()
    // Leaving out the present point makes each walk lead somewhere; with four points the index
    // runs from 0 to 2.
    const next = points.filter((point) => point !== now)[Math.floor(Math.random() * (points.length - 1))]
    const [way, seconds] = [Math.hypot(next[0] - now[0], next[1] - now[1]), 6.5]
    now = next
    one.scaleX = next[0] > one.x ? scaleX : -scaleX
    // Fits the steps to the speed, since the walk takes 6.5 seconds however long the way is: 130
    // px are 20 px a second, and with a pace of 40 at scaleY 0.5 the rate is 1.
    one.rate = way / seconds / (one.pace * scaleY)
    one.play('walk')
    tween<Skeleton>(one, { x: next[0], y: next[1] }, seconds * 1000, ease.linear, () => {
      one.rate = 1
      rest()
    })
  })
  rest()
}

/** Somebody who walks through the park, from one place to the next. */
function stroll(place: MapPlace, one: Skeleton, finder: PathFinder, goals: readonly Point[], start: Point): void {
  const walk = ([cell, next, ...rest]: readonly Point[]): void => {
    if (!next) {
      choose(cell)
      return
    }
    const isFront = next.x > cell.x || next.y > cell.y
    // The larger sum of the two cells counts, so that going from 40 43 to 41 43 and going back
    // both give 84 - 1.4 = 82.6 for the whole step.
    place.depth = Math.max(cell.x + cell.y, next.x + next.y) - 1.4
    // For a step along one axis this is 1 towards the right of the screen and -1 towards the left:
    // a larger x or a smaller y leads right.
    place.scaleX = (next.x === cell.x) === isFront ? -1 : 1
    one.play(isFront ? 'walk_F' : 'walk_B', true, false)
    const { x, y } = cellTop(next.x, next.y)
    tween<Node>(place, { x, y }, 1500, ease.linear, () => walk([next, ...rest]))
  }
  const choose = (from: Point): void => {
    finder.find(from, goals[Math.floor(Math.random() * goals.length)]).then(walk, () => choose(from))
  }
  choose(start)
}

export function fill(map: TileMap, { buildingInfo, dinosaurBuildingInfo }: Looks): void {
  const [ground] = map.layers
  const finder = new PathFinder()
  const free = Array.from({ length: size }, (_, y) => Array.from({ length: size }, (_, x) => (x < open || y < open ? 0 : 1)))
  finder.grid = free

  const stand = (x: number, y: number, depth: number) => {
    const place = ground.add(map.createGridContainer(x, y))
    place.depth = depth
    return place
  }
  const item = (look: Look, name: string, x: number, y: number) => {
    const side = Math.sqrt(look.gridConstant)
    // x and y are the frontmost cell, so the ground extends backwards: 16 cells at 46 48 take x 43
    // to 46 and y 45 to 48.
    for (let i = 0; i < side; i++) for (let j = 0; j < side; j++) free[y - i][x - j] = 0
    const ui = create(`MapBuildingContainer${side}`) as UI_MapBuildingContainer4
    // The depth falls between those of visitors behind and in front. A house of 16 cells at 46 48
    // gets 90; a visitor at 42 48 has 88.6, one at 43 49 has 90.6.
    stand(x, y, x + y - (side === 1 ? 1.9 : side)).add(ui.node)
    picture(ui.m_base.node, `tile_${name.split('_')[0]}/${name}.png`, look.imgX, look.imgY)
    return ui
  }

  for (let x = 7; x < size; x += 8)
    for (let y = 7; y < size; y += 8) {
      if (x > open && y > open) continue
      // Gives 1 to 4 in a fixed pattern: for x 23 and y 7 it is 1 + (9.5 + 1) % 4 = 3.5, so
      // forest_3.
      const wood = 1 + (((x * 3 + y) / 8 + (x > 20 ? 1 : 0)) % 4)
      picture(stand(x, y, x + y - 8), `tile_forest/forest_${Math.floor(wood)}.png`, -382, -405)
    }
  for (const [x, y] of streets) picture(stand(x, y, x + y - 11), 'tile_tile/tile_cobble.png', -48, 0)
  picture(stand(47, 62, 109), 'tile_static/tile_static_1.png', -252, -300)

  for (const { name, x, y } of rows(houses)) {
    const look = buildingInfo.find(({ url }) => url === name)
    if (look) item(look, name, x, y)
  }
  for (const { name, x, y } of rows(homes)) {
    const look = dinosaurBuildingInfo.find(({ url }) => url === name)
    if (!look) continue
    const { m_dino, m_bdino } = item(look, look.baseTile, x, y)
    const isLarge = look.gridConstant === 16
    const points: Pair[] = isLarge
      ? [
          [210, 83],
          [85, 110],
          [210, 110],
          [315, 110],
        ]
      : [
          [166, 45],
          [58, 87],
          [166, 87],
          [275, 87],
        ]
    figure(m_dino.node.add(new Node()).move(look.dx, look.dy), `dino/${name}`, (one) => dwell(one, points, look.ds))
    figure(m_bdino.node.add(new Node()).move(look.bx, look.by), `dino/${name}Baby`, (one) => {
      const [scaleX, scaleY] = look.bs
      one.move(isLarge ? 210 : 166, isLarge ? 160 : 148).scale(scaleX, scaleY)
      one.play('idie')
    })
  }

  const goals = free.flatMap((row, y) => row.flatMap((cell, x) => (cell ? [{ x, y }] : [])))
  for (let i = 0; i < 16; i++) {
    const start = goals[(i * 37) % goals.length]
    const place = stand(start.x, start.y, start.x + start.y - 1.4)
    // The eighth visitor gets 97, the others go round 1 to 6.
    figure(place, `avatars/Avatar_${i === 7 ? 97 : 1 + (i % 6)}`, (one) => {
      one.move(0, 24).scale(0.95)
      stroll(place, one, finder, goals, start)
    })
  }
}
