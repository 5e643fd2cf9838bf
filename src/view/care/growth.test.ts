/*
 * Follows dinosaurs from nest to baby and from date to child, on the map and in the windows of the
 * two centres. Each test builds a small park with `begin`, plays it through taps or notifications,
 * and then compares the player model, the visible texts, the open window and the requests sent.
 * The game and the player model are shared by the whole file, so a test must start from `begin`
 * and not from what the one before it left.
 */
import { describe, expect, test } from 'vitest'
import type { Player } from '../../../server/park/Player'
import { NoteName } from '../../core/NoteName'
import { clock } from '../../engine'
import type { List } from '../../kit'
import { HatchView, type TileShelterScript } from '../../map/tiles/TileShelterScript'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, codes, Model } from '../../model/rules'
import { DinosaurInColosseumStatus } from '../../model/vo'
import { find, startGame, words } from '../../testing/game'
import { screen, screens } from '../../testing/home'
import { itemView } from '../../testing/map'
import { lifted, pickUp } from '../../testing/placing'
import { fieldsAsked, item, minutes, tapItem, tipsOf } from '../../testing/tiles'
import { topKind } from '../../testing/windows'
import type { UI_HatcheryCentreItem } from '../../ui'

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance

const { building, built, nestBuilding, nestBuilt, eggBuilding, eggBuilt, hatching, hatchDone } = BuildingState
/**
 * The first two are the parents whose date brings `child`.
 */
const [diplodocus, protoceratops, raptor, child] = [40001, 40002, 40005, 40011]
/**
 * A `dinosaur` of 0 means that nobody is in the slot. The tests spread this object rather than
 * change it, because they all share it.
 */
const free = { unlocked: true, dinosaur: 0, until: 0 }
const locked = { ...free, unlocked: false }

type Standing = [model: number, state?: BuildingState, left?: number]

/** Below the levels of the second pair and of the daily tasks, whose windows would come in between. */
function begin(standing: Standing[], fields: Partial<Player> = {}): Promise<void> {
  // Three items to a row, 4 apart, so that no two share a position: the fifth (i = 4) stands at
  // 47, 47.
  const items = standing.map(([model, state, left], i) => item(model, [43 + 4 * (i % 3), 43 + 4 * Math.floor(i / 3)], state, left))
  const slots = { hatching: [free, locked, locked], breeding: [free, locked] }
  // `fields` is spread last, so a test that names its own level, coins or slots replaces the
  // default as a whole. Giving `hatching` means giving all three slots.
  return game.restart('empty', { level: 3, coins: 5000, diamonds: 300, items, ...slots, ...fields })
}

/**
 * The egg is entered twice, as the state of the raptor on the map and as the occupant of slot 1.
 * `left` is in milliseconds, and -1 stands for a hatching that is already over.
 */
const hatchingRaptor = (left: number, fields: Partial<Player> = {}) =>
  begin([[raptor, hatching, left], [Model.hatchingCentre]], { hatching: [{ ...free, dinosaur: raptor }, locked, locked], ...fields })

async function tapAll(...buttons: string[]): Promise<void> {
  for (const button of buttons) await game.tap(button)
}

const says = (path: string) => words(find(path)).join('|')
const stateOf = (model: number) => player.buildings.get(model)?.state
/**
 * Reads the page that the map shows, which may tell more than the state in the model: a parent on
 * a date shows `dating`. It works only for items drawn by a `TileShelterScript`.
 */
const pageOf = (model: number) => HatchView[(itemView(model) as TileShelterScript).ui.m_HatchCtl.selectedIndex]

describe('on the map', () => {
  test('a dinosaur gets nest, egg and baby, and the server agrees', async () => {
    await begin([[diplodocus], [Model.hatchingCentre]])
    await tapItem(game, diplodocus)
    for (const [button, state] of [
      ['upgrade_buildNestBtn', nestBuilt],
      ['upgrade_layEggBtn', eggBuilt],
    ] as const) {
      // The long wait covers the construction, so that the second tap finds a finished nest or egg
      // and the state is no longer `nestBuilding` or `eggBuilding`.
      await game.tap(button, 6000)
      await tapItem(game, diplodocus)
      expect(stateOf(diplodocus)).toBe(state)
    }
    await tapAll('upgrade_hatcherBtn', 'hatchNowBtn')
    // A question that somebody else asks the home screen leaves the window open.
    game.send(NoteName.GET_MAIN_SCENE_FSM_STATUS)
    expect(says('HatcheryCentreNewBabyWin')).toContain('一只梁龙出生了!')
    await game.tap('HatcheryCentreNewBabyWin/btn')
    expect([topKind(), screen()]).toEqual([undefined, screens.selected])

    const park = () => {
      const { currentHP, skillLevel_1 } = player.fightDinosaurInfo.get(diplodocus)!
      return [stateOf(diplodocus), player.coin, player.diamond, player.hatchingCentreInfo.get(1)?.dinoId, currentHP, skillLevel_1]
    }
    // The way to the baby took 350 of the 5000 coins, and hatching at once 4 of the 300 diamonds.
    // The 0 shows that the slot is free again.
    expect(park()).toEqual([hatchDone, 4650, 296, 0, 500, 0])
    await game.reload()
    // After the reload the figures come from what the server kept, so equal values show that the
    // client had counted the same.
    expect(park()).toEqual([hatchDone, 4650, 296, 0, 500, 0])
  })

  test('a fighter is busy only while a stage runs', async () => {
    const fighters: Player['fighters'] = [{ dinosaur: raptor, level: 1, xp: 0, health: 1, skills: [0, 0], rested: clock.now }]
    await begin([[raptor, nestBuilt]], { fighters, coins: 320 })
    await tapItem(game, raptor)
    await game.tap('upgrade_layEggBtn')
    // The raptor has a finished nest at first; only the egg now under way makes the fighter busy,
    // and ending that stage frees it.
    expect(player.fightDinosaurInfo.get(raptor)?.status).toBe(DinosaurInColosseumStatus.upgrading)
    await game.tap('finishNowBtn')
    expect(player.fightDinosaurInfo.get(raptor)?.status).toBe(DinosaurInColosseumStatus.idle)
  })

  // Each row gives what is lacking, the items beside the raptor, the changed fields and the window
  // that should open.
  test.each<[string, Standing[], Partial<Player>, string]>([
    ['a hatching centre', [], { hatching: [locked, locked, locked] }, 'buildingShop'],
    ['a free slot', [[Model.hatchingCentre, building, minutes]], { hatching: [locked, locked, locked] }, 'hatchingCentre'],
    ['keepers', [[40008, nestBuilding, 60 * minutes]], {}, 'keeperShop'],
  ])('hatching without %s leads there', async (_, others, fields, kind) => {
    await begin([[raptor, eggBuilt], ...others], fields)
    await tapItem(game, raptor)
    await game.tap('upgrade_hatcherBtn')
    // No upgrade may be requested while something is lacking. The window was opened from the map,
    // not from another window, so it has no back button.
    expect([topKind(), find('backBtn'), game.asked('/dinosaur/upgrade')]).toEqual([kind, undefined, []])
    await game.tap('close')
    expect(screen()).toBe(screens.selected)
  })

  test('the baby is offered again when its request is lost', async () => {
    await hatchingRaptor(-1)
    // Only the next answer is lost; the later tap on the raptor gets a real one.
    game.answerNext('/dinosaur/finish', new Error('lost'))
    game.send(NoteName.MAP_TIP_SELECT, raptor)
    // The tip goes as soon as the baby is asked for, and has to return once the request has
    // failed, or the baby could not be fetched from there.
    expect(tipsOf(raptor)).toEqual([])
    await game.play(1000)
    expect(tipsOf(raptor)).toEqual(['BabyReady'])
    await tapItem(game, raptor)
    expect([topKind(), tipsOf(raptor)]).toEqual(['newDinosaurBabyWin', []])
  })
})

describe('the hatching centre', () => {
  test('unlocks a slot, follows the clock, and hands the baby over', async () => {
    // The 40 diamonds are exactly the price of the second slot, so the purse shows 0 after the
    // purchase. The 15 seconds left are shown as less than a minute.
    await hatchingRaptor(15_000, { diamonds: 40 })
    await tapAll('dinosaur', 'hatchery')
    const closed = '解锁:|一个槽位|解锁槽'
    expect(['slot_1', 'slot_2', 'slot_3'].map(says)).toEqual([
      '距孵化完成:|< 1分钟|迅猛龙 幼儿|立即孵化|1',
      `${closed}|40`,
      `${closed}|240`,
    ])
    await game.tap('slot_2/slotBtn')
    expect([says('slot_2'), says('HatcheryCentreWin/addGem')]).toEqual(['为幼龙选择双亲|孵化一只幼龙', '0'])
    // From here on nothing is paid: the hatching runs out by itself, and the button changes from
    // finishing at once to collecting.
    await game.until(() => says('slot_1').includes('立即领取'))
    await game.play(200)
    await tapAll('slot_1/slotBtn', 'HatcheryCentreNewBabyWin/btn')
    expect([stateOf(raptor), topKind(), screen()]).toEqual([hatchDone, undefined, screens.normal])
  })

  // The time left picks the request: with -1 the hatching is over and `finish` is asked, with ten
  // minutes to go `diamondfinish`. The answers cover a refusal, a lack of diamonds and a lost
  // connection.
  test.each([
    ['/dinosaur/finish', -1, { ret: codes.refused }],
    ['/dinosaur/diamondfinish', 10 * minutes, { ret: codes.diamonds }],
    ['/dinosaur/diamondfinish', 10 * minutes, new Error('lost')],
  ])('gives the panels back when %s comes to nothing', async (path, left, answer) => {
    await hatchingRaptor(left)
    game.answerNext(path, answer)
    await tapAll('dinosaur', 'hatchery', 'slot_1/slotBtn')
    // The first value makes sure that the request really went out; otherwise the case would pass
    // without having tested the failure.
    expect([game.asked(path).length > 0, topKind(), screen()]).toEqual([true, undefined, screens.normal])
  })

  test('the baby is shown first, then the tasks that it and the diamonds achieve, then the park', async () => {
    // Level 10 instead of the usual 3, because here the task windows are meant to appear.
    await hatchingRaptor(10 * minutes, { level: 10 })
    await tapAll('dinosaur', 'hatchery', 'slot_1/slotBtn', 'HatcheryCentreNewBabyWin/btn')
    // The order of the list is part of the check: each task has to be on show before the button
    // closes it and lets the next one come.
    for (const task of ['孵化1只小恐龙', '使用钻石立即完成1次']) {
      expect(words()).toContain(task)
      await game.tap('sureBtn')
    }
    expect([topKind(), screen()]).toEqual([undefined, screens.normal])
  })

  test('keeps an egg that went in during its construction', async () => {
    const slots = [{ ...free, dinosaur: raptor }, locked, locked]
    await begin(
      [
        [Model.hatchingCentre, building, -1],
        [raptor, hatching, 10 * minutes],
      ],
      { hatching: slots },
    )
    // The construction time is over, so this tap opens the centre. The slots must come out of it
    // with the raptor still in the first.
    await tapItem(game, Model.hatchingCentre)
    expect([stateOf(Model.hatchingCentre), player.hatchingCentreInfo.get(1)?.dinoId]).toEqual([built, raptor])
  })

  test('a video shortens the hatching in its slot, too', async () => {
    await hatchingRaptor(4 * minutes)
    await tapItem(game, raptor)
    await game.tap('accBtn', 3000)
    expect(tipsOf(raptor)).toEqual(['BabyReady'])
    await tapItem(game, raptor)
    // One video was enough for the four minutes left, and the 300 diamonds are untouched.
    expect([stateOf(raptor), player.diamond]).toEqual([hatchDone, 300])
  })

  // Reads the list anew on each call, since its rows change with every purchase and hatching.
  const rows = () => {
    const list = find('listPanel/list') as List
    return Array.from({ length: list.count }, (_, i) => list.childAt(i) as UI_HatcheryCentreItem)
  }

  test('its list leads from a building site to a hatching egg', async () => {
    // Four dinosaurs at different stages. The hatched 40006 and the plain 41001 do not appear
    // among the expected rows, while a dinosaur not yet owned is offered for sale.
    const owned: Standing[] = [[protoceratops, building, 10 * minutes], [diplodocus, nestBuilt], [40006, hatchDone], [41001]]
    await begin([...owned, [Model.hatchingCentre]], { hatching: [locked, free, locked] })
    await tapAll('dinosaur', 'hatchery', 'slot_2/slotBtn')
    expect(rows().map((row) => words(row).join('|'))).toEqual(['生产|100|梁龙', '完成|4|原角龙', '购买|60|肿头龙'])
    // Nobody has a finished egg yet, so the panel has no button for hatching.
    expect(find('displayPanel/btn')).toBeUndefined()

    const row = rows()[1]
    // Each tap on the same button moves the protoceratops one stage on: it ends the building,
    // begins the nest, ends the nest, begins the egg.
    for (const state of [built, nestBuilding, nestBuilt, eggBuilding]) {
      await game.tap(row.m_btn)
      expect(stateOf(protoceratops)).toBe(state)
    }
    // Once finishing costs 0, the tap has to send the plain `finish` request, which is checked
    // next.
    await game.until(() => row.m_cost.text === '0', 55_000)
    await game.tap(row.m_btn)
    expect(fieldsAsked(game, '/dinosaur/finish')).toEqual([`id=${protoceratops}`])
    const { incomeCoin_3, babyMultiplier } = GameConfigManager.instance.getDinosaurInfoById(protoceratops)!
    // Rounds down twice, and the order counts. With an income of 59 and a multiplier of 1.5, 17.7
    // becomes 17 and 25.5 becomes 25, while rounding once would give 26.
    const earns = String(Math.floor(Math.floor(0.3 * incomeCoin_3) * babyMultiplier))
    const facts = ['price', 'costTime', 'costKeeper', 'income_coin'].map((name) => says(`displayPanel/${name}`))
    expect(facts).toEqual(['200', '1分钟', '1', earns])
    await game.tap('displayPanel/btn')
    expect([topKind(), says('slot_2')]).toEqual(['hatchingCentre', '距孵化完成:|1分|原角龙 幼儿|立即孵化|1'])
  })

  test('whoever chooses an egg in its list can hatch it at once', async () => {
    await begin([[diplodocus, eggBuilt], [protoceratops, eggBuilt], [Model.hatchingCentre]])
    await tapAll('dinosaur', 'hatchery', 'slot_1/slotBtn')
    await game.tap(rows()[1], 200)
    await game.tap('displayPanel/btn')
    // Sorted on both sides, because the test does not fix which of the two stands in the second
    // row. It is enough that one egg hatches and the other stays as it was.
    expect([diplodocus, protoceratops].map(stateOf).toSorted()).toEqual([eggBuilt, hatching].toSorted())
  })

  test('its list does not sell the child that a date is bringing', async () => {
    // The child is not in the park yet; only the garden knows of it, and the list has to look
    // there too.
    await begin([[Model.hatchingCentre]], { breeding: [{ ...free, dinosaur: child }, locked] })
    await tapAll('dinosaur', 'hatchery', 'slot_1/slotBtn')
    const names = rows().map((row) => row.m_name.text)
    expect([names.includes('原角龙'), names.includes('肿头龙')]).toEqual([true, false])
  })

  test('its list sells a dinosaur, and has no panel when nobody is left', async () => {
    await begin([[Model.hatchingCentre]], { level: 1 })
    await tapAll('dinosaur', 'hatchery', 'slot_1/slotBtn')
    await game.tap(rows()[0].m_btn)
    expect([topKind(), screen(), lifted().vo.cfgId]).toEqual([undefined, screens.editing, diplodocus])

    // At level 1 these two are all that the list can offer, so with both hatched it is empty.
    await begin([[Model.hatchingCentre], [diplodocus, hatchDone], [protoceratops, hatchDone]], { level: 1 })
    await tapAll('dinosaur', 'hatchery', 'slot_1/slotBtn')
    expect([rows(), find('displayPanel')]).toEqual([[], undefined])
  })
})

test.each([
  ['hatchery', Model.hatchingCentre],
  ['breeding', Model.breedingCentre],
])('the door "%s" places its centre where there is none', async (door, model) => {
  await begin([])
  await tapAll('dinosaur', door)
  expect([topKind(), screen(), lifted().vo.cfgId]).toEqual([undefined, screens.editing, model])
})

describe('the breeding centre', () => {
  // The parents stand at different stages, so that a mix-up shows when they come back from a date:
  // one to its egg, the other to its nest.
  const couple: Standing[] = [[diplodocus, eggBuilt], [protoceratops, nestBuilt], [Model.breedingCentre], [Model.warehouse]]
  const pages = () => [diplodocus, protoceratops].map(pageOf)

  // Stops with the first pair chosen and its window open; the date itself is left to the test. It
  // needs a finished centre and an empty first garden.
  async function choosePair(): Promise<void> {
    await tapAll('dinosaur', 'breeding', 'slot1')
    await game.tap((find('list1') as List).childAt(0)!, 200)
  }

  test('a date runs, the parents come back to egg and nest, and the child moves in', async () => {
    // Exactly the price of the date, which leaves 0 coins.
    await begin(couple, { coins: 300 })
    await choosePair()
    expect(['coinText', 'timeText'].map(says)).toEqual(['300', '00时01分'])
    await game.tap('dateBtn')
    expect([topKind(), player.coin, pages()]).toEqual(['breedCentre', 0, ['dating', 'dating']])
    expect(says('slot1')).toContain('立即完成')
    // The date takes a minute, and 65 seconds leave some room. The parents are back as soon as it
    // ends, before anybody collects the child.
    await game.until(() => pages().join() === 'egg,nest', 65_000)
    await tapAll('slot1', 'certainBtn')
    expect([stateOf(child), screen(), pages()]).toEqual([built, screens.selected, ['egg', 'nest']])
    expect((await game.saved()).breeding[0].dinosaur).toBe(0)
  })

  test('replies count when their windows have closed, and close no other', async () => {
    await begin(couple)
    await choosePair()
    // The pair window still hears the reply while it slides out.
    await game.tap('BreedCenterListWin/backBtn', 0)
    // Sent directly, as the button is out of reach while the window closes. The reply must start
    // the date without closing the centre's window underneath.
    game.send(NoteName.MAKE_DATE, [child, 1])
    await game.play(1200)
    expect([topKind(), pages()]).toEqual(['breedCentre', ['dating', 'dating']])
    await game.tap('BreedCenterWin/close')
    // No window of the centre is open now, so the reply has to reach the model by itself; the
    // reopened window then shows the second garden as free.
    game.send(NoteName.UNLOCK_DATE_SLOT, 2)
    await game.play(100)
    await tapAll('dinosaur', 'breeding')
    expect(says('slot2')).toContain('选一对恐龙')
    await game.tap('slot2')
    await game.tap('dateBtn', 300)
    // The only pair is already out in the first garden, which leaves the second an empty list and
    // a tip.
    expect([(find('list1') as List).count, words()]).toEqual([0, expect.arrayContaining(['现在没有可以约会的恐龙'])])
  })

  test('a missing partner can be bought, but not dated', async () => {
    await begin([[diplodocus], [Model.breedingCentre]])
    await choosePair()
    await game.tap('dateBtn', 300)
    // The price is shown although the partner is lacking, and the tip names whom to get first.
    expect([says('coinText'), words()]).toEqual(['300', expect.arrayContaining(['先请原角龙来乐园吧'])])
    await game.tap('list2/buyBtn')
    expect([topKind(), lifted().vo.cfgId]).toEqual([undefined, protoceratops])
  })

  // The times in this table are worked out when the file is loaded, not when a row runs; ten
  // minutes leave enough room.
  test.each<[string, Standing[], Partial<Player>, string[]]>([
    ['could begin', [], {}, ['Date']],
    ['runs', [], { breeding: [{ ...free, dinosaur: child, until: clock.now + 10 * minutes }, locked] }, ['Date']],
    ['has brought its child', [[child]], {}, []],
    ['lacks a parent on a trip', [], { trips: [{ slot: 1, dinosaur: protoceratops, until: clock.now + 10 * minutes }] }, []],
    ['lacks a garden', [], { breeding: [locked, locked] }, []],
  ])('a heart above the centre tells of a date, when it %s', async (_, others, fields, tips) => {
    await begin([...couple, ...others], fields)
    await game.play(1000)
    expect(tipsOf(Model.breedingCentre)).toEqual(tips)
  })

  test('a parent is too busy for the warehouse, and its button ends the date for diamonds', async () => {
    await begin(couple, { breeding: [{ ...free, dinosaur: child, until: clock.now + 10 * minutes }, locked] })
    await pickUp(game, diplodocus)
    await game.tap('recycleBtn', 300)
    // The refusal comes from the client alone: no request for the warehouse goes out.
    expect([words().some((one) => one.includes('正忙着约会')), game.asked('/store/putin')]).toEqual([true, []])
    await game.tap('cancelBtn')
    await tapItem(game, protoceratops)
    await tapAll('dateFinishNowBtn', 'certainBtn')
    // Ending the ten minutes cost 3 diamonds, and the child is placed at once.
    expect([stateOf(child), player.diamond, pages()]).toEqual([built, 297, ['egg', 'nest']])
  })

  test.each<[string, Standing[], number]>([
    ['as long as somebody could use it', [], 1],
    ['not when all have met', [[child]], 0],
  ])('a second garden is sold %s', async (_, others, sold) => {
    await begin([...couple, ...others])
    await tapAll('dinosaur', 'breeding')
    await game.tap('slot2', 300)
    // `sold` counts the purchase requests, and its negation tells whether the tip appears: 1 means
    // no tip, 0 means a tip.
    expect([game.asked('/fertility/buy').length, words().includes('现在没有可以约会的恐龙')]).toEqual([sold, !sold])
  })

  test('whoever is on a trip is offered to nobody', async () => {
    await begin(couple, { trips: [{ slot: 1, dinosaur: protoceratops, until: clock.now + 10 * minutes }] })
    await tapAll('dinosaur', 'breeding', 'slot1')
    // The pair is left out altogether, unlike one whose partner has yet to be bought, which stays
    // in the list.
    expect((find('list1') as List).count).toBe(0)
  })

  test('one under construction sells no second one', async () => {
    await begin([[Model.breedingCentre, building, minutes]], { breeding: [locked, locked] })
    await tapAll('dinosaur', 'breeding', 'slot1')
    // The centre already stands as a building site, so the tap must not begin to place another.
    expect([topKind(), game.heard(NoteName.PLACE_BUILDING_ON_MAP)]).toEqual(['breedCentre', []])
  })
})
