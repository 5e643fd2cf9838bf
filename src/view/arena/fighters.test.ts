/*
 * Drives the arena's windows for the line-up, a single fighter and the ranking with taps, drags
 * and holds, and checks the labels against the requests sent and the state the server saved. The
 * editor's tests start from a line-up set by edit, those of the fighter's window from a restart by
 * open with a player made for the case, and the ranking from a player with 5000 honour. The quick
 * formation is also tested directly as a function, without a window.
 */
import { describe, expect, test } from 'vitest'
import type { Fighter, Player } from '../../../server/park/Player'
import { clock, type Point, stage } from '../../engine'
import type { List } from '../../kit'
import { DinosaurInColosseumUtils } from '../../model/DinosaurInColosseumUtils'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, dayLength, FightType, Model } from '../../model/rules'
import { enterArena, fighter, openArena, team } from '../../testing/arena'
import { find, startGame, words } from '../../testing/game'
import { items, screen } from '../../testing/home'
import { showItem } from '../../testing/map'
import { pointOf } from '../../testing/screen'
import { fieldsAsked } from '../../testing/tiles'
import { said, topKind } from '../../testing/windows'
import type { UI_DinosaurExploreSelectItem, UI_RankItem } from '../../ui'
import { PopupManager } from '../windows/PopupManager'
import { getQuickFormation } from './formation/quickFormation'

const game = await startGame()

const beside = (name: string, x: number, y = 0): Point => ({ x: pointOf(name).x + x, y: pointOf(name).y + y })
/**
 * Taken off its class and called alone, so it must not depend on the this of the call.
 */
const maxHp = DinosaurInColosseumUtils.getDinosaurMaxHP

describe('the formation editor', () => {
  /** Each fighter has a level of his own, by which he is told. */
  const fighters = [40001, 40002, 40003, 40004, 40005, 40006].map((model, i) => ({ ...fighter(model, i + 1), xp: 40 }))
  // Reads the line-up from the names on the four places: 6 for a label that ends in Lv.6, and 0
  // for an empty place, whose label has no Lv.
  const levels = () => [1, 2, 3, 4].map((place) => Number(said(`dino${place}/name`).split('Lv.')[1] ?? 0))
  const list = () => find('DinoFormationEditWin/list') as List
  // Counts in the list's present order, so after a sort the same index may be another fighter.
  const row = (index: number) => list().childAt(index)!

  async function edit(formation: number[]): Promise<void> {
    await enterArena(game, { fighters, formation })
    await game.tap('panel_left/editBtn')
  }

  test('drags place, swap, displace and remove; only saving tells the server and the matching window', async () => {
    await edit([40001, 0, 40002, 0])
    // Rows and points are worked out before the first drag, so places and list have to stand
    // still. A drop 60 beside place 2 misses, one at 59 and -59 counts. Places 1 and 3 then swap,
    // a short drag changes nothing, and a move to the empty place 4 frees place 2. Fighter 6,
    // dragged from the list though already placed, leaves place 4 and displaces fighter 2. A drop
    // on the save button changes nothing; the last one, beside the places, removes fighter 1.
    const steps: [from: Parameters<typeof game.drag>[0], to: Point, levels: number[]][] = [
      [row(0), beside('dino2', 60), [1, 0, 2, 0]],
      [row(0), beside('dino2', 59, -59), [1, 6, 2, 0]],
      ['dino1', pointOf('dino3'), [2, 6, 1, 0]],
      ['dino1', beside('dino1', 30), [2, 6, 1, 0]],
      ['dino2', pointOf('dino4'), [2, 0, 1, 6]],
      [row(0), pointOf('dino1'), [6, 0, 1, 0]],
      ['dino3', pointOf('saveBtn'), [6, 0, 1, 0]],
      ['dino3', beside('DinoFormationEditWin/dino3', -160, 80), [6, 0, 0, 0]],
    ]
    for (const [from, to, expected] of steps) {
      await game.drag(from, to)
      // The position stays 0: a drag that takes a fighter along must not scroll the list as well.
      expect([levels(), list().position]).toEqual([expected, 0])
    }
    // Fighter 6 stands alone after the drags, so the power shown is his. Until the save button is
    // tapped no request may have gone out.
    const power = `战斗力:${Math.floor(DinosaurInColosseumUtils.getDinosaurPowerValue(40006, 6, 1, 1))}`
    expect([said('power'), game.asked('/arena/formation/setup')]).toEqual([power, []])
    await game.tap('saveBtn', 300)
    expect(words()).toContain('保存成功')
    expect(words(row(0))).toContain('阵型中')
    expect([(await game.saved()).formation, said('panel_left/fightValue')]).toEqual([[40006, 0, 0, 0], power])
    await game.tap('DinoFormationEditWin/backBtn')
    expect(topKind()).toBe('dinosaurMatchingWin')
  })

  test('each tap on the button sorts by the next quality, and equals keep their order', async () => {
    await edit([0, 0, 0, 0])
    const first = () => [0, 1, 2].map((i) => Number((row(i) as UI_DinosaurExploreSelectItem).m_level.text))
    const orders = [first()]
    // The last button is the first one again, yet its order differs, since it depends on the taps
    // before it.
    for (const button of ['byAttriSortBtn', 'byTypeSortBtn', 'byRaritySortBtn', 'byAttriSortBtn']) {
      await game.tap(button, 100)
      orders.push(first())
    }
    expect(orders).toEqual([
      [6, 5, 4],
      [5, 4, 2],
      [1, 4, 2],
      [3, 4, 6],
      [5, 4, 1],
    ])
  })

  test('a finger that goes up scrolls the list and takes nobody along', async () => {
    await edit([0, 0, 0, 0])
    const { x, y } = pointOf(row(1))
    // Far more upwards than sideways, which makes it a scroll and not the taking of a fighter.
    await game.drag({ x, y }, { x: x - 20, y: y - 130 })
    expect(list().position).toBeGreaterThan(90)
    // Index 2 is still the third fighter of the whole list, level 4, although the list has
    // scrolled.
    await game.drag(row(2), pointOf('dino1'))
    expect(levels()).toEqual([4, 0, 0, 0])
  })

  test('a look at a fighter leaves the new line-up alone, and shows his new level in both windows', async () => {
    // Only 40001 is in the saved line-up. The quick formation drops him in the editor, but the
    // matching window still shows him until something is saved. He is last in the list, at row 5,
    // and his new level must reach that window without touching the unsaved places.
    await edit([0, 0, 0, 40001])
    await game.tap('quickFormationBtn')
    expect(levels()).toEqual([6, 4, 5, 3])
    list().toBottom()
    await game.tap(row(5))
    for (const button of ['descBtn', 'levelUpBtn', 'DinosaurLevelUpWin/backBtn']) await game.tap(button)
    expect([levels(), said('panel_left/nameAndLevel')]).toEqual([[6, 4, 5, 3], '梁龙LV.2'])
    await game.tap('saveBtn')
    expect((await game.saved()).formation).toEqual([40006, 40004, 40005, 40003])
  })

  const { ATT, DEF, ASSIST } = FightType
  // biome-ignore format: reads as a table
  test.each<[[FightType, number][], number[]]>([
    [[[DEF, 500], [ATT, 800], [ATT, 900], [ASSIST, 700], [DEF, 600]], [600, 900, 800, 700]],
    [[[ASSIST, 900], [ATT, 100]], [100, 900, 0, 0]],
    [[[DEF, 1], [DEF, 2], [DEF, 3], [ASSIST, 4]], [3, 2, 4, 1]],
  ])('the quick formation places the four strongest by their roles: %j', (roles, places) => {
    // The power doubles as the id, so the result tells who was chosen. In the first case 500 is
    // the weakest of five and drops out; the DEF with 600 comes first, the ATT with 900 and 800
    // next, the ASSIST last. In the third, two DEF come first, the ASSIST keeps place 3, and the
    // weakest DEF fills the last place.
    expect(getQuickFormation(roles.map(([type, power]) => ({ id: power, type, power, gofight: false })))).toEqual(places)
  })
})

describe("a fighter's window", () => {
  const model = team[0]
  /** Portions, without the question what has become of a lost request. */
  const feeds = () => game.asked('/arena/dinosaur/feed').flatMap(({ body }) => /num=(\d+)$/.exec(body)?.slice(1).map(Number) ?? [])

  /** From his shelter on the map. */
  async function open(more: Partial<Fighter>, fields: Partial<Player> = {}): Promise<void> {
    const park = items({ model, state: BuildingState.hatchDone, collected: clock.now }, Model.arena)
    const fighters = [{ ...fighter(model, 4), ...more }]
    // What a test passes in fields comes last and overrides these defaults, as more does for the
    // fighter above.
    await game.restart('started', { level: 6, xp: 0, items: park, fighters, fightFood: 20, tickets: 0, ...fields })
    await game.tap(await showItem(game, model))
    await game.tap('dinosaurLevelUpBtn')
  }

  // The finger may go up somewhere else than it went down. The 400 at the end leave time for the
  // request and its answer.
  async function hold(ms: number, release = pointOf('feedBtn')): Promise<void> {
    const { x, y } = pointOf('feedBtn')
    stage.touches.down(x, y)
    await game.play(ms)
    stage.touches.up(release.x, release.y)
    await game.play(400)
  }

  test('a tap feeds one portion, a hold many in one request wherever it ends, and a whole fighter none', async () => {
    const most = maxHp(model, 4)
    await open({ health: most - 600 })
    game.answerNext('/arena/dinosaur/feed', new Error('lost'))
    await hold(400)
    await game.play(1000)
    expect(said('lifeProgress')).toMatch(`${most - 600}/`)
    // Forgets the lost request, so that feeds counts from here.
    game.requests.length = 0
    await hold(200)
    await hold(500, { x: 5, y: 5 })
    await hold(1500)
    await hold(500)
    expect(words()).toContain('血量已满')
    // The holds of 200, 500 and 1500 send 1, 3 and 8 portions, one request each; the fourth finds
    // him whole and sends none. Twelve portions make up the missing 600 and leave 8 of 20 food, so
    // the lost request has cost nothing.
    expect(feeds()).toEqual([1, 3, 8])
    expect([said('lifeProgress'), said('addFoodBtn')]).toEqual([`${most}/${most}`, '8'])
    // Opened from the map, the window offers no way back; opened from the editor, it does.
    expect(find('DinosaurLevelUpWin/backBtn')).toBeUndefined()
  })

  test('a hold goes on as soon as the portion before it has been answered', async () => {
    await open({ health: 100 })
    const answer = game.holdReply('/arena/dinosaur/feed')
    await hold(200)
    const { x, y } = pointOf('feedBtn')
    // This press begins while the first portion is still unanswered. How many portions it brings
    // depends on the timing, so the number is taken from the request itself, and the stock has to
    // be 20 - 1 less that number.
    stage.touches.down(x, y)
    await game.play(400)
    answer()
    await game.play(400)
    stage.touches.up(x, y)
    await game.play(400)
    expect(feeds()).toEqual([1, expect.any(Number)])
    expect(said('addFoodBtn')).toBe(`${19 - feeds()[1]}`)
  })

  test('a hold beyond the stock ends at what the server gave', async () => {
    await open({ health: 100 }, { fightFood: 2 })
    await hold(1000)
    // At 50 health a portion, the two in stock lift 100 to 200. The last digit is left open.
    expect(said('lifeProgress')).toMatch(/^20\d\//)
    await hold(100)
    // The second hold finds no food and says so without another request.
    expect([feeds().length, words().includes('食物不足')]).toEqual([1, true])
  })

  test('a level unlocks the second skill; without experience the way leads to the trips and from there home', async () => {
    await open({ xp: 400, health: 50 }, { tickets: 10 })
    expect(said('skillFrame2')).toContain('技能5级解锁')
    expect(find('skillFrame2/skillLevelUpBtn')).toBeUndefined()
    await game.tap('levelUpBtn')
    // Rising a level also heals: from 50 to the full health of level 5.
    expect([said('progress/level'), said('lifeProgress')]).toEqual(['5', `${maxHp(model, 5)}/${maxHp(model, 5)}`])
    expect(PlayerManager.instance.fightDinosaurInfo.get(model)?.skillLevel_2).toBe(1)
    await game.tap('skillFrame2/skillLevelUpBtn')
    // The last character of a name is the skill's level: the second skill has risen, the first has
    // not.
    expect([1, 2].map((n) => said(`skillFrame${n}/skillName`).at(-1))).toEqual(['1', '2'])
    // The experience went into the level before, so this tap brings up a question that leads to
    // the trips.
    await game.tap('levelUpBtn')
    await game.tap('yesBtn', 2500)
    expect(topKind()).toBe('dinosaurExploreWin')
    await game.tap(PopupManager.instance.getTop()!.script.ui.children.find(({ name }) => name.startsWith('close'))!, 2000)
    expect(topKind()).toBeUndefined()
    expect(screen()).toMatch(/Mode top/)
  })

  test('missing tickets are bought in steps, and a skill rises no higher than its fighter', async () => {
    // The fighter is at level 2 and the player at 10, so the limit met at the end is the
    // fighter's.
    await open({ level: 2 }, { diamonds: 20, level: 10 })
    await game.tap('skillFrame1/skillLevelUpBtn')
    for (const button of ['subtractBtn', 'subtractBtn', 'plusBtn', 'plusBtn']) await game.tap(button, 100)
    await game.tap('buy')
    expect(words()).toContain('技能券 X 20')
    await game.tap('yesBtn', 2000)
    await game.tap('OneGoodShopWin/closeBtn')
    // The 20 tickets have cost all 20 diamonds.
    expect([said('addSkillPointBtn'), PlayerManager.instance.diamond]).toEqual(['20', 0])
    await game.tap('skillFrame1/skillLevelUpBtn')
    expect([said('skillFrame1/skillName'), said('skillFrame1/skillpoint')]).toEqual([expect.stringContaining('Lv.2'), '2'])
    expect(topKind()).toBe('arenaTaskAchieveWin')
    // The achieved task lies on top and has to go before the skill can be tapped again.
    PopupManager.instance.removeTop()
    await game.play(1500)
    // Skill and fighter are both at 2 now, so this rise is refused.
    await game.tap('skillFrame1/skillLevelUpBtn', 300)
    expect(words()).toContain('技能等级不能高于恐龙等级')
  })

  test('at the last level there is nothing to reach', async () => {
    await open({ level: 30, skills: [10, 10] })
    expect([said('progress/title'), find('levelUpBtn')?.enabled]).toEqual(['已满级', false])
    await game.tap('skillFrame2/skillLevelUpBtn', 300)
    expect(words()).toContain('技能等级已满')
  })
})

describe('the ranking', () => {
  const row = (index: number) => (find('rankPanel/list') as List).childAt(index)!
  const likes = () => [0, 1, 2].map((index) => (row(index) as UI_RankItem).m_honorBtn)

  test('a like and a claim each count once, and leave the other buttons alone', async () => {
    await enterArena(game, { honour: 5000 })
    await game.tap('rankBtn')
    await game.reload(7 * dayLength)
    await openArena(game)
    await game.tap('rankBtn')
    expect([said('rankPanel/selfRank'), words(row(0))]).toEqual([expect.stringContaining('5000'), expect.arrayContaining(['5000'])])
    const { coins, fightFood } = await game.saved()
    await game.tap(likes()[1])
    // The second row has index 1 but is saved as 2, since ranks count from 1.
    expect([words(), (await game.saved()).arena.today.liked]).toEqual([expect.arrayContaining(['金币 X 100']), [2]])
    await game.tap('yesBtn', 2000)
    await game.tap('recAwardPageBtn')
    const [gold, food] = ['award2/svalue1', 'award2/svalue2'].map((value) => Number(said(value)))
    await game.tap('recBtn2')
    await game.tap('yesBtn', 2000)
    // The like's 100 and the claimed gold may each be in the sum once; a reward given twice would
    // show here.
    expect(await game.saved()).toMatchObject({ coins: coins + 100 + gold, fightFood: fightFood + food })
    await game.tap('recBtn2', 300)
    expect(words()).toContain('当前没有奖励')
    // Claiming one reward leaves the button of the other usable.
    expect([find('recBtn1')?.greyed, said('seasonIndex')]).toEqual([false, '1'])
    await game.play(2500)
    await game.tap('recBtn1')
    // Two claims and no third: the repeated tap on recBtn2 sent nothing.
    expect(fieldsAsked(game, '/arena/rank/reward')).toEqual(['type=1', 'type=2'])
    await game.tap('yesBtn', 2000)
    await game.tap('honorRankPageBtn')
    // After a change of page the like still counts: its button stays off, and its neighbours can
    // be used.
    expect(likes().map(({ enabled }) => enabled)).toEqual([true, false, true])
  })
})
