import { fighterValue, type Member, WinStatus } from '../../src/model/rules'
import { between, type Chance } from '../chance'
import { fighterLevels, fighters } from '../tables'
import { fight } from './fight'

/** How a neighbour trains for an opponent. Power alone says little about a fight, so he tries line-ups out. */

/** So many line-ups he tries: a single fighter so often, and larger ones, whose fights take longer to work out, less. */
const [tries, mostTrials] = [8, 16]
/** His lead, a share of the other's strength, changes by at most this after a try. */
const correction = 0.15

/** A line-up of these models that `against` beats about every second time. */
export function fairLineUp(against: Member[], models: number[], chance: Chance): Member[] {
  const trials = Math.ceil(mostTrials / against.length)
  let lead = 0
  const tried = Array.from({ length: tries }, () => {
    const formation = sparringLineUp(against, models, lead, chance)
    const results = Array.from({ length: trials }, () => fight(against, formation, chance).winStatus)
    const share = (status: WinStatus) => results.filter((one) => one === status).length / trials
    const ease = 2 * share(WinStatus.won) - 1
    lead += correction * ease
    return { formation, ease, miss: Math.abs(ease) + 2 * share(WinStatus.draw) }
  }).sort((a, b) => a.miss - b.miss)

  // Between single fighters the end is often certain. Then an easy and a hard one share the draws so that it evens out.
  const [best] = tried
  const opposite = tried.find(({ ease }) => ease * best.ease < 0)
  return (opposite && chance() < best.ease / (best.ease - opposite.ease) ? opposite : best).formation
}

/** As many fighters, on the same places and of about the same levels. Against a newborn, who has no skill, he uses none. */
function sparringLineUp(against: Member[], models: number[], lead: number, chance: Chance): Member[] {
  const free = [...models]
  return against.slice(0, free.length).map(({ placeId, dinosaurLevel, skill1Level, skill2Level }) => {
    const [dinosaurId] = free.splice(between(chance, 0, free.length - 1), 1)
    const { skill1Unlock, skill2Unlock } = fighters.get(dinosaurId)!
    const trained = Math.floor(dinosaurLevel + fighterValue(lead, dinosaurLevel) + chance())
    const level = Math.max(1, Math.min(fighterLevels.size, trained))
    const skill = (like: number, unlock: number) => (level < unlock ? 0 : Math.min(like, level))
    const skills = { skill1Level: skill(skill1Level, skill1Unlock), skill2Level: skill(skill2Level, skill2Unlock) }
    return { placeId, dinosaurId, dinosaurLevel: level, ...skills }
  })
}
