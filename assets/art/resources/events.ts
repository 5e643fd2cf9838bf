import { pose } from '../creature'
import { fourLegged } from '../fourlegged'
import { pictures as drawn } from '../layouts/pictures'
import { circle, place } from '../svg'
import { twoLegged } from '../twolegged'
import { brown, free } from '../ui/free'
import { centred, named, type Picture, scene } from './picture'

/** What is on offer for a while: its button in the drawer, and the ground of its window. */

/** Somebody looks out of a round window. */
const porthole = (id: string, sky: string, figure: string) =>
  centred(
    circle(0, 0, 30, sky) +
      `<clipPath id="${id}">${circle(0, 0, 29, '#000000')}</clipPath><g clip-path="url(#${id})">${figure}</g>` +
      circle(0, 0, 29.5, 'none', { stroke: brown, 'stroke-width': 3 }),
    92,
  )

const guests: Record<string, Picture> = {
  70001: porthole('guest1', '#c9ecff', place(-42, 74, pose(fourLegged.Chromicorn.baby), 1.15)),
  70002: porthole('guest2', '#fff0b8', place(-8, 42, pose(twoLegged.Sweetwing.baby), 0.92)),
}

export const eventFiles: Record<string, Picture> = {
  ...Object.fromEntries([1, 2, 3, 4, 5].map((i) => [`giftBox/giftBoxGround${i}`, scene(drawn[`giftBoxGround${i}`])])),
  'activity/71001_icon': centred(free('ticket', 60) + place(12, -14, free('crown', 30, 2.4)), 92),
  'activity/71001_ground': scene(drawn.trialGround),
  ...named(
    guests,
    (id) => `timeactivity/${id}_icon`,
    (icon) => icon,
  ),
  ...named(
    guests,
    (id) => `timeactivity/${id}_ground`,
    () => scene(drawn.limitedGround),
  ),
}

/** Pictures that the game fetches from its host, folder "dinosaur/activity/". */
export const hosted: Record<string, Picture> = { five_ground: scene(drawn.fiveGround) }
