/*
 * Checks that the power given to fighters agrees with their grades and with how fights end. The
 * first test compares single fighters at level 10. The second draws pairs of line-ups, keeps those
 * about a tenth apart and counts how often the stronger side wins. One seeded chance feeds both
 * the drawing and the fights, so a run repeats exactly, but one more draw anywhere shifts all that
 * follow.
 */
import { expect, test } from 'vitest'
import { dinosaurs } from '../../assets/tables/tables/dinosaurs'
import { fighterPower, type Member, WinStatus } from '../../src/model/rules'
import { getQuickFormation } from '../../src/view/arena/formation/quickFormation'
import { between, type Chance, seeded } from '../chance'
import { fighters } from '../tables'
import { fight } from './fight'
import { powerOf } from './lineUp'

/** The power shown is to tell who wins. */

const grades = dinosaurs.flatMap(({ id, name, fighter }) => (fighter ? [{ id, name, grade: fighter[2] }] : []))

test.each([
  [0, 0],
  [1, 0],
  [4, 0],
  [1, 1],
  [10, 1],
  [1, 10],
  [10, 10],
])('at equal levels a fighter of a higher grade counts more, with skills at %i and %i', (active, passive) => {
  const powers = grades.map((one) => ({ ...one, power: fighterPower(fighters.get(one.id)!, 10, active, passive) }))
  // Equal power counts as misleading too. The list holds the pairs themselves, so a failure shows
  // which fighters clash.
  const misleading = powers.flatMap((one) =>
    powers.filter(({ grade, power }) => grade < one.grade && power >= one.power).map((other) => [one, other]),
  )
  expect(misleading).toEqual([])
})

/** Four different fighters of about a level, where the quick formation puts them. */
function someFour(chance: Chance, level: number): Member[] {
  // A drawn id leaves this list, so the four differ, and an id alone is enough to find a member
  // again below.
  const free = grades.map(({ id }) => id)
  const four = Array.from({ length: 4 }, () => {
    const [dinosaurId] = free.splice(between(chance, 0, free.length - 1), 1)
    const dinosaurLevel = Math.max(1, level + between(chance, -2, 2))
    const skill = (unlock: number) => (dinosaurLevel < unlock ? 0 : between(chance, 1, Math.min(10, dinosaurLevel)))
    const { skill1Unlock, skill2Unlock } = fighters.get(dinosaurId)!
    return { placeId: 0, dinosaurId, dinosaurLevel, skill1Level: skill(skill1Unlock), skill2Level: skill(skill2Unlock) }
  })
  const places = getQuickFormation(
    four.map((one) => ({ id: one.dinosaurId, type: fighters.get(one.dinosaurId)!.fightType, power: powerOf(one), gofight: false })),
  )
  return places.map((model, i) => ({ ...four.find(({ dinosaurId }) => dinosaurId === model)!, placeId: i + 1 }))
}

test('of two line-ups of four, a tenth apart, the stronger wins three fights in four', () => {
  const chance = seeded('balance')
  const fights = 4000
  let won = 0
  for (let fought = 0; fought < fights; ) {
    const level = between(chance, 1, 28)
    const [one, other] = [someFour(chance, level), someFour(chance, level)]
    const lead = powerOf(...one) / powerOf(...other)
    // Either side may lead: 0.91 becomes about 1.099 and passes, as the band runs from 1.08 to
    // 1.12. Other pairs are drawn anew without counting as a fight.
    if (Math.abs(Math.max(lead, 1 / lead) - 1.1) > 0.02) continue
    fought += 1
    // A draw counts as a miss, whoever leads.
    won += Number(fight(one, other, chance).winStatus === (lead > 1 ? WinStatus.won : WinStatus.lost))
  }
  expect(won / fights).toBeGreaterThan(0.75)
})
