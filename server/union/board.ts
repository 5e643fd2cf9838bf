/*
 * Adds a member's message to his tribe's board, which keeps a limited number.
 */
import { unionRules } from '../../src/model/rules'
import { append } from '../lists'
import { shownAs } from '../park/looks'
import { kind } from '../store/kind'
import type { Seat } from './Tribe'

/** The ids of messages rise across all tribes. */
const numbering = kind({ name: 'boardNumbering', blank: (id) => ({ id, last: 0 }) })

export function post({ desk, tribe, player }: Seat, content: string, at: number) {
  const { userId, image, nickname, level } = shownAs(player)
  // Raised before use, so the first id is 1, and deleting a message doesn't free its number.
  const id = ++desk.openOrBlank(numbering).last
  append(tribe.board, { id, userId, image, nickname, level, content, at }, unionRules.messages)
}
