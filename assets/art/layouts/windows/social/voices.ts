import { busts } from '../../../people/busts'
import { glow, rays } from '../../../scenes/paint'
import type { Scene } from '../../../scenes/screens'
import { bush, fern } from '../../../scenes/screens/land'
import { circle, type Look, path, place } from '../../../svg'
import { brown } from '../../../ui/free'
import { icons } from '../../../ui/icons'
import { skin } from '../../../ui/skin'

/** Who speaks to the player, and what points at things. */

/** A bust in a round window of light, behind a low hedge; head and hand reach beyond the ring. */
function voice(bust: string, sky: string, name: string, bloom: string): Scene {
  const [x, y, r] = [150, 142, 96]
  const clip = `voice${name}`
  const disc = (radius: number, dy = 0) => circle(x, y + dy, radius, '#000000')
  const bushes = [
    [x - 70, 248, 0.66],
    [x + 70, 248, 0.66],
    [x, 254, 0.8],
  ].map(([bx, by, size], i) => bush(bx, by, size, i < 2 ? '#4fae4a' : '#62c154', bloom))
  return {
    width: 300,
    height: 262,
    picture:
      [-1, 1]
        .map((side) => place(x + side * 56, 254, bush(0, 0, 1, '#3f9a4a') + fern(side * 14, -2, 0.66, '#4fae4a', side * 18)))
        .join('') +
      circle(x, y + 6, r, '#a8661c', { stroke: brown, 'stroke-width': 3.5 }) +
      circle(x, y, r, '#ffc64a', { stroke: brown, 'stroke-width': 3.5 }) +
      `<clipPath id="${clip}">${disc(r - 10)}</clipPath><g clip-path="url(#${clip})">` +
      disc(r).replace('#000000', sky) +
      place(x, y, rays(14, r, '#ffffff', 0.4) + glow(0, 0, r, '#ffffff', 0.5)) +
      '</g>' +
      circle(x, y, r - 10, 'none', { stroke: brown, 'stroke-width': 3 }) +
      place(x - 4, 236, bust, 1.06) +
      bushes.join(''),
  }
}

const arrow = 'M32 14Q32 12 34 12H62Q64 12 64 14V50H81Q85 51 82 54L50 86Q48 88 46 86L14 54Q11 51 15 50H32Z'
const edged = (width: number, colour: string, look: Look = {}) =>
  path(arrow, { fill: colour, stroke: colour, 'stroke-width': width, 'stroke-linejoin': 'round', ...look })

/** A bright arrow with a white rim, so that it stands out on every ground; it points down. */
const pointer: Scene = {
  width: 96,
  height: 104,
  picture:
    place(0, 4, edged(19, '#3a2008', { opacity: 0.25 })) +
    edged(18, '#ffffff') +
    edged(6, brown) +
    path(arrow, { fill: '#ffb02e' }) +
    path('M48 82L80 52H64V16H48Z', { fill: '#f08a1c', opacity: 0.55 }) +
    path('M40 22V48', { stroke: '#ffffff', 'stroke-width': 7, 'stroke-linecap': 'round', opacity: 0.75 }),
}

/** The corner of a speech bubble that points to who speaks, on the left; it covers the bubble's edge. */
const tail: Scene = {
  width: 44,
  height: 48,
  picture:
    path('M42 2H36Q26 20 4 30Q24 42 36 42H42Z', { fill: '#fff0cc' }) +
    path('M36 2Q26 20 4 30Q24 42 36 42', { fill: 'none', stroke: brown, 'stroke-width': 3, 'stroke-linejoin': 'round' }),
}

export const voices: Record<string, Scene> = {
  keeperVoice: voice(busts.keeper, '#8fd8f5', 'Keeper', '#ffffff'),
  chiefVoice: voice(busts.chief, '#ffd98a', 'Chief', '#ff9ac4'),
  guidePointer: pointer,
  bubbleTail: tail,
  goThere: { width: 58, height: 62, picture: skin.roundButton(56, 'green').picture + place(12, 11, icons.right, 0.5) },
}
