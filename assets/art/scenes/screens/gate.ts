/*
 * Composes the picture shown while the game loads: a sunlit park gate with walls, a road and
 * waiting dinosaurs, returned as one string of SVG with its size. The parts of the gate are drawn
 * around a shared origin at the middle of its foot, with heights as negative y, and `gateScreen`
 * moves the whole to its place. Later markup covers earlier markup, so the sums run from the sky
 * to the ferns at the viewer's feet. Positions that look strewn come from remainders and sines,
 * which keeps the picture the same each time.
 */
import { pose } from '../../creature'
import { people } from '../../people'
import { curve, form, inked, line, oval } from '../../people/draw'
import { footprint } from '../../people/heads'
import { circle, ellipse, path, place } from '../../svg'
import { flyer, longNeck, threeHorns, trumpeter, tyrant } from '../dinosaurs'
import { draw, glow, rays } from '../paint'
import { bush, cloud, fern, grove, hills, meadow, type Scene, tree, wash } from './land'

const [stone, gold, teal, red] = ['#fff1d6', '#f9bf3f', '#3fb8a6', '#ee5a49']

/** Rows of stones that show here and there in a wall. */
const blocks = (width: number, height: number, seed = 0) =>
  draw(9, (i) => {
    // The remainder keeps a stone inside its wall: for a width of 110, x runs from -49 to 24, so a
    // stone 30 wide ends at 54 of the 55 available. It needs a width above 36, a height above 30
    // and a seed that is not negative, because % keeps the minus sign. That is why the tower
    // passes Math.abs(x + 7); the 7 gives the towers at -206 and 206 the seeds 199 and 213 instead
    // of the same one.
    const [x, y] = [((i * 37 + seed * 13) % (width - 36)) - width / 2 + 6, -((i * 61 + seed * 29) % (height - 30)) - 14]
    return `<rect x="${x}" y="${y}" width="30" height="14" rx="5" fill="#f0d6aa" stroke="none"/>`
  })

/** A tower of the gate: its domed roof wears golden ribs and a pennant. */
const tower = (x: number, pennant: string) =>
  place(
    x,
    0,
    inked(
      5,
      form('M-62 0L-56 -262H56L62 0Z', stone, 14, blocks(110, 250, Math.abs(x + 7))) +
        form('M-72 0V-26H72V0Z', '#e9bd86', 6) +
        form(
          'M-24 -92V-152Q-24 -176 0 -176Q24 -176 24 -152V-92Z',
          '#ffd98a',
          6,
          line('M0 -176V-92M-24 -132H24', { stroke: stone, 'stroke-width': 6 }),
        ) +
        form('M-34 -94H34V-82H-34Z', '#e9bd86', 3) +
        line('M0 -286V-420', { 'stroke-width': 9 }) +
        line('M0 -286V-420', { stroke: gold, 'stroke-width': 4 }) +
        form(curve('2 -418!, 30 -428, 52 -414, 84 -420!, 70 -400, 82 -380!, 50 -374, 28 -386, 2 -376!'), pennant, 4) +
        form(
          curve('-66 -280, -70 -322, -34 -360, 0 -386!, 34 -360, 70 -322, 66 -280, 0 -270'),
          teal,
          12,
          line('M0 -386Q-46 -340 -36 -270M0 -386Q46 -340 36 -270M0 -386V-270', { stroke: gold, 'stroke-width': 7 }),
        ) +
        form('M-74 -286H74V-260H-74Z', gold, 5) +
        form(oval(0, -390, 10), gold, 3),
    ),
  )

/** The gate seen from the road: two towers, open wings, and a board that waits for the park's name. */
const gate = () => {
  // One drawing serves both wings. It hangs from x = 0 and reaches 62 to the left; scaling x by
  // `side` mirrors it, so the free edges end at -88 and 88 and leave 176 open for the road.
  const wing = (side: 1 | -1) =>
    place(
      side * 150,
      0,
      inked(
        5,
        form(
          'M0 -10L-62 14V-160Q-40 -196 0 -200Z',
          '#c98545',
          8,
          line('M-20 20V-220M-42 20V-220', { stroke: '#a3662f', 'stroke-width': 4 }) +
            line('M-70 -40L8 -50M-70 -130L8 -144', { stroke: gold, 'stroke-width': 9 }),
        ) + form(oval(-48, -84, 7), gold, 2),
      ),
      [side, 1],
    )
  // The red field is inset in the wooden shape to leave a frame. Both ends, at -176 and 176, reach
  // behind the towers.
  const board =
    form(curve('-176 -226!, -90 -250, 0 -256, 90 -250, 176 -226!, 176 -344!, 90 -370, 0 -378, -90 -370, -176 -344!'), '#b9702f', 8) +
    form(
      curve('-170 -246!, -86 -270, 0 -275, 86 -270, 170 -246!, 170 -326!, 86 -350, 0 -358, -86 -350, -170 -326!'),
      '#ee5a49',
      6,
      line('M-170 -326Q0 -390 170 -326', { stroke: '#ff8a73', 'stroke-width': 14 }),
    )
  // Its lower edge at -366 overlaps the top of the board at -378, so it has to follow the board to
  // look fastened to it.
  const medal = form(oval(0, -402, 36), gold, 7) + circle(0, -402, 26, '#ffe08a', { stroke: '#e09a24', 'stroke-width': 3 })
  // The towers come last because they cover the hinges of the wings at 150 and the ends of the
  // board.
  return wing(-1) + wing(1) + inked(5, board + medal) + place(0, -396, footprint('#c9780f'), 2) + tower(-206, red) + tower(206, '#ffd23f')
}

/** The road leads from the viewer through the gate to the middle of the park. */
const road = (x: number, y: number) => {
  // 26 stones from far to near, so a nearer one covers a farther one.
  const stones = draw(26, (i) => {
    // Never quite 0 or 1: it goes from 1/27 to 26/27.
    const depth = (i + 1) / 27
    // The strip the stones may use widens with the road, from about 42 to 322.
    const width = 40 + depth ** 1.6 * 300
    // Turning by 2.4 radians a step throws the stones from side to side without a short repeat.
    // The factor 0.8 keeps them off the verge: the last can lie at most 258 from the middle, where
    // the road is wider. Its size is about 31 by 12, against 11 by 4 for the first.
    return ellipse(x + Math.sin(i * 2.4) * width * 0.8, y + 10 + depth ** 1.7 * 330, 10 + depth * 22, 4 + depth * 8, '#e2bd80', {
      opacity: 0.8,
    })
  })
  // The outline begins 66 beyond the gate, only 60 wide, and ends 370 before it. With the gate at
  // 640 that is y = 1010, just past the lower edge, so no end of the road shows.
  return (
    path(
      curve(
        `${x - 30} ${y - 66}!, ${x - 74} ${y}, ${x - 190} ${y + 130}, ${x - 420} ${y + 370}!, ${x + 420} ${y + 370}!, ${x + 190} ${y + 130}, ${x + 74} ${y}, ${x + 30} ${y - 66}!`,
      ),
      { fill: '#f6dca6' },
    ) + stones
  )
}

/** The park's wall with a hedge behind it. */
const wall = (x: number, width: number) =>
  grove(x, 574, width, 40, '#5cbf58', x) +
  place(
    x,
    640,
    inked(
      4.5,
      form(
        `M0 0V-52H${width}V0Z`,
        stone,
        8,
        draw(
          Math.round(width / 26),
          (i) =>
            `<rect x="${(i * 53) % (width - 40)}" y="${-44 + ((i * 19) % 34)}" width="32" height="11" rx="5" fill="#f0d6aa" stroke="none"/>`,
        ),
      ) + form(`M-6 -46V-64H${width + 6}V-46Z`, '#e9bd86', 5),
    ),
  )

/** What shows behind the open gate: grass, a hut and an egg on its stand. */
const insidePark = () =>
  grove(-170, -70, 340, 36, '#7fcf7c', 3) +
  place(-64, -56, inked(3, form('M-30 0V-32H30V0Z', stone, 5) + form(curve('-46 -28, 0 -74!, 46 -28, 0 -20'), '#f3b04a', 5))) +
  place(
    76,
    -54,
    inked(
      3,
      form(oval(0, -18, 36, 11), '#e9e2f6', 4) +
        form(oval(0, -40, 17, 24), '#fff3d2', 4, circle(-6, -46, 5, '#6ecb3c') + circle(7, -34, 6, '#6ecb3c')),
    ),
  ) +
  path('M-190 -58Q0 -78 190 -58V12H-190Z', { fill: '#a5dd6d' })

/**
 * A copy without the bone named `shadow`, for a ship that hangs in the sky here. The filter makes
 * a new list and leaves `people.airship` as it is, but the remaining bones are the same objects,
 * so don't change them through this copy.
 */
const ship = { ...people.airship, bones: people.airship.bones.filter(({ name }) => name !== 'shadow') }

/** Whoever loads the game waits before the gate, and so do the dinosaurs. */
export function gateScreen(): Scene {
  // `ground` is the height of the gate's foot. `wall` has the same 640 written out, so the two
  // must be moved together.
  const [width, height, middle, ground] = [1334, 1000, 667, 640]
  // The grass from 600 down hides the lower hills and the feet of the trees. The walls end at 420
  // and begin again at 914, behind the towers, which is why the gate follows them. The view inside
  // precedes the road, and the road precedes the gate, so the road runs over the lawn and between
  // the wings. Dinosaurs on the right have a negative x scale to face the other way; their y scale
  // must stay positive. The ferns are anchored below the lower edge at 1000, so it cuts them off.
  const picture =
    wash(0, 0, width, 660, ['#7cc9f0', '#bfe8f4', '#fff0c4', '#ffdf9a']) +
    place(middle, 500, glow(0, 0, 620, '#fff3b0', 1) + rays(20, 1000, '#ffffff', 0.24, 0.01) + circle(0, 0, 112, '#fffbe0')) +
    cloud(170, 250, 1.2) +
    cloud(1130, 212, 1.4) +
    cloud(930, 90, 1.1, '#ffffff', 0.8) +
    cloud(330, 80, 0.9, '#ffffff', 0.8) +
    hills(width, 560, 700, 120, '#a9dcc0', 4) +
    hills(width, 590, 700, 90, '#8fd49a', 11, 6) +
    place(1060, 400, pose(ship, 'idie'), 0.7) +
    place(384, 232, flyer(), 0.9, -8) +
    place(300, 214, flyer('#8fa5e8'), 0.5, 6) +
    [60, 190, 1120, 1260].map((x, i) => tree(x, 650 - (i % 2) * 14, 1.5, ['#5cbf58', '#4fb34c'][i % 2])).join('') +
    wash(0, 600, width, 400, ['#a5dd6d', '#86cf56', '#6fbf4a']) +
    wall(-20, 440) +
    wall(914, 440) +
    meadow(0, 680, width, 300, 60, '#5fae3f', 3) +
    place(middle, ground, insidePark()) +
    road(middle, ground) +
    place(middle, ground, gate()) +
    bush(400, 668, 0.9, '#58b84e', '#ffffff') +
    bush(934, 668, 0.9, '#58b84e', '#ff9ac4') +
    place(150, 720, longNeck(), 1.22) +
    place(1240, 700, tyrant(), [-1.28, 1.28]) +
    place(166, 836, threeHorns(), 1.06) +
    place(1190, 872, trumpeter(), [-0.98, 0.98]) +
    bush(56, 890, 1.7, '#58b84e', '#ffffff') +
    bush(236, 916, 1.5, '#4fae4a', '#ffd23f') +
    bush(1284, 890, 1.7, '#58b84e', '#ff9ac4') +
    bush(1100, 916, 1.5, '#4fae4a', '#ffffff') +
    fern(20, 1010, 1.5) +
    fern(1320, 1010, 1.5) +
    fern(380, 1040, 1.2, '#58b84e', 12) +
    fern(960, 1040, 1.2, '#58b84e', -12)
  return { width, height, picture }
}
