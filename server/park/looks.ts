import { people } from '../neighbours/people'
import { oneLine } from '../net/fields'
import type { Player } from './Player'

const longestName = 12
const plainPicture = 'res/icons/head.png'

/** Other players' pages load it, so it is never an address elsewhere. */
const isFace = (address: string) => people.some(({ picture }) => picture === address)

/** What fits of a name, in whole letters: an emoji can be made of many characters. */
function shortened(name: string): string {
  let kept = ''
  for (const { segment } of new Intl.Segmenter().segment(name)) {
    if ([...kept, ...segment].length > longestName) break
    kept += segment
  }
  return kept
}

/** Gives a player the name and the picture by which others know him. */
export function dress(player: Player, name: string, picture: string) {
  const letters = shortened(oneLine(name).trim())
  // The game writes a name that it lacks as this word.
  player.name = letters && letters !== 'undefined' ? letters : `游客${player.id}`
  player.picture = isFace(picture) ? picture : plainPicture
}

/** A player as others are told of him. */
export const shownAs = ({ id, name, picture, level, vipType }: Player) => ({ userId: id, nickname: name, image: picture, level, vipType })
