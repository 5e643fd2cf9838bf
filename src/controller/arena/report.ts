/*
 * Reads a fight from the top down: rounds hold actions, actions hold hits, and effects or passive
 * skills hang on several of these levels. One small reader per kind of entry is handed to the same
 * list mapper, so a missing list at any depth comes out as an empty array and callers can loop
 * without checks.
 */
import type { ActionEntry, EffectEntry, FightReport, HitEntry, PassiveEntry, RoundEntry } from '../../model/rules'
import type {
  DinosaurInColosseumFightAttackInfoVO,
  DinosaurInColosseumFightBeAttackedInfoVO,
  DinosaurInColosseumFightEffectBuffInfoVO,
  DinosaurInColosseumFightPassiveSkillVO,
  DinosaurInColosseumFightReportInfoVO,
} from '../../model/vo'

/** Gives names to the letters of a fight's report. */

/** A list that is missing counts as empty. */
const each = <From, To>(list: From[] | null | undefined, read: (entry: From) => To) => (list ?? []).map(read)

/**
 * Array.map also passes the index, which Number ignores; a reader with an optional second
 * parameter, such as parseInt, would go wrong here.
 */
const passive = ({ P1, P2, P3, P4 }: PassiveEntry): DinosaurInColosseumFightPassiveSkillVO => ({
  place: P1,
  skillId: P2,
  buffId: P3,
  buffTarget: each(P4, Number),
})

const effect = ({ U1, U2, U3, U4, U5, U6 }: EffectEntry): DinosaurInColosseumFightEffectBuffInfoVO => ({
  effectSlot: U1,
  buffId: U2,
  affectedSlot: U3,
  changedHp: U4,
  finalHp: U5,
  finalMaxHp: U6,
})

const hit = ({ E1, E2, E3, E5, E6, E7 }: HitEntry): DinosaurInColosseumFightBeAttackedInfoVO => ({
  beAttackedSlot: E1,
  changedHp: E2,
  finalHp: E5,
  dodged: E6,
  crit: E7,
  effectedPassiveSkills: each(E3, passive),
})

const action = ({ A, B, C, D, E, F, G }: ActionEntry): DinosaurInColosseumFightAttackInfoVO => ({
  attackSlot: A,
  skillId: D,
  powerValue: G,
  buffBeforeAction: each(B, effect),
  buffAfterAction: each(F, effect),
  effectedPassiveSkills: each(C, passive),
  attackResult: each(E, hit),
})

const round = ({ S, T, N, Z }: RoundEntry): DinosaurInColosseumFightReportInfoVO => ({
  buffBeforeRound: each(S, effect),
  attackInfo: each(T, action),
  buffAfterRound: each(N, effect),
  buffDeletedAfterRound: each(Z, ({ Z1, Z2 }) => ({ effectSlot: Z1, buffId: Z2 })),
})

/**
 * Without a report, both optional chains give undefined, and the result is two empty lists.
 */
export const parseReport = (report?: FightReport) => ({
  rounds: each(report?.warRoundReportList, round),
  passiveSkills: each(report?.skillEffectInWarStartList, passive),
})
