/*
 * Draws the game's icons as SVG text, once while the module loads, and collects them in `things`.
 * An icon is built from own shapes, from the free icons, from heads of the game's people, or from
 * a mix of them. Own shapes mostly stay without their outer line until `thing` adds it in the
 * table, so that one drawing can be used at several sizes with a fitting line. Parts are joined as
 * text, and what comes later lies on top, so their order matters.
 */
import { box } from '../iso'
import { hatchling } from '../people/baby'
import { patrolHead } from '../people/beasts'
import { curls, curve, dots, flat, form, gleam, inked, leaf, line, oval } from '../people/draw'
import { footprint, heads } from '../people/heads'
import { runnerHead } from '../people/rides'
import { circle, type Point, path, place, polygon } from '../svg'
import { brown, edged, free } from './free'
import { mark } from './marks'

/** A drawn thing around (0, 0), about 56 wide, with the same line as the free icons. */
const thing = (content: string, width = 3) => inked(width, content, brown)

/** A head of the game's people as an icon; its line keeps its width. */
const portrait = (head: string, x: number, y: number, size: number) => place(x, y, thing(head, 2.4 / size), size)

/**
 * Already has its line, unlike most shapes here, so the table uses it bare. Where it is made
 * smaller its line shrinks too: at 0.56 for `sell`, from 3 to about 1.7.
 */
const coin = thing(
  form(oval(0, 0, 26), '#ffc93f', 4) +
    circle(0, 0, 18.5, 'none', { stroke: '#e6971b', 'stroke-width': 2.6 }) +
    place(0, 1, footprint('#d9820f'), 1.45) +
    gleam(-12, -15, 7, 3.4, -42),
)

/**
 * The six facets share their corners exactly, which keeps the gem free of gaps. A corner has to be
 * moved in each facet that has it; (-9, -7) and (9, -7) stand in four each.
 */
const facets: [string, Point[]][] = [
  [
    '#8fdcff',
    [
      [-15, -23],
      [-9, -7],
      [-27, -7],
    ],
  ],
  [
    '#d3f4ff',
    [
      [-15, -23],
      [15, -23],
      [9, -7],
      [-9, -7],
    ],
  ],
  [
    '#5fc0fb',
    [
      [15, -23],
      [27, -7],
      [9, -7],
    ],
  ],
  [
    '#3fa9f5',
    [
      [-27, -7],
      [-9, -7],
      [0, 25],
    ],
  ],
  [
    '#74cdff',
    [
      [-9, -7],
      [9, -7],
      [0, 25],
    ],
  ],
  [
    '#2483dd',
    [
      [9, -7],
      [27, -7],
      [0, 25],
    ],
  ],
]
const gem = edged(facets.map(([colour, points]) => polygon(points, colour)).join(''))

/**
 * Ten corners, 36 degrees apart and clockwise from the top, change between the outer and the inner
 * radius. With 28 and 16 the first is (0, -28) and the second (9.4, -12.9).
 */
const star = (radius: number, inner: number) =>
  `M${Array.from({ length: 10 }, (_, i) => [Math.sin((i * Math.PI) / 5), -Math.cos((i * Math.PI) / 5)].map((n) => (n * (i % 2 ? inner : radius)).toFixed(1)).join(' ')).join('L')}Z`
const experience = form(star(28, 16), '#45b8f5', 5) + gleam(-6, -8, 3, 6.5, 30)

/**
 * Returned without the outer line: `nest` places three of them and gets one line around the whole,
 * while `breed` needs a line for its own size.
 */
const egg = (colour = '#fff3d2', spots = '#6ecb3c') =>
  form(
    curve('0 -27, 15 -12, 20 8, 12 23, 0 26, -12 23, -20 8, -15 -12'),
    colour,
    4,
    dots('-8 -9 5, 8 -1 6, -9 10 6.5, 7 17 4.5, 4 -17 3.4', spots),
  ) + gleam(-8, -15, 2.6, 5, 26)

const heart = form(curve('0 24!, -22 4, -24 -12, -12 -21, 0 -12!, 12 -21, 24 -12, 22 4'), '#ff5b6e', 4) + gleam(-13, -11, 4, 6, 34)

/**
 * The middle egg comes after the other two and so lies in front. The straw comes last and hides
 * the eggs' lower ends: the middle egg reaches down to about 11.7, the rim there is at 8.
 */
const nest =
  place(-10, -8, egg('#d9f3ff', '#58b8e8'), 0.62, -12) +
  place(11, -8, egg('#fff3d2', '#ff9d5c'), 0.62, 12) +
  place(0, -6, egg(), 0.68) +
  form(
    curve('-28 2, 0 8, 28 2, 24 18, 10 25, -10 25, -24 18'),
    '#c98545',
    3,
    line('M-24 12L-6 8M-14 20L6 13M4 22L22 11M-20 6L-8 16M10 7L20 15', { stroke: '#8f5a2b', 'stroke-width': 2.4 }),
  )

/**
 * Only the bowl itself goes through `thing`; the free icons behind it bring their own line. So
 * `feed` takes the result as it is.
 */
const bowl =
  place(-10, -9, free('leafy-green', 34)) +
  place(10, -8, free('meat-on-bone', 36)) +
  thing(form('M-27 0H27Q26 22 14 24H-14Q-26 22 -27 0Z', '#4fa8f0', 4) + place(0, 12, footprint('#d9f0ff'), 0.85))
/**
 * Drawn level and then turned by -18 as a whole. The two arcs of radius 5 bend inwards and bite
 * the notches out of the short sides.
 */
const ticket = place(
  0,
  0,
  form(
    'M-27 -15H27V-5a5 5 0 0 0 0 10V15H-27V5a5 5 0 0 0 0 -10Z',
    '#b07cf0',
    3,
    line('M11 -14V14', { stroke: '#ffffff', 'stroke-width': 2.4, 'stroke-dasharray': '3 4.5' }),
  ) + place(-8, 1, footprint('#ffffff'), 1.1),
  1,
  -18,
)
const film =
  form(
    'M-22 -20H22Q27 -20 27 -15V15Q27 20 22 20H-22Q-27 20 -27 15V-15Q-27 -20 -22 -20Z',
    '#7a5fd8',
    3,
    [-18, -6, 6, 18].map((x) => path(`M${x - 3} -17h6v5h-6ZM${x - 3} 12h6v5h-6Z`, { fill: '#d9cfff', ...flat })).join(''),
  ) + mark('M-5 -6L7 0L-5 6Z', '#ffffff', 4)
const barbell = place(
  0,
  0,
  form('M-16 -4H16V4H-16Z', '#dfe8ef', 1.5) +
    [-1, 1].map((side) => form(oval(side * 23, 0, 5, 10), '#ff8f4d', 2) + form(oval(side * 15, 0, 5.5, 17), '#ee4f43', 3)).join(''),
  1,
  -24,
)
/**
 * Each slash starts 2 lower and ends 1 higher than the one to its left, so their heights are 48,
 * 45 and 42.
 */
const claws = [-15, 0, 15]
  .map((x, i) => form(curve(`${x + 7} ${-24 + i * 2}!, ${x + 6} 2, ${x - 8} ${24 - i}!, ${x - 4} 0`), '#ff5b4d', 2))
  .join('')
const balloon =
  form(curve('0 -23, 24 -16, 28 -2, 18 12, -2 15, -16 25!, -15 12, -27 2, -24 -16'), '#ffffff', 3) +
  [-12, 0, 12].map((x) => circle(x, -4, 3.6, '#6ecb3c', flat)).join('')
const envelope =
  form('M-19 -26H19V26H-19Z', '#ee3f36', 3, path('M-30 -30H30V-12Q0 6 -30 -12Z', { fill: '#ff6a56' })) +
  form(oval(0, -3, 8.5), '#ffcf4a', 2) +
  place(0, -3, footprint('#d9820f'), 0.6)
const notes =
  form(oval(-13, 17, 9, 7), '#a97bf0', 2) +
  form(oval(14, 11, 9, 7), '#a97bf0', 2) +
  mark('M-6 16V-15L21 -21V10', '#a97bf0', 4) +
  mark('M-6 -14L21 -20', '#a97bf0', 7)
const arrow = form('M-10 -25H10V0H24L0 26L-24 0H-10Z', '#ffb02e', 4) + gleam(-5, -14, 2.4, 7)

/**
 * The awning's five strips meet without gaps, because each is as wide as its step: 8 at the top
 * (10 * 0.8) and 11 at the bottom (10 * 1.1). The strip for x = 10 goes from 4 to 12 above and
 * from 5.5 to 16.5 below.
 */
const stall =
  form('M-22 -8H22V25H-22Z', '#fff1cf', 3, path('M-16 2H2V14H-16Z', { fill: '#8fd8f5' }) + path('M7 2H17V26H7Z', { fill: '#b9773a' })) +
  [-20, -10, 0, 10, 20]
    .map((x, i) => form(`M${x * 0.8 - 4} -24H${x * 0.8 + 4}L${x * 1.1 + 5.5} -8a5.5 6 0 0 1 -11 0Z`, i % 2 ? '#ffffff' : '#ee4f43', 1))
    .join('')
/**
 * The roof's edge is one path drawn twice: the cream line of 3.4 on the brown one of 8.5 leaves
 * about 2.5 of brown on both sides.
 */
const barn =
  form('M-24 -4L-15 -18L0 -26L15 -18L24 -4V25H-24Z', '#e8604c', 4) +
  line('M-27 -2L-16 -19L0 -27L16 -19L27 -2', { stroke: brown, 'stroke-width': 8.5 }) +
  line('M-27 -2L-16 -19L0 -27L16 -19L27 -2', { stroke: '#fff1cf', 'stroke-width': 3.4 }) +
  form('M-12 4H12V25H-12Z', '#fff1cf', 0) +
  line('M-11 5L11 24M11 5L-11 24', { stroke: '#d9824a', 'stroke-width': 3 }) +
  circle(0, -9, 4.5, '#8fd8f5')
/**
 * The grass begins at 0.28, exactly where the earth below it ends; both heights must change
 * together.
 */
const lawn =
  place(0, 2, edged(place(0, -11, box(0, 0, 0, 1, 1, 0.28, '#b9773a') + box(0, 0, 0.28, 1, 1, 0.14, '#86d04f')), 5), 0.58) +
  leaf(-2, -4, -34, 0.62) +
  leaf(2, -4, 34, 0.62) +
  leaf(0, -3, 0, 0.7, '#8fdc6a')
const dust = form(curls(0, 0, 9, 6, 7), '#ffffff', 2)
/**
 * Laid over the hatchling's head in `hatch`, so that it seems to look out of the broken edge.
 */
const lowerShell = form(
  curve('-27 2!, -18 8!, -9 0!, 0 8!, 9 0!, 18 8!, 27 2!, 21 17, 0 22, -21 17'),
  '#fffaf0',
  4,
  circle(-12, 13, 4, '#8fd3f0', flat) + circle(9, 14, 4.6, '#8fd3f0', flat),
)

/**
 * A part that is scaled after `thing` needs a wider line: the egg in `breed` gets 3.8, which at
 * 0.66 comes out as about 2.5. `portrait` does this by itself. The dot of the `info` sign is a
 * line without length, which shows only with round or square line ends.
 */
export const things = {
  coin,
  gem,
  experience: place(0, 2, thing(experience)),
  food: place(8, -9, free('leafy-green', 42)) + place(-6, 7, free('meat-on-bone', 44)),
  fightFood: free('fire', 58) + place(0, 9, free('meat-on-bone', 40)),
  heart: thing(heart),
  ticket: thing(ticket),
  video: thing(film),
  sell: place(-4, -4, free('label', 50)) + place(13, 12, coin, 0.56),
  store: place(0, 9, free('package', 46)) + thing(place(0, -12, arrow, 0.6), 3.4),
  info: thing(form(oval(0, 0, 26), '#45aef5', 4)) + inked(8, line('M0 -1V13M0 -14h0'), '#ffffff'),
  arrow: thing(arrow),
  egg: thing(egg()),
  nest: thing(nest),
  hatch: portrait(hatchling, -1, 15, 0.39) + place(0, 7, thing(lowerShell)),
  breed: place(0, -3, thing(heart), 1.08) + place(0, 8, thing(egg(), 3.8), 0.66),
  feed: bowl,
  train: place(0, 0, thing(barbell), 1.08),
  patrol: portrait(patrolHead().front, -1, 24, 0.43),
  attack: thing(claws),
  speed: place(4, -1, free('running-shoe', 50)) + thing(place(-20, 16, dust, 0.8)),
  chat: thing(balloon),
  friends: portrait(heads.girl.front, 7, 10, 0.29) + portrait(heads.boy.front, -12, 26, 0.33),
  redEnvelope: thing(envelope),
  music: thing(notes),
  mail: free('envelope', 58) + thing(form(oval(0, 3, 8.5), '#ff5b6e', 2), 2.4) + place(0, 3, footprint('#ffffff'), 0.55),
  piggyBank: place(0, 5, free('pig', 52)) + place(0, -18, coin, 0.45),
  shop: thing(stall),
  dinosaurs: portrait(runnerHead, -11, 18, 0.75),
  decorations: place(-8, -4, free('deciduous-tree', 52)) + place(15, 11, free('tulip', 36)),
  warehouse: thing(barn),
  land: thing(lawn),
  book: free('green-book', 58) + place(3, -5, footprint('#fff6dc'), 1.3),
}
