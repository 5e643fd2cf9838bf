/*
 * Builds the ground of the village as one long string of SVG markup and returns it with its size.
 * The building spots come from the shared list of tribe buildings, and each spot gets a trail to
 * the fire and a levelled plot, while the buildings themselves are not painted here. Small helpers
 * turn points into markup, and the main function joins their strings. Since SVG paints in order,
 * the order of joining decides what covers what. Points are given in a picture of 1500 by 1000,
 * with y growing downwards.
 */
import { decorations } from '../../decorations'
import { inked, line } from '../../people/draw'
import { ellipse, type Point, path, place, shade } from '../../svg'
import { around, draw, scatter, short } from '../paint'
import { tribeBuildings } from '../tribe'
import { bush, fir, meadow, type Scene, tree, wash } from './land'

/**
 * The fire's spot, from which the hearth, the stools and the trails are measured. A trail bends at
 * half the way across but only a quarter of the way up or down, so it leaves the fire rather flat:
 * a building at [350, 866] gives the bend [550, 641]. The trail to the lower edge repeats 750 and
 * 566 as text, so it has to be changed along with this point.
 */
const heart: Point = [750, 566]

/** A trodden path with a soft edge. */
const trail = (d: string) =>
  path(d, { stroke: '#d9b678', 'stroke-width': 62, fill: 'none', 'stroke-linecap': 'round' }) +
  path(d, { stroke: '#f1d79e', 'stroke-width': 50, fill: 'none', 'stroke-linecap': 'round' })

/** A levelled place for one building, ringed with stones. */
const plot = ([x, y]: Point, size = 1) =>
  place(
    x,
    y,
    ellipse(0, 6, 172, 88, '#4f9a3a', { opacity: 0.35 }) +
      ellipse(0, 0, 166, 84, '#e0bf84') +
      ellipse(0, -3, 158, 78, '#f6e0ae') +
      ellipse(0, -2, 118, 56, 'none', { stroke: '#dcb87a', 'stroke-width': 5, 'stroke-dasharray': '20 16' }) +
      draw(26, (i) => {
        // Dividing by the same 26 that is drawn lets the turn stop one step short of 1, so the
        // last stone does not land on the first. The radii 162 and 81 keep the stones on the rim
        // of the sand, which measures 166 by 84.
        const [px, py] = around(i / 26, 162, 81)
        const r = 8 + scatter(i) * 5
        return ellipse(px, py, r, r * 0.68, '#b9ab98') + ellipse(px - 1.5, py - 2, r * 0.8, r * 0.46, '#e6dccb')
      }),
    size,
  )

/** Pointed logs side by side. */
const palisade = (from: Point, to: Point) => {
  // The number of logs follows from the distance, at about 19 units for a log 18 wide. From [150,
  // 214] to [560, 168] it is 412.6 units, which makes 21.7 and so 22 logs. Rounding means the real
  // step differs a little from 19, and a distance below 9.5 gives no logs.
  const count = Math.round(Math.hypot(to[0] - from[0], to[1] - from[1]) / 19)
  return inked(
    2.6,
    draw(count, (i) => {
      // Walks both coordinates in equal steps from one end to the other. The last log stands one
      // step before the end point: with 22 logs over 410 units across, it stands at x 541.4 and
      // not at 560.
      const [x, y] = [0, 1].map((k) => from[k] + ((to[k] - from[k]) * i) / count)
      // This is the height up to the shoulders of the log; the point rises 15 more. Varying it by
      // index keeps the tops from forming a straight line.
      const high = 62 + scatter(i) * 10
      // Three browns in turn set neighbouring logs apart. The narrow strip on the right is shaded
      // from the same brown, so a new colour here brings its own shadow.
      const colour = ['#c98a4b', '#d69a58', '#bb7d42'][i % 3]
      return (
        path(
          `M${short(x - 9)} ${short(y)}V${short(y - high)}L${short(x)} ${short(y - high - 15)}L${short(x + 9)} ${short(y - high)}V${short(y)}Z`,
          { fill: colour },
        ) +
        path(`M${short(x + 3)} ${short(y - 2)}V${short(y - high - 4)}L${short(x + 9)} ${short(y - high)}V${short(y - 2)}Z`, {
          fill: shade(colour, -0.18),
          stroke: 'none',
        })
      )
    }),
    '#6b3f1d',
  )
}

/** A sawn log to sit on by the fire. */
const stool = (turn: number) => {
  // The ring is flatter than it is wide because the ground is seen at a slant. With 116 by 56 it
  // stays inside the pale hearth of 142 by 70, so the stools stand on sand and not on grass.
  const [x, y] = around(turn, 116, 56)
  return place(
    heart[0] + x,
    heart[1] + y,
    inked(2.4, path('M-19 -16V0A19 9 0 0 0 19 0V-16Z', { fill: '#a86a38' }) + ellipse(0, -16, 19, 9, '#edc48a'), '#6b3f1d') +
      ellipse(0, -16, 11, 5, 'none', { stroke: '#c98a4b', 'stroke-width': 2 }),
  )
}

/** The village seen from above, with a free place for each building around the fire. */
export function villageGround(): Scene {
  // These are the bounds of the picture for whoever wraps it in an svg element. Many places below
  // are written as plain numbers for this size, so changing it alone does not stretch the scene.
  const [width, height] = [1500, 1000]
  const places = Object.values(tribeBuildings).map(({ x, y }): Point => [x, y])
  const trails = places.map(
    ([x, y]) => `M${heart[0]} ${heart[1]}Q${short((x + heart[0]) / 2)} ${short(heart[1] + (y - heart[1]) * 0.25)} ${x} ${y}`,
  )
  // One line serves four strokes: the bank at 92 wide, the water at 72, a lighter middle at 46 and
  // dashed glints at 5. Both ends lie left of x 0, so the picture's edge cuts them off and no
  // blunt end of the brook shows.
  const brook = 'M-40 120C120 150 120 250 40 330S-60 420 -80 430'
  // Sorts by y so that nearer trees are painted over those behind them, on a copy because the
  // given list is readonly and sort changes its array. The kind and the green come from the place
  // after sorting, every third one from index 1 being a fir, so one added spot can change the
  // trees that follow it.
  const woods = (spots: readonly (readonly [number, number, number])[]) =>
    [...spots]
      .sort((a, b) => a[1] - b[1])
      .map(([x, y, size], i) =>
        i % 3 === 1 ? fir(x, y, size, ['#2f9064', '#3f9f70'][i % 2]) : tree(x, y, size, ['#4fae4a', '#5cbf58', '#45a050'][i % 3]),
      )
      .join('')
  // A row of 26 trees from x -20 to x 1530, running past both sides. It sags towards the edges,
  // and odd trees stand 26 lower, which makes two staggered rows: number 0 is at y 138.5, number
  // 12 at 97.7 and number 13 at 123.7. The const assertion keeps each entry a triple, as the
  // planting helper demands.
  const rim = Array.from(
    { length: 26 },
    (_, i) => [-20 + i * 62, 96 + Math.abs(i - 12.5) * 3.4 + (i % 2) * 26, 0.92 + scatter(i) * 0.3] as const,
  )
  // Trees that frame the front and the sides. Some have their spot below the bottom edge at 1000,
  // and the gap between x 220 and x 1290 leaves the trail out of the village open.
  const near = [
    [20, 960, 1.1],
    [110, 1004, 1.2],
    [220, 1022, 1],
    [1290, 1022, 1],
    [1396, 1004, 1.2],
    [1484, 956, 1.1],
    [1494, 820, 1],
    [12, 800, 1],
    [6, 420, 0.95],
    [1496, 400, 1],
  ] as const
  // Painted from back to front, so moving a line changes what hides what. All trails go into one
  // path: their soft shadow is then not darker where they cross, and no trail's dark edge cuts
  // through the pale middle of another. The hearth covers their common start and the plots cover
  // their ends. The first building in the list gets the larger plot of 1.12, so the order of that
  // list matters. A negative first scale mirrors the right totem, and the front trees come last to
  // overlap the rest.
  const picture =
    wash(0, 0, width, height, ['#8ed35a', '#97da62', '#86cf56']) +
    draw(16, (i) =>
      ellipse(scatter(i) * width, 160 + scatter(i * 3 + 2) * 800, 120 + scatter(i + 5) * 90, 42, i % 2 ? '#a3e070' : '#80c850', {
        opacity: 0.55,
      }),
    ) +
    meadow(40, 220, 1420, 740, 90, '#62b23f', 8) +
    path(brook, { stroke: '#e8cf93', 'stroke-width': 92, fill: 'none' }) +
    path(brook, { stroke: '#48b4e8', 'stroke-width': 72, fill: 'none' }) +
    path(brook, { stroke: '#7fd2f5', 'stroke-width': 46, fill: 'none' }) +
    place(0, 0, line(brook, { stroke: '#d9f5ff', 'stroke-width': 5, 'stroke-dasharray': '34 60', 'stroke-linecap': 'round' })) +
    path(trails.join(''), { stroke: '#4f9a3a', 'stroke-width': 72, fill: 'none', opacity: 0.25 }) +
    trail(`${trails.join('')}M750 566Q760 900 750 1030`) +
    ellipse(...heart, 150, 76, '#d9b678') +
    ellipse(heart[0], heart[1] - 3, 142, 70, '#f1d79e') +
    places.map((spot, i) => plot(spot, i ? 1 : 1.12)).join('') +
    woods(rim) +
    palisade([150, 214], [560, 168]) +
    palisade([940, 168], [1370, 214]) +
    [-0.04, 0.12, 0.25, 0.38, 0.54].map(stool).join('') +
    place(heart[0], heart[1] - 48, decorations.campfire.picture, 2) +
    place(610, 520, decorations.totem.picture, 1.05) +
    place(890, 520, decorations.totem.picture, [-1.05, 1.05]) +
    place(560, 600, decorations.warBanner.picture, 0.95) +
    place(944, 586, decorations.drumCircle.picture, 0.8) +
    [
      [260, 470],
      [1240, 470],
      [590, 900],
      [920, 900],
      [300, 660],
      [1210, 668],
    ]
      .map(([x, y], i) => bush(x, y, 0.56, '#58b84e', ['#ffffff', '#ffd23f', '#ff9ac4'][i % 3]))
      .join('') +
    woods(near)
  // The picture is bare markup without an svg element around it, so a caller can add more to the
  // string, such as the buildings at their own x and y, before wrapping it.
  return { width, height, picture }
}
