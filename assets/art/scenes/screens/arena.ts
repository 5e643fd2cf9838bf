/*
 * Builds two arena pictures as strings of SVG, the ground of a fight and the hall before it, and
 * returns each as a Scene with its size. The small helpers draw one thing each, mostly around a
 * local origin that `place` then moves into the picture. Nothing here measures or sorts: markup
 * that comes later covers what came before, so the order of the long sums decides what stands in
 * front. Both scenes take the colours of the two sides from `sides`. Scatter comes from fixed
 * arithmetic on an index, so a picture is the same each time it is built.
 */
import { curve, form, inked, line, oval } from '../../people/draw'
import { footprint } from '../../people/heads'
import { circle, ellipse, path, place, shade } from '../../svg'
import { free } from '../../ui/free'
import { longNeck } from '../dinosaurs'
import { draw, glow, scatter } from '../paint'
import { crowd } from './crowd'
import { cloud, grove, hills, type Scene, wash } from './land'

const [wood, stone, gold] = ['#c98545', '#f3dcb2', '#f9bf3f']
/** The colours of the two sides. */
const sides = ['#4aa8ec', '#f0594a'] as const

/** Cloth that hangs from a pole, with the park's track on it. */
const banner = (x: number, y: number, colour: string, size = 1) =>
  place(
    x,
    y,
    inked(
      5,
      form('M-44 0H44V150L0 122L-44 150Z', colour, 8, path('M-44 0H44V14H-44Z', { fill: gold })) +
        form('M-58 -9H58V7H-58Z', wood, 3) +
        form(oval(-60, -1, 8), gold, 2) +
        form(oval(60, -1, 8), gold, 2),
    ) + place(0, 72, footprint('#fff3d2'), 2.7),
    size,
  )

/** What lies further away is paler. */
const haze = (x: number, y: number, width: number, height: number, strength: number) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="#fbeed2" opacity="${strength}"/>`

/** A stand with three rows of fans below a striped awning. They are many and far away: nobody in it may be louder than a fighter. */
const stand = (x: number, width: number, colour: string) => {
  // A row is fans first, then the step that hides them from below, then a veil over everything
  // from 350 down to the foot of that step. The next row lays its veil over the same area again,
  // so the back row ends up under three veils and the front row under one. Drawing the rows from
  // front to back would turn this depth round.
  const rows = draw(3, (i) => {
    // Rows stand at 418, 466 and 514. The veil's height of y - 292 makes it end at y + 58, exactly
    // where the step ends: for the first row 350 + 126 = 476 = 430 + 46.
    const y = 418 + i * 48
    const step = `<rect x="${x}" y="${y + 12}" width="${width}" height="46" fill="#d9a871"/><rect x="${x}" y="${y + 12}" width="${width}" height="6" fill="#ecc593"/>`
    return crowd(x, y, width, Math.round(width / 47), 0.28, [colour, colour], 40 + x + i * 6) + step + haze(x, 350, width, y - 292, 0.2)
  })
  // Stripes are 44 wide and are not clipped, so a width that is no multiple of 44 would let the
  // last one stick out. The stands here are 616 wide, which gives exactly 14. The arc bulges
  // downwards and scallops the lower edge.
  const stripes = draw(Math.ceil(width / 44), (i) =>
    path(`M${x + i * 44} 336h44v34a22 15 0 0 1 -44 0Z`, { fill: i % 2 ? '#fffaf0' : shade(colour, 0.3) }),
  )
  // The last veil comes before the awning, so the fans fade once more while the stripes keep their
  // full colour. The awning then hides whatever of the back row reaches up behind it.
  return (
    `<rect x="${x}" y="330" width="${width}" height="240" fill="#b98a62"/>` +
    rows +
    haze(x, 330, width, 240, 0.24) +
    stripes +
    `<rect x="${x}" y="324" width="${width}" height="16" fill="${shade(colour, 0.1)}"/>`
  )
}

/** Where the feet of a side's four fighters stand: two columns, two rows. */
const rows = [690, 940]
/**
 * `columns` needs two x positions; with fewer, undefined would end up in the coordinates.
 */
const spots = (columns: readonly number[], colour: string) =>
  draw(4, (i) => {
    // i >> 1 picks the column and i % 2 the row, so [165, 465] gives (165, 690), (165, 940), (465,
    // 690) and (465, 940). The other side uses 869 and 1169, the mirror images about the middle at
    // 667.
    const [x, y] = [columns[i >> 1], rows[i % 2]]
    return (
      ellipse(x, y, 122, 26, shade(colour, 0.55), { opacity: 0.55 }) +
      ellipse(x, y, 122, 26, 'none', { stroke: shade(colour, 0.2), 'stroke-width': 5, opacity: 0.8 }) +
      ellipse(x, y, 104, 20, 'none', { stroke: '#ffffff', 'stroke-width': 2.5, opacity: 0.7 })
    )
  })

/** The ground of a fight. It is there for the fighters: quiet sand behind them, and the fans beyond a wall. */
export function fightStage(): Scene {
  // `wall` is the height where the wall meets the sand, not a thickness: the sand fills the 383
  // from there to the lower edge.
  const [width, height, middle, wall] = [1334, 1001, 667, 618]
  // All 40 joints go into one path. They stand 34 apart, from x = 8 to 39 * 34 + 8 = 1334, the
  // full width.
  const boards = line(
    draw(40, (i) => `M${i * 34 + 8} ${wall - 58}V${wall}`),
    { stroke: '#d8ac72', 'stroke-width': 3 },
  )
  // Drawn upwards from a threshold at y = 0, so placing it at `wall` stands it on the sand and
  // puts its top at 618 - 176 = 442, just below the round badge.
  const gate =
    path('M-74 0V-96Q-70 -172 0 -176Q70 -172 74 -96V0Z', { fill: '#f6e2bd', stroke: '#c99a63', 'stroke-width': 4 }) +
    path('M-50 0V-92Q-46 -146 0 -150Q46 -146 50 -92V0Z', { fill: '#a8764c' }) +
    line('M-30 0V-136M-10 0V-148M10 0V-148M30 0V-136M-50 -44H50M-50 -92H50', { stroke: '#c79563', 'stroke-width': 6 })
  // Painted from the sky forwards. The stands end at 580 and begin again at 754; the pier from 574
  // to 760 overlaps both and closes the gap. The wall reaches 4 below its foot, so the sand,
  // painted later, leaves no seam. The white centre line breaks between 784 and 846 to leave room
  // for the ring around 815. The fighters' spots come last, so neither the light nor the specks
  // cover them.
  const picture =
    wash(0, 0, width, 420, ['#8fd0f2', '#c4eaf6', '#eef8e6']) +
    // Between the sides' names, which would cut them.
    cloud(500, 120, 1.15) +
    cloud(802, 92, 0.85) +
    hills(width, 250, 400, 70, '#b9e3bd', 6) +
    grove(-20, 330, 1380, 44, '#8ccf86', 9) +
    stand(-36, 616, sides[0]) +
    stand(754, 616, sides[1]) +
    `<rect x="574" y="352" width="186" height="240" fill="#efd3a2"/><rect x="564" y="340" width="206" height="20" rx="5" fill="#fbe6be"/>` +
    `<rect x="0" y="${wall - 60}" width="${width}" height="64" fill="#ecca94"/>${boards}` +
    `<rect x="0" y="${wall - 68}" width="${width}" height="14" rx="4" fill="#fbe6be"/><rect x="0" y="${wall - 55}" width="${width}" height="4" fill="#cf9f66"/>` +
    place(middle, wall, gate) +
    circle(middle, 402, 25, '#f9d98f', { stroke: '#d9aa5f', 'stroke-width': 4 }) +
    place(middle, 407, footprint('#c98f3f'), 1.35) +
    wash(0, wall, width, height - wall, ['#efd49c', '#f8e3b3', '#f6dda6', '#efcd8f']) +
    `<rect x="0" y="${wall}" width="${width}" height="9" fill="#d9b478"/>` +
    glow(middle, 800, 620, '#fff6da', 0.8, 0.26) +
    draw(38, (i) => {
      // Different seeds for x and y keep the specks from lining up along a diagonal. With y
      // between 648 and 988 their middles stay on the sand.
      const [x, y] = [scatter(i) * width, wall + 30 + scatter(i * 3 + 4) * 340]
      // Both radii use the same scatter value, so a wide speck is also a taller one: from 5 by 3
      // up to 13 by 5.
      return ellipse(x, y, 5 + scatter(i + 9) * 8, 3 + scatter(i + 9) * 2, '#ecd09a')
    }) +
    ellipse(middle, 815, 66, 27, 'none', { stroke: '#ffffff', 'stroke-width': 6, opacity: 0.75 }) +
    path(`M${middle} ${wall + 34}V784M${middle} 846V980`, {
      stroke: '#ffffff',
      'stroke-width': 7,
      opacity: 0.75,
      'stroke-linecap': 'round',
    }) +
    place(middle, 820, footprint('#e3bd7d'), [2.6, 1.3]) +
    spots([165, 465], sides[0]) +
    spots([869, 1169], sides[1])
  return { width, height, picture }
}

/** Somebody large has walked over the carpet. */
const tracks = (x: number, y: number) =>
  draw(6, (i) => {
    // Runs from about 0.07 for the first print to 1 for the last. The power of 1.5 makes the gaps
    // grow towards the viewer, as equal strides do in perspective.
    const near = ((i + 1) / 6) ** 1.5
    // Prints alternate left and right, and offset, distance and size all grow with `near`. The
    // first lies about 28 left of the middle and 39 down, the last 106 right and 346 down. They
    // are wider than high because they lie flat on the floor.
    return place(x + (i % 2 ? 1 : -1) * (22 + near * 84), y + 16 + near * 330, footprint('#c9402f'), [1.3 + near * 3.4, 1 + near * 2.5])
  })

/** The hall before the fight: light falls in from the ring, trophies line the carpet. */
export function arenaHall(): Scene {
  const [width, height, middle, ground] = [1334, 1000, 667, 640]
  const bricks = draw(90, (i) => {
    // The remainders spread the bricks over 14 courses without chance: brick 1 lands at (143,
    // 593), brick 2 at (316, 552). Among these 90, two bricks of one course start at least 112
    // apart while the widest measures 82, so they don't overlap. Other factors or a larger count
    // need that checked again.
    const [x, y] = [((i * 173) % 1400) - 30, 60 + ((i * 97) % 14) * 41]
    return `<rect x="${x}" y="${y}" width="${54 + (i % 3) * 14}" height="26" rx="9" fill="${i % 2 ? '#d9a56c' : '#ebbf88'}" opacity="0.75"/>`
  })
  // The foot stands 20 in front of the line between wall and floor. The shaft's top at y = 20 has
  // no finish, since the ceiling band painted later covers everything down to 150.
  const column = (x: number, size = 1) =>
    place(
      x,
      ground + 20,
      inked(
        5,
        form('M-44 0L-38 -640H38L44 0Z', stone, 16, line('M-18 0V-660M10 0V-660', { stroke: '#dfbf8c', 'stroke-width': 6 })) +
          form('M-62 0V-34H62V0Z', '#e0b27a', 6) +
          form('M-52 -34V-56H52V-34Z', gold, 5) +
          form('M-56 -396H56V-372H-56Z', gold, 5) +
          form('M-68 -430H68V-396H-68Z', '#e0b27a', 6),
      ),
      size,
    )
  // One outline serves three uses: grown by 44 as the stone frame, by 0 as the hole and by -2 as
  // the clip for the view. The shoulders stay at -210 for each, so the arches remain concentric
  // there.
  const opening = (grow: number) =>
    `M${-170 - grow} 0V-210Q${-164 - grow} ${-386 - grow} 0 ${-392 - grow}Q${164 + grow} ${-386 - grow} ${170 + grow} -210V0Z`
  // Uses the doorway's own coordinates, with (0, 0) in the middle of the threshold. It is 180 to
  // each side while the doorway is 170, so the clip finds no bare edge. The dinosaur is placed 40
  // below the threshold; what hangs below it is cut off.
  const outside =
    wash(-180, -400, 360, 300, ['#8fd3f2', '#e0f4f0']) +
    cloud(-60, -330, 0.7) +
    path('M-180 -210H180V-110H-180Z', { fill: '#b9774a' }) +
    crowd(-180, -176, 360, 9, 0.3, sides, 2) +
    crowd(-196, -138, 392, 9, 0.34, sides, 5) +
    path('M-180 -116H180V-78H-180Z', { fill: '#d99a58' }) +
    path('M-180 -120H180V-110H-180Z', { fill: '#f0c27f' }) +
    path('M-180 -80H180V4H-180Z', { fill: '#fbe7b8' }) +
    glow(0, -200, 260, '#fff6c8', 0.85) +
    place(150, 40, longNeck(), [-0.74, 0.74])
  // (x, y) is the middle of the plinth's foot. `prize` is the name handed to `free`, and the prize
  // is painted last so that it stands on the plinth.
  const trophy = (x: number, y: number, prize: string, colour: string, size = 1) =>
    place(
      x,
      y,
      ellipse(8, 4, 84, 20, '#4a2410', { opacity: 0.3 }) +
        inked(
          5,
          form('M-58 0L-50 -84H50L58 0Z', colour, 8, path('M-60 -18H60V0H-60Z', { fill: shade(colour, -0.2) })) +
            form('M-62 -98H62V-80H-62Z', gold, 4),
        ) +
        place(0, -38, footprint('#fff3d2'), 1.7) +
        place(0, -150, free(prize, 116, 5)),
      size,
    )
  // The lamps share one gradient id, glowffcf6b80, since `glow` builds it from colour and
  // strength. Their stops are equal too, so it doesn't matter which definition the fill finds.
  const lamp = (x: number) =>
    place(
      x,
      322,
      glow(0, -10, 120, '#ffcf6b', 0.8) +
        inked(
          4.5,
          form('M-24 8H24L14 34H-14Z', gold, 4) + path(curve('0 8, -20 -6, -16 -30, -2 -58!, 8 -36, 18 -26, 16 -4'), { fill: '#ff8a3c' }),
        ) +
        path(curve('0 4, -10 -6, -6 -20, 0 -32!, 8 -20, 8 -4'), { fill: '#fff3b0' }),
    )
  // Joints 70 apart at the wall fan out to 330 apart at the lower edge, and the cross lines have
  // gaps of 20, 36, 56, 88 and 120. Together they make the floor recede.
  const tiles =
    draw(15, (i) => `M${middle + (i - 7) * 70} ${ground}L${middle + (i - 7) * 330} 1000`) +
    [20, 56, 112, 200, 320].map((y) => `M0 ${ground + y}H${width}`).join('')
  // The carpet is a wide gold shape with a narrower red one on top, which leaves the border. The
  // view through the door covers half of the opening's outline, so that outline is drawn again
  // after it. The id `ringDoor` must stay unique in the page that holds the picture. The ceiling
  // follows the columns to hide their tops, and the plinths at 800 follow those at 700, which they
  // partly overlap.
  const picture =
    wash(0, 0, width, ground, ['#b9794a', '#d99f66', '#e6b47c']) +
    bricks +
    wash(0, ground, width, 360, ['#d9a063', '#b87840']) +
    path(tiles, { stroke: '#a0642f', 'stroke-width': 4, opacity: 0.5 }) +
    path(`M${middle - 150} ${ground}H${middle + 150}L${middle + 400} 1000H${middle - 400}Z`, { fill: gold }) +
    path(`M${middle - 132} ${ground}H${middle + 132}L${middle + 352} 1000H${middle - 352}Z`, { fill: '#e5523f' }) +
    path(`M${middle - 170} ${ground}H${middle + 170}L${middle + 560} 1000H${middle - 560}Z`, { fill: '#fff1b8', opacity: 0.2 }) +
    tracks(middle, ground) +
    place(
      middle,
      ground,
      inked(
        6,
        form(
          opening(44),
          stone,
          10,
          draw(13, (i) => place(0, -210, path('M0 -160V-260', { stroke: '#d9b27a', 'stroke-width': 5 }), 1, (i - 6) * 15)),
        ) + path(opening(0), { fill: '#8fd3f2' }),
      ) +
        `<clipPath id="ringDoor">${path(opening(-2), {})}</clipPath><g clip-path="url(#ringDoor)">${outside}</g>${inked(5, path(opening(0), { fill: 'none' }))}`,
    ) +
    place(
      middle,
      222,
      inked(5, form(oval(0, 0, 54), gold, 9) + circle(0, 0, 39, '#ffe08a', { stroke: '#d98f24', 'stroke-width': 4 })) +
        place(0, 10, footprint('#c9780f'), 3),
    ) +
    [-1, 1].map((side) => column(middle + side * 276)).join('') +
    [-1, 1].map((side) => column(middle + side * 610)).join('') +
    banner(middle - 443, 262, sides[0], 1.35) +
    banner(middle + 443, 262, sides[1], 1.35) +
    lamp(middle - 276) +
    lamp(middle + 276) +
    lamp(middle - 610) +
    lamp(middle + 610) +
    wash(0, 0, width, 150, ['#7a4526', '#a3662f']) +
    inked(5, form(`M-10 132H${width + 10}V166H-10Z`, gold, 6)) +
    trophy(middle - 443, 700, 'trophy', '#4aa8ec', 1.1) +
    trophy(middle + 443, 700, 'trophy', '#f0594a', 1.1) +
    trophy(middle - 560, 800, 'shield', '#a97bd0', 1.1) +
    trophy(middle + 560, 800, 'sports-medal', '#58b84e', 1.1)
  return { width, height, picture }
}
