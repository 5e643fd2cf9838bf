/*
 * Tests fights through their reports. A small model of the field is built from the line-ups and
 * the starting health, then each entry of the report is applied to it in playback order, and each
 * rule that fails is noted by name. Random fights and the tutorial's recorded one go through this
 * same check. The last tests fix the chance instead, to pin down exact damage, turn order and the
 * effect of two passive skills.
 */
import { existsSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { tutorialFight } from '../../assets/tables/tables/arena'
import { type EffectEntry, type FightOutcome, fighterValue, type Member, type PassiveEntry, WinStatus } from '../../src/model/rules'
import { between, type Chance, pick, seeded } from '../chance'
import { buffs, fighters } from '../tables'
import { fight } from './fight'

const films = new Map<number, string>(
  JSON.parse(readFileSync('res/configs/game_config.json', 'utf8')).skill.map(({ id, ani }: { id: number; ani: string }) => [id, ani]),
)
/**
 * Only skills whose animation file exists are in here; a report that names another one breaks a
 * rule below.
 */
const playable = new Set([...films].filter(([, film]) => existsSync(`res/ani/${film}.ani`)).map(([id]) => id))

const mostOf = ({ dinosaurId, dinosaurLevel }: Member) => fighterValue(fighters.get(dinosaurId)!.hpGrow, dinosaurLevel)

/** Follows a report as the playback does, and names every rule of it that is broken. */
function faultsOf(attacking: Member[], defending: Member[], { oriHp, leftHp, winStatus, report }: FightOutcome): string[] {
  const faults: string[] = []
  // Notes a failure and goes on rather than throwing, so one pass collects the broken rules of the
  // whole fight.
  const rule = (name: string, holds: unknown) => holds || faults.push(name)
  const enter = (one: Member, health: number) => ({ ...one, health, most: mostOf(one), rage: 0, buffs: new Set<number>() })
  // Attackers keep places 1 to 4 and defenders move to 5 to 8, so "place > 4" tells the sides
  // apart from here on.
  const field = new Map([
    ...attacking.map((one) => [one.placeId, enter(one, oriHp[one.placeId - 1])] as const),
    ...defending.map((one) => [one.placeId + 4, enter(one, mostOf(one))] as const),
  ])
  // Each lookup is also a check: health 1 means beaten, so any entry that involves a beaten
  // fighter breaks the rule.
  const at = (place: number) => {
    rule('only standing fighters take part', field.get(place)!.health > 1)
    return field.get(place)!
  }
  const change = (place: number, by: number, after: number) => {
    const one = at(place)
    // The reported change may overshoot, but the health after it must be cut to between 1 and the
    // maximum: 50 less 80 has to leave 1.
    rule('health adds up', Number.isInteger(after) && after === Math.max(1, Math.min(one.most, one.health + by)))
    one.health = after
  }
  const give = ({ P2, P3, P4 }: PassiveEntry) => {
    rule('a buff can be shown', playable.has(P2) && buffs.has(P3))
    // The size on the left is read before the buff is added, and `add` returns the same set, so
    // the comparison fails exactly when the buff was already there.
    for (const place of P4) rule('no buff twice', at(place).buffs.size < at(place).buffs.add(P3).size)
  }
  const feel = ({ U1, U2, U3, U4, U5, U6 }: EffectEntry) => {
    rule('an effect is of its carrier', U1 === U3 && at(U1).buffs.has(U2) && U6 === at(U1).most)
    change(U1, U4, U5)
  }

  report.skillEffectInWarStartList.forEach(give)
  for (const { S, T, N, Z } of report.warRoundReportList) {
    S.forEach(feel)
    for (const { A, D, G, B, C, E, F } of T) {
      B.forEach(feel)
      C.forEach(give)
      const actor = at(A)
      // Rage has to be judged before G overwrites it. At 3 with a learnt active skill, the skill
      // is due and rage falls to 0; without one it stays at 3.
      const isDue = actor.rage === 3 && actor.skill1Level > 0
      rule('rage', isDue === (D !== 0) && G === (isDue ? 0 : Math.min(3, actor.rage + 1)))
      actor.rage = G
      rule('a skill can be shown', D === 0 || playable.has(D))
      rule('one hit for a place', E.length > 0 && new Set(E.map(({ E1 }) => E1)).size === E.length)
      const friends = [...field].filter(([place, { health }]) => A > 4 === place > 4 && health > 1)
      // Taken before the hits are applied, since healing changes the very shares by which the
      // targets were chosen.
      const shares = new Map(friends.map(([place, { health, most }]) => [place, health / most]))
      const weakest = [...shares.values()].sort((a, b) => a - b).slice(0, E.length)
      // Shares are compared rather than places, so either of two equally hurt friends will do. If
      // the first target is a foe, the rule doesn't apply.
      rule('the weakest are healed', !shares.has(E[0]?.E1) || String(E.map(({ E1 }) => shares.get(E1))) === String(weakest))
      for (const { E1, E2, E5, E6 } of E) {
        rule('a dodge, a heal for friends, harm for foes', Math.sign(E2) === (E6 ? 0 : A > 4 === E1 > 4 ? 1 : -1))
        change(E1, E2, E5)
      }
      // Buffs come after all hits of the action, so a fighter beaten by its hit must not be given
      // one.
      E.flatMap(({ E3 }) => E3).forEach(give)
      F.forEach(feel)
    }
    N.forEach(feel)
    // Deleting returns false for a buff that the fighter doesn't carry, which breaks the rule.
    for (const { Z1, Z2 } of Z) rule('only given buffs end', at(Z1).buffs.delete(Z2))
  }

  // An empty place counts as beaten here, whereas `leftHp` has to show 0 for it.
  const isBeaten = (...places: number[]) => places.every((place) => (field.get(place)?.health ?? 1) === 1)
  const rounds = report.warRoundReportList.length
  rule('what is left', String(leftHp) === String([1, 2, 3, 4].map((place) => field.get(place)?.health ?? 0)))
  rule('the result', winStatus === (isBeaten(5, 6, 7, 8) ? WinStatus.won : isBeaten(1, 2, 3, 4) ? WinStatus.lost : WinStatus.draw))
  rule('ten rounds', winStatus === WinStatus.draw ? rounds === 10 : rounds <= 10)
  return [...new Set(faults)]
}

/**
 * The place picked by `level % 4` is filled in any case, so no side is empty; each other place is
 * filled three times in four.
 */
const someSide = (chance: Chance, level: number): Member[] =>
  [1, 2, 3, 4]
    .filter((place, _, all) => place === all[level % 4] || chance() < 0.75)
    .map((placeId) => ({
      placeId,
      dinosaurId: pick(chance, [...fighters.keys()]),
      dinosaurLevel: level + between(chance, 0, 2),
      skill1Level: between(chance, 0, 10),
      skill2Level: between(chance, 0, 10),
    }))

test('reports of all kinds of line-ups keep what the playback relies on', () => {
  const seen = new Set<string>()
  for (let seed = 0; seed < 3000; seed++) {
    const chance = seeded(seed)
    const level = between(chance, 1, 28)
    const [attacking, defending] = [someSide(chance, level), someSide(chance, level)]
    // Health above the maximum is cut to it, so 99,999 means fresh. With 1 everywhere, the
    // attackers have lost before the first round.
    const health = [1, 2, 3, 4].map(() => pick(chance, [1, 2, 500, 99_999, 99_999, 99_999]))
    const outcome = fight(attacking, defending, chance, health)
    expect(faultsOf(attacking, defending, outcome), `seed ${seed}`).toEqual([])
    const written = JSON.stringify(outcome)
    // Marks are searched in the written outcome, and each has to turn up in at least one of the
    // 3000 fights.
    for (const mark of marks) if (written.includes(mark)) seen.add(mark)
  }
  expect([...seen].sort()).toEqual(marks.toSorted())
})

/** What has to have happened in some fight, or the rules would hold in vain. */
const marks = [
  '"winStatus":1',
  '"winStatus":2',
  '"winStatus":3',
  '"E6":true',
  '"E7":true',
  '"U4":-',
  '"U2":4',
  '"U5":1,',
  '"Z1"',
  '"E3":[{',
]

test("the tutorial's fight agrees with the tables; only its rage is staged", () => {
  // The list must match exactly, so this also fails if the tutorial's rage should ever follow the
  // rule.
  expect(faultsOf(tutorialFight.ownInfo.formation, tutorialFight.adversaryInfo.formation, tutorialFight)).toEqual(['rage'])
  expect(tutorialFight.oriHp[0]).toBe(mostOf(tutorialFight.ownInfo.formation[0]))
})

test('the faster one begins, and meets the foe on the lowest place; a critical hit takes twice as much', () => {
  const member = (placeId: number, dinosaurId: number) => ({ placeId, dinosaurId, dinosaurLevel: 1, skill1Level: 1, skill2Level: 0 })
  // The first blow isn't dodged, and hits hard.
  const draws = [0.5, 0]
  // A blow draws for the dodge, the critical hit and the spread, in this order. The first one
  // gives 276² / (276 + 135) ≈ 185.3, times 1 for a middling spread, times 2, rounded down to 370.
  // It lands on place 2 although place 4 is listed first.
  const { report } = fight([member(4, 40001), member(2, 40002)], [member(3, 40005)], () => draws.shift() ?? 0.5)
  // Attack 276 against defence 135.
  expect(report.warRoundReportList[0].T.map(({ A, E: [{ E1, E2 }] }) => [A, E1, E2])).toEqual([
    [7, 2, -370],
    [4, 7, -154],
    [2, 7, -192],
  ])
})

test.each([
  ['armour softens the blows that are taken', 40002, [0, -1]],
  ['courage strengthens those that are dealt', 40009, [1, 0]],
])('%s, and no others', (_, dinosaurId, changes) => {
  const member = { placeId: 1, dinosaurLevel: 1, skill1Level: 0 }
  /** The first blow that he deals, and the first that he takes. */
  const blows = (skill2Level: number) => {
    const { report } = fight([{ ...member, dinosaurId, skill2Level }], [{ ...member, dinosaurId: 40001, skill2Level: 0 }], () => 0.5)
    return [1, 5].map((place) => -report.warRoundReportList[0].T.find(({ A }) => A === place)!.E[0].E2)
  }
  const plain = blows(0)
  // Signs are compared in the order dealt, taken: [0, -1] means that he deals the same and takes
  // less.
  expect(blows(1).map((blow, i) => Math.sign(blow - plain[i]))).toEqual(changes)
})
