/*
 * Composes wild land from plants and stones. For a kind of forest, `block` rolls the places of
 * trees and undergrowth, sorts them from far to near and lays them on the `floor`, while `onCell`
 * puts single pieces on the middle of one cell. Everything is built once, when the module loads,
 * with a seed that follows from the order in `kinds`.
 */
import { at } from '../iso'
import { circle, type Point, place, polygon, shade } from '../svg'
import { between, dice, pick, times } from './chance'
import { broadleaf, bush, fern, flowerBed, mushroom } from './plants'
import { log, stones } from './stones'
import { birch, fir, oak, palm, treeFern } from './trees'

/** A kind of wild land. Its block fills 8 x 8 cells, its small pieces one cell each. */
export interface Forest {
  /**
   * Floor and plants in one picture, measured from the corner of its cell (0, 0).
   */
  block: string
  tree: string
  bush: string
  stones: string
  log: string
}

interface Kind {
  /** The first tree and bush are also the small pieces. */
  trees: readonly string[]
  /**
   * Like the trees, this list must not be empty, since its first entry becomes the small piece.
   */
  bushes: readonly string[]
  /** What grows where light falls in, at the forest's front. */
  finds: readonly string[]
  stones: string
  log: string
  /** How many trees stand in a row. */
  rows: number
}

/**
 * Stretched more in height than in width, so that a low plant can stand among the trees.
 */
const giantLeaf = (colour: string) => place(0, 0, broadleaf(colour), [1.5, 2])

/**
 * The position in this record is the seed: oakwood gets 1 and blossoms 4. A kind added at the end
 * leaves the other blocks as they are; one put before them changes their dice.
 */
const kinds: Record<string, Kind> = {
  oakwood: {
    rows: 7,
    trees: [oak('#4aab52'), oak('#5cb84f'), oak('#3d9a55'), birch('#a8d152')],
    bushes: [bush('#4fae4c', '#ef5350'), bush('#68ba4b')],
    finds: [mushroom('#ef5350'), flowerBed(['#ffffff', '#ffd84f']), fern('#5cb457')],
    stones: stones('#b9b4a9', '#7cc355'),
    log: log('#9a6b42', '#f0cf9a', '#7cc355') + place(26, 8, mushroom('#ef5350'), 0.8),
  },
  firwood: {
    rows: 8,
    trees: [fir('#2f9163'), fir('#27806a'), fir('#3b9c5c'), fir('#8fb545'), fir('#2b7f72')],
    bushes: [bush('#2f8f6a', '#6d8df0'), bush('#3b9c6a')],
    finds: [mushroom('#e8973d'), stones('#a9b3b8', '#4fa870'), flowerBed(['#b7a3f5', '#ffffff'])],
    stones: stones('#a9b3b8', '#4fa870'),
    log: log('#7b5a45', '#e9c391', '#4fa870') + place(27, 7, mushroom('#e8973d'), 0.8),
  },
  jungle: {
    rows: 7,
    trees: [palm('#58b946'), treeFern('#35ab68'), palm('#7cc63e', -12), treeFern('#56b84c'), giantLeaf('#2f9a5a'), giantLeaf('#4fae3f')],
    bushes: [broadleaf('#2fa061', '#ff6b6b'), fern('#4fb556')],
    finds: [broadleaf('#49ab4a', '#ffb02e'), fern('#72c043'), flowerBed(['#ff6b6b', '#ffb02e'])],
    stones: stones('#c0a98a', '#49ab4a') + place(-26, 8, fern('#72c043'), 0.5),
    log: log('#b98a55', '#f7dfb0', '#49ab4a') + circle(27, 8, 5, '#8a5a33') + circle(25.4, 6.2, 1.5, '#c09062'),
  },
  blossoms: {
    rows: 7,
    trees: [oak('#f99fc0', '#7a4f4a'), oak('#fbb8d0', '#7a4f4a'), oak('#d9a0ee', '#6d4a5a'), oak('#f788ae', '#7a4f4a')],
    bushes: [bush('#77c07a', '#ffb6d2'), bush('#e59ad8', '#ffffff')],
    finds: [flowerBed(['#ff9fc0', '#ffffff']), flowerBed(['#c9a5f5', '#ff9fc0']), mushroom('#c07be0')],
    stones: stones('#cbbccb', '#f9b4cf'),
    log: log('#8a5c58', '#f6d7c0', '#f9b4cf') + place(27, 8, mushroom('#c07be0'), 0.8),
  },
}

const size = 8

/** The forest floor hangs over its edge in cushions; neighbours have the same floor, so that no seam shows. */
function floor(): string {
  const colour = '#6dbb4d'
  // 33 points make 32 steps, a quarter of a cell each.
  const edge = (from: Point, to: Point) =>
    times(33, (i) => at(from[0] + ((to[0] - from[0]) * i) / 32, from[1] + ((to[1] - from[1]) * i) / 32))
  // Opposite edges run in the same direction and start 66 places apart in the list. Large and
  // small cushions therefore sit at the same spots on both, which lets neighbouring blocks meet.
  // Turning one edge round or changing the number of points to an even one needs a new look at
  // this.
  const rim = [...edge([0, 0], [size, 0]), ...edge([size, 0], [size, size]), ...edge([0, size], [size, size]), ...edge([0, 0], [0, size])]
  const cushions = (shift: number, fill: string) => rim.map(([x, y], i) => circle(x, y + shift, i % 2 ? 7 : 9, fill)).join('')
  // The dark cushions lie 3 lower and show as a shadow below the light ones; the flat ground then
  // covers the inner halves of both.
  return cushions(3, shade(colour, -0.16)) + cushions(0, colour) + polygon([at(0, 0), at(size, 0), at(size, size), at(0, size)], colour)
}

function block({ rows, trees, bushes, finds }: Kind, seed: number): string {
  const roll = dice(seed)
  const things: { x: number; y: number; picture: string }[] = []
  // Keeps the place in cells beside the finished picture, because the sorting below needs it.
  const add = (x: number, y: number, picture: string, scale: number) => things.push({ x, y, picture: place(...at(x, y), picture, scale) })
  for (let i = 0; i < rows; i++)
    for (let j = 0; j < rows; j++) {
      // Spreads the rows from 0.5 to 7.25 and shifts each tree by up to 0.22. Seven rows stand
      // 6.75 / 6 = 1.125 cells apart. A single row would divide by zero.
      const [x, y] = [
        0.5 + (i * (size - 1.25)) / (rows - 1) + between(roll, -0.22, 0.22),
        0.5 + (j * (size - 1.25)) / (rows - 1) + between(roll, -0.22, 0.22),
      ]
      add(x, y, pick(roll, trees), between(roll, 0.88, 1.15))
    }
  // Undergrowth along the two near edges, in front of nearly all trees, with finds and bushes
  // taking turns.
  for (let i = 0; i < 9; i++) {
    const along = 0.7 + i * 0.85 + between(roll, -0.15, 0.15)
    const [depth, other] = [between(roll, 7.45, 7.6), between(roll, 7.45, 7.6)]
    add(Math.min(along, 7.5), depth, pick(roll, i % 2 ? bushes : finds), 0.85)
    // The last round has `along` at 7.35 or more, so it adds nothing here and the near corner is
    // not filled twice.
    if (along < 7.2) add(other, along, pick(roll, i % 2 ? finds : bushes), 0.85)
  }
  // A greater x + y is nearer to the viewer and must be drawn later to cover what stands behind
  // it.
  return (
    floor() +
    things
      .sort((a, b) => a.x + a.y - b.x - b.y)
      .map(({ picture }) => picture)
      .join('')
  )
}

const onCell = (picture: string) => place(...at(0.5, 0.5), picture)

export const forests: Record<string, Forest> = Object.fromEntries(
  Object.entries(kinds).map(([name, kind], i) => [
    name,
    {
      block: block(kind, i + 1),
      tree: onCell(kind.trees[0]),
      bush: onCell(kind.bushes[0]),
      stones: onCell(kind.stones),
      log: onCell(kind.log),
    },
  ]),
)
