/*
 * Works out a whole fight at once and returns it as a report for playback. `fight` turns members
 * into combatants, sets off the starting passives and plays rounds until a side has fallen or the
 * rounds run out. In a round each standing fighter acts through `act`, which strikes or heals;
 * then buffs are felt and aged. The combatants are changed in place all along, so entries must be
 * made in the order in which things happen.
 */
import {
  type ActionEntry,
  basicAttack,
  ConstForGame,
  type FightOutcome,
  type HitEntry,
  type Member,
  mostRounds,
  placesOfSide,
  type RoundEntry,
  skillValue,
  WinStatus,
} from '../../src/model/rules'
import type { Chance } from '../chance'
import { Combatant, type Skill } from './Combatant'

/** When a passive skill gives its buff. */
const triggers = { start: 1, hit: 3 }
/** The `ffFaction` of a skill that heals. */
const ownSide = 1

const standing = (side: Combatant[]) => side.filter(({ stands }) => stands)
const byPlace = (a: Combatant, b: Combatant) => a.place - b.place
const percentOf = (skill: Skill) => skillValue(skill.effect1Param, skill.effect1Grow, skill.level)
const setOff = (owner: Combatant, trigger: number) => (owner.passive?.triggerType === trigger ? owner.receive(owner.passive, owner) : [])

/** Decides a fight. Defenders begin with full health, and so do attackers whose place has none in `health`. */
export function fight(attacking: Member[], defending: Member[], chance: Chance, health: number[] = []): FightOutcome {
  // A missing health is undefined, so the combatant's default applies and is cut to its maximum.
  // Sorting by place matters later: blows go to the first foes in the list.
  const attackers = attacking.map((one) => new Combatant(one, one.placeId, health[one.placeId - 1])).sort(byPlace)
  const defenders = defending.map((one) => new Combatant(one, placesOfSide + one.placeId)).sort(byPlace)
  const healthByPlace = () => Array.from({ length: placesOfSide }, (_, i) => attackers.find(({ place }) => place === i + 1)?.health ?? 0)

  // Has to be read before the rounds, which change the health of these same combatants.
  const oriHp = healthByPlace()
  const skillEffectInWarStartList = [...attackers, ...defenders].flatMap((one) => setOff(one, triggers.start))
  const warRoundReportList: RoundEntry[] = []
  while (isOpen(attackers, defenders) && warRoundReportList.length < mostRounds)
    warRoundReportList.push(round(attackers, defenders, chance))

  // Defenders are looked at first: if buffs fell the last fighter of both sides at the end of a
  // round, the attackers win.
  const winStatus = !standing(defenders).length ? WinStatus.won : !standing(attackers).length ? WinStatus.lost : WinStatus.draw
  return { winStatus, oriHp, leftHp: healthByPlace(), report: { skillEffectInWarStartList, warRoundReportList } }
}

const isOpen = (...sides: Combatant[][]) => sides.every((side) => side.some(({ stands }) => stands))

function round(attackers: Combatant[], defenders: Combatant[], chance: Chance): RoundEntry {
  const all = [...attackers, ...defenders]
  const T: ActionEntry[] = []
  // The sort is stable, so at equal speed attackers go before defenders, and lower places before
  // higher ones.
  for (const actor of all.toSorted((a, b) => b.speed - a.speed)) {
    const [friends, foes] = attackers.includes(actor) ? [attackers, defenders] : [defenders, attackers]
    if (actor.stands) T.push(act(actor, standing(friends), standing(foes), chance))
    // The fight ends in mid-round, so buffs are neither felt nor aged any more.
    if (!isOpen(foes)) return { S: [], T, N: [], Z: [] }
  }
  // Buffs are felt before they age, so one given for 2 rounds in round 1 works at the end of
  // rounds 1 and 2, and ends with the second.
  const N = all.flatMap((one) => one.feelBuffs())
  const Z = standing(all).flatMap((one) => one.ageBuffs().map((buff) => ({ Z1: one.place, Z2: buff })))
  return { S: [], T, N, Z }
}

function act(actor: Combatant, friends: Combatant[], foes: Combatant[], chance: Chance): ActionEntry {
  // The skill is chosen before rage changes. Without an active skill, rage stays full and the
  // fighter keeps to basic attacks.
  const skill = actor.rage === ConstForGame.FIGHT_MAX_POWER ? actor.active : undefined
  actor.rage = skill ? 0 : Math.min(ConstForGame.FIGHT_MAX_POWER, actor.rage + 1)
  const E =
    skill?.ffFaction === ownSide
      ? weakest(friends, skill.ffNum).map((friend) => heal(actor, friend, skill))
      : foes.slice(0, skill?.ffNum ?? 1).map((foe) => strike(actor, foe, skill, chance))
  return { A: actor.place, D: skill?.id ?? basicAttack, G: actor.rage, B: [], C: [], E, F: [] }
}

const weakest = (side: Combatant[], count: number) => side.toSorted((a, b) => a.health / a.most - b.health / b.most).slice(0, count)

function heal(actor: Combatant, friend: Combatant, skill: Skill): HitEntry {
  // A percentage of the friend's own maximum. The entry tells the full gain even if health is
  // capped: 180 for a friend at 800 of 900, who ends at 900.
  const gain = friend.share(percentOf(skill))
  friend.change(gain)
  return { E1: friend.place, E2: gain, E3: friend.receive(skill, actor), E5: friend.health, E6: false, E7: false }
}

function strike(actor: Combatant, foe: Combatant, skill: Skill | undefined, chance: Chance): HitEntry {
  if (100 * chance() < foe.row.dodge) return { E1: foe.place, E2: 0, E3: [], E5: foe.health, E6: true, E7: false }
  const isCritical = 100 * chance() < actor.row.crit
  // Equal attack and defence halve the attack: 200 against 200 gives 100, then spread from 90 to
  // just under 110.
  const blow = (actor.attack ** 2 / (actor.attack + foe.defence)) * (0.9 + 0.2 * chance())
  const loss = Math.max(1, Math.floor(blow * (skill ? percentOf(skill) / 100 : 1) * (isCritical ? 2 : 1)))
  foe.change(-loss)
  // Comes after the loss, since a fallen foe takes no buffs. The attacker's buff goes first, so
  // the foe's own passive adds nothing if it would give the same one.
  const E3 = [...foe.receive(skill, actor), ...setOff(foe, triggers.hit)]
  return { E1: foe.place, E2: -loss, E3, E5: foe.health, E6: false, E7: isCritical }
}
