/*
 * Composes portraits of head and shoulders from parts: a ready head, a coat colour, a pattern worn
 * on the coat, and things before or behind the figure. The constants in the middle are those
 * patterns and the objects to be held, the latter drawn around the hand at (0, 0). An object goes
 * into arm, which puts hand and sleeve over it, and the result goes into bust, which stacks the
 * layers and evens out the line widths. All pictures are made once, when the module loads.
 */
import { catalogue } from '../../fault'
import { circle, type Point, path, place, shade } from '../svg'
import { curve, dots, flat, form, gleam, inked, leaf, line, oval } from './draw'
import { footprint, heads, skins } from './heads'
import { hosts } from './hosts'
import { neighbours } from './neighbours'

const headSize = 1.08

/** An arm that shows or holds something; `held` is drawn around the hand, behind its fingers. */
const arm = ([x, y]: Point, sleeve: string, skin: string, held = '') => {
  // The sign of x picks the shoulder the arm comes from. An x of 0 would give side 0 and start the
  // arm in the middle of the chest, so hands have to lie clearly to the left or right.
  const side = Math.sign(x)
  // From the shoulder around the elbow and up to a wrist 17 below the hand. For the hand [76, -62]
  // the line starts at (52, -38), turns at (73, -17) and ends at (76, -45).
  const bend = `M${side * 52} -38Q${side * 64} -14 ${x - side * 3} -17L${x} ${y + 17}`
  // What is held lies lowest, then the hand with its finger lines, then the sleeve, which hides
  // the wrist. The sleeve is one line drawn three times: 30 wide as the outline, 23.2 for the
  // shaded cloth and 15 for the light, leaving 3.4 of outline on each side.
  return (
    place(x, y, held) +
    form(oval(x, y, 13, 12.5), skin, 3) +
    line(`M${x - 4} ${y - 3}h9M${x - 4} ${y + 3}h8`, { 'stroke-width': 2, opacity: 0.55 }) +
    line(bend, { 'stroke-width': 30 }) +
    line(bend, { stroke: shade(sleeve, -0.12), 'stroke-width': 23.2 }) +
    line(bend, { stroke: sleeve, 'stroke-width': 15 })
  )
}

/** Head and shoulders within 200 x 200, standing on the middle of their lower edge at (0, 0). */
const bust = (head: string, coat: string, worn: string, before = '', behind = '') => {
  // The coat is 78 wide to each side at its lower edge. Hands reach a little past that, up to 82
  // plus the hand itself, and the last scaling by 0.95 pulls them in.
  const chest = form(curve('-26 -70, 26 -70, 62 -52, 78 -2!, -78 -2!, -62 -52'), coat, 8, worn)
  // Layers from back to front: behind, coat, head, before. The head's ink is divided by headSize
  // because the head is enlarged afterwards, so its lines match the coat's.
  return place(0, 0, inked(3.5, behind + chest) + place(0, -60, inked(3.5 / headSize, head), headSize) + inked(3.5, before), 0.95)
}

/**
 * The bib runs out to x = 90, past the coat's edge, so no gap is left at the sides. The straps are
 * drawn twice, 17 wide in dark and 11 wide in blue, which leaves an edge of 3.
 */
const overalls =
  path('M-90 -14H-34V-48H40V-14H90V10H-90Z', { fill: '#3f7fd0' }) +
  line('M-28 -44L-40 -76M34 -44L42 -76', { stroke: '#3a2a1c', 'stroke-width': 17 }) +
  line('M-28 -44L-40 -76M34 -44L42 -76', { stroke: '#3f7fd0', 'stroke-width': 11 }) +
  circle(-27, -42, 4.4, '#ffe27a') +
  circle(33, -42, 4.4, '#ffe27a') +
  place(3, -22, footprint('#bfe0ff'), 1.5)
/**
 * Used in two ways: the explorer has it in front, over the chin, while the mushroom girl wears it
 * as part of the coat, beneath the head.
 */
const scarf = form(curve('-40 -74, 0 -50, 46 -74, 40 -52, 12 -36, 16 -12, 2 -18, -8 -10, -4 -36, -34 -50'), '#e8493f', 4)
const buttons = [-34, -14].map((y) => circle(-9, y, 4, '#ffd34f') + circle(16, y, 4, '#ffd34f')).join('')
const lapels =
  path('M-34 -80L4 -8L44 -80Z', { fill: '#4fb6d8' }) +
  path('M-34 -80L4 -8L-8 10H-60L-46 -40L-32 -44Z', { fill: '#ffffff' }) +
  path('M44 -80L4 -8L8 10H64L54 -40L40 -44Z', { fill: '#f1ece2' })
const fur = dots('-54 -22 8, -30 -38 8, -20 -10 8, 34 -34 8, 52 -14 8, 12 -14 8', '#8a4b1f', 0.75)
/**
 * Nine teeth on a string that sags by half a sine wave: the ends hang at y = -52 and the middle
 * one, i = 4, at (2, -26). A step of 11.5 against a width of 10 leaves a small gap between them.
 */
const teeth = Array.from({ length: 9 }, (_, i) => [-44 + i * 11.5, -52 + Math.sin((i / 8) * Math.PI) * 26])
  .map(([x, y]) => form(`M${x - 5} ${y}h10l-5 15Z`, '#fffaf0', 1.5))
  .join('')
const suit =
  line('M-44 -2V-40M48 -2V-40', { stroke: '#ff8f4d', 'stroke-width': 9 }) +
  form('M-20 -36H24V-10H-20Z', '#5b6f8c', 2) +
  circle(-9, -23, 4.5, '#ff5b6e') +
  circle(3, -23, 4.5, '#ffd34f') +
  circle(15, -23, 4.5, '#6ecb3c')

const leaves = leaf(-4, 0, -34, 1.1, '#8fdc6a') + leaf(4, 0, 34, 1.1, '#8fdc6a') + leaf(1, 0, 0, 1.6)
/**
 * The handle reaches 8 below the origin, so the hand, drawn afterwards, closes over it. Other held
 * things follow the same rule and rise from there into negative y.
 */
const ladle =
  line('M0 8V-46', { 'stroke-width': 10 }) +
  line('M0 8V-46', { stroke: '#c3d3df', 'stroke-width': 4 }) +
  form('M-16 -62H16Q16 -40 0 -40Q-16 -40 -16 -62Z', '#c3d3df', 3)
const flask =
  form(
    'M-7 -52H7V-30L22 -4Q24 6 14 6H-14Q-24 6 -22 -4L-7 -30Z',
    '#e6f8ff',
    3,
    path('M-30 -16Q0 -22 30 -16V10H-30Z', { fill: '#ff7ac8', ...flat }) +
      circle(-5, -9, 3, '#ffd0ea', flat) +
      circle(6, -4, 2.2, '#ffd0ea', flat),
  ) + form('M-10 -57H10V-50H-10Z', '#ffffff', 1)
const compass =
  form(oval(0, -26, 23), '#ffc53d', 4) +
  circle(0, -26, 15.5, '#fffaf0') +
  path('M-4 -27L7 -39L4 -25Z', { fill: '#ee4f43', ...flat }) +
  path('M4 -25L-7 -13L-4 -27Z', { fill: '#5b6f8c', ...flat }) +
  form(oval(0, -52, 5), '#ffc53d', 1)
const staff =
  line('M0 40V-46', { 'stroke-width': 13 }) +
  line('M0 40V-46', { stroke: '#b9773a', 'stroke-width': 6.5 }) +
  form(oval(0, -54, 15, 18), '#7fd6ff', 4) +
  gleam(-5, -61, 4, 6, 20) +
  line('M-8 -36H8M-8 -30H8', { stroke: '#e8503f', 'stroke-width': 4 })
/**
 * Passed as the layer behind, so the glass does not veil the face; the ring and its gleams come in
 * front and close the helmet.
 */
const dome = path('M-74 -60C-100 -190 -44 -197 0 -197C44 -197 100 -190 74 -60Z', {
  fill: '#d6f3ff',
  'fill-opacity': 0.6,
  stroke: '#4f8fb5',
})
const ring = gleam(-66, -130, 6, 24, 12) + gleam(-54, -166, 5, 8, 38) + form('M-78 -70Q0 -38 78 -70V-52Q0 -18 -78 -52Z', '#ff8f4d', 4)

/**
 * The bars are see-through at 0.55, so where two cross the colour deepens to about 0.8, like woven
 * cloth.
 */
const checks =
  [-56, -24, 8, 40].map((x) => path(`M${x} -90h14v100h-14Z`, { fill: '#8f2f2a', opacity: 0.55 })).join('') +
  [-62, -32].map((y) => path(`M-90 ${y}h180v13h-180Z`, { fill: '#8f2f2a', opacity: 0.55 })).join('')
const mug =
  form('M-18 -34H18V0Q0 8 -18 0Z', '#fffaf0', 4) +
  line('M18 -28q14 2 0 20', { 'stroke-width': 5 }) +
  form(oval(0, -34, 18, 6), '#8a5230', 1) +
  line('M-7 -46q6 -8 0 -16M7 -46q6 -8 0 -16', { stroke: '#ffffff', 'stroke-width': 4 })
const can =
  form('M-18 -32H14V2H-18Z', '#57b6ec', 4) +
  form('M14 -16L38 -34L42 -28L14 -2Z', '#57b6ec', 2) +
  line('M-14 -32Q-2 -54 10 -32', { 'stroke-width': 4 })
const anchor =
  line('M2 -52V-16M-14 -28Q-10 -14 2 -14T18 -28M-6 -42H10', { stroke: '#ffffff', 'stroke-width': 5 }) +
  circle(2, -56, 4, 'none', { stroke: '#ffffff', 'stroke-width': 4 })
/**
 * Four bars across the whole wheel make eight handles: each is 60 long and stands out 10 beyond
 * the rim's radius of 20.
 */
const wheel =
  [0, 45, 90, 135].map((turn) => place(0, -26, line('M0 -30V30', { stroke: '#a8703f', 'stroke-width': 7 }), 1, turn)).join('') +
  circle(0, -26, 20, 'none', { 'stroke-width': 11 }) +
  circle(0, -26, 20, 'none', { stroke: '#d99a55', 'stroke-width': 6 }) +
  form(oval(0, -26, 7), '#ffd34f', 1)
const lantern =
  form('M-12 -34H12L15 0H-15Z', '#fff3b0', 3, circle(0, -14, 9, '#ffb83d', flat)) +
  form('M-16 -40H16V-33H-16Z', '#a8703f', 1) +
  line('M-8 -40Q0 -56 8 -40', { 'stroke-width': 4 })
const night = dots('-52 -20 3, -30 -44 2.4, -10 -22 3.4, 20 -40 2.6, 42 -18 3, 56 -34 2.2', '#fff3b0')
const telescope = place(
  0,
  -30,
  form('M-22 -9H12V9H-22Z', '#ffc53d', 3) + form('M12 -13H34V13H12Z', '#ffd97a', 3) + form('M-34 -6H-22V6H-34Z', '#a8703f', 2),
  1,
  -34,
)

/**
 * In each entry the arm's side has to suit the object. The can's spout points right, so the
 * gardener, whose hand is on the left, gets it with a negative x scale. The chief passes his skin
 * colour as the sleeve, which makes the arm bare.
 */
export const busts = catalogue({
  keeper: bust(heads.keeper.front, '#ffd34f', overalls, arm([76, -62], '#ffd34f', skins.light, leaves)),
  explorer: bust(heads.explorer.front, '#d8b673', '', scarf + arm([-78, -46], '#d8b673', skins.tan, compass)),
  chef: bust(
    hosts.chef,
    '#ffffff',
    buttons,
    form(curve('-36 -70, 0 -56, 42 -70, 30 -50, 10 -46, 0 -42, -10 -46, -28 -50'), '#e8493f', 3) +
      arm([78, -58], '#ffffff', skins.tan, ladle),
  ),
  scientist: bust(hosts.scientist, '#ffffff', lapels, arm([-78, -52], '#ffffff', skins.dark, flask)),
  chief: bust(hosts.chief, '#d98a3d', fur + teeth, arm([82, -52], skins.brown, skins.brown, staff)),
  alien: bust(hosts.alien, '#e9eef5', suit, ring + arm([-80, -60], '#e9eef5', '#9be36b'), dome),
  lumberman: bust(neighbours.lumberman, '#e8604c', checks, arm([78, -50], '#e8604c', skins.light, mug)),
  gardener: bust(neighbours.gardener, '#7cc96a', buttons, arm([-74, -52], '#7cc96a', skins.tan, place(2, -4, can, [-0.78, 0.78]))),
  captain: bust(neighbours.captain, '#2f5fa8', anchor, arm([80, -50], '#2f5fa8', skins.brown, wheel)),
  mushroomGirl: bust(neighbours.mushroomGirl, '#fff1d6', scarf, arm([-78, -50], '#fff1d6', skins.light, lantern)),
  stargazer: bust(neighbours.stargazer, '#3b3f8f', night, arm([74, -56], '#3b3f8f', skins.dark, place(-4, 0, telescope, 0.8))),
})
