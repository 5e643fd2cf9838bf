/*
 * Paints a table top with a treasure-style map, tools around it and a blank strip of paper, and
 * returns it as one string of SVG with its size. The chart and each tool are drawn around their
 * own (0, 0), and `mapScreen` alone decides where they lie, how large they are and how far they
 * are turned. Shadows are separate shapes that have to precede the thing that casts them, as later
 * markup covers earlier markup. Tones, grain and waves take their variety from `scatter` with
 * fixed seeds, so the table looks the same each time.
 */
import { buildings } from '../../buildings'
import { pose } from '../../creature'
import { decorations } from '../../decorations'
import { people } from '../../people'
import { curve, flat, form, inked, line, oval } from '../../people/draw'
import { footprint } from '../../people/heads'
import { circle, ellipse, path, place, shade } from '../../svg'
import { around, draw, glow, scatter, shine, short } from '../paint'
import { grove, type Scene } from './land'

const [wood, paper] = ['#c4834a', '#fbe9bd']

/** Boards of a table top, with grain and nails. */
const boards = (width: number, height: number, rows: number, colour = wood) =>
  draw(rows, (i) => {
    // Eight boards on a height of 1000 are 125 high each. A board must be higher than 26, or the
    // remainder used for the grain fails.
    const [y, high] = [(i * height) / rows, height / rows]
    // Shifts the tone by at most 0.07 either way; the seed is the board's index, so a board keeps
    // its tone.
    const tone = shade(colour, (scatter(i + 2) - 0.5) * 0.14)
    // Five strokes in one path, bending up and down in turn. The remainder lets them start no
    // nearer than 12 to the lower edge: on a board 125 high they begin 14, 37, 60, 83 and 106
    // down.
    const grain = draw(
      5,
      (k) =>
        `M${short(scatter(i * 7 + k) * width)} ${short(y + 14 + ((k * 23) % (high - 26)))}q${40 + k * 22} ${(k % 2 ? 1 : -1) * 7} ${120 + scatter(k + i) * 220} 0`,
    )
    const joint = scatter(i + 20) * width
    // `as const` makes this a pair, which TypeScript needs before it can be spread into the x and
    // y of `ellipse`. Only boards 0, 3 and 6 of the eight show their knot.
    const knot = [scatter(i * 3 + 5) * width, y + high * 0.5] as const
    // A light strip along the top and a dark one along the bottom round off the board. The nails
    // sit 16 to either side of the joint, so they follow it wherever it falls.
    return (
      `<rect x="0" y="${short(y)}" width="${width}" height="${short(high)}" fill="${tone}"/><rect x="0" y="${short(y)}" width="${width}" height="5" fill="${shade(tone, 0.16)}"/><rect x="0" y="${short(y + high - 5)}" width="${width}" height="5" fill="${shade(tone, -0.3)}"/>` +
      path(grain, { stroke: shade(tone, -0.14), 'stroke-width': 4, fill: 'none', 'stroke-linecap': 'round' }) +
      path(`M${short(joint)} ${short(y)}v${short(high)}`, { stroke: shade(tone, -0.3), 'stroke-width': 5 }) +
      [-16, 16]
        .map((dx) => circle(joint + dx, y + 20, 4, shade(tone, -0.34)) + circle(joint + dx, y + high - 20, 4, shade(tone, -0.34)))
        .join('') +
      (i % 3 ? '' : ellipse(...knot, 24, 11, shade(tone, -0.16)) + ellipse(...knot, 13, 5, shade(tone, -0.3)))
    )
  })

/**
 * Shifts a dark copy by half of `depth` to the right and all of it down: 11 and 22 for the map, 5
 * and 10 for the strip. A larger depth makes the thing seem to lie higher.
 */
const shadowOf = (d: string, depth = 14) => place(depth * 0.5, depth, path(d, { fill: '#3a1d08', opacity: 0.28 }))

/** An island with a bright shore in shallow water. */
const island = (outline: string, colour: string) => {
  const d = curve(outline)
  // A stroke is centred on the outline, so only half of its width shows outside: 29, 17 and 7 for
  // the three rings.
  const ring = (width: number, stroke: string) => path(d, { fill: 'none', stroke, 'stroke-width': width, 'stroke-linejoin': 'round' })
  // The widest ring must come first, since each narrower one covers its middle. That leaves 7 of
  // sand, 10 of light water and 12 of darker water; the land then hides the inner halves.
  return (
    ring(58, '#a5e0dc') +
    ring(34, '#c4eee4') +
    ring(14, '#f7dfa6') +
    inked(3.5, path(d, { fill: colour }), '#a9773f') +
    place(-5, -5, path(d, { fill: shade(colour, 0.18) }), 0.985)
  )
}

/**
 * Like `place`, but with the picture first, so a list of them reads by what is shown.
 */
const small = (picture: string, x: number, y: number, size: number) => place(x, y, picture, size)

/** The sheet itself: folded twice, a little worn, with three parks and the way between them. */
const chart = () => {
  // The outline serves as shadow, sheet and clip, so a change to it keeps the three in step.
  const edge = curve(
    '-486 -292!, -300 -300, -160 -290, 20 -300, 210 -290, 380 -300, 490 -288!, 482 -120, 494 30, 482 180, 492 262!, 320 270, 180 260, -10 272, -200 260, -360 270, -484 258!, -494 90, -482 -80',
  )
  // Five strips, alternately darker and lighter; the part left of -325 stays plain as the first
  // panel. A width of 163 makes a strip overlap the next by about 1, which avoids a seam. The last
  // takes 170 to get past the ragged right edge, and the clip trims it.
  const folds = [-325, -162, 0, 162, 325]
    .map((x, i) =>
      path(`M${x} -310V290h${i === 4 ? 170 : 163}V-310Z`, { fill: i % 2 ? '#ffffff' : '#8a5a2a', opacity: i % 2 ? 0.12 : 0.05 }),
    )
    .join('')
  // Strewn over the sea without regard for land: the islands are painted later and hide the waves
  // below them.
  const waves = draw(34, (i) =>
    place(
      -450 + scatter(i) * 900,
      -260 + scatter(i * 3 + 8) * 500,
      line('M-16 0q8 -9 16 0t16 0', { stroke: '#6fbfc4', 'stroke-width': 4, 'stroke-linecap': 'round' }),
    ),
  )
  // Its ends at (-300, 96) and (300, 96) lie under the pins, and the runner stands near its first
  // bend at (-70, 90). Those positions are written out again below, so they have to move with the
  // route.
  const route = 'M-300 96C-250 190 -120 190 -70 90C-30 10 60 -130 170 -70C240 -30 230 80 300 96'
  // (x, y) is where the tip touches the map; the head sits about 45 above it.
  const pin = (x: number, y: number, colour: string) =>
    place(
      x,
      y,
      ellipse(0, 2, 16, 6, '#5b3216', { opacity: 0.3 }) +
        inked(3.5, form('M0 0Q-24 -28 -22 -44A22 22 0 0 1 22 -44Q24 -28 0 0Z', colour, 4) + circle(0, -45, 9, '#ffffff')),
    )
  const rose = draw(8, (i) => {
    // Even points reach 44 and odd ones 24, so the long ones face right, down, left and up.
    const [x, y] = around(i / 8, i % 2 ? 24 : 44)
    // 0.0625 is half of the eighth of a turn between two points. Neighbours therefore share a
    // corner and the star closes without gaps: point 0 ends at +0.0625, and point 1 begins at
    // 0.125 - 0.0625.
    const [lx, ly] = around(i / 8 - 0.0625, 10)
    const [rx, ry] = around(i / 8 + 0.0625, 10)
    return (
      path(`M0 0L${short(lx)} ${short(ly)}L${short(x)} ${short(y)}Z`, { fill: '#e5604c' }) +
      path(`M0 0L${short(rx)} ${short(ry)}L${short(x)} ${short(y)}Z`, { fill: '#fff6dc' })
    )
  })
  // The folds tint the sheet and the islands but not the small buildings and trees, which follow
  // them. The route is drawn twice with the same dashes, wider in white and then narrower in red,
  // which leaves a pale rim around each dash. The id `chart` of the clip must stay unique in the
  // page.
  return (
    shadowOf(edge, 22) +
    inked(
      4,
      form(
        edge,
        paper,
        8,
        path('M-456 -262H456V232H-456Z', { fill: '#bfe9e2', ...flat }) +
          inked(0, waves, 'none') +
          path('M-456 -262H456V232H-456Z', { fill: 'none', stroke: '#d8a55c', 'stroke-width': 6 }),
      ),
    ) +
    island(
      '-424 50, -392 -20, -404 -76, -330 -116, -268 -92, -190 -112, -142 -50, -164 6, -138 70, -190 112, -236 160, -310 134, -370 158',
      '#9fd777',
    ) +
    island('-34 -130, 12 -166, 30 -214, 120 -200, 190 -222, 246 -166, 224 -112, 244 -56, 160 -22, 104 -48, 40 -16, 0 -62', '#f3e3c4') +
    island('176 76, 222 40, 244 -6, 330 8, 386 -8, 428 60, 404 118, 426 176, 350 214, 290 190, 222 214, 206 150', '#a9dc8a') +
    island('-60 170, 0 140, 60 166, 50 204, -20 212', '#f7dfa6') +
    `<clipPath id="chart">${path(edge, {})}</clipPath><g clip-path="url(#chart)">${folds}</g>` +
    grove(-390, 24, 90, 19, '#4fae55', 2) +
    grove(-250, -60, 90, 17, '#5cbf58', 5) +
    small(buildings.parkGate.picture, -276, -50, 0.42) +
    small(decorations.volcano.picture, 120, -190, 0.86) +
    small(decorations.cactus.picture, 36, -130, 0.62) +
    small(decorations.fossilRock.picture, 186, -130, 0.56) +
    small(decorations.ferrisWheel.picture, 320, 46, 0.66) +
    small(decorations.cherryTree.picture, 246, 74, 0.72) +
    small(decorations.cherryTree.picture, 390, 104, 0.62) +
    small(decorations.palm.picture, 0, 158, 0.6) +
    inked(10, line(route, { 'stroke-dasharray': '20 17' }), '#ffffff') +
    inked(6.5, line(route, { 'stroke-dasharray': '20 17' }), '#e5483f') +
    pin(-300, 104, '#45b8f5') +
    pin(300, 104, '#f0553f') +
    place(-72, 96, pose(people.runner, 'idie', 0.1), 1.25) +
    place(-392, -196, circle(0, 0, 50, 'none', { stroke: '#c98545', 'stroke-width': 4 }) + inked(2, rose, '#8a5a2a')) +
    place(
      -60,
      -212,
      inked(
        3.4,
        form(curve('-40 12, -30 -12, 0 -18, 26 -8, 36 12!'), '#7fc6e8', 4) +
          form(curve('24 12!, 34 -20, 30 -44, 44 -54, 64 -46, 58 -36, 46 -34, 50 -10, 46 12!'), '#7fc6e8', 4) +
          line('M-60 14q10 -9 20 0t20 0t20 0t20 0t20 0t20 0', { stroke: '#4f9fc4' }),
      ) + circle(50, -45, 3, '#3a2a1c'),
    )
  )
}

/**
 * The twelve marks are 30 degrees apart and each third one is thicker. The cap follows the needle
 * to cover its middle.
 */
const compass = () =>
  ellipse(10, 16, 88, 86, '#3a1d08', { opacity: 0.28 }) +
  inked(5, form(oval(0, -96, 17), '#f0b23c', 4) + form(oval(0, 0, 84), '#f0b23c', 10) + form(oval(0, 0, 64), '#fffaf0', 6)) +
  draw(12, (i) =>
    place(0, 0, path('M0 -58V-48', { stroke: '#8a5a2a', 'stroke-width': i % 3 ? 3 : 6, 'stroke-linecap': 'round' }), 1, i * 30),
  ) +
  place(0, 0, inked(3.5, path('M0 -44L12 0H-12Z', { fill: '#f0553f' }) + path('M0 44L12 0H-12Z', { fill: '#5b8fc0' })), 1, 34) +
  circle(0, 0, 6, '#f0b23c') +
  shine(0, 0, 70, 9)

/**
 * Handle and rim are strokes laid over wider dark ones: 36 below 26 and 24 below 14 both leave an
 * outline of 5. The handle starts about 86 from the centre and the rim reaches 88, so the rim has
 * to follow it to hide the joint. The glass is translucent and lets the table through.
 */
const lens = () =>
  place(
    10,
    14,
    path('M40 50L120 140', { stroke: '#3a1d08', 'stroke-width': 34, 'stroke-linecap': 'round', opacity: 0.25 }) +
      circle(0, 0, 78, '#3a1d08', { opacity: 0.2 }),
  ) +
  inked(36, line('M58 64L122 138')) +
  inked(26, line('M58 64L122 138'), '#a85f2e') +
  inked(7, line('M70 74L118 130'), '#d98f55') +
  circle(0, 0, 76, '#d9f6ff', { opacity: 0.4 }) +
  inked(24, circle(0, 0, 76, 'none')) +
  inked(14, circle(0, 0, 76, 'none'), '#f0b23c') +
  shine(0, 0, 76, 11)

/**
 * Seen from above. The handle is an open stroke, so its outline is a wider stroke of 30 below one
 * of 20. Both its ends lie less than 82 from the centre, where the body covers them.
 */
const mug = () =>
  ellipse(16, 20, 92, 84, '#3a1d08', { opacity: 0.25 }) +
  inked(
    5,
    path('M-70 -20Q-128 -30 -118 20Q-108 56 -62 40', { fill: 'none', stroke: '#3a2a1c', 'stroke-width': 30 }) +
      path('M-70 -20Q-128 -30 -118 20Q-108 56 -62 40', { fill: 'none', stroke: '#ee6a55', 'stroke-width': 20 }) +
      form(oval(0, 0, 82), '#ee6a55', 9) +
      form(oval(0, 0, 64), '#7a4526', 8),
  ) +
  ellipse(-8, 6, 42, 38, '#9a5f36') +
  place(-6, 12, footprint('#f6dfbd'), 2.6) +
  shine(0, 0, 88, 8)

/**
 * Lies along x with its tip at the right. The green coat goes over the full wooden shape and stops
 * in a ragged edge near 88, which leaves the sharpened wood bare.
 */
const pencil = () =>
  place(8, 12, path('M-110 0H120', { stroke: '#3a1d08', 'stroke-width': 24, 'stroke-linecap': 'round', opacity: 0.25 })) +
  inked(
    5,
    form('M-120 -13H84L124 0L84 13H-120Z', '#ffe0ac', 4) +
      form('M-100 -13H88Q78 -7 88 -4Q78 2 88 5Q80 9 84 13H-100Z', '#45b08c', 6) +
      form('M-128 -13H-100V13H-128Q-138 0 -128 -13Z', '#ff8fa8', 4) +
      path('M110 -5L124 0L110 5Z', { fill: '#3a2a1c' }),
  ) +
  path('M-92 -4H78', { stroke: '#8fe0c0', 'stroke-width': 5, opacity: 0.8 })

/** On the way to another park: its map lies on the table, and a strip of paper waits for a tip. */
export function mapScreen(): Scene {
  const [width, height] = [1334, 1000]
  // Centred on (0, 0) and about 700 by 110. It stays empty here.
  const strip = curve(
    '-352 -50!, -180 -56, 0 -50, 180 -56, 352 -50!, 346 -18, 354 12, 348 52!, 170 58, 0 52, -180 58, -350 52!, -356 18, -346 -14',
  )
  // Sits on the strip's upper edge, so half of it holds the paper and half the table; it must
  // follow the strip.
  const tape = (x: number, turn: number) =>
    place(x, -50, path('M-40 -15H40L34 -5L40 4L34 15H-40L-34 4L-40 -5Z', { fill: '#ffc94a', opacity: 0.88 }), 1, turn)
  // The warm light falls on the bare boards only, as it comes before the things on them. The
  // compass reaches over the map's right edge and the strip's upper edge touches the map's lower
  // one, so both have to follow the chart.
  const picture =
    boards(width, height, 8) +
    glow(420, 260, 800, '#ffe9b0', 0.5) +
    place(667, 428, chart(), 0.97, -2) +
    place(1206, 300, compass(), 0.98) +
    place(120, 660, lens(), 0.96) +
    place(1210, 690, mug(), 0.95) +
    place(128, 254, pencil(), 0.8, 66) +
    place(667, 744, shadowOf(strip, 10) + inked(4, form(strip, '#fffaf0', 6)) + tape(-318, -24) + tape(318, 22))
  return { width, height, picture }
}
