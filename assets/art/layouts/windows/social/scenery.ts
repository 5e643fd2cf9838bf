import { pose } from '../../../creature'
import { hatchling, lostBaby } from '../../../people/baby'
import { busts } from '../../../people/busts'
import { inked } from '../../../people/draw'
import { events, type Scene } from '../../../scenes'
import { longNeck } from '../../../scenes/dinosaurs'
import { confetti, glow, rays, sparkle } from '../../../scenes/paint'
import { bush, fir, tree } from '../../../scenes/screens/land'
import { path, place } from '../../../svg'
import { brown } from '../../../ui/free'

/** Pictures inside the windows of the first steps and of hints. */

const bust = (name: keyof typeof busts): Scene => ({ width: 200, height: 200, picture: place(100, 200, busts[name]) })

/** A picture with round corners and a line around it; what stands `before` it may rise above its upper edge by `room`. */
function view(id: string, width: number, height: number, content: string, before = '', room = 0): Scene {
  const frame = (look: string) => `<rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="20" ${look}/>`
  const line = frame(`fill="none" stroke="${brown}" stroke-width="3.5"`)
  const open = `<clipPath id="${id}Open"><path d="M2 -${room + 60}H${width - 2}V${height - 22}Q${width - 2} ${height - 2} ${width - 22} ${height - 2}H22Q2 ${height - 2} 2 ${height - 22}Z"/></clipPath>`
  const rim = path(
    `M2 ${height - 70}V${height - 22}Q2 ${height - 2} 22 ${height - 2}H${width - 22}Q${width - 2} ${height - 2} ${width - 2} ${height - 22}V${height - 70}`,
    {
      fill: 'none',
      stroke: brown,
      'stroke-width': 3.5,
    },
  )
  const picture =
    `<clipPath id="${id}">${frame('')}</clipPath><g clip-path="url(#${id})">${content}</g>${line}` +
    (before && `${open}<g clip-path="url(#${id}Open)">${before}</g>${rim}`)
  return { width, height: height + room, picture: place(0, room, picture) }
}

/** Beams around (0, 0) that fade out. */
const beams = (id: string, radius: number, colour: string) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${radius}"><stop offset="0.2" stop-color="${colour}" stop-opacity="0.6"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>` +
  rays(16, radius, `url(#${id})`, 1, 0.02)

/** A part of the picnic meadow. */
const meadow = (top: number, scale: number) => place(0, -top, events.festive1.picture, scale)

/** The chief and his daughter, with the first dinosaur between them. */
const welcome = view(
  'welcome',
  776,
  262,
  meadow(0, 1.11) + place(388, 250, rays(18, 520, '#ffffff', 0.22) + glow(0, 0, 300, '#fff6c8', 0.9)),
  place(336, 316, longNeck(), 0.7) +
    place(152, 268, busts.chief, 1.46) +
    place(626, 268, busts.keeper, [-1.46, 1.46]) +
    [20, 132, 250, 376, 500, 630, 752]
      .map((x, i) => bush(x, 292, 0.86, i % 2 ? '#58b84e' : '#4fae4a', i % 2 ? '#ffffff' : '#ffd23f'))
      .join(''),
  24,
)

const size = [800, 280] as const

/** Where the hero of a hint stands in the light. */
const clearing = view(
  'clearing',
  ...size,
  meadow(170, 1.143) + place(400, 130, beams('clearingBeams', 330, '#fffbe0') + glow(0, 30, 250, '#fffbe0', 0.9)),
)

/** A lost little one between high trees. */
const stray = (id: string, width: number, height: number) => {
  const x = width / 2
  return view(
    id,
    width,
    height,
    place(x - 400, 0, meadow(170, 1.143)) +
      fir(x - 204, 176, 1.25) +
      fir(x - 116, 158, 0.95, '#3a9c70') +
      tree(x + 160, 170, 1.15, '#5cbf58') +
      fir(x + 240, 190, 1.2) +
      place(x, height - 38, pose(lostBaby, 'idie', 0.2), 2) +
      [-340, -210, 220, 350].map((bx, i) => bush(x + bx, height + 20, 0.9, '#58b84e', i % 2 ? '#ff9ac4' : '#ffffff')).join(''),
  )
}

/** Light and paper snippets between two little ones that are glad. */
const cheer: Scene = {
  width: 500,
  height: 160,
  picture:
    place(250, 80, beams('cheerBeams', 200, '#ffdf8a'), [1.2, 0.42]) +
    [0, 370]
      .map((x, i) => place(x, 4, confetti(13, 130, 66, ['#f0553f', '#ffc53d', '#45b8f5', '#6ecb3c', '#ff8fc0'], i * 7 + 2)))
      .join('') +
    place(56, 152, inked(5, hatchling), 0.84, -8) +
    place(444, 152, inked(5, hatchling), [-0.84, 0.84], -8),
}

export const scenery: Record<string, Scene> = {
  cheer,
  keeper: bust('keeper'),
  chief: bust('chief'),
  welcome,
  hint_stray: stray('stray', ...size),
  lostLittleOne: stray('lostLittleOne', 624, 250),
  clearing,
  hello: { width: 120, height: 120, picture: place(58, 112, inked(6, hatchling), 0.92) + sparkle(108, 20, 11) },
}
