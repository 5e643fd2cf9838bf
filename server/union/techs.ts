import { TechStatus } from '../../src/model/rules'
import { codes, must } from '../net/endpoint'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { techLevels, techs } from '../tables'
import { levelOf, type Tribe, tribeOf } from './Tribe'

/** The tribe's techs as the game reads them. */
export const techEntries = (tribe: Tribe) =>
  [...techs.values()].map(({ id, unlock }) => {
    const running = tribe.research.find(({ tech }) => tech === id)
    return {
      skillId: id,
      level: levelOf(tribe, id),
      status: running ? TechStatus.running : levelOf(tribe) >= unlock ? TechStatus.ready : TechStatus.locked,
      voteNum: tribe.members.filter(({ vote }) => vote === id).length,
      upEndTime: running?.until ?? 0,
    }
  })

/** What the game counts with from this reply on, and so does the server. */
export function tellTribe(desk: Desk, player: Player) {
  const tribe = tribeOf(desk, player)
  player.techs = { ...tribe?.techs }
  return { guildId: tribe?.id ?? 0, guildSkillInfo: tribe ? techEntries(tribe) : [], guildDonate: tribe?.points ?? 0 }
}

export const isReady = (tribe: Tribe, tech: number) =>
  techEntries(tribe).some(({ skillId, status }) => skillId === tech && status === TechStatus.ready)

/** Whether a tech is being researched already: another officer may have been quicker. */
export const isRunning = (tribe: Tribe, tech: number) => tribe.research.some((one) => one.tech === tech)

/** Begins the next level; those who voted for it have their vote back. */
export function research(tribe: Tribe, tech: number, now: number) {
  if (isRunning(tribe, tech)) return
  const next = techLevels.get(100 * tech + levelOf(tribe, tech) + 1)
  must(isReady(tribe, tech) && next)
  must(tribe.points >= next.pointCost, codes.late)
  tribe.points -= next.pointCost
  tribe.research.push({ tech, until: now + 1000 * next.timeCost })
  for (const member of tribe.members) if (member.vote === tech) member.vote = 0
}
