import { dayLength, FriendLogType, UnionJob, UnionLogType, unionMemberCap } from '../../src/model/rules'
import { append } from '../lists'
import { codes, must } from '../net/endpoint'
import type { Player } from '../park/Player'
import { dropChannel } from '../social/chat'
import { note } from '../social/friendLog'
import type { Desk } from '../store/Desk'
import { dropEntries } from './contest'
import { takeRankPrizes } from './gifts'
import { levelOf, log, memberOf, type Seat, type Tribe, tribeOf, tribes } from './Tribe'

/** Coming, going, and who has which job. */

const mostApplicants = 50
const places: Partial<Record<UnionJob, number>> = { [UnionJob.highPriest]: 2, [UnionJob.priest]: 4 }

export const hasRoom = (tribe: Tribe) => tribe.members.length < unionMemberCap(levelOf(tribe))

const nameOf = (desk: Desk, id: number) => desk.find(id)?.name ?? ''

export function admit(tribe: Tribe, player: Player, now: number, job = UnionJob.member) {
  must(hasRoom(tribe), codes.tribeFull)
  player.union.id = tribe.id
  // One who began anew after his record was damaged gets his old seat back.
  if (!memberOf(tribe, player.id)) tribe.members.push({ id: player.id, job, given: 0, vote: 0 })
  tribe.applicants = tribe.applicants.filter((id) => id !== player.id)
  tribe.active = now
  log(tribe, UnionLogType.joined, { name: player.name })
}

export function found(desk: Desk, founder: Player, fields: Partial<Tribe>): Tribe {
  const tribe = desk.add(tribes, fields)
  admit(tribe, founder, desk.now, UnionJob.chief)
  return tribe
}

/** Tells whether he is a member at once. */
export function apply(desk: Desk, tribe: Tribe, player: Player): boolean {
  must(!tribeOf(desk, player))
  must(desk.now >= player.union.barredUntil, codes.justLeft)
  must(player.level >= tribe.levelLimit, codes.levelLimit)
  must(hasRoom(tribe), codes.tribeFull)
  if (!tribe.needAgree) admit(tribe, player, desk.now)
  else if (!tribe.applicants.includes(player.id)) append(tribe.applicants, player.id, mostApplicants)
  return !tribe.needAgree
}

/** The players who have asked to join and could still come: a player may ask several tribes. */
export const applicantsOf = (desk: Desk, tribe: Tribe) =>
  desk.findAll(tribe.applicants).filter((one) => !tribeOf(desk, one) && desk.now >= one.union.barredUntil)

/** A request that has lapsed is only struck off. */
export function answer(desk: Desk, tribe: Tribe, applicantId: number, agrees: boolean) {
  const applicant = applicantsOf(desk, tribe).find(({ id }) => id === applicantId)
  if (applicant && agrees) admit(tribe, applicant, desk.now)
  else if (applicant) note(applicant, FriendLogType.tribeDeclined, tribe)
  tribe.applicants = tribe.applicants.filter((id) => id !== applicantId)
}

function remove(desk: Desk, tribe: Tribe, memberId: number) {
  tribe.members = tribe.members.filter(({ id }) => id !== memberId)
  const player = desk.find(memberId)
  if (player?.union.id === tribe.id) player.union.id = 0
}

/** A chief is followed by the highest of the others who has been there longest; the last member takes the tribe with him. */
export function leave({ desk, tribe, player, member }: Seat) {
  remove(desk, tribe, player.id)
  player.union.barredUntil = desk.now + dayLength
  player.techs = {}
  log(tribe, UnionLogType.left, { name: player.name })
  const [heir] = tribe.members.toSorted((a, b) => a.job - b.job)
  if (!heir) dissolve(desk, tribe)
  else if (member.job === UnionJob.chief) {
    heir.job = UnionJob.chief
    log(tribe, UnionLogType.succeeded, { oppname: nameOf(desk, heir.id) })
  }
}

function dissolve(desk: Desk, { id }: Tribe) {
  desk.remove(tribes, id)
  dropChannel(desk, id)
  dropEntries(desk, id)
}

/** His techs last until his game is told: it would go on counting with them. Who has left by himself is gone as well. */
export function expel({ desk, tribe, member, player }: Seat, id: number) {
  must(id !== member.id)
  if (!memberOf(tribe, id)) return
  const fellow = desk.find(id)
  if (fellow) takeRankPrizes(desk, tribe, fellow)
  remove(desk, tribe, id)
  log(tribe, UnionLogType.expelled, { name: player.name, oppname: nameOf(desk, id) })
}

/** A chief who hands over his place becomes a plain member. */
export function appoint({ desk, tribe, member }: Seat, id: number, job: UnionJob) {
  const fellow = memberOf(tribe, id)
  if (fellow?.job === job) return
  must(fellow !== member)
  must(fellow && member.job === UnionJob.chief, codes.late)
  must(tribe.members.filter((one) => one.job === job).length < (places[job] ?? Number.POSITIVE_INFINITY), codes.jobFull)
  const change = job < fellow.job ? UnionLogType.promoted : UnionLogType.demoted
  log(tribe, job === UnionJob.chief ? UnionLogType.newChief : change, { name: nameOf(desk, id), param1: job })
  if (job === UnionJob.chief) member.job = UnionJob.member
  fellow.job = job
}
