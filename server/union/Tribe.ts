import { UnionBuffType, type UnionJob, UnionLogType } from '../../src/model/rules'
import { append } from '../lists'
import { codes, must } from '../net/endpoint'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'

export interface Member {
  id: number
  job: UnionJob
  /** All that he has contributed to this tribe. */
  given: number
  /** The tech that he would like next; 0 for none. */
  vote: number
}

/** An entry of the tribe's log. The names are the game's. */
export interface LogEntry {
  type: UnionLogType
  name: string
  oppname: string
  param1: number
  param2: number
}

/** A message on the board, with its writer as he was then. */
export interface Message {
  id: number
  userId: number
  image: string
  nickname: string
  level: number
  content: string
  at: number
}

const blank = (id: number) => ({
  id,
  name: '',
  intro: '',
  icon: 0,
  levelLimit: 0,
  needAgree: true,
  /** When somebody last joined or donated: lively tribes are recommended first. */
  active: 0,
  /** Points pay for research. */
  points: 0,
  /** In the order in which they came. */
  members: [] as Member[],
  /** Ids of those who have asked to join. */
  applicants: [] as number[],
  /** Levels by tech id. */
  techs: {} as Record<number, number>,
  research: [] as { tech: number; until: number }[],
  log: [] as LogEntry[],
  board: [] as Message[],
})

export type Tribe = ReturnType<typeof blank>

export const tribes = kind<Tribe>({ name: 'tribe', blank, indexes: ['name', 'active'], settle: finishResearch })

/** The tech whose level is the tribe's. */
export const hall = 100 + UnionBuffType.ADD_MEMBER

export const levelOf = ({ techs }: Tribe, tech = hall) => techs[tech] ?? 0

const longestLog = 50

export function log(tribe: Tribe, type: UnionLogType, fields: Partial<LogEntry>) {
  append(tribe.log, { type, name: '', oppname: '', param1: 0, param2: 0, ...fields }, longestLog)
}

function finishResearch(tribe: Tribe, now: number) {
  for (const { tech } of tribe.research.filter(({ until }) => until <= now).sort((a, b) => a.until - b.until)) {
    const level = levelOf(tribe, tech) + 1
    tribe.techs[tech] = level
    if (tech === hall) log(tribe, UnionLogType.tribeLevel, { param1: level })
    else log(tribe, UnionLogType.researched, { param1: tech, param2: level })
  }
  tribe.research = tribe.research.filter(({ until }) => until > now)
}

export const tribeOf = (desk: Desk, { union }: Player) => (union.id ? desk.open(tribes, union.id) : undefined)

export const memberOf = ({ members }: Tribe, id: number) => members.find((one) => one.id === id)

/** A player in his tribe. */
export interface Seat {
  desk: Desk
  player: Player
  tribe: Tribe
  member: Member
}

/** Refuses those who are in none. */
export function seatOf(desk: Desk, player: Player): Seat {
  const tribe = tribeOf(desk, player)
  const member = tribe && memberOf(tribe, player.id)
  must(tribe && member, codes.noMember)
  return { desk, player, tribe, member }
}
