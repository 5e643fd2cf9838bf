import type { Action, Key, Skeleton } from '../creature'
import { acts, faint, rest } from './acts'
import { bonesOf, type Plan } from './figure'
import { flap, flyingActs } from './flight'
import { flyers } from './flyers'
import { grounded, groundPerWalk, walk } from './motion'
import { walkers } from './walkers'
import { young } from './young'

/** How each species moves: the length of one walk, and how much it bounces. */
const gaits: Record<string, readonly [ms: number, bounce: number]> = {
  Tyrannosaurus: [1200, 3],
  Velociraptor: [640, 2.5],
  Spinosaurus: [1150, 2.2],
  Pachycephalosaurus: [860, 2.6],
  Therizinosaurus: [1300, 3],
  Tapejara: [760, 0],
  Pteranodon: [900, 0],
  Sweetwing: [600, 0],
}

/** Moves by a smaller figure are smaller too. */
const scaled = ({ keys, ...action }: Action, size: number): Action => {
  const smaller = ({ x, y, ...key }: Key): Key => ({ ...key, ...(x && { x: x * size }), ...(y && { y: y * size }) })
  return { ...action, keys: Object.fromEntries(Object.entries(keys).map(([bone, list]) => [bone, list.map(smaller)])) }
}

/** What the flying ones cover in a second; they have no feet that could slide. */
const flightPace = 130

function skeletonOf(name: string, plan: Plan, haste = 1): Skeleton {
  const [ms, bounce] = gaits[name]
  const { leisure, attack } = acts[name] ?? flyingActs[name]
  const actions = {
    idie: rest(plan, 2600 * haste),
    walk: name in flyers ? flap(ms * haste) : walk(plan, ms * haste, bounce),
    xiuxian: grounded(plan, leisure),
    attack: grounded(plan, attack),
  }
  const size = plan.size ?? 1
  return {
    bones: bonesOf(plan),
    actions: Object.fromEntries(Object.entries(actions).map(([action, value]) => [action, scaled(value, size)])),
    pace: Math.round(size * (name in flyers ? flightPace : (groundPerWalk(plan) * 1000) / (ms * haste))),
  }
}

/** Babies take quicker steps. */
const babyHaste = 0.78
const plans = Object.entries({ ...walkers, ...flyers })

/** The dinosaurs on two legs and the flying reptiles, by their Latin names. */
export const twoLegged: Record<string, { adult: Skeleton; baby: Skeleton }> = Object.fromEntries(
  plans.map(([name, plan]) => [name, { adult: skeletonOf(name, plan), baby: skeletonOf(name, young(plan), babyHaste) }]),
)

/** Grown fighters that have had enough, in the only action `faint`. */
export const twoLeggedBeaten: Record<string, Skeleton> = Object.fromEntries(
  plans.map(([name, plan]) => [name, { bones: bonesOf(plan), actions: { faint: scaled(faint(plan), plan.size ?? 1) } }]),
)
