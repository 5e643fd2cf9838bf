/*
 * Builds the picture of a park gate as one string of SVG markup. parkGate joins the pieces made by
 * the helpers above it and by the shared props, roofs and space modules, each placed by plan
 * coordinates in cells. Later markup paints over earlier markup, so the order of the sum sets what
 * stands in front: the ground strip and far bushes come first, then booths, towers and wall, then
 * beds, ropes and balloons. Moving a piece nearer or farther usually means moving its term too.
 */
import { circle, path } from '../svg'
import { gold, goldenDinosaur, red } from './landmarks'
import { pane } from './openings'
import { siding } from './patterns'
import { awning, balloons, bollard, bush, flag, shadow, topiary } from './props'
import { house } from './roofs'
import { ball, block, box, dome, ink, onLeft, onRight, onTop, rectangle, ring, rope, round, upright } from './space'

/** A tower of the park's gate with a golden cap. */
const tower = (x: number, y: number, pennant: string) =>
  block(ring(x, y, 0.56, 8), 0, 0.24, '#e0b98a') +
  block(ring(x, y, 0.5, 8), 0.24, 1.36, '#fff1d6', 0.96) +
  upright(x + 0.35, y + 0.35, 1.14, pane({ width: 14, height: 24, shape: 'arch', lit: true, sill: '#f27ba5' })) +
  upright(
    x + 0.35,
    y + 0.35,
    0.52,
    path('M-9 -10h18v22l-9 -6l-9 6Z', { fill: red, ...ink(red) }) + circle(0, -2, 4.5, gold, ink(gold, 1)),
  ) +
  block(ring(x, y, 0.62, 8), 1.6, 0.15, gold) +
  round(x, y, [...dome(1.86, 0.55, 0.62, -0.4), [0.05, 2.6]], '#3fb0a0') +
  upright(
    x,
    y,
    1.86,
    path('M-22 17Q-23 -16 0 -35Q23 -16 22 17M0 21V-35', { stroke: gold, 'stroke-width': 3, fill: 'none', 'stroke-linecap': 'round' }),
  ) +
  ball(x, y, 2.62, 0.09, gold) +
  flag(x, y, 2.68, 0.42, pennant)

/** An archway through a wall that looks to the lower left: its inner side, the path, and the green of the park behind. */
function archway(x: number, y: number, width: number, height: number, thickness: number): string {
  // A cell is 48 drawing units along a wall, so a thickness of 0.6 gives t = 28.8, the slant of
  // the inner side.
  const [w, t] = [width / 2, thickness * 48]
  // The sides stop at w - height and the half circle adds w, so 58 by 62 turns at -33 and peaks at
  // -62. The height must be at least half the width.
  const frame = `M${-w} 0V${w - height}a${w} ${w} 0 0 1 ${width} 0V0`
  const shape = `${frame}Z`
  // The broad strokes lie below, and the clipped scene then hides their inner halves. The last
  // thin stroke draws the inner edge again.
  return onLeft(
    x,
    y,
    0,
    path(frame, { ...ink(gold, 15), 'stroke-linecap': 'butt' }) +
      path(frame, { stroke: gold, 'stroke-width': 11 }) +
      `<clipPath id="archway">${path(shape, {})}</clipPath><g clip-path="url(#archway)">${path(`M${-w} 0v${-height}h${width}V0Z`, { fill: '#8ed65c' }) + circle(w * 0.3, -height * 0.78, 13, '#58b84e') + circle(w * 0.9, -height * 0.9, 15, '#4aa648') + path(`M${-w} 0H${w}V${-width}L${t - w} ${-t}Z`, { fill: '#f5dda4' }) + path(`M${-w * 0.45} 0H${w * 0.45}L${w * 0.45 + 90} -90H${90 - w * 0.45}Z`, { fill: red }) + path(`M${-w} 0l${t} ${-t}v${-height}H${-w}Z`, { fill: '#d9b48a', ...ink('#d9b48a') })}</g>` +
      // The carpet goes over the threshold, where the wall would shine through.
      path(`M${-w * 0.45 - 3} 3H${w * 0.45 - 3}l6 -6H${3 - w * 0.45}Z`, { fill: red }) +
      path(frame, { ...ink(gold), fill: 'none' }),
  )
}

/** A raised bed full of flowers. */
const flowerBed = (x: number, y: number) => {
  const colours = ['#ff6f91', '#ffd75e', '#ffffff']
  // Adding the row to the index shifts the colours, so neighbours from front to back differ. The
  // blooms start at 0.18, just above the soil's top at 0.17.
  const blooms = [0.2, 0.38, 0.56].flatMap((dy, row) =>
    [0.16, 0.4, 0.64, 0.88, 1.06].map((dx, i) =>
      upright(x + dx, y + dy, 0.18, circle(0, -4, 5, colours[(i + row) % 3], ink('#d9567f', 1)) + circle(0, -4, 1.8, '#f7a63e')),
    ),
  )
  return (
    shadow(rectangle(x, y, 1.2, 0.72)) +
    box(x, y, 0, 1.2, 0.72, 0.14, '#fff1d6') +
    box(x + 0.07, y + 0.07, 0.12, 1.06, 0.58, 0.05, '#58b84e') +
    blooms.join('')
  )
}

export const parkGate = () => {
  const stone = '#fff1d6'
  // The literals follow from the house: its front is at 1.65 + 1.1 = 2.75 and the middle of its
  // right wall at 2.2. Change them together.
  const booth = (x: number) =>
    shadow(rectangle(x, 1.65, 0.75, 1.1)) +
    house({
      x,
      y: 1.65,
      width: 0.75,
      depth: 1.1,
      height: 0.95,
      rise: 0.45,
      eaves: 0.1,
      wall: stone,
      roof: '#ef6a55',
      paper: siding,
      front:
        onLeft(x + 0.37, 2.75, 0.48, pane({ width: 22, height: 18, lit: true })) + onRight(x + 0.75, 2.2, 0.45, pane({ shape: 'arch' })),
    }) +
    awning(x + 0.04, 2.75, 0.8, 0.68, ['#ffffff', '#3fb0a0'], 'left', 0.26) +
    box(x + 0.06, 2.75, 0.24, 0.64, 0.14, 0.06, '#d39a58')
  const post = (x: number, y: number) => bollard(x, y, 0.4, red)
  // Each span of 0.8 is two ropes that meet at a low point, 0.36 down to 0.24 and up again. The
  // last post closes the second span at 4.85.
  const ropes = (x: number) =>
    [3.25, 4.05]
      .map((y) => post(x, y) + rope([x, y, 0.36], [x, y + 0.4, 0.24], gold) + rope([x, y + 0.4, 0.24], [x, y + 0.8, 0.36], gold))
      .join('') + post(x, 4.85)
  // The carpet's middle, 1.8 + 31.5 / 48 = 2.456, lines up with the archway at 2.455.
  return (
    onTop(
      1.8,
      0.08,
      0,
      path('M0 0h63v232h-63Z', { fill: '#f5dda4', ...ink('#f5dda4', 1) }) +
        path('M17 0h29v232h-29Z', { fill: red }) +
        path('M20 0v232M43 0v232', { stroke: gold, 'stroke-width': 2 }),
    ) +
    [2.9, 3.4, 3.9, 4.4].map((x) => bush(x, 0.35, 0.9, '#ffffff') + topiary(x + 0.25, 0.95)).join('') +
    shadow(rectangle(0.7, 1.75, 3.6, 0.8)) +
    booth(0.16) +
    tower(1.3, 2.1, red) +
    box(1.6, 1.85, 0, 1.8, 0.6, 1.5, stone) +
    archway(2.455, 2.45, 58, 62, 0.6) +
    box(1.55, 1.78, 1.5, 1.95, 0.74, 0.14, gold) +
    goldenDinosaur(2.45, 2.15, 1.68, 0.66) +
    tower(3.78, 2.1, '#ffd75e') +
    booth(4.16) +
    flowerBed(0.3, 3.5) +
    ropes(1.72) +
    ropes(3.2) +
    flowerBed(3.5, 3.5) +
    balloons(0.75, 3.35) +
    balloons(4.8, 3.2) +
    bush(0.4, 4.7, 0.9, '#ffffff') +
    bush(1.2, 4.75, 0.7, '#ff8fb0') +
    bush(3.75, 4.7, 0.7, '#ff8fb0') +
    bush(4.6, 4.65, 0.9, '#ffffff')
  )
}
