/*
 * Draws the pictures for the event windows and gathers them by name, so that a layout can ask for
 * one as an icon. Figures, treasure and landscape come from other modules; here they are scaled,
 * layered and given a field. Since everything is an SVG string, joining strings decides what
 * covers what: later parts lie on top.
 */
import { pose } from '../../../creature'
import { fourLegged } from '../../../fourlegged'
import { busts } from '../../../people/busts'
import { flat, inked } from '../../../people/draw'
import { footprint } from '../../../people/heads'
import { events, type Scene } from '../../../scenes'
import { chest, coin, piggyBank } from '../../../scenes/events/treasure'
import { rays, shine, sparkle, star } from '../../../scenes/paint'
import { bush, cloud, fern, fir, hills, tree, wash } from '../../../scenes/screens/land'
import { circle, ellipse, type Point, path, place } from '../../../svg'
import { twoLegged } from '../../../twolegged'
import { icons } from '../../../ui/icons'
import { mark } from '../../../ui/marks'

const scene = (width: number, height: number, ...layers: string[]): Scene => ({ width, height, picture: layers.join('') })
/**
 * Moves the icon by half of its 64 field, so (x, y) is the middle of the stone at any size: at 0.9
 * the shift is 28.8.
 */
const gem = (x: number, y: number, size = 1) => place(x - 32 * size, y - 32 * size, icons.gem, size)
/**
 * Works for coins and diamonds because both take x, y and size. The last place in the list lies in
 * front, which is why the heaps end with their largest piece.
 */
const heap = (thing: typeof gem, places: readonly (readonly [x: number, y: number, size: number])[]) =>
  places.map((one) => thing(...one)).join('')

/** A dinosaur that waits for its home, seen whole. */
const waiting = (figure: string, size: number, x = 50) =>
  scene(100, 90, ellipse(50, 78, 44, 9, '#7fcf50', { opacity: 0.7 }), place(x, 78, figure, size))

/** Turns everything pink into blue. */
const inBlue = (picture: string) =>
  picture.replace(/#[0-9a-f]{6}/g, (colour) => {
    const [red, green, blue] = [1, 3, 5].map((i) => colour.slice(i, i + 2))
    // Comparing the strings works like comparing numbers, as both have two lowercase hex digits.
    // '#ff9ac4' is pink by this test and becomes '#9ac4ff'. The brown '#6b3f1d' stays, because its
    // blue is below its green.
    return red > blue && blue > green ? `#${green}${blue}${red}` : colour
  })

/** The pig that saves diamonds: its coin has dropped out of sight, and a stone stands in the slot instead. */
const gemPig = () => {
  // The middle of the round window in the pig's side. Glass, clip, ring and shine share it and so
  // stay concentric.
  const pane: Point = [-14, -80]
  // The outer stones reach past the glass: the first lies about 38 from its middle and its field
  // extends nearly 20 further, while the radius is 44. The clip path cuts them off.
  const stones = [
    [-40, -52, 0.62],
    [12, -50, 0.62],
    [-14, -46, 0.7],
    [-34, -70, 0.5],
    [8, -70, 0.54],
    [-12, -74, 0.6],
  ] as const
  // The order matters. The stone in the slot comes first, so the pig covers its lower part. The
  // replacement shifts the coin from y = -166 to -80, where the opaque glass painted next hides
  // it. It looks for that exact text, so if `piggyBank` writes its transform differently, nothing
  // moves. The stones and the golden ring stay outside `inBlue` and keep their colours.
  return (
    gem(-12, -176, 0.9) +
    inBlue(piggyBank(0.5).replace('translate(-10 -166)', 'translate(-10 -80)')) +
    circle(...pane, 44, '#e9f6fb') +
    `<clipPath id="pane">${circle(...pane, 44, '#000000')}</clipPath><g clip-path="url(#pane)">${heap(gem, stones)}</g>` +
    inked(9, circle(...pane, 47, 'none'), '#ffc53d') +
    shine(...pane, 46, 7)
  )
}

/** A chest full of diamonds. */
const diamonds = [
  [-72, -118, 0.9],
  [72, -118, 0.9],
  [-36, -146, 0.95],
  [38, -146, 0.95],
  [0, -168, 1.05],
  [-24, -116, 1],
  [28, -116, 1],
] as const

/** A clearing in the forest, 420 x 400; whoever stands there has the feet at (210, 250). */
const glade = () => {
  // `forestGlade` repeats these two numbers for its scene; change them together.
  const [width, height] = [420, 400]
  // Painted from far to near: sky, rays, clouds, hills, firs, trees, then the bright ground and
  // the plants in front. The firs alternate in height and colour and leave the middle free for
  // whoever stands there.
  const forest =
    wash(0, 0, width, height, ['#8fdcf5', '#d9f5e4', '#fff6cf']) +
    place(210, 150, rays(16, 330, '#ffffff', 0.35, 0.02)) +
    cloud(96, 58, 0.56) +
    cloud(330, 84, 0.48) +
    hills(width, 176, height, 26, '#a9dd84', 5, 5) +
    [30, 84, 344, 396].map((x, i) => fir(x, 206 + (i % 2) * 8, 0.84, i % 2 ? '#3c9b6c' : '#2f9064')).join('') +
    hills(width, 210, height, 12, '#86d058', 2, 6) +
    tree(44, 252, 0.92) +
    tree(384, 250, 0.96, '#5cbf58') +
    ellipse(210, 262, 150, 44, '#b6ec80', { opacity: 0.9 }) +
    bush(30, 330, 0.7, '#58b84e', '#ffffff') +
    bush(396, 334, 0.74, '#58b84e', '#ff9ac4') +
    fern(6, 404, 0.5) +
    fern(416, 404, 0.5)
  // The frame is inset by 1.5, half its stroke of 3, so its outer side meets the edge of the
  // picture instead of being cut.
  return `<clipPath id="glade"><rect width="${width}" height="${height}" rx="24"/></clipPath><g clip-path="url(#glade)">${forest}</g><rect x="1.5" y="1.5" width="${width - 3}" height="${height - 3}" rx="23" fill="none" stroke="#6b3f1d" stroke-width="3"/>`
}

/** What is ticked off in the calendar: the park's track in a ring. */
const stamp = place(
  50,
  50,
  circle(0, 0, 41, '#ffe3d2', { stroke: '#ee6450', 'stroke-width': 6 }) +
    circle(0, 0, 33, 'none', { stroke: '#ee6450', 'stroke-width': 2, 'stroke-dasharray': '5 4' }) +
    place(0, 2, footprint('#ee6450'), 2.2),
  1,
  -12,
)

/** A burst that says that something counts twice. */
const double = (digits: string) =>
  path(star(11, 33, 25), { fill: '#f0453a', stroke: '#ffffff', 'stroke-width': 3, 'stroke-linejoin': 'round' }) + place(0, 0, digits)

/** A step on the way into the game: something on a telephone. */
const telephone = (shown: string) =>
  scene(
    200,
    220,
    inked(5, path('M54 24Q54 8 70 8H130Q146 8 146 24V196Q146 212 130 212H70Q54 212 54 196Z', { fill: '#5b6f8c' }), '#6b3f1d'),
    path('M64 30H136V188H64Z', { fill: '#e8f8ff', ...flat }),
    circle(100, 200, 6, '#e8f8ff'),
    place(68, 76, shown),
  )

/**
 * The keys are the names the layouts use, such as `coinHeap` in the calendar or `forestGlade`
 * behind the baby. Things drawn upwards from their feet need `place` to bring them into the field:
 * the pig's origin goes to (160, 220), so its glass at y = -80 ends up at 140. The negative first
 * scale of the baby in `dinosaurGift` mirrors it.
 */
export const pictures: Record<string, Scene> = {
  coinHeap: scene(
    120,
    100,
    heap(coin, [
      [30, 72, 0.95],
      [90, 72, 0.95],
      [46, 44, 0.95],
      [76, 42, 0.95],
      [60, 74, 1.1],
    ]),
    sparkle(98, 26, 11),
    sparkle(22, 38, 8),
  ),
  gemHeap: scene(
    120,
    100,
    heap(gem, [
      [60, 32, 0.86],
      [32, 64, 0.86],
      [88, 64, 0.86],
      [60, 70, 0.98],
    ]),
    sparkle(98, 24, 11),
    sparkle(20, 30, 8),
  ),
  calendarHeader: events.calendarHeader,
  coinPig: events.piggyBankHalf,
  hungryPig: events.piggyBankEmpty,
  dinosaurGift: scene(300, 270, events.gift2.picture, place(236, 252, pose(fourLegged.Triceratops.baby), [-0.95, 0.95])),
  partyGround: events.festive2,
  gemPig: scene(320, 240, place(160, 220, gemPig())),
  diamondChest: scene(320, 320, place(160, 300, chest(true) + heap(gem, diamonds) + sparkle(60, -190, 13) + sparkle(-56, -178, 10))),
  forestGlade: scene(420, 400, glade()),
  pawStamp: scene(100, 100, stamp),
  timesTwo: scene(72, 72, place(36, 36, double(mark('M-19 -7L-7 7M-7 -7L-19 7M3 -8Q10 -15 16 -8Q18 -2 3 10H18', '#ffffff', 5)))),
  newsHerald: scene(200, 200, place(104, 198, busts.explorer)),
  invitingKeeper: scene(200, 200, place(100, 198, busts.keeper)),
  Sign_Triceratops: waiting(pose(fourLegged.Triceratops.adult, 'idie'), 0.35, 51),
  Sign_Tapejara: waiting(pose(twoLegged.Tapejara.adult, 'idie'), 0.325),
  'Sign_T-Rex': waiting(pose(twoLegged.Tyrannosaurus.adult, 'idie'), 0.285),
  wx_award_1: telephone(icons.arrow),
  wx_award_2: telephone(icons.dinosaurs),
  wx_award_3: telephone(icons.gift),
  wx_award_4: telephone(icons.gem),
}
