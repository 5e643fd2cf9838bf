/*
 * Draws four effects, each as a function of the moment `m` that `film` turns into a moving
 * picture. Nothing is remembered between moments: every position, size and opacity is worked out
 * anew from `m`, with fixed shifts per index so that the pieces don't move in step. Repeated
 * motion comes from taking a sum modulo 1, and layers are simply strings added from back to front.
 * The countdown differs in that it cuts `m` into beats and shows either a number or the final
 * burst.
 */
import { flat, leaf } from '../../people/draw'
import { footprint } from '../../people/heads'
import { circle, ellipse, path, place, shade } from '../../svg'
import { digit } from '../digits'
import { around, confetti, draw, glow, rays, short, sparkle, star } from '../paint'
import { film, mix, out, part, pop, seen, swell } from './motion'
import { blast, chevron, dashes, edged, fly, plumpStar } from './pieces'

/** What helps or hinders a dinosaur, and the countdown before a fight. */

const plus = (size: number) =>
  edged(
    path(
      `M${-size * 0.32} ${-size}h${size * 0.64}v${size * 0.68}h${size * 0.68}v${size * 0.64}h${-size * 0.68}v${size * 0.68}h${-size * 0.64}v${-size * 0.68}h${-size * 0.68}v${-size * 0.64}h${size * 0.68}Z`,
      { fill: '#ffffff' },
    ),
    5,
    '#2f8f3a',
  )

/** Leaves rise around the wounded in a spiral. */
export const heal = film(16, (m) => {
  // Fades in over the first 0.14 and out from 0.84. The leaves travel 1.1 rounds, so they don't
  // end where they began, and the fade covers that.
  const here = part(m, 0, 0.14) * (1 - part(m, 0.84, 1))
  // Called twice, before and after the cross. Each call works out all nine leaves but returns just
  // those on its own side, so a leaf seems to pass behind the cross and then before it.
  const rising = (front: boolean) =>
    draw(9, (i) => {
      // At m = 0.5 leaf 0 is at 0.55, while leaf 8 has passed the top and is at 0.44 of its next
      // climb.
      const up = (m * 1.1 + i / 9) % 1
      // Counted in whole circles: a leaf goes round one and a half times on its way up. The same
      // value times 360 turns the leaf itself.
      const turn = up * 1.5 + i * 0.37
      const [x, y] = around(turn, mix(88, 50, up), 22)
      // SVG counts y downwards, so a positive y is the nearer half of the ring. The comparison
      // gives each leaf to exactly one of the two calls.
      return front === y > 0
        ? place(
            x,
            mix(84, -92, up) + y,
            edged(leaf(0, 18, 0, 1.1, ['#5cc94a', '#8fe36a', '#38b56a'][i % 3]), 4, '#1f6b33'),
            swell(up) ** 0.5,
            turn * 360 + 30,
          )
        : ''
    })
  return seen(
    here,
    glow(0, 16, 116, '#9dffa0', 0.85) +
      ellipse(0, 88, 84, 20, '#d8ffd0', { ...flat, opacity: 0.6 }) +
      rising(false) +
      place(0, mix(34, -22, m), plus(30), 0.7 + 0.4 * swell(m)) +
      draw(3, (i) =>
        place([-44, 48, 8][i], mix([70, 40, 90][i], [-60, -80, -106][i], (m + i * 0.3) % 1), plus(11), swell((m + i * 0.3) % 1)),
      ) +
      rising(true) +
      draw(5, (i) => sparkle(...around(i / 5 + m * 0.3, 76, 90), 11 * swell((m * 2 + i * 0.37) % 1))),
  )
})

/** Warm light and arrows that rise. */
export const strengthen = film(14, (m) => {
  const beam = (x: number, width: number, late: number) => {
    // `m` counts once here, without a factor, so a beam at m = 1 is back where it was at m = 0 and
    // needs no fade of the whole picture.
    const up = (m + late) % 1
    return path(
      `M${x - width} 92L${x - width * 0.5} ${mix(60, -104, up)}L${x} ${mix(40, -118, up)}L${x + width * 0.5} ${mix(60, -104, up)}L${x + width} 92Z`,
      { fill: '#ffe27a', opacity: short(swell(up) * 10) / 12 },
    )
  }
  // The ring widens from 40 to 108 while its line thins from 6.5 to 0.5.
  const ring = part(m, 0, 1)
  return (
    glow(0, 20, 118, '#ffb02e', 0.9) +
    ellipse(0, 90, 90, 22, '#fff3b0', { opacity: 0.65 }) +
    ellipse(0, 90, mix(40, 108, ring), mix(10, 26, ring), 'none', { stroke: '#ffffff', 'stroke-width': 6 * (1 - ring) + 0.5 }) +
    [-66, -34, 0, 34, 66].map((x, i) => beam(x, 15, (i * 0.37) % 1)).join('') +
    draw(3, (i) => {
      // Three arrows a third of the way apart: at m = 0.5 they are at 0.5, 0.83 and 0.17 of the
      // climb.
      const up = (m + i / 3) % 1
      return seen(swell(up) ** 0.6, place(0, mix(78, -92, up), chevron(mix(52, 34, up), 30, ['#ff7a2e', '#ffb02e', '#ff5136'][i])))
    }) +
    [-78, 78]
      .map((x, i) => {
        const up = (m + 0.4 + i * 0.5) % 1
        return seen(swell(up), place(x, mix(72, -76, up), chevron(17, 14, '#ffc53d')))
      })
      .join('') +
    draw(6, (i) => sparkle((i - 2.5) * 38, mix(60, -108, (m + i * 0.41) % 1), 12 * swell((m + i * 0.41) % 1), '#fffbe0'))
  )
})

/** A dull spiral that winds inwards, with arrows that sink. */
export const weaken = film(16, (m) => {
  // The radius is divided by 62, not 59, so the last point stays about 5 from the middle and the
  // line doesn't run into the centre.
  const spiral = (turn: number) => {
    const points = Array.from({ length: 60 }, (_, i) => {
      const [x, y] = around((i / 59) * 1.45 + turn, 100 * (1 - i / 62))
      return `${short(x)} ${short(y * 0.86)}`
    })
    return path(`M${points.join('L')}`, { fill: 'none' })
  }
  const here = part(m, 0, 0.12) * (1 - part(m, 0.86, 1))
  const size = pop(part(m, 0, 0.25)) * (1 - part(m, 0.84, 1) * 0.7)
  // The two arms lie half a circle apart. Both dark edges, 22 wide, come before both coloured
  // lines, 13 wide, so no edge cuts across the other arm's colour and 4.5 of dark remains on
  // either side.
  return seen(
    here,
    glow(0, 0, 118, '#7a4fc0', 0.9) +
      place(
        0,
        0,
        edged(spiral(-m) + spiral(0.5 - m), 22, '#3d2070') + edged(spiral(-m), 13, '#b58cf0') + edged(spiral(0.5 - m), 13, '#8f6ad8'),
        size,
      ) +
      draw(3, (i) => {
        const down = (m * 1.2 + i / 3) % 1
        // The chevron points up as drawn; the scale of -1 in height mirrors it to point down.
        return seen(swell(down), place([-58, 4, 62][i], mix(-86, 92, down), place(0, 0, chevron(24, 19, '#d9c2ff'), [1, -1])))
      }),
  )
})

/**
 * By beat, not by digit: the first colour belongs to the three, the last to the one.
 */
const badge = ['#45b8f5', '#ffb02e', '#f0553f']

/** Three, two, one, and a burst that opens the fight; 400 x 300. */
export const countdown = film(
  18,
  (m) => {
    // Three beats for the numbers and one and a half for the burst. At m = 0.3 the beat is 1.35,
    // so `number` is 1, `t` is 0.35 and the digit shown is 3 - 1 = 2.
    const beat = m * 4.5
    const number = Math.floor(beat)
    const t = beat - number
    if (number < 3) {
      // The badge pops up in the first half of its beat and swells by up to a fifth in the last,
      // just before the next one replaces it.
      const size = pop(part(t, 0, 0.5)) * (1 + part(t, 0.8, 1) * 0.2)
      const colour = badge[number]
      return (
        glow(0, 0, 148, colour, 0.75) +
        seen(1 - part(t, 0.5, 1), dashes(14, mix(104, 128, t), mix(116, 146, t), '#ffffff', 6, number * 0.02)) +
        place(
          0,
          0,
          edged(path(star(12, 112, 92, 0.02), { fill: colour }), 7, '#5b3216') +
            path(star(12, 98, 82, 0.02), { fill: shade(colour, 0.35) }) +
            circle(0, 0, 74, shade(colour, 0.62)),
          size * 0.96,
          t * 12 - 6,
        ) +
        place(0, 0, digit(3 - number, colour), 1.42 * size, (1 - part(t, 0, 0.5)) * -24)
      )
    }
    const gone = out(part(beat, 3, 4.5))
    const fading = part(beat, 3.8, 4.5)
    // The burst's growth is counted from beat 2.9, though this branch starts at 3, so it already
    // has some size when it first appears. The footprint shrinks with `fading` and is left out
    // from 0.9 on.
    return (
      seen(1 - fading, glow(0, 0, 150, '#ffe27a', 1) + place(0, 0, rays(14, 150, '#ffffff', 0.75, gone * 0.06), 1)) +
      place(
        0,
        0,
        edged(blast(132, 13, ['#f0553f', '#ffb02e', '#ffe27a', '#fffdf0'], gone * 0.03, 0.18), 7),
        pop(part(beat, 2.9, 3.5)) * (1 - fading ** 2),
      ) +
      (fading < 0.9 ? place(0, 14, edged(footprint('#f0553f'), 2, '#ffffff'), 4.4 * pop(part(beat, 3, 3.6)) * (1 - fading)) : '') +
      seen(
        1 - part(beat, 4.2, 4.5),
        fly(9, gone, 60, 128, (i) => plumpStar(20, ['#ffd23f', '#7fe0ff', '#ff9ac4'][i % 3]), 0.04) +
          place(-180 * gone, -132 * gone, confetti(30, 360, 256, ['#f0553f', '#45b8f5', '#6ecb3c', '#ffd23f']), gone),
      )
    )
  },
  400,
  300,
)
