import { type Place, standsIn, strollScales } from '../art/layouts/figures'
import { placing, playing } from '../art/resources'
import type { Row, Sections } from './tables/rows'

/** Where the pictures and figures of the tables stand, and how large. The art knows it, so nobody writes it down. */

/** A fight shows its fighters larger than their cells do. */
const fight = 1.7

const both = (scale: number) => [scale, scale]
/** Figures are drawn looking to the right; the arena's tables have them as opponents, who look to the left. */
const opposing = (latin: string, zoom = 1) => [-1, 1].map((sign) => sign * Number((zoom * standsIn('colosseum', latin).scale).toFixed(3)))

/** The columns for one place in which a figure stands: with `dx_` and "shop" they are dx_shop, dy_shop and ds_shop. */
function stand(where: Place, latin: string, letter: 'b' | 'd', column: string, holderScale = 1): Row {
  const { scale: drawn, feet } = standsIn(where, latin)
  // The map, whose columns have no ending, shows its figures at half of their scale.
  const scale = column ? drawn : Number(((2 * drawn) / holderScale).toFixed(3))
  return { [`${letter}x${column}`]: feet[0], [`${letter}y${column}`]: feet[1], [`${letter}s${column}`]: both(scale) }
}

function home({ url, baseTile, gridConstant, ...row }: Row): Row {
  const { imgX, imgY } = placing(String(baseTile))
  const adult =
    gridConstant === 16 ? stand('largeHome', String(url), 'd', '', strollScales[4]) : stand('home', String(url), 'd', '', strollScales[3])
  return { url, baseTile, gridConstant, ...row, imgX, imgY, ...adult, ...stand('nursery', String(url), 'b', '') }
}

const poses = ({ id, url }: Row): Row => ({
  id,
  ...stand('shop', String(url), 'd', '_shop'),
  ...stand('info', String(url), 'd', '_level_up'),
  ...stand('info', String(url), 'd', '_info'),
  ...stand('baby', String(url), 'b', '_info'),
  ...stand('colosseum', String(url), 'd', '_colosseum'),
  ds_colosseum: opposing(String(url)),
})

export function withLooks(sections: Sections): Sections {
  const dinosaurs = sections.dinosaurBuildingInfo
  const fighters = new Set(sections.fightDinosaur.map(({ id }) => id))
  return {
    ...sections,
    buildingInfo: sections.buildingInfo.map((row) => ({ ...row, ...placing(String(row.url)), ...playing(String(row.url)) })),
    dinosaurBuildingInfo: dinosaurs.map(home),
    dinosaurAniInfo: dinosaurs.map(poses),
    dinosaurStaticPic: dinosaurs
      .filter(({ id }) => fighters.has(id))
      .map(({ id, url }) => ({ id, url, dx: 0, dy: 0, ds: opposing(String(url), fight) })),
  }
}
