/*
 * Gathers the scenes of the offer windows under one set of names: the stages, a trial ground with
 * a building on it, five gifts on festive grounds, and numbered copies from `events`.
 */
import { buildings } from '../../../buildings'
import { events, type Scene } from '../../../scenes'
import { place } from '../../../svg'
import { stages } from './stages'

/**
 * Both ends count: 0 to 9 gives ten entries, and 'gift' 1 to 5 becomes `giftbox1` to `giftbox5`.
 */
const numbered = (name: string, from: string, first: number, last: number): Record<string, Scene> =>
  Object.fromEntries(Array.from({ length: last - first + 1 }, (_, i) => [`${name}${first + i}`, events[`${from}${first + i}`]]))

export const pictures: Record<string, Scene> = {
  ...stages,
  trialGround: {
    ...stages.trialStage,
    picture: stages.trialStage.picture + place(210, 196, buildings.diamondHouse.picture, 1.42),
  },
  ...Object.fromEntries(
    Array.from({ length: 5 }, (_, i) => {
      const { width, height, picture } = events[`festive${i + 1}`]
      return [
        `giftBoxGround${i + 1}`,
        { width, height, picture: picture + place(width / 2 - 143, 88, events[`gift${i + 1}`].picture, 1.1) },
      ]
    }),
  ),
  limitedGround: events.festive4,
  ...numbered('giftbox', 'gift', 1, 5),
  ...numbered('act_font_luck_cat_', 'digit', 0, 9),
}
