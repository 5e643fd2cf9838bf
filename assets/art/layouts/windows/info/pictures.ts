/*
 * Draws the balloons and the party popper that the level-up window places by name as icons.
 */
import type { Scene } from '../../../scenes'
import { balloon } from '../../../scenes/events/gifts'
import { place } from '../../../svg'
import { free } from '../../../ui/free'

/** Three balloons on their strings. */
const balloons = (...colours: string[]): Scene => {
  // Place and size come from the colour's index in lists of three, so exactly three colours must
  // be passed.
  const all = colours.map((colour, i) => balloon([-42, 40, 0][i], [-14, -26, -64][i], [0.9, 0.8, 1][i], colour))
  return { width: 190, height: 250, picture: place(95, 120, all.join('')) }
}

export const pictures: Record<string, Scene> = {
  balloonsLeft: balloons('#45b8f5', '#6ecb3c', '#f0553f'),
  balloonsRight: balloons('#ff8fc0', '#ffc53d', '#b07cf0'),
  party: { width: 64, height: 64, picture: place(32, 32, free('party-popper', 58)) },
}
