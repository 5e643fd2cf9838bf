/*
 * Feeds, trains and equips one fighter through requests to a server of its own, all with the same
 * logged-in player. `begin` overwrites what is stored of him, a request then works on that, and
 * the reply or `saved` shows the result. What a test doesn't overwrite stays as the test before
 * left it, so each sets the fields it relies on.
 */
import { afterAll, expect, test } from 'vitest'
import { mostHealth } from '../../arena/lineUp'
import type { Fighter, Player } from '../../park/Player'
import { fighterLevels } from '../../tables'
import { startServer } from '../../testing'

const server = await startServer('--park', 'started')
afterAll(server.close)

/**
 * The whole reply when a bare `must` fails, so no amounts may come with it.
 */
const refused = { ret: 9999 }
const dinosaurId = 40001
const { login, send } = await server.enter('trainer')
const saved = () => server.saved(login)

/**
 * The player has this one fighter afterwards, whatever he had before; `more` replaces the
 * defaults, `fields` goes to the player himself.
 */
function begin(more: Partial<Fighter>, fields: Partial<Player> = {}): Fighter {
  const fighter: Fighter = { dinosaur: dinosaurId, level: 4, xp: 0, health: 100, skills: [1, 0], rested: server.now() + 60_000, ...more }
  server.change(login, { fighters: [fighter], ...fields })
  return fighter
}

test('a fighter eats what is asked, what there is, or what makes him whole', async () => {
  const most = mostHealth(begin({}, { fightFood: 5 }))
  const feed = (num: number, id = dinosaurId) => send('/arena/dinosaur/feed', { dinosaurId: id, num })
  expect([await feed(0), await feed(-1), await feed(1, 40002)]).toEqual([refused, refused, refused])
  // A portion heals 50: two make 200 of 100, and the next request for nine gets the three that are
  // left, 350.
  expect(await feed(2)).toMatchObject({ dinosaurHp: 200, hpFoodNum: 3 })
  expect(await feed(9)).toMatchObject({ dinosaurHp: 350, hpFoodNum: 0 })
  expect(await feed(1)).toMatchObject({ dinosaurHp: 350, hpFoodNum: 0 })
  // 51 missing points take ceil(51 / 50) = 2 portions, the second cut off at full health, so 10
  // portions become 8. The request after it uses none.
  begin({ health: most - 51 }, { fightFood: 10 })
  expect(await feed(9)).toMatchObject({ dinosaurHp: most, hpFoodNum: 8 })
  expect(await feed(1)).toMatchObject({ dinosaurHp: most, hpFoodNum: 8 })
})

test('a level takes its experience, heals, and unlocks a skill', async () => {
  const levelUp = () => send('/arena/dinosaur/levelUp', { dinosaurId })
  begin({ xp: fighterLevels.get(4)!.xp + 7, skills: [3, 0] })
  expect(await levelUp()).toMatchObject({ dinosaurLevel: 5, dinosaurExp: 7 })
  const [fighter] = saved().fighters
  expect(fighter).toMatchObject({ health: mostHealth(fighter), skills: [3, 1] })
  expect(await levelUp()).toEqual(refused)
  // Level 4 is still too low for the second skill, which stays at 0, while the first one starts at
  // 1.
  begin({ level: 3, xp: fighterLevels.get(3)!.xp })
  expect([await levelUp(), saved().fighters[0].skills]).toMatchObject([{ dinosaurLevel: 4 }, [1, 0]])
  // The last level has no next row, so no amount of experience helps.
  begin({ level: fighterLevels.size, xp: 2e9 })
  expect(await levelUp()).toEqual(refused)
})

const raise = (skillIndex: number) => send('/arena/dinosaur/skillLevelUp', { dinosaurId, skillIndex })

test('a skill costs the tickets of its own level, and counts for the tasks', async () => {
  begin({ level: 12, skills: [1, 9] }, { tickets: 20, done: {} })
  const { skillLevel, arenaChangeTaskInfo } = await raise(2)
  expect(skillLevel).toBe(10)
  expect(arenaChangeTaskInfo).toContainEqual(expect.objectContaining({ status: 1 }))
  // The task has paid one.
  expect(saved()).toMatchObject({ tickets: 20 - fighterLevels.get(9)!.skillTicketCost + 1, fighters: [{ skills: [1, 10] }] })
})

// The rows take the conditions one at a time: a skill at 0, one as high as its fighter's 5, one at
// 10 under a fighter of 20, and one for which 4 tickets are too few.
test.each<[string, Partial<Fighter>, number]>([
  ['locked', { level: 4, skills: [1, 0] }, 99],
  ['at the level of its fighter', { level: 5, skills: [1, 5] }, 99],
  ['at its highest', { level: 20, skills: [1, 10] }, 99],
  ['too dear', { level: 9, skills: [1, 5] }, 4],
])('a skill that is %s stays', async (_, fighter, tickets) => {
  begin(fighter, { tickets })
  expect(await raise(2)).toEqual(refused)
})

test('tickets cost a diamond each', async () => {
  begin({}, { diamonds: 20, tickets: 1 })
  const buy = (num: number) => send('/arena/dinosaur/buySkillTicket', { num })
  // The refused requests must take nothing, or the 20 diamonds wouldn't suffice for the next
  // purchase.
  expect([await buy(0), await buy(-10), await buy(21)]).toEqual([refused, refused, { ret: 101 }])
  expect(await buy(20)).toMatchObject({ addNum: 20, skillTicketNum: 21, diamond: 0 })
})
