import { curve, form, inked, line, oval } from '../../people/draw'
import { footprint } from '../../people/heads'
import { circle, ellipse, path, place, shade } from '../../svg'
import { free } from '../../ui/free'
import { longNeck } from '../dinosaurs'
import { draw, glow, scatter, short } from '../paint'
import { crowd } from './crowd'
import { bush, cloud, fern, fir, grove, hills, meadow, type Scene, tree, wash } from './land'

const [sand, wood, stone, gold] = ['#f5dca4', '#c98545', '#f3dcb2', '#f9bf3f']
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

/** A stand with two rows of fans below a striped awning. */
const stand = (x: number, width: number, colour: string) => {
  const stripes = draw(Math.round(width / 44), (i) => {
    const px = x + i * 44
    return inked(3.5, form(`M${px + 8} 236H${px + 52}L${px + 44} 296a22 17 0 0 1 -44 0Z`, i % 2 ? '#fffaf0' : colour, 4))
  })
  const rail = (y: number, tone: string) =>
    inked(
      4.5,
      form(
        `M${x - 8} ${y}H${x + width + 8}V${y + 62}H${x - 8}Z`,
        tone,
        5,
        line(
          draw(Math.round(width / 30), (i) => `M${x + i * 30} ${y}v62`),
          { stroke: shade(tone, -0.16), 'stroke-width': 4 },
        ),
      ) + form(`M${x - 14} ${y - 9}H${x + width + 14}V${y + 7}H${x - 14}Z`, shade(tone, 0.25), 3),
    )
  const cheering = (y: number, count: number, seed: number) => crowd(x, y, width, count, 0.52, [colour, colour], seed)
  return (
    `<rect x="${x}" y="250" width="${width}" height="230" fill="#8a5a3c"/>` +
    inked(4.5, form(`M${x - 6} 250h18v240h-18ZM${x + width - 12} 250h18v240h-18Z`, wood, 4)) +
    cheering(400, Math.round(width / 62), x + 33) +
    rail(414, '#d99a58') +
    cheering(486, Math.round(width / 66), x + 39) +
    rail(500, wood) +
    stripes
  )
}

/** The ground of a fight: two marked places in a clearing, stands behind them, trees around. */
export function fightStage(): Scene {
  const [width, height, middle] = [1334, 1000, 667]
  /** Where a side's four fighters stand: two columns, two rows. */
  const spots = (columns: number[], colour: string) =>
    columns
      .flatMap((x) =>
        [617, 838].map((y) => ellipse(x, y, 86, 19, shade(colour, 0.62), { stroke: colour, 'stroke-width': 4, opacity: 0.75 })),
      )
      .join('')
  const flags = draw(23, (i) => {
    const x = 16 + i * 59
    const y = 214 + Math.sin(((x % 445) / 445) * Math.PI) * 26
    return path(`M${x} ${short(y)}l15 28l15 -28Z`, {
      fill: [sides[0], gold, '#ffffff', sides[1]][i % 4],
      stroke: '#3a2a1c',
      'stroke-width': 3,
      'stroke-linejoin': 'round',
    })
  })
  const torchStand = (x: number, colour: string) =>
    place(
      x,
      604,
      inked(4.5, form('M-9 0L-6 -92H6L9 0Z', wood, 3) + form('M-22 -90H22L14 -66H-14Z', gold, 4)) +
        place(
          0,
          -88,
          inked(4, path(curve('0 0, -20 -10, -16 -34, -2 -62!, 8 -40, 18 -30, 16 -8'), { fill: colour })) +
            path(curve('0 -2, -10 -10, -6 -26, 0 -38!, 8 -24, 8 -8'), { fill: '#fff3b0' }),
        ),
    )
  const picture =
    wash(0, 0, width, 520, ['#6cc1ef', '#b6e5f6', '#eaf7e0']) +
    cloud(250, 110, 1.3) +
    cloud(1010, 84, 1.5) +
    hills(width, 250, 480, 100, '#a4dcb4', 6) +
    [30, 150, 290, 420, 560, 700, 830, 960, 1090, 1220, 1320]
      .map((x, i) => (i % 3 === 1 ? fir(x, 400, 2.1, '#3f9f70') : tree(x, 410, 1.75, ['#5cbf58', '#4fae55', '#6cc95f'][i % 3])))
      .join('') +
    grove(-20, 420, 1380, 46, '#4fae55', 9) +
    wash(0, 420, width, 580, ['#8fd45c', '#86cf56', '#5fae3f']) +
    ellipse(middle, 720, 780, 184, '#6fb846') +
    ellipse(middle, 712, 762, 172, '#e2be82') +
    ellipse(middle, 704, 756, 166, sand) +
    draw(46, (i) => {
      const [x, y] = [scatter(i) * 1300, 600 + scatter(i * 3 + 4) * 210]
      return ellipse(x, y, 5 + scatter(i + 9) * 9, 3 + scatter(i + 9) * 3, '#e6c68c')
    }) +
    stand(-30, 560, sides[0]) +
    stand(804, 560, sides[1]) +
    place(
      middle,
      600,
      inked(5, form('M-120 0V-180Q-116 -286 0 -290Q116 -286 120 -180V0H78V-170Q74 -244 0 -248Q-74 -244 -78 -170V0Z', stone, 8)) +
        inked(
          4,
          form(
            'M-78 0V-170Q-74 -244 0 -248Q74 -244 78 -170V0Z',
            '#7a4b34',
            0,
            glow(0, -60, 130, '#ffc95e', 0.6) +
              line('M-52 0V-236M-26 0V-246M0 0V-250M26 0V-246M52 0V-236M-90 -70H90M-90 -140H90', { stroke: '#c98545', 'stroke-width': 9 }),
          ),
        ) +
        inked(5, form(oval(0, -296, 42), gold, 7)) +
        place(0, -288, footprint('#c9780f'), 2.4),
    ) +
    place(0, -16, flags + inked(3, line('M0 208Q222 262 445 208Q667 262 890 208Q1112 262 1334 208'))) +
    torchStand(524, '#45b8f5') +
    torchStand(810, '#ff8a3c') +
    spots([219, 487], sides[0]) +
    spots([847, 1115], sides[1]) +
    path('M667 606V834', { stroke: '#ffffff', 'stroke-width': 8, 'stroke-dasharray': '22 18', opacity: 0.75 }) +
    meadow(0, 880, width, 110, 40, '#4a9636', 5) +
    bush(40, 900, 1.5, '#58b84e', '#ffffff') +
    bush(1296, 900, 1.5, '#58b84e', '#ff9ac4') +
    fern(150, 1010, 1.1) +
    fern(1184, 1010, 1.1) +
    bush(420, 1000, 1.2, '#4fae4a', '#ffd23f') +
    bush(920, 1000, 1.2, '#4fae4a', '#ffffff')
  return { width, height, picture }
}

/** Somebody large has walked over the carpet. */
const tracks = (x: number, y: number) =>
  draw(6, (i) => {
    const near = ((i + 1) / 6) ** 1.5
    return place(x + (i % 2 ? 1 : -1) * (22 + near * 84), y + 16 + near * 330, footprint('#c9402f'), [1.3 + near * 3.4, 1 + near * 2.5])
  })

/** The hall before the fight: light falls in from the ring, trophies line the carpet. */
export function arenaHall(): Scene {
  const [width, height, middle, ground] = [1334, 1000, 667, 640]
  const bricks = draw(90, (i) => {
    const [x, y] = [((i * 173) % 1400) - 30, 60 + ((i * 97) % 14) * 41]
    return `<rect x="${x}" y="${y}" width="${54 + (i % 3) * 14}" height="26" rx="9" fill="${i % 2 ? '#d9a56c' : '#ebbf88'}" opacity="0.75"/>`
  })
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
  const opening = (grow: number) =>
    `M${-170 - grow} 0V-210Q${-164 - grow} ${-386 - grow} 0 ${-392 - grow}Q${164 + grow} ${-386 - grow} ${170 + grow} -210V0Z`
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
  const tiles =
    draw(15, (i) => `M${middle + (i - 7) * 70} ${ground}L${middle + (i - 7) * 330} 1000`) +
    [20, 56, 112, 200, 320].map((y) => `M0 ${ground + y}H${width}`).join('')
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
