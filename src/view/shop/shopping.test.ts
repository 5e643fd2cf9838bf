/*
 * Plays the shops through the running game: each test prepares a player, taps its way through
 * windows and checks what is on screen, which notes were heard and what was saved. One game serves
 * the whole run, so a test has to lay out or restart its own park before it looks at anything.
 * Reloading in the middle of a test shows that a result came from the saved state and not from
 * memory.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { Facade } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { MapGridManager } from '../../map/MapGridManager'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, codes } from '../../model/rules'
import { find, startGame, words } from '../../testing/game'
import { showItem } from '../../testing/map'
import { layOut, lifted, mode, parkItems, type Standing } from '../../testing/placing'
import { cards, cellOf, enter, expectPark, type Shop, shelf, ways } from '../../testing/shops'
import { topKind, topUi } from '../../testing/windows'
import { SceneState } from '../home/modes'
import { factsOf } from '../windows/factory'
import { PopupManager } from '../windows/PopupManager'

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
const popups = PopupManager.instance
/**
 * Instance id, model and position; a fifth element, such as inStore, overrides further fields.
 */
const warehouse: Standing = [1, 20018, 42, 42]
/**
 * Stored now, and built before that, which is the state it returns to when it is taken out.
 */
const inStore = { state: BuildingState.storage, before: BuildingState.built }
const isOnMap = (model: number) => parkItems().some(({ vo }) => vo.cfgId === model)

// Spies and the month card switch live outside the single test, so they would leak into the next
// one if they weren't put back here.
afterEach(() => {
  vi.restoreAllMocks()
  Global.MONTHCARD = false
})

describe('buying', () => {
  test.each<[Shop, string, number, coins: number, diamonds: number, isSingle: boolean]>([
    ['buildingShop', '柠檬水摊', 20019, 150, 0, false],
    ['buildingShop', '孵化中心', 20012, 300, 0, true],
    ['keeperShop', '茅草屋', 20001, 200, 0, true],
    ['decorationShop', '花砖路', 31003, 80, 0, false],
    ['normalDinoShop', '梁龙', 40001, 300, 0, true],
    ['specialDinosaurShop', '肿头龙', 40011, 0, 60, true],
  ])('%s: %s comes onto the map and is paid once', async (shop, name, model, coins, diamonds, isSingle) => {
    // The purse holds exactly the price, so a balance of zero afterwards means that the whole
    // price was taken.
    await layOut(game, [], { coins, diamonds })
    await enter(game, shop)
    const point = cellOf(name).toStage(120, 200)
    // Two taps on the same spot with no time between them stand for a hasty double tap. It must
    // still lead to a single PLACE_BUILDING_ON_MAP, which the length of 1 below checks.
    await game.tap(point, 0)
    await game.tap(point)
    expect([topKind(), lifted().vo.cfgId, game.heard(NoteName.PLACE_BUILDING_ON_MAP).length]).toEqual([undefined, model, 1])
    await game.tap('certainBtn')
    expect(await game.saved()).toMatchObject({ coins: 0, diamonds: 0, items: [{ model }] })
    await game.reload()
    expect(isOnMap(model)).toBe(true)
    await enter(game, shop)
    // What a player can own once leaves the shelf after the purchase; the lemonade stand and the
    // tiled path stay on sale.
    expect(cards().some((card) => card.startsWith(name))).toBe(!isSingle)
  })

  test('a purchase that is called off costs nothing', async () => {
    await layOut(game, [])
    await enter(game, 'buildingShop')
    await game.tap('item0')
    await game.tap('cancelBtn')
    // Both the park and the requests are checked: calling off must leave nothing on the map and
    // must not have asked the server to buy.
    expectPark(game)
    expect([parkItems(), game.asked('/building/buy')]).toEqual([[], []])
  })

  test.each([
    [1, 40082, 588],
    [3, 40077, 388],
    [2, 41001, 888],
  ])('rare dinosaur %i takes its whole price, once', async (place, model, price) => {
    await layOut(game, [], { diamonds: price })
    await enter(game, 'unusualDino')
    expect(words(find(`reward_${place}`))).toEqual([`${price}`])
    // One short of the price: 587 against 588 in the first row. The tap has to lead to the diamond
    // shop, with the window still open behind the request.
    player.diamond--
    player.rndDiamondGiftTimes = 10
    await game.tap(`exchangeBtn_${place}`, 2600)
    expect([topKind(), game.heard(NoteName.OPEN_DIAMOND_SHOP).length]).toEqual(['unusualDino', 1])
    // Back to exactly the price, which is enough, because the window compares with "at least".
    player.diamond++
    await game.tap(`exchangeBtn_${place}`)
    await game.tap('certainBtn')
    expect(await game.saved()).toMatchObject({ diamonds: 0, items: [{ model }] })
    await game.reload()
    await enter(game, 'unusualDino')
    // Just the place that was bought is disabled; the two other dinosaurs can still be exchanged.
    expect([1, 2, 3].filter((one) => !find(`exchangeBtn_${one}`)!.enabled)).toEqual([place])
    expect(words(find(`reward_${place}`))).toEqual(['已拥有'])
    player.rndDiamondGiftTimes = 10
    await game.tap('diamondItem', 300)
    expect(words()).toContain('钻石不足')
  })

  // The number of busy keepers decides the advice: with 0 at work there is nobody to wait for, so
  // it names just a new hut, while with 1 it suggests waiting as well.
  test.each<[Shop, string, working: number, advice: string]>([
    ['buildingShop', '水果集市', 0, '盖一间新小屋吧'],
    ['normalDinoShop', '甲龙', 0, '盖一间新小屋吧'],
    ['specialDinosaurShop', '棘龙', 1, '等他们忙完，或者盖一间新小屋'],
  ])('%s: too few keepers lead to their huts, while the shop slides away with its own goods', async (shop, name, working, advice) => {
    await layOut(game, [], { level: 20 })
    player.usedKeepers = working
    await enter(game, shop)
    // The shelf and its count are taken before the tap, because shelf() would find another list
    // once the keeper shop is on top.
    const [list, { count }] = [shelf(), shelf()]
    await game.tap(cellOf(name), 600)
    // The old list must keep its count while it slides out; a different number would mean that it
    // was filled with the goods of the keeper shop.
    expect([topKind(), popups.getViewSize(), list.count]).toEqual(['keeperShop', 1, count])
    await game.play(1000)
    expect(find('backBtn')).toBeUndefined()
    expect(words()).toContain(`饲养员不够用：${advice}！`)
    await game.tap('close')
    expectPark(game)
  })
})

describe('the warehouse', () => {
  test('gives back the copy that went in first, from the hub or from its building', async () => {
    // Instances 5 and 6 are copies of one model, so they share a card, and the order of their ids
    // tells which one comes out.
    await layOut(game, [warehouse, [5, 20019, 0, 0, inStore], [6, 20019, 0, 0, inStore]])
    await enter(game, 'warehouse')
    await game.tap('item0')
    await game.tap('certainBtn')
    // The first saved item is the warehouse itself; slicing it off leaves copies 5 and 6, in that
    // order.
    const states = async () => (await game.saved()).items.slice(1).map(({ state }) => state)
    expect(await states()).toEqual([BuildingState.built, BuildingState.storage])
    const { x, y } = (await game.saved()).items[1]
    expect(player.buildings.get(5)).toMatchObject({ posX: x, posY: y })

    await game.tap(await showItem(game, 1))
    await game.tap('wareHouseBtn')
    // One copy is left, so the card shows no count. The window was opened from the building and
    // not from the hub, hence no back button.
    expect([cards(), find('backBtn')]).toEqual([['柠檬水摊|4|1|每1分钟'], undefined])
    await game.tap('item0')
    await game.tap('certainBtn')
    expect(await states()).toEqual([BuildingState.built, BuildingState.built])
    await game.reload()
    await enter(game, 'warehouse')
    expect([cards(), find('WarehouseWin/rightBtn')]).toEqual([[], undefined])
  })

  test('a copy that is gone places nothing, and the panels come back', async () => {
    await layOut(game, [warehouse, [5, 30002, 0, 0, inStore]])
    await enter(game, 'warehouse')
    // The copy vanishes after its card was drawn, so the tap still names instance 5 and the
    // mediator finds nothing under that id.
    player.buildings.delete(5)
    await game.tap('item0')
    expectPark(game)
  })

  test('who has none gets one to place, or is told why not', async () => {
    // Three players without a warehouse: one who can have it gets model 20018 to place, one at
    // level 1 is told that the level is too low, and one without coins is shown superAward2.
    await layOut(game, [])
    for (const button of ways.warehouse) await game.tap(button)
    expect([topKind(), lifted().vo.cfgId]).toEqual([undefined, 20018])
    await layOut(game, [], { level: 1 })
    for (const button of ways.warehouse) await game.tap(button)
    expect(words(topUi())).toContain('您的等级不足!')
    await game.tap('yesBtn')
    expectPark(game)
    await layOut(game, [], { coins: 0 })
    for (const button of ways.warehouse) await game.tap(button)
    expect(topKind()).toBe('superAward2')
    await game.tap('close')
    expectPark(game)
  })
})

describe('packs of coins', () => {
  // Looked up anew on each call, since a popup may be on top in between. The index counts the
  // packs among the children, from 0.
  const pack = (index: number) => topUi().children.filter(({ name }) => name === 'ShopBtn_3')[index]

  test('are bought for diamonds, and the shop stays for the next', async () => {
    // The first pack costs 60, and the 279 that remain are too few for the second.
    await layOut(game, [], { coins: 0, diamonds: 60 + 279 })
    await enter(game, 'coinShop')
    expect(words(pack(5))).toEqual(['4980钻石', '购买500000金币'])
    await game.tap(pack(0))
    expect(words(topUi())).toEqual(expect.arrayContaining(['购买成功', '获得4500金币']))
    await game.tap('yesBtn', 2000)
    await game.tap(pack(1))
    expect(words(topUi())).toEqual(expect.arrayContaining(['购买失败', '钻石不足！']))
    await game.tap('yesBtn', 2000)
    await game.tap('close')
    expectPark(game)
    // One request for two taps: the second pack was refused before the server was asked.
    expect([game.asked('/shop/buyGold').length, player.coin, player.diamond]).toEqual([1, 4500, 279])
    expect(await game.saved()).toMatchObject({ coins: 4500, diamonds: 279 })
  })

  test('a refusal or a lost request is no purchase; the last diamond may be spent', async () => {
    await layOut(game, [], { coins: 0, diamonds: 60 })
    await enter(game, 'coinShop')
    // The first answer is a refusal by the server, the second a request that never gets through.
    // Neither may add coins or close the shop.
    for (const answer of [{ ret: codes.diamonds }, new Error('offline')]) {
      game.answerNext('/shop/buyGold', answer)
      await game.tap(pack(0), 2600)
      expect([topKind(), player.coin]).toEqual(['coinShop', 0])
    }
    // The 60 diamonds are still there after both failures and pay for the pack down to 0.
    await game.tap(pack(0))
    expect([player.coin, player.diamond]).toEqual([4500, 0])
  })
})

describe('ways out', () => {
  const shops = Object.keys(ways) as Shop[]

  test('closing gives the panels back and leaves no mediator; going back leads to the hub', async () => {
    await layOut(game, [warehouse])
    for (const shop of shops) {
      await enter(game, shop)
      // Each entry of ways lists the buttons that lead to a shop. With more than one there is a
      // hub in between, so the test goes back to it, checks which it is, and enters again by the
      // second button.
      if (ways[shop].length > 1) {
        await game.tap('backBtn')
        expect(topKind()).toBe(ways[shop][0] === 'shop' ? 'shop' : 'dinosaurShop')
        await game.tap(ways[shop][1]!)
      }
      await game.tap('close')
      expectPark(game)
      // Asks for the mediators of all the shops, not just the one that was closed, so a hub left
      // behind would show as well.
      expect(shops.filter((one) => Facade.instance.retrieveMediator(factsOf(ViewType[one])!.mediator!))).toEqual([])
    }
  })

  test.each<[Shop, string, string, unknown]>([
    ['shop', 'bank', NoteName.OPEN_COIN_SHOP, undefined],
    ['dinosaurShop', 'addGem', NoteName.OPEN_DIAMOND_SHOP, undefined],
    ['dinosaurShop', 'hatchery', NoteName.OPEN_HATCHING_CENTRE_WINDOW, true],
    ['dinosaurShop', 'breeding', NoteName.OPEN_BREED_CENTRE_WINDOW, true],
    ['dinosaurShop', 'illustratedHandbookBtn', NoteName.OPEN_ILLUSTRATEDHANDBOOK_WINDOW, true],
  ])('%s: %s asks for its window', async (hub, door, note, body) => {
    await layOut(game, [])
    await enter(game, hub)
    await game.tap(door)
    // A list with one body: the note was sent once, and with exactly this content.
    expect(game.heard(note)).toEqual([body])
  })

  test('expanding selects a forest; where the map finds none, the panels come back', async () => {
    await layOut(game, [])
    await enter(game, 'shop')
    await game.tap('expend')
    expect([topKind(), mode(game), Boolean(find('expendBtn'))]).toEqual([undefined, SceneState.SelectedMode, true])
    await game.reload()
    // 0 stands for no forest found. The mock comes after the reload and is undone in afterEach.
    vi.spyOn(MapGridManager.instance, 'findAvaliableForest').mockReturnValue(0)
    await enter(game, 'shop')
    await game.tap('expend')
    expectPark(game)
  })

  test('with all land open there is nothing to expand; the purse follows the player', async () => {
    await game.restart('full', { coins: 9999 })
    await enter(game, 'shop')
    expect(find('expend')!.enabled).toBe(false)
    // Changing the field alone isn't what the test relies on; the note announces it. 12345 is
    // shown in units of ten thousand with one decimal, as 1.2.
    player.coin = 12_345
    game.send(NoteName.UPDATE_PLAYER_INFO_COIN, player.coin)
    expect(words(find('ShopWin/addCoin'))).toEqual(['1.2万'])
  })

  test('a dinosaur shop that was opened directly asks for finished tasks when it closes', async () => {
    await layOut(game, [])
    await enter(game, 'normalDinoShop')
    await game.tap('close')
    popups.openWindow(ViewType.normalDinoShop, false, 1)
    await game.play(1000)
    expect(cards()).toEqual([expect.stringContaining('无齿翼龙')])
    await game.tap('close')
    // Two closings, two bodies: undefined for the shop entered by way of the hub, true for the one
    // opened directly.
    expect(game.heard(NoteName.DISPOSE_ALL_WINDOW)).toEqual([undefined, true])
  })

  test('a build with month cards recommends one to who is short, and offers it on the hut for inviters', async () => {
    await layOut(game, [], { coins: 0 })
    Global.MONTHCARD = true
    await enter(game, 'buildingShop')
    await game.tap('item0', 2600)
    // The prompt takes the place of the coin shop, so the second list has to stay empty.
    expect([game.heard(NoteName.MONTH_CARD_PROMPT), game.heard(NoteName.OPEN_COIN_SHOP)]).toEqual([[{ type: 1, id: 0 }], []])
    await game.tap('closeBtn')
    await enter(game, 'keeperShop')
    const open = vi.spyOn(popups, 'openWindow')
    await game.tap(cellOf('蘑菇屋').m_vipUnlock)
    // The spy is set after the shop has opened, so the single call it records belongs to the tap
    // on the hut.
    expect([open.mock.calls, game.heard(NoteName.OPEN_INVITE_WINDOW)]).toEqual([[[ViewType.monthCardWin, false, 1]], []])
  })
})
