/*
 * Draws the heads of seven figures as SVG strings, each once from the front and once from behind.
 * Later pieces cover earlier ones, so the order of each sum is the order from far to near, and
 * moving a piece changes what hides what. The origin lies at the bottom of the head and y is
 * negative upwards. Most outlines name no colour or width, and take both from the `inked` group
 * that the user of a head puts around it. All strings are built once, on loading, and then shared.
 */
import { circle, ellipse, path, place, shade } from '../svg'
import { curve, dots, flat, form, gleam, line, oval } from './draw'
import { backHair, brows, face, type Head, hair, skull } from './face'

/**
 * A head hands the same tone to `skull` and to `face`; two different ones would not match.
 */
export const skins = { light: '#ffd9b8', tan: '#f3bd90', brown: '#b97a4e', dark: '#8d5a3a' }

/** The mark of the park: a foot with three toes, about 20 wide. */
export const footprint = (colour: string) =>
  ellipse(0, 4, 5, 5.6, colour, flat) +
  [
    [-7, -3, -28],
    [0, -7, 0],
    [7, -3, 28],
  ]
    .map(([x, y, turn]) => place(x, y, ellipse(0, 0, 2.7, 5.2, colour, flat), 1, turn))
    .join('')

const girl = (): Head => {
  const [skin, colour] = [skull(skins.light), '#8a4b2a']
  // `side` is 1 or -1 and mirrors the bunch around `x`: from 48 it reaches out to 86, from -48 to
  // -86. The bow is symmetrical and needs no mirroring.
  const bunch = (x: number, side: number) =>
    form(curve(`${x} -72, ${x + side * 30} -70, ${x + side * 38} -40, ${x + side * 24} -14!, ${x + side * 6} -40`), colour, 4) +
    place(x, -66, form(curve('0 0!, -12 -11, -15 0, -12 11, 0 0!, 12 11, 15 0, 12 -11'), '#ff6b9a', 2) + circle(0, 0, 4.5, '#ff9dbd'))
  // The far bunch comes first and is covered by the head, the near one last. Seen from behind,
  // near and far change sides, so the order of the bunches turns round as well.
  return {
    front:
      bunch(48, 1) +
      skin.front +
      face(skins.light) +
      brows(colour) +
      hair(colour, '50 -52, 44 -66, 30 -70, 18 -80!, 10 -66, -16 -60, -38 -62, -46 -40!') +
      bunch(-48, -1),
    back: bunch(-46, -1) + skin.back + backHair(colour, -6) + bunch(44, 1),
  }
}

const boy = (): Head => {
  const [skin, colour, red] = [skull(skins.brown), '#3a261c', '#ee4f43']
  // The corners at both ends give the cap a sharp lower rim. A doubled point makes the curve set
  // out straight for the next one: from -54 -54 towards -48 -86, the first handle is -53 -59.3.
  const dome = curve('-54 -54!, -48 -86, -4 -110, 40 -92, 54 -58!, 0 -50')
  // Both seams start at -4 -110, the top of the dome, where the button later hides their meeting.
  // As the `inside` of the dome they are cut off at its edge.
  const seams = line('M-4 -110q-30 24 -30 58M-4 -110q32 22 34 54', { stroke: shade(red, -0.25), 'stroke-width': 3 })
  const button = ellipse(-4, -110, 7, 4.5, '#ffd45c')
  // The peak comes late in front, over the hair, but first behind, so that the skull and cap hide
  // its root. The last piece at the back has the colour of the hair and lies on the cap like an
  // opening in it.
  return {
    front:
      skin.front +
      face(skins.brown) +
      brows(colour) +
      hair(colour, '52 -46, 46 -56, 0 -60, -36 -58, -40 -30, -50 -26') +
      form(dome, red, 6, seams) +
      button +
      form(curve('-20 -60, 10 -68, 48 -66, 78 -48, 78 -44, 44 -48, 8 -50'), '#ffd45c', 3) +
      place(14, -82, footprint('#fff6dc'), 1.2),
    back:
      form(curve('30 -76, 62 -78, 74 -66, 50 -56'), '#ffd45c', 3) +
      skin.back +
      backHair(colour, -8) +
      form(dome, red, 6, seams) +
      button +
      form(curve('-30 -52!, -24 -70, 0 -74, 16 -68, 20 -50!, -5 -50'), colour, 2),
  }
}

const grandfather = (): Head => {
  const [skin, white] = [skull(skins.tan), '#f4f1ea']
  // Only the offsets from `x` are mirrored: the tuft at 48 reaches out to 73, the one at -44 to
  // -69.
  const tuft = (x: number, side: number) =>
    form(
      curve(
        `${x - side * 2} -66, ${x + side * 12} -74, ${x + side * 18} -62, ${x + side * 14} -56!, ${x + side * 25} -48, ${x + side * 22} -34, ${x + side * 13} -34!, ${x + side * 12} -20, ${x - side * 4} -22, ${x - side * 5} -42`,
      ),
      white,
      3,
    )
  // Without a fill, so the face stays visible through it.
  const glass = (x: number, r: number) => ellipse(x, -41, r, r + 1.5, 'none', { 'stroke-width': 3.4, stroke: '#7a4a28' })
  // The line between the glasses must follow their sizes: the left one ends at -8 + 16 = 8, the
  // right one begins at 33 - 13.5 = 19.5, and the bridge runs from 8 to 19. The arm starts at -8 -
  // 16 = -24.
  return {
    front:
      skin.front +
      face(skins.tan, { open: false }) +
      tuft(-44, -1) +
      tuft(48, 1) +
      glass(-8, 16) +
      glass(33, 13.5) +
      line('M8 -42q5 -4 11 0M-24 -42l-20 -4', { stroke: '#7a4a28', 'stroke-width': 3.4 }) +
      brows(white, 7, 8) +
      form(curve('15 -30, 28 -27, 44 -16!, 28 -13, 14 -18, 0 -11, -18 -15!, 0 -28'), white, 3) +
      gleam(-10, -82, 14, 6, -24),
    back:
      skin.back +
      form(curve('-52 -62, -36 -50, 0 -44, 28 -48!, 30 -14, 12 -2, -20 -2, -46 -14, -56 -36'), white, 4) +
      gleam(-16, -78, 14, 6, -24),
  }
}

const explorer = (): Head => {
  const [skin, beard, hat] = [skull(skins.tan), '#b5602b', '#e0b46c']
  const brim = form(curve('-80 -74, -40 -88, 20 -90, 82 -78, 72 -64, 10 -60, -62 -62'), hat, 4)
  // The hatband is drawn wider than the crown, from -60 to 60, and the crown's edge trims it to
  // fit.
  const crown = form(
    curve('-44 -78!, -40 -112, -16 -126, 4 -118, 26 -124, 42 -108, 46 -78!, 0 -72'),
    hat,
    6,
    path('M-60 -94Q0 -82 60 -96V-70H-60Z', { fill: '#8a5a2b', ...flat }),
  )
  // The beard goes on before the face, which would otherwise be covered by it. The crown follows
  // the brim to hide its middle.
  return {
    front:
      skin.front +
      form(curve('53 -46, 50 -8, 14 10, -28 2, -52 -24, -52 -56, -36 -56, -30 -30, -8 -24, 14 -30, 34 -25, 46 -36'), beard, 4) +
      face(skins.tan, { cheeks: '' }) +
      brows(beard) +
      brim +
      crown,
    back: skin.back + backHair(beard, -6) + brim + crown,
  }
}

const tourist = (): Head => {
  const [skin, colour] = [skull(skins.light), '#ffc94d']
  // At -80 the glasses sit pushed up above the face. Their bridge runs from -10 + 17 = 7 to 30 -
  // 14 = 16, so it must change with the lenses.
  const lens = (x: number, rx: number) => form(oval(x, -80, rx, 11), '#4a3a78', 3) + gleam(x - 4, -84, 5, 2.5, -20)
  // In front, the long hair is a darker piece behind the skull plus strands over it; from behind,
  // one piece covers the skull.
  return {
    front:
      form(curve('-50 -50, 0 -70, 54 -50, 62 -14, 70 4, 44 8, 0 2, -44 8'), shade(colour, -0.15), 4) +
      skin.front +
      face(skins.light) +
      brows('#c98a2b') +
      hair(colour, '58 -24, 66 -4!, 50 -8, 44 -34, 38 -64, 10 -78!, -10 -62, -32 -50, -35 -20, -44 6, -76 4!, -60 -16') +
      lens(-10, 17) +
      lens(30, 14) +
      line('M7 -82q5 -3 9 0M-27 -82l-22 8', { 'stroke-width': 4 }),
    back:
      skin.back +
      hair(
        colour,
        '52 -56, 38 -52, 34 -20, 50 4!, 10 10, -34 10, -76 4!, -60 -16',
        line('M-24 -88q-14 30 -12 88M4 -92q6 40 6 92', { stroke: shade(colour, -0.2), 'stroke-width': 3 }),
      ),
  }
}

const keeper = (): Head => {
  const [skin, colour, scarf] = [skull(skins.light), '#d9622b', '#3fae5a']
  const tail = (x: number, side: number) =>
    form(
      curve(
        `${x} -92, ${x + side * 22} -112, ${x + side * 50} -100, ${x + side * 56} -66, ${x + side * 40} -34!, ${x + side * 30} -60, ${x + side * 8} -78`,
      ),
      colour,
      5,
    )
  const band = path('M-60 -62Q0 -104 60 -70L56 -92Q0 -122 -60 -82Z', { fill: scarf })
  const pattern = dots('-36 -85 3.6, -12 -95 3.6, 14 -97 3.6, 38 -88 3.6', '#fff6dc')
  // The tail is hidden behind the skull in front, but painted last at the back, over the scarf.
  return {
    front:
      tail(-34, -1) +
      skin.front +
      face(skins.light) +
      brows('#a8441b') +
      hair(colour, '52 -44, 44 -62, 30 -74!, 4 -62, -30 -56, -40 -36, -44 -16, -52 -26', band + pattern),
    back:
      skin.back + backHair(colour, -8) + form(curve('-55 -60!, -48 -84, 0 -106, 44 -88, 54 -62!, 0 -84'), scarf, 3, pattern) + tail(6, -1),
  }
}

/** A box with a screen for a face, on holiday: a straw hat and an aerial. */
const robot = (): Head => {
  const [steel, straw, glow] = ['#b4c6d6', '#ffd98a', '#7ff3ff']
  const box = form(curve('-50 -78, -40 -88, 36 -88, 48 -78, 52 -42, 46 -8, 34 0, -38 0, -50 -8, -54 -42'), steel, 6)
  const ear = (x: number) => form(oval(x, -42, 8, 15), '#ff9a4d', 2)
  // The stalk ends at 40 -110, inside the ball around 42 -116 with radius 9, which therefore has
  // to come after it.
  const aerial = line('M26 -90q4 -14 14 -20', { 'stroke-width': 5 }) + form(oval(42, -116, 9), '#ff5b6e', 2) + gleam(39, -119, 3)
  const hat =
    form(curve('-52 -86, 0 -98, 50 -88, 44 -78, 0 -80, -50 -76'), straw, 3) +
    form(
      curve('-30 -88!, -24 -112, 0 -118, 22 -112, 28 -88!, 0 -84'),
      straw,
      4,
      path('M-40 -98Q0 -90 40 -98V-80H-40Z', { fill: '#ff7a59', ...flat }),
    )
  // Depth 0 puts the light tone exactly over the dark one, so the screen is a single flat colour.
  const screen = form(curve('-30 -66, -20 -72, 32 -72, 41 -66, 43 -42, 40 -18, 30 -12, -20 -12, -30 -18, -33 -42'), '#24485e', 0)
  const look =
    line('M-14 -40q8 -14 16 0M18 -40q7 -14 14 0M0 -26q9 8 18 0', { stroke: glow, 'stroke-width': 5 }) + gleam(-18, -62, 8, 3, -14)
  // With every point a corner, all four edges come out straight.
  const hatch =
    form(curve('-34 -60!, 16 -60!, 16 -20!, -34 -20!'), '#9fb4c6', 3) + line('M-24 -48H6M-24 -40H6M-24 -32H6', { 'stroke-width': 3.5 })
  // Each view shows one ear: in front the box covers its inner part, at the back it lies on the
  // box.
  return { front: aerial + ear(-53) + box + screen + look + hat, back: aerial + box + hatch + ear(46) + hat }
}

/**
 * Has to stand below the functions and `skins`, because it calls them while the module loads.
 */
export const heads = {
  girl: girl(),
  boy: boy(),
  grandfather: grandfather(),
  explorer: explorer(),
  tourist: tourist(),
  keeper: keeper(),
  robot: robot(),
}
