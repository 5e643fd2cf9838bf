/*
 * Reads, writes and deletes the messages on a tribe's board. The client names the highest id that
 * it has and gets what came after it, newest first, with times written out as text.
 */
import { isOfficer, unionRules } from '../../../src/model/rules'
import { after } from '../../lists'
import { codes, type Endpoints, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import { post } from '../../union/board'
import { forMembers, line } from './rights'

/** 2026/6/10 09:07:00, in the zone of this machine. */
const localTime = (ms: number) => new Date(ms).toLocaleString('zh-CN', { hourCycle: 'h23' })

export const board = {
  '/guild/msgBoard/getinfo': forMembers({ maxId: whole }, ({ tribe }, { maxId }) => ({
    msg: after(tribe.board, maxId)
      .map(({ at, ...message }) => ({ ...message, time: localTime(at) }))
      .reverse(),
  })),

  '/guild/msgBoard/create': forMembers({ content: line(unionRules.longestMessage) }, (seat, { content }) => {
    // A message of nothing but blanks is refused; others are posted untrimmed.
    must(content.trim())
    post(seat, content, seat.now)
  }),

  /** A message that is gone already is no reason to refuse: the game may still show it. */
  '/guild/msgBoard/delete': forMembers({ id: whole }, ({ tribe, member }, { id }) => {
    const message = tribe.board.find((one) => one.id === id)
    must(!message || message.userId === member.id || isOfficer(member.job), codes.late)
    // If none was found, no entry equals `undefined`, and the board keeps them all.
    tribe.board = tribe.board.filter((one) => one !== message)
  }),
} satisfies Endpoints
