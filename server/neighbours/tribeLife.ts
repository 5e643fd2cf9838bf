/*
 * Gives the neighbours a tribal life: they found four tribes once, then donate, score, write,
 * research, and move between tribes in turns that live hands out. Most turns draw a neighbour,
 * look up his seat and pass it to the union functions with the turn's moment. A turn that can't be
 * carried out ends in a Refusal, which live passes over silently. The tribes themselves hold all
 * the state, so what players change in them shapes the next turn.
 */
import { DonationType, dayLength, donations, FriendLogType, UnionJob } from '../../src/model/rules'
import { between, type Chance, pick } from '../chance'
import { must } from '../net/endpoint'
import type { Player } from '../park/Player'
import { gain } from '../park/purse'
import type { Desk } from '../store/Desk'
import { packs } from '../tables'
import { minute } from '../time'
import { donate } from '../union/altar'
import { post } from '../union/board'
import { score } from '../union/contest'
import { bringGift } from '../union/gifts'
import { admit, answer, apply, appoint, found, hasRoom, leave } from '../union/membership'
import { memberOf, type Seat, seatOf, type Tribe, tribeOf } from '../union/Tribe'
import { isReady, research, techEntries } from '../union/techs'
import type { Habit, Turn } from './Habit'
import { neighbourIds } from './people'

/** Their four tribes: level, members with the chief first, and settings. */
const theirTribes: [level: number, members: number[], Partial<Tribe>][] = [
  [2, [1012, 1002, 1008, 1010, 1015], { name: '篝火部落', icon: 0, intro: '火堆旁总有你的位子，来了就是一家人！', needAgree: false }],
  [1, [1014, 1005, 1007, 1011], { name: '海风营地', icon: 4, intro: '不赶时间，慢慢建，欢迎新园长。', needAgree: false }],
  [3, [1003, 1013, 1016, 1018, 1019], { name: '化石研究会', icon: 8, intro: '爱恐龙的都欢迎，申请后博士很快就会批准。', needAgree: true }],
  [
    4,
    [1024, 1020, 1021, 1022, 1023],
    { name: '霸王龙联盟', icon: 12, intro: '10级以上的园长请进，我们要拿第一！', needAgree: false, levelLimit: 10 },
  ],
]

const notes = [
  '欢迎新伙伴，有事尽管说！',
  '每天记得去祭坛捐献哦。',
  '下一个科技研究什么？大家去投票吧。',
  '这期活动加把劲，宝箱就在眼前！',
  '礼物到啦，别忘了领。',
  '我家的恐龙宝宝出壳了，快来看！',
  '部落商店的大鼓摆在门口真神气。',
  '今天也是热热闹闹的一天。',
]

/**
 * The sum is paid in just before it is donated, so a turn doesn't depend on what the neighbour
 * owns.
 */
function give(seat: Seat, now: number) {
  // Their parks earn nothing that they keep.
  gain(seat.player, now, { coins: donations.coins })
  donate(seat, DonationType.coins, now)
}

/** Nothing that was written lately is written again. */
function write(seat: Seat, now: number, chance: Chance) {
  // With eight notes the last four entries are barred, so at least four remain to pick from.
  const lately = seat.tribe.board.slice(-notes.length / 2).map(({ content }) => content)
  const fresh = notes.filter((note) => !lately.includes(note))
  post(seat, pick(chance, fresh), now)
}

const seatOfNeighbour = (desk: Desk, id: number) => seatOf(desk, desk.find(id)!)

/** Refuses the turn if it falls on one who has no tribe. */
const anyMember = ({ desk, chance }: Turn) => seatOfNeighbour(desk, pick(chance, neighbourIds))

/** The tribes whose chief is a neighbour. */
const ledByThem = (desk: Desk) =>
  neighbourIds.flatMap((id) => {
    const tribe = tribeOf(desk, desk.find(id)!)
    // A tribe is listed for its chief's id and not again for its other members. One whose chief is
    // a player is left out, so nobody answers or researches in his place.
    return tribe?.members.some((one) => one.id === id && one.job === UnionJob.chief) ? [tribe] : []
  })

/** A founder's tribe draws them less the more members it has, or the liveliest would draw all. */
const enough = 10

/**
 * Keeps a neighbour whom a founder has turned away from being sent to the same door again. It goes
 * by the tribe's name, as the log does.
 */
const wasDeclined = ({ friends }: Player, { name }: Tribe) =>
  friends.log.some(({ logtype, friendnickname }) => logtype === FriendLogType.tribeDeclined && friendnickname === name)

/** They have been there for a while: what is made up for after an absence comes later. */
function foundTheirs({ desk, now: present, chance }: Turn) {
  // Turns made up for reach back less than a day: 48 of 30 minutes, or 4 of 6 hours, are the
  // longest. Dating the founding a full day back keeps its notes and donations before all of
  // theirs.
  const now = present - dayLength
  for (const [level, [chief, ...others], settings] of theirTribes) {
    const tribe = found(desk, desk.find(chief)!, settings)
    // Odd skills get the tribe's level and even ones a level less: in a tribe of level 2 that is 2
    // and 1, in one of level 1 it is 1 and 0.
    for (const { skillId } of techEntries(tribe)) tribe.techs[skillId] = skillId % 2 ? level : level - 1
    for (const id of others) admit(tribe, desk.find(id)!, now)
    // The last two of the list get the offices, once all are admitted: in the first tribe 1015 is
    // high priest and 1010 priest.
    appoint(seatOfNeighbour(desk, chief), others.at(-1)!, UnionJob.highPriest)
    appoint(seatOfNeighbour(desk, chief), others.at(-2)!, UnionJob.priest)
    for (const id of [chief, ...others]) {
      const seat = seatOfNeighbour(desk, id)
      // Points are given for a week ago as well as for the present, not for the day of the
      // founding. Level 1 draws from 100 to 300, level 4 from 100 to 600.
      for (const at of [present - 7 * dayLength, present]) score(desk, seat.player, at, 10 * between(chance, 10, 20 + 10 * level))
      give(seat, now)
    }
    for (const id of [chief, others[0]]) write(seatOfNeighbour(desk, id), now, chance)
  }
}

/**
 * The names are keys under which the last turns are stored: renaming "founding tribes" would found
 * them all a second time. Having no "every", it gets the moment 0 and so runs before the habits
 * that need a tribe.
 */
export const tribeLife: Habit[] = [
  { name: 'founding tribes', run: foundTheirs },
  { name: 'donating', every: 15 * minute, most: 48, run: (turn) => give(anyMember(turn), turn.now) },
  {
    name: 'collecting points',
    every: 30 * minute,
    most: 48,
    run: (turn) => score(turn.desk, anyMember(turn).player, turn.now, 10 * between(turn.chance, 2, 8)),
  },
  { name: 'writing on the board', every: 67 * minute, most: 12, run: (turn) => write(anyMember(turn), turn.now, turn.chance) },
  {
    name: 'bringing gifts',
    every: 45 * minute,
    most: 16,
    run: (turn) => bringGift(turn.desk, anyMember(turn).player, pick(turn.chance, [...packs.keys()].slice(0, 3)), turn.now),
  },
  {
    name: 'answering requests',
    every: minute,
    // One turn deals with everybody who waits, so missed minutes needn't be made up for. Room is
    // checked anew for each: with one place left, the first gets in and the second is declined.
    run({ desk }) {
      for (const tribe of ledByThem(desk)) for (const id of tribe.applicants) answer(desk, tribe, id, hasRoom(tribe))
    },
  },
  {
    name: 'researching',
    every: 60 * minute,
    most: 8,
    run({ desk, now, chance }) {
      const tribe = pick(chance, ledByThem(desk))
      must(tribe)
      const ready = techEntries(tribe).filter(({ skillId }) => isReady(tribe, skillId))
      // Most votes win, and among equals the lowest level: with 3 votes each, level 1 goes before
      // level 2. The sort works on the filtered copy, so the tribe's own order stays.
      const [wanted] = ready.sort((a, b) => b.voteNum - a.voteNum || a.level - b.level)
      must(wanted)
      research(tribe, wanted.skillId, now)
    },
  },
  {
    name: 'asking to join',
    every: 2 * minute,
    most: 5,
    isPersonal: true,
    // The turns are counted for each player, and his first visit brings none. With 4 members 40%
    // of the turns come to nothing; from 10 on all do, as chance stays below 1.
    run({ desk, chance, player }) {
      const { tribe, member } = seatOf(desk, player)
      if (member.job !== UnionJob.chief || chance() < tribe.members.length / enough) return
      const free = desk.findAll(neighbourIds).filter((one) => !tribeOf(desk, one) && !wasDeclined(one, tribe))
      if (free.length > 0) apply(desk, tribe, pick(chance, free))
    },
  },
  {
    // One joins a tribe, or leaves his: so there is always somebody who looks for one.
    name: 'moving on',
    every: 6 * 60 * minute,
    most: 4,
    // Chiefs and priests stay, so a tribe keeps its leaders. At the founding 19 of the 24
    // neighbours have a tribe, which leaves five to apply.
    run({ desk, chance }) {
      const one = desk.find(pick(chance, neighbourIds))!
      const tribe = tribeOf(desk, one)
      if (!tribe) apply(desk, pick(chance, ledByThem(desk)), one)
      else if (memberOf(tribe, one.id)?.job === UnionJob.member) leave(seatOf(desk, one))
    },
  },
]
