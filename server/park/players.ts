import { kind, type Upgrade } from '../store/kind'
import { beginner, type Player } from './Player'
import { settle } from './settle'

/** The keys of a player's latest wishes stood in a list of their own before they belonged to a page. */
const giveAnswersAPage: Upgrade = ({ answered = [], ...old }) => ({ ...old, pages: [{ id: 0, answered }] })

/** Real players and neighbours alike. */
export const players = kind<Player>({
  name: 'player',
  blank: beginner,
  indexes: ['honour', 'level', 'name', 'arena.power'],
  upgrades: [giveAnswersAPage],
  settle,
})
