/*
 * Shows a tribe's members and log, changes its settings, and handles requests, jobs and
 * departures. The wrappers from rights.ts check the job first and hand over the seat; what changes
 * the membership is then left to the functions of membership.ts. Names, intros and signs are
 * checked by the shared readers before a handler copies them into the tribe.
 */
import { UnionJob, unionRules } from '../../../src/model/rules'
import type { Endpoints } from '../../net/endpoint'
import { among, flag, listOf, optional, whole } from '../../net/fields'
import { donationsToday } from '../../union/altar'
import { answer, applicantsOf, appoint, expel, leave } from '../../union/membership'
import { levelOf } from '../../union/Tribe'
import { forChief, forMembers, forOfficers, intro, sign, tribeName, upTo } from './rights'

/**
 * `chief` is among them, because a chief passes the tribe on by appointing another.
 */
const job = among(UnionJob.chief, UnionJob.highPriest, UnionJob.priest, UnionJob.member)

/** Members and settings. */
export const hall = {
  '/guild/getSelfInfo': forMembers({}, ({ desk, now, tribe, member }) => {
    // `toSorted` works on a copy and leaves the tribe's own order alone. A higher job has a lower
    // number and comes first; within a job, the larger donor does.
    const memberInfo = tribe.members
      .toSorted((a, b) => a.job - b.job || b.given - a.given)
      .flatMap(({ id, job, given }) => {
        const one = desk.find(id)
        // Someone without a record is missing from the list, though `memberNum` still counts him.
        if (!one) return []
        // The day's donations are kept with the player, so they are capped by what his seat here
        // has given: 300 today but 100 here shows 100.
        const todayDonate = Math.min(given, donationsToday(one, now).given)
        return { userid: id, nickname: one.name, level: one.level, image: one.picture, job, donate: given, todayDonate }
      })
    const { id, name, intro, icon, members } = tribe
    return { id, name, intro, icon, guildLevel: levelOf(tribe), memberNum: members.length, job: member.job, memberInfo }
  }),

  '/guild/loglist/info': forMembers({}, ({ tribe }) => ({ logs: tribe.log })),

  '/guild/modify/info': forChief({ name: tribeName, icon: sign }, ({ tribe }, fields) => void Object.assign(tribe, fields)),

  '/guild/getReqList': forOfficers({}, ({ desk, tribe }) => ({
    reqInfo: applicantsOf(desk, tribe).map(({ id, name, level, picture }) => ({ userId: id, nickname: name, level, image: picture })),
    levelLimit: tribe.levelLimit,
    needAgree: tribe.needAgree,
    intro: tribe.intro,
  })),

  '/guild/modify/setup': forOfficers(
    { levelLimit: upTo(unionRules.highestLevelLimit), needAgree: flag, intro },
    ({ tribe }, fields) => void Object.assign(tribe, fields),
  ),

  '/guild/joinResponse': forOfficers({ userid: whole, agree: flag }, ({ desk, tribe }, { userid, agree }) => {
    answer(desk, tribe, userid, agree)
  }),

  /** Turns applicants away: those whom the officer has seen, if he names them, since others may have asked by now. */
  '/guild/clearReq': forOfficers({ applicants: optional(listOf({ userid: whole })) }, ({ desk, tribe }, { applicants }) => {
    // An empty list turns nobody away; only a missing one means all applicants.
    for (const id of applicants?.map(({ userid }) => userid) ?? tribe.applicants) answer(desk, tribe, id, false)
  }),

  '/guild/forceExit': forChief({ userid: whole }, (seat, { userid }) => void expel(seat, userid)),

  // Only a chief may, but the second of two taps finds that he no longer is one.
  '/guild/changeJob': forMembers({ userid: whole, job }, (seat, fields) => void appoint(seat, fields.userid, fields.job)),

  '/guild/exit': forMembers({}, (seat) => void leave(seat)),
} satisfies Endpoints
