import { type EffectEntry, fighterValue, knockedOut, type Member, type PassiveEntry, skillValue } from '../../src/model/rules'
import { buffs, fighters, type SkillRow, skills } from '../tables'

/** What a buff does, by the `effect` of its row. */
const effects = { attack: 1, defence: 2, harm: 3, healing: 4 }

export type Skill = SkillRow & { level: number }

interface Buff {
  id: number
  effect: number
  percent: number
  roundsLeft: number
}

const learnt = (id: number, level: number): Skill | undefined => (level > 0 ? { ...skills.get(id)!, level } : undefined)

/** A fighter for as long as a fight lasts. */
export class Combatant {
  readonly row
  readonly most: number
  readonly speed: number
  readonly active?: Skill
  readonly passive?: Skill
  health: number
  rage = 0
  private readonly level: number
  private buffs: Buff[] = []

  constructor(
    { dinosaurId, dinosaurLevel, skill1Level, skill2Level }: Member,
    /** Its place, as the report names it. */
    readonly place: number,
    health = Number.POSITIVE_INFINITY,
  ) {
    this.row = fighters.get(dinosaurId)!
    this.level = dinosaurLevel
    this.most = fighterValue(this.row.hpGrow, dinosaurLevel)
    this.speed = fighterValue(this.row.speedGrow, dinosaurLevel)
    this.active = learnt(this.row.skill1, skill1Level)
    this.passive = learnt(this.row.skill2, skill2Level)
    this.health = this.bounded(health)
  }

  get stands(): boolean {
    return this.health > knockedOut
  }

  get attack(): number {
    return this.raised(this.row.attackGrow, effects.attack)
  }

  get defence(): number {
    return this.raised(this.row.defenseGrow, effects.defence)
  }

  /** So many percent of its most health. */
  share(percent: number): number {
    return Math.max(1, Math.floor((this.most * percent) / 100))
  }

  change(by: number): void {
    this.health = this.bounded(this.health + by)
  }

  /** Takes the buff that somebody's skill leaves, if there is one and it is new. */
  receive(skill: Skill | undefined, from: Combatant): PassiveEntry[] {
    const row = skill && buffs.get(skill.buff1Id)
    if (!row || !this.stands || this.buffs.some(({ id }) => id === row.id)) return []
    const percent = skillValue(skill.buff1Param, skill.buff1Grow, skill.level)
    this.buffs.push({ id: row.id, effect: row.effect, percent, roundsLeft: skill.buff1Round })
    return [{ P1: from.place, P2: skill.id, P3: row.id, P4: [this.place] }]
  }

  /** Health that buffs take or give at the end of a round. */
  feelBuffs(): EffectEntry[] {
    return this.buffs.flatMap(({ id, effect, percent }) => {
      if (!this.stands || (effect !== effects.harm && effect !== effects.healing)) return []
      const change = (effect === effects.harm ? -1 : 1) * this.share(percent)
      this.change(change)
      return { U1: this.place, U2: id, U3: this.place, U4: change, U5: this.health, U6: this.most }
    })
  }

  /** Counts a round, and tells the buffs that have ended with it. */
  ageBuffs(): number[] {
    for (const buff of this.buffs) buff.roundsLeft -= 1
    const ended = this.buffs.filter(({ roundsLeft }) => roundsLeft <= 0)
    this.buffs = this.buffs.filter((buff) => !ended.includes(buff))
    return ended.map(({ id }) => id)
  }

  private raised(grow: number, effect: number): number {
    const percent = this.buffs.find((buff) => buff.effect === effect)?.percent ?? 0
    return fighterValue(grow, this.level) * (1 + percent / 100)
  }

  private bounded(health: number): number {
    return Math.max(knockedOut, Math.min(this.most, health))
  }
}
