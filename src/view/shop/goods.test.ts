/*
 * Plays the shops in a running game and checks what is on sale, what the cards say, how the row
 * moves and what a tap leads to. A single game serves all the tests: layOut sets up the park,
 * level and money a test needs, and enter opens the shop. Results are read from the words and
 * nodes on screen or from the notes that the game has sent. As the game and its managers are
 * shared, changes to them are made with spies, which afterEach undoes, or have to be set back.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { Picture, Skeleton } from '../../engine'
import { GameConfigManager, type GoodsVO } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, Model } from '../../model/rules'
import { UnionManager } from '../../model/UnionManager'
import { GetWinDataType, type GoodsData, UnionBuffType } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import { find, shown, startGame, words } from '../../testing/game'
import { layOut, type Standing } from '../../testing/placing'
import { cards, cellOf, cells, enter, type Shop, shelf } from '../../testing/shops'
import { topKind, topUi } from '../../testing/windows'

const game = await startGame({ park: 'empty' })
const config = GameConfigManager.instance
const player = PlayerManager.instance
const tribe = UnionManager.instance

/**
 * Something in the warehouse. The state it had before it was put away is kept along with it, since
 * its income is worked out from that.
 */
const stored = (id: number, model: number, before = BuildingState.built): Standing => [
  id,
  model,
  0,
  0,
  { state: BuildingState.storage, before },
]
/**
 * The parts of a card are joined by bars with the name in front. A gap in the row gives an empty
 * name.
 */
const names = () => cards().map((card) => card.split('|')[0])
const card = (name: string) => words(cellOf(name)).slice(1).join('|')
/**
 * One entry for each skeleton shown in the cell, so a single figure gives [false] or [true]. A
 * cell without a skeleton gives an empty list, which can't be mistaken for a figure that isn't
 * black.
 */
const isBlack = async (name: string) => {
  const cell = cellOf(name)
  await game.settle()
  return shown(cell.node).flatMap((node) => (node instanceof Skeleton ? node.isBlack : []))
}

function joinTribe(level: number, techs: Partial<Record<UnionBuffType, number>> = {}, donate = 0): void {
  Object.assign(tribe, { unionId: 7, unionLevel: level, donate })
  // Techs that aren't listed count as 0. The spy ends with the test, but the values assigned above
  // stay on the tribe until something sets them again.
  vi.spyOn(tribe, 'getValueByType').mockImplementation((tech) => techs[tech] ?? 0)
}

/** Taps a card after the last tap has worn off, and tells what came of it. */
async function tapCard(name: string): Promise<unknown[]> {
  await game.play(2500)
  // Emptied in place, so that whatever is heard afterwards, here or in the calling test, came
  // after this point.
  game.notes.length = 0
  const before = words()
  await game.tap(cellOf(name), 100)
  // Only words that weren't on screen before the tap count as its result. Those starting with 部落需
  // are a card's lock, not a tip.
  const tips = words().filter((one) => /部落|不足|免费金币/.test(one) && !before.includes(one) && !one.startsWith('部落需'))
  // The first entry of a request is the model's id. A purchase of 20009 thus gives [20009], a
  // refusal its tip, and a tap without either an empty list.
  return [...game.heard(NoteName.PLACE_BUILDING_ON_MAP).map((request) => (request as number[])[0]), ...tips]
}

afterEach(() => {
  vi.restoreAllMocks()
  // Loading a park only ever adds to them.
  player.dailySignUnlcokGoods = []
})

describe('what is on sale', () => {
  const ask = (kind: GetWinDataType) => {
    game.send(NoteName.GET_WINDOW_DATA, kind)
    // Earlier answers are still among the notes, so the last one is taken. Nothing is awaited, so
    // the answer has to come before send returns.
    return (game.heard(NoteName.GET_WINDOW_DATA_OK).at(-1) as GoodsData)[0].map(({ buildingId }) => buildingId)
  }

  test('what can be had once goes when it is owned in any state, or being bred; hidden goods never show', async () => {
    // An end so late that neither the breeding nor the building below finishes during the test.
    const breeding = [{ unlocked: true, dinosaur: 40010, until: 9e12 }]
    const underWay = { state: BuildingState.building, until: 9e12 }
    // 20012 is still being built, 20013 and 20001 are stored, and all three have to be gone from
    // sale. 20019 stands in the park and yet heads its list, as it can be had again.
    const owned: Standing[] = [[1, 20012, 42, 42, underWay], [2, 20019, 50, 50], [3, 30002, 53, 53], stored(4, 20013), stored(5, 20001)]
    await layOut(game, [...owned, stored(40001, 40001), stored(40011, 40011)], { breeding })
    expect(ask(GetWinDataType.Building).slice(0, 6)).toEqual([20019, 20015, 20014, 20020, 20018, 20017])
    expect(ask(GetWinDataType.Building)).not.toContain(60001)
    expect(ask(GetWinDataType.Breeder)[0]).toBe(20002)
    expect(ask(GetWinDataType.Decoration).slice(0, 2)).toEqual([31001, 31002])
    // It takes payments to unlock them, and here are none.
    for (const prize of [30023, 30056]) expect(ask(GetWinDataType.Decoration)).not.toContain(prize)
    expect(ask(GetWinDataType.NormalDino).slice(0, 4)).toEqual([40002, 40005, 40006, 40007])
    // Of the special dinosaurs 40011 is stored and 40010 is being bred, which leaves one.
    expect(ask(GetWinDataType.SpecialDino)).toEqual([40012])
    // A kind without goods here still gets an answer, though an empty one.
    expect(ask(GetWinDataType.CoinShop)).toEqual([])
  })

  test('the highest order comes first, and equal ones as in the table', () => {
    // The ids are the row numbers. Rows 1 and 3 have order 5, rows 0 and 2 order 1, so 1, 3, 0, 2
    // proves both the falling order and that equals keep their places.
    const rows = [1, 5, 1, 5].map((order, i) => ({ ...config.decorationGoods[0], buildingId: i, order }))
    vi.spyOn(config, 'decorationGoods', 'get').mockReturnValue(rows)
    expect(ask(GetWinDataType.Decoration)).toEqual([1, 3, 0, 2])
  })
})

describe('cards', () => {
  test.each<Shop>(['buildingShop', 'keeperShop', 'decorationShop', 'normalDinoShop', 'specialDinosaurShop'])(
    '%s: each has its one picture, and a cell that is used again keeps nothing',
    async (shop) => {
      await layOut(game, [])
      joinTribe(1)
      await enter(game, shop)
      const first = cards()
      for (const cell of cells()) {
        await game.settle()
        const pictures = [cell.m_bg, cell.m_spriteNode]
          .flatMap(({ node }) => shown(node))
          .filter((node) => node instanceof Skeleton || (node instanceof Picture && node.width > 0))
        // A keeper's hut comes with the picture of its keeper, hence two.
        expect(pictures, cell.m_buildingName.text).toHaveLength(shop === 'keeperShop' ? 2 : 1)
      }
      // Read again after going through all the cells. Had a cell kept something of an earlier
      // card, the two lists would differ.
      expect(cards()).toEqual(first)
    },
  )

  test('buildings tell their lock or what they take, and what they are for or earn', async () => {
    await layOut(game, [], { level: 15 })
    await enter(game, 'buildingShop')
    // Price, keepers and time, then a last part without 每: a sub name instead of an income.
    expect(card('孵化中心')).toMatch(/^300\|0\|[^|]*分[^|]*\|[^|每]+$/)
    // The first is open: 600 coins, 1 keeper, 10 minutes, then 33 coins and 2 experience every 5
    // minutes. The others each show a different lock in place of keepers and time; the one for
    // level 22 holds because the player is at 15.
    expect(['冰淇淋车', '水果集市', '摩天轮', '年兽神殿'].map(card)).toEqual([
      '600|1|10分|33|2|每5分钟',
      expect.stringMatching(/^3900\|你需要2饲养员\|/),
      expect.stringMatching(/^25000\|需要等级22\|/),
      expect.stringMatching(/^8000\|需要活动解锁\|/),
    ])
    expect(['冰淇淋车', '摩天轮'].map((name) => cellOf(name).m_price.m_c1.selectedIndex)).toEqual([0, 1])

    // Any number of it can stand in a park, and yet it earns nothing.
    const fountain = config.getBuildingInfoById(20020)!
    const { incomeCoin, subName } = fountain
    // The model belongs to the shared config, and restoring mocks doesn't touch it, so its own
    // values are put back below. With no coins to earn, the card falls back to the sub name.
    Object.assign(fountain, { incomeCoin: 0, subName: '看着高兴' })
    expect(card('冰淇淋车')).toBe('600|1|10分|看着高兴')
    Object.assign(fountain, { incomeCoin, subName })
  })

  test('huts and decorations that have to be won open with the award', async () => {
    // Gives two huts and then five decorations in one list, for a player who has won the goods in
    // unlocked.
    const locks = async (unlocked: number[]) => {
      await layOut(game, [], { unlocked })
      await enter(game, 'keeperShop')
      const huts = ['蘑菇屋', '石头小屋'].map(card)
      await game.tap('backBtn')
      await game.tap('decoration')
      return [...huts, ...['许愿风铃', '彩蛋宝箱', '小火山', '石蛋雕像', '篝火堆'].map(card)]
    }
    // The same in both rounds: an award opens no level lock, and the second of them has no lock at
    // all.
    const byLevel = ['1000|需要等级11', '700']
    // Goods that are unlocked by paying aren't listed where payments are missing, and then there
    // would be no card to read.
    vi.spyOn(Plat.instance, 'getSupportPayment').mockReturnValue(true)
    expect(await locks([])).toEqual([
      '免费|邀请好友立即获得',
      '16000|需要等级12',
      '免费|需要签到解锁',
      '免费|需要首冲解锁',
      '免费|需要活动解锁',
      ...byLevel,
    ])
    expect(await locks([20009, 30022, 30023, 30056])).toEqual([
      expect.stringMatching(/^免费\|饲养员/),
      '16000|需要等级12',
      '免费',
      '免费',
      '免费',
      ...byLevel,
    ])
  })

  test('a dinosaur is black until it has been reached or won, but not for want of keepers', async () => {
    await layOut(game, [])
    await enter(game, 'normalDinoShop')
    const looks = []
    // After the price comes either the number of keepers or the words of the lock. Level and daily
    // sign are among the locks that hide a dinosaur; a want of keepers is not.
    for (const name of ['梁龙', '甲龙', '腕龙', '霸王龙']) looks.push([card(name).split('|')[1], ...(await isBlack(name))])
    expect(card('迅猛龙')).toMatch(/^640\|1\|5分钟\|/)
    expect(looks).toEqual([
      ['0', false],
      ['你需要2饲养员', false],
      ['需要等级14', true],
      ['需要签到解锁', true],
    ])
  })

  test('whatever costs less than listed says so', async () => {
    const marks = async (shop: Shop, name: string, tab?: string) => {
      await enter(game, shop)
      if (tab) await game.tap(tab)
      const { m_discountLabel: mark, m_price: price } = cellOf(name)
      // The index of the mark is added only while the mark is visible. So 600 -1% -2% 3 is the
      // price, the cut in cost, the cut in time and the look of the mark, and a bare 300 means
      // that there is no mark.
      const told = [...words(price), ...words(mark), ...(mark.visible ? [mark.m_c1.selectedIndex] : [])].join(' ')
      await game.tap('close')
      return told
    }
    await layOut(game, [])
    expect(await marks('normalDinoShop', '梁龙')).toBe('300')
    const { BUILDING_COST, BUILDING_TIME, DECORATE_COST, DINO_COST, DINO_TIME } = UnionBuffType
    // Five different values, so that a mixed-up tech shows: buildings take 1 and 2, decorations 3,
    // dinosaurs 4 and 5.
    joinTribe(5, { [BUILDING_COST]: 1, [BUILDING_TIME]: 2, [DECORATE_COST]: 3, [DINO_COST]: 4, [DINO_TIME]: 5 })
    expect(await marks('buildingShop', '冰淇淋车')).toBe('600 -1% -2% 3')
    // Its lock takes the place of the building time, so only the cut in cost is left to tell.
    expect(await marks('buildingShop', '年兽神殿')).toBe('8000 -1% 3')
    expect(await marks('decorationShop', '木长椅')).toBe('50 -3% 3')
    // What is free can't cost less, so the tech for decorations leaves no mark.
    expect(await marks('decorationShop', '许愿风铃')).toBe('免费')
    expect(await marks('decorationShop', '部落大鼓', 'unionBtn')).toBe('150 -3% 3')
    expect(await marks('normalDinoShop', '梁龙')).toBe('300 -4% -5% 3')
    expect(await marks('specialDinosaurShop', '棘龙')).toBe('180 -4% -5% 3')
    vi.spyOn(player, 'isMonthCardEffective', 'get').mockReturnValue(true)
    // The month card adds 10 to both cuts, 4 and 5 becoming 14 and 15, and changes the look of the
    // mark.
    expect(await marks('specialDinosaurShop', '棘龙')).toBe('180 -14% -15% 1')
    expect(await marks('normalDinoShop', '无齿翼龙', 'unionBtn')).toBe('600 -14% -15% 1')
  })

  test('goods without a model leave a gap, also in a cell that showed others', async () => {
    await layOut(game, [])
    // No model has the id 1. The row is copied before it is changed, so the shared config stays as
    // it was.
    const rows: GoodsVO[] = config.decorationGoods.map((goods) => (goods.buildingId === 30012 ? { ...goods, buildingId: 1 } : goods))
    vi.spyOn(config, 'decorationGoods', 'get').mockReturnValue(rows)
    await enter(game, 'decorationShop')
    const gap = names().indexOf('')
    // The neighbours show that the gap keeps its place in the row and that the card after it is
    // drawn as usual.
    expect(names().slice(gap - 1, gap + 2)).toEqual(['大沙坑', '', '彩虹路'])
  })

  // These rows are read while the tests are being collected, so the game has to be started and
  // awaited at the top of the module.
  test.each<[Shop, readonly GoodsVO[], string]>([
    ['keeperShop', config.keeperGoods, '暂时没有更多饲养员可以建造!'],
    ['normalDinoShop', config.normalDinoGoods, '这里的恐龙都已经请来啦！'],
    ['specialDinosaurShop', config.specialDinoGoods, '这里的恐龙都已经请来啦！'],
    ['warehouse', [], '仓库还空着。'],
  ])('an empty row says why (%s)', async (shop, owned, says) => {
    const warehouse: Standing = [1, Model.warehouse, 42, 42]
    // Owning all that a shop sells empties it. For the warehouse the list is empty, so nothing is
    // stored in it.
    await layOut(game, [warehouse, ...owned.map(({ buildingId: id }) => stored(id, id))])
    await enter(game, shop)
    const empty = words(topUi()).join()
    expect([empty.includes(says), empty.includes('点一下'), find('leftBtn')]).toEqual([true, false, undefined])
    await game.tap('close')
    // Now the warehouse holds one thing and the huts and dinosaurs are no longer owned, so the
    // message has to be gone in all four.
    await layOut(game, [warehouse, stored(2, 30002)])
    await enter(game, shop)
    expect(words(topUi()).join()).not.toContain(says)
  })

  test('the warehouse sorts by shop, counts copies, and shows the income from before storing', async () => {
    // Given in another order than the cards are expected in: dinosaurs are put in first but have
    // to come last, and 40002 has to come after 40001.
    const dinosaurs = [stored(40002, 40002, BuildingState.nestBuilt), stored(40001, 40001, BuildingState.hatchDone)]
    const others = [stored(2, 30002), stored(3, 30002), stored(4, 30002), stored(5, 30001), stored(6, 20020)]
    await layOut(game, [[1, 20018, 42, 42], ...dinosaurs, ...others])
    await enter(game, 'warehouse')
    // The one stored after hatching earns 0.45 of incomeCoin_3 and 1.5 of incomeXp_3, the one
    // stored with its nest built 0.3 of incomeCoin_2 and the whole of incomeXp_2. Fractions are
    // dropped.
    const [hatched, nested] = [config.getDinosaurInfoById(40001)!, config.getDinosaurInfoById(40002)!]
    expect(cards()).toEqual([
      '冰淇淋车|33|2|每5分钟',
      '木长椅|数量:3',
      '小雏菊',
      expect.stringContaining(`梁龙|${Math.floor(0.45 * hatched.incomeCoin_3)}|${Math.floor(1.5 * hatched.incomeXp_3)}|每`),
      expect.stringContaining(`原角龙|${Math.floor(0.3 * nested.incomeCoin_2)}|${nested.incomeXp_2}|每`),
    ])
  })
})

describe('the row', () => {
  test('arrows page without a pause and stop at the ends; a finger scrolls without buying; a tab begins at its start', async () => {
    await layOut(game, [])
    await enter(game, 'decorationShop')
    const firsts = []
    // The first tap finds the row at its start and moves nothing, then it goes to 1, 2 and back to
    // 1. The taps follow each other much faster than those of tapCard, so no guard against double
    // taps may hold them up.
    for (const arrow of ['leftBtn', 'rightBtn', 'rightBtn', 'leftBtn']) {
      await game.tap(arrow, 400)
      firsts.push(shelf().first)
    }
    expect(firsts).toEqual([0, 1, 2, 1])
    await game.drag({ x: 1100, y: 400 }, { x: 200, y: 400 })
    // The finger came down on a card, yet the shop is still on top: a drag must not count as a
    // tap.
    expect([shelf().first, topKind()]).toEqual([4, 'decorationShop'])
    // However long the row is, no more than six cells may be shown at a time.
    expect(shown(shelf().node).filter((node) => node.parent?.parent === shelf().node).length).toBeLessThanOrEqual(6)

    const normal = names()
    // Reading the names has left the row at its far end, so another step to the right must change
    // nothing.
    const end = shelf().position
    await game.tap('rightBtn')
    expect(shelf().position).toBe(end)
    await game.tap('unionBtn', 50)
    expect(names()).toEqual(['部落大鼓', '部落旗帜', '友谊篝火台'])
    await game.tap('normalBtn', 50)
    // Back on the first tab the row begins at 0, not where it was left.
    expect([shelf().position, names()]).toEqual([0, normal])
  })
})

describe('taps', () => {
  test('a coin too few leads to a video, a lock nowhere; the exact price will do', async () => {
    // One short of the price in both currencies.
    await layOut(game, [], { coins: 599, diamonds: 59 })
    await enter(game, 'specialDinosaurShop')
    await tapCard('肿头龙')
    expect([game.heard(NoteName.OPEN_DIAMOND_SHOP).length, topKind()]).toEqual([1, 'randomDiamondWin'])
    await layOut(game, [], { coins: 599 })
    await enter(game, 'buildingShop')
    // The coins wouldn't do for these either, but the lock comes first, so no video is offered.
    for (const name of ['摩天轮', '年兽神殿']) expect(await tapCard(name)).toEqual([])
    expect(await tapCard('冰淇淋车')).toEqual(['免费金币'])
    expect(game.heard(NoteName.OPEN_COIN_SHOP)).toEqual([undefined])
    await game.play(1000)
    await game.tap('close')
    await enter(game, 'buildingShop')
    // Now exactly the price, which has to be enough.
    player.coin = 600
    // A lock holds up no other tap. The list brings both cards to the same spot.
    await game.tap(cellOf('摩天轮'), 1000)
    await game.tap(cellOf('冰淇淋车'), 100)
    expect(game.heard(NoteName.PLACE_BUILDING_ON_MAP).flat()).toContain(20020)
  })

  test.each([
    [239, ['免费金币']],
    [240, [40001]],
  ])('month card and tribe both cut the price of a dinosaur: %i coins', async (coins, outcome) => {
    await layOut(game, [], { coins })
    joinTribe(1, { [UnionBuffType.DINO_COST]: 10 })
    vi.spyOn(player, 'isMonthCardEffective', 'get').mockReturnValue(true)
    await enter(game, 'normalDinoShop')
    expect(await tapCard('梁龙')).toEqual(outcome)
  })

  test.each([
    ['no tribe', undefined, 0, '请先加入一个部落'],
    ['a low tribe', 1, 999, '部落等级不够，请前往技术研究院升级'],
    ['too little given', 2, 239, '个人贡献不足，请前往祭坛捐献'],
    ['enough after the cut', 2, 240, 30052],
  ])('goods of the tribe: %s', async (_, level, donate, outcome) => {
    await layOut(game, [])
    // Without a level no tribe is joined. The low tribe has 999 to give, so only its level can be
    // the reason, and the last two cases lie on either side of a price of 240 after the cut of 20
    // percent.
    if (level) joinTribe(level, { [UnionBuffType.DECORATE_COST]: 20 }, donate)
    await enter(game, 'decorationShop')
    await game.tap('unionBtn')
    expect(await tapCard('部落旗帜')).toEqual([outcome])
  })

  test('the hut for inviters asks for an invitation, unless a month card stands in', async () => {
    await layOut(game, [])
    await enter(game, 'keeperShop')
    // The entries are evaluated from left to right, so the tap is over before the notes are looked
    // at.
    expect([await tapCard('蘑菇屋'), game.heard(NoteName.OPEN_INVITE_WINDOW), find('vipUnlock')]).toEqual([[], [1], undefined])
    await game.reload()
    vi.spyOn(player, 'isMonthCardEffective', 'get').mockReturnValue(true)
    await enter(game, 'keeperShop')
    // With the month card the invite lock no longer holds, and the same tap buys the hut.
    expect(await tapCard('蘑菇屋')).toEqual([20009])
  })
})
