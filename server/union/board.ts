import { unionRules } from '../../src/model/rules'
import { kind } from '../store/kind'
import type { Seat } from './Tribe'

/** Ids rise across all tribes. */
const numbering = kind({ name: 'boardNumbering', blank: (id) => ({ id, last: 0 }) })

export function post({ desk, tribe, player }: Seat, content: string, at: number) {
  const { id: userId, picture: image, name: nickname, level } = player
  const id = ++desk.openOrBlank(numbering).last
  tribe.board = [...tribe.board, { id, userId, image, nickname, level, content, at }].slice(-unionRules.messages)
}
