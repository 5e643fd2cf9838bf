import { GoodsCostType, UnionJob, unionRules } from '../../../src/model/rules'
import { codes, type Endpoints, endpoint, must } from '../../net/endpoint'
import { text, whole } from '../../net/fields'
import { pay } from '../../park/purse'
import type { Desk } from '../../store/Desk'
import { apply, found } from '../../union/membership'
import { levelOf, memberOf, type Tribe, tribeOf, tribes } from '../../union/Tribe'
import { tellTribe } from '../../union/techs'
import { intro, sign, tribeName } from './rights'

/** The way into a tribe. */

const listed = 20

const liveliest = (desk: Desk) => desk.select(tribes, { by: 'active', highestFirst: true }, listed)

const listEntry = (tribe: Tribe) => {
  const { id, name, icon, members } = tribe
  return { id, name, icon, level: levelOf(tribe), memberNum: members.length }
}

function existing(desk: Desk, id: number): Tribe {
  const tribe = desk.open(tribes, id)
  must(tribe, codes.late)
  return tribe
}

export const finding = {
  '/guild/recommend': endpoint({}, ({ desk, player }) => {
    const own = tribeOf(desk, player)
    const others = liveliest(desk).filter((one) => one !== own)
    return { guildid: own?.id ?? 0, guilds: others.map(listEntry) }
  }),

  /** Any tribe is found by the beginning of its name, a recommended one by any part of it. */
  '/guild/search': endpoint({ name: text }, ({ desk }, { name }) => {
    const wanted = name.trim()
    const beginning = desk.select(tribes, { by: 'name', from: wanted, to: `${wanted}\u{10ffff}` }, listed)
    const matches = new Set([...beginning, ...liveliest(desk).filter((one) => one.name.includes(wanted))])
    return { guilds: [...matches].slice(0, listed).map(listEntry) }
  }),

  '/guild/info': endpoint({ id: whole }, ({ desk }, { id }) => {
    const tribe = existing(desk, id)
    const chief = desk.find(tribe.members.find(({ job }) => job === UnionJob.chief)!.id)
    const { level, ...glance } = listEntry(tribe)
    return { ...glance, guildLevel: level, intro: tribe.intro, chiefNickname: chief?.name ?? '' }
  }),

  /** Who has been taken in elsewhere while he looked at the list is led into that tribe. */
  '/guild/joinReq': endpoint({ id: whole }, ({ desk, player }, { id }) => ({
    directJoin: Boolean(tribeOf(desk, player)) || apply(desk, existing(desk, id), player),
  })),

  /** Founds a tribe. Whoever has been taken in elsewhere meanwhile is led there, and a second tap leads into the tribe of the first. */
  '/guild/create': endpoint({ name: tribeName, intro, icon: sign }, ({ desk, player }, fields) => {
    const own = tribeOf(desk, player)
    if (own) return { id: own.id, addDiamond: 0, isTakenIn: memberOf(own, player.id)?.job !== UnionJob.chief }
    must(fields.intro.trim(), codes.badIntro)
    const { id } = found(desk, player, fields)
    if (player.level < unionRules.freeFrom) pay(player, unionRules.fee, GoodsCostType.diamond)
    return { id, addDiamond: 0, diamond: player.diamonds }
  }),

  /** Answers also those who are in no tribe: the village's loading screen waits for it. */
  '/guild/getSelfBaseInfo': endpoint({}, ({ desk, player }) => {
    const tribe = tribeOf(desk, player)
    const { guildId, ...told } = tellTribe(desk, player)
    return { id: guildId, job: (tribe && memberOf(tribe, player.id)?.job) ?? UnionJob.member, ...told }
  }),
} satisfies Endpoints
