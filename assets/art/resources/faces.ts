/*
 * Makes the round player pictures: a person's head or a baby dinosaur is scaled into a field of
 * 128 x 128, laid on a coloured ground and clipped to a circle. A face's place in the list also
 * decides its ground.
 */
import { pose, type Skeleton } from '../creature'
import { fourLegged } from '../fourlegged'
import { inked } from '../people/draw'
import { heads } from '../people/heads'
import { hosts } from '../people/hosts'
import { neighbours } from '../people/neighbours'
import { circle, place } from '../svg'
import { twoLegged } from '../twolegged'
import { bounds, type Picture } from './picture'

/** The round pictures of players. */

const round = (ground: string, drawing: string): Picture => ({
  drawing: `<clipPath id="face">${circle(64, 64, 64, '#000000')}</clipPath><g clip-path="url(#face)">${circle(64, 64, 64, ground)}${drawing}</g>`,
  field: { x: 0, y: 0, width: 128, height: 128 },
})

/** Who has no picture gets this one. */
export const somebody = round('#bfe8a0', place(-4, 192, pose(fourLegged.Diplodocus.baby), 1.5))

/**
 * Heads stand on their origin, so this sets them near the lower edge. The explorer's hat, about
 * 126 high, then ends near 118 - 126 * 0.88 = 7, just inside the field.
 */
const person = (head: string) => place(62, 118, inked(3.5, head), 0.88)

/** As large as it fits. */
function pet({ baby }: { baby: Skeleton }) {
  const drawing = pose(baby)
  const { x, y, width, height } = bounds(drawing)
  // Gives every box a diagonal of 156, more than the circle's 128, so its corners may be cut off.
  // A box of 90 x 120 has a diagonal of 150 and grows by 1.04.
  const size = 156 / Math.hypot(width, height)
  // Brings the middle of the scaled box to 62 66, wherever the drawing's own origin lies.
  return place(62 - (x + width / 2) * size, 66 - (y + height / 2) * size, drawing, size)
}

const grounds = ['#ffe3a3', '#bfe4ff', '#ffd0dc', '#d9ccff', '#bff0dc']

/** In the order of the server's neighbours. */
export const faces = [
  ...[heads.girl.front, neighbours.lumberman, hosts.scientist, heads.boy.front, heads.grandfather.front, heads.explorer.front].map(person),
  ...[heads.tourist.front, neighbours.gardener, heads.robot.front, hosts.chef, heads.keeper.front, hosts.chief].map(person),
  ...[hosts.alien, neighbours.captain, neighbours.mushroomGirl, neighbours.stargazer].map(person),
  ...[fourLegged.Diplodocus, fourLegged.Triceratops, twoLegged.Pteranodon, fourLegged.Stegosaurus].map(pet),
  ...[twoLegged.Tyrannosaurus, twoLegged.Sweetwing, twoLegged.Pachycephalosaurus, twoLegged.Spinosaurus].map(pet),
].map((drawing, i) => round(grounds[i % grounds.length], drawing))
