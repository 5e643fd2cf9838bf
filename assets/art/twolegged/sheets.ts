/*
 * Running it writes one sheet of all figures in `twoLegged`, grown and baby, in their colours, one
 * of their dark silhouettes, and then a sheet of moving poses for each chosen species.
 */
import { pose, type Skeleton } from '../creature'
import { sheet } from '../sheet'
import { twoLegged } from './index'

const all = Object.entries(twoLegged).flatMap(([name, { adult, baby }]): [string, Skeleton][] => [
  [name, adult],
  [`${name} baby`, baby],
])
/**
 * The shadow has to go before the repainting, or it would turn as dark as the body and blur its
 * outline.
 */
const black = ({ bones }: Skeleton) =>
  pose({ bones: bones.filter(({ name }) => name !== 'shadow'), actions: {} }).replace(/#[0-9a-f]{3,6}/g, '#222222')
const field = { width: 350, height: 300, columns: 4, ground: 0.86 }

sheet('art/twolegged/standing.png', Object.fromEntries(all.map(([name, one]) => [name, pose(one)])), field)
sheet('art/twolegged/silhouettes.png', Object.fromEntries(all.map(([name, one]) => [name, black(one)])), field)

/** Eight moments of every action. */
const moments = ({ actions, ...one }: Skeleton) =>
  Object.fromEntries(
    Object.keys(actions).flatMap((action) =>
      Array.from({ length: 8 }, (_, i) => [`${action} ${i / 8}`, pose({ ...one, actions }, action, i / 8)]),
    ),
  )

/** `npx tsx art/twolegged/sheets.ts Spinosaurus Tapejara` writes the moments of these. */
const chosen = process.argv.length > 2 ? process.argv.slice(2) : ['Tyrannosaurus', 'Sweetwing']
// Eight columns match the eight moments, so each row shows one action.
for (const name of chosen) sheet(`art/twolegged/moments-${name}.png`, moments(twoLegged[name].adult), { ...field, height: 310, columns: 8 })
