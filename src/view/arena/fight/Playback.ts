import { clock } from '../../../engine'
import type {
  DinosaurInColosseumFightAttackInfoVO,
  DinosaurInColosseumFightEffectPassiveSkillVO,
  DinosaurInColosseumFightPassiveSkillVO,
  DinosaurInColosseumFightReportInfoVO,
} from '../../../model/vo'
import type { DinosaurFightCellScript } from './DinosaurFightCellScript'

type Done = () => void
type Passives = DinosaurInColosseumFightPassiveSkillVO[]

/** After effects at a round's start, and after an action that sets nothing off. */
const pauses = { effects: 100, action: 200 }

/** Plays rounds on the fighters' cells: each step starts the next when it is over. What names an empty slot counts as played. */
export class Playback {
  constructor(private readonly dinosaurs: ReadonlyMap<number, DinosaurFightCellScript>) {}

  /** Only their icons appear. */
  addBuffsBeforeStartFight(passives: Passives): void {
    for (const { buffId, buffTarget } of passives) for (const slot of buffTarget) this.dinosaurs.get(slot)?.addNewBuff(buffId)
  }

  playRound(round: DinosaurInColosseumFightReportInfoVO, done: Done): void {
    const from = (index: number): void => {
      const action = round.attackInfo[index]
      if (action) this.doAction(action, () => from(index + 1))
      else this.endRound(round, done)
    }
    for (const effect of round.buffBeforeRound) this.dinosaurs.get(effect.affectedSlot)?.buffEffecting(effect)
    if (round.buffBeforeRound.length) this.wait(pauses.effects, () => from(0))
    else from(0)
  }

  /** What the cells are playing ends with them. */
  stop(): void {
    clock.clearAll(this)
  }

  private endRound({ buffAfterRound, buffDeletedAfterRound }: DinosaurInColosseumFightReportInfoVO, done: Done): void {
    for (const effect of buffAfterRound) this.dinosaurs.get(effect.affectedSlot)?.buffEffecting(effect)
    for (const buff of buffDeletedAfterRound) this.dinosaurs.get(buff.effectSlot)?.removeBuff(buff)
    done()
  }

  private doAction(action: DinosaurInColosseumFightAttackInfoVO, done: Done): void {
    const end = () => {
      for (const effect of action.buffAfterAction) this.dinosaurs.get(effect.effectSlot)?.buffEffecting(effect)
      done()
    }
    const afterHits = () => {
      const passives = action.attackResult.flatMap((hit) => hit.effectedPassiveSkills)
      if (passives.length) this.playPassives(passives, end)
      else this.wait(pauses.action, end)
    }
    for (const effect of action.buffBeforeAction) this.dinosaurs.get(effect.effectSlot)?.buffEffecting(effect)
    this.playPassives(action.effectedPassiveSkills, () => this.doAttack(action, afterHits))
  }

  private doAttack({ attackSlot, skillId, powerValue, attackResult }: DinosaurInColosseumFightAttackInfoVO, done: Done): void {
    this.dinosaurs.get(attackSlot)?.attack(powerValue)
    const hits = attackResult.filter((hit) => this.dinosaurs.has(hit.beAttackedSlot))
    together(hits, (hit, over) => this.dinosaurs.get(hit.beAttackedSlot)!.beAttacked(skillId, hit, over), done)
  }

  private playPassives(passives: Passives, done: Done): void {
    const effects = merged(passives).filter(({ target }) => this.dinosaurs.has(target))
    together(effects, ({ target, skillId, buffIds }, over) => this.dinosaurs.get(target)!.effectPassiveSkill(skillId, buffIds, over), done)
  }

  private wait(ms: number, then: Done): void {
    clock.once(ms, this, then)
  }
}

/** Starts all at once, and goes on when the last is over. */
function together<T>(all: T[], start: (one: T, over: Done) => void, done: Done): void {
  let left = all.length
  if (left === 0) done()
  for (const one of all) start(one, () => --left || done())
}

/** One effect for each fighter: that of the highest skill, with the buffs of all. */
function merged(passives: Passives): DinosaurInColosseumFightEffectPassiveSkillVO[] {
  return [...new Set(passives.flatMap(({ buffTarget }) => buffTarget))].map((target) => {
    const own = passives.filter(({ buffTarget }) => buffTarget.includes(target))
    return { target, skillId: Math.max(...own.map(({ skillId }) => skillId)), buffIds: own.map(({ buffId }) => buffId) }
  })
}
