/*
 * Plays the friends feature end to end in a browser page, from requests and visits to shared
 * coins, speed-ups and the log. The player of the page acts by taps and notifications, while Bob
 * acts by direct posts to the server under his own session. The game and Bob's login are made once
 * and shared by the tests; before each test Bob's park is written anew and the game restarted.
 * Some tests replace, hold or lose single replies to see how the game copes with a bad line.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { commands } from 'vitest/browser'
import { NoteName } from '../../../core/NoteName'
import { SceneManager, SceneName } from '../../../core/SceneManager'
import { text } from '../../../core/text'
import { clock } from '../../../engine'
import { type Component, type List, type TextInput, uiOf } from '../../../kit'
import { PlayerManager } from '../../../model/PlayerManager'
import { BuildingState, codes, FriendLogType as Log, Model } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import { DeleteScene, VisitFrom } from '../../../model/vo'
import { mostTries } from '../../../net/NetProxy'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import { Plat } from '../../../platform/Plat'
import { find, startGame, words } from '../../../testing/game'
import { itemView, showCell } from '../../../testing/map'
import { item, minutes, tapItem, tipsOf } from '../../../testing/tiles'
import { openSocialWindow } from '../../../testing/tours/friends'
import { UI_MapBuildingAccBtn } from '../../../ui'
import { logLine } from './logLine'
import { SocialTab } from './SocialEvent'

/** One real player plays in the page; the other, Bob, sends what his game would. */

const game = await startGame()
const me = Number(OwnerInfoManager.instance.userId)
const [dino, market] = [40006, 20023]
/**
 * A closing colour tag and `$&`, which in a JavaScript replacement string stands for the matched
 * text. If the name were put into markup or a replacement without care, the texts on screen would
 * differ from it.
 */
const bobsName = 'a[/color]$&'

/**
 * The page's clock goes along with each post, so what Bob does is dated by the same time that the
 * game plays in.
 */
const post = (path: string, body: string) => commands.askServer(path, body, clock.now) as Promise<Record<string, unknown>>
const login = await post('/login/changeCode', 'sid=&code=10000042.bob')
const bob = Number(login.userId)
const asBob = (path: string, fields = '') => post(path, `sid=${login.sid}&${fields}`)
/**
 * The types of Bob's log entries, the newest first: a test that ends with a deletion finds
 * wasDeleted at index 0.
 */
const bobsLog = async () => ((await asBob('/friend/logList')).friendLog as { logtype: Log }[]).map(({ logtype }) => logtype)

/** Long enough for what the tab brings to have been seen. */
const tab = (page: SocialTab) => game.tap(`viewTab_${page}`, 400)
const page = (name: string) => words(find(name))
/** Whether the tab of requests has a dot. */
const hasDot = () => Boolean(find('SocialWin/n6'))
/** Whether the button that opens the window has one. */
const isCalled = () => Boolean(find('panel_left/socialBtn/n4'))
/**
 * Looks for the speed-up button among the children of the item's owner; undefined when the
 * building has none, which the tests use to see that it has gone.
 */
const accButton = (id: number) =>
  itemView(id)
    .owner.children.map(uiOf)
    .find((one) => one instanceof UI_MapBuildingAccBtn)

async function travel(button: string) {
  await game.tap(button)
  await game.arrive()
}

/**
 * Bob asks first, so the player's own request makes them friends at once and no answer is needed.
 * The visit must wait until that has been settled, or it would not be a friend's.
 */
async function befriendAndVisit() {
  await asBob('/friend/req', `invitedCode=${me}`)
  game.send(NoteName.ADD_FRIEND, bob)
  await game.play(100)
  game.send(NoteName.VISIT, [bob, VisitFrom.friend])
  await game.play(1200)
  await game.arrive()
}

// Several tests end in Bob's park, so the visit is cleared before the restart. Bob gets a hatching
// dinosaur that can be sped up and a market with `collected: 0`, which has coins to take. He is
// one level above the player, so the two levels can't be mixed up unnoticed.
beforeEach(async () => {
  PlayerManager.instance.visitId = undefined
  const items = [item(Model.hatchingCentre, [46, 53]), item(dino, [48, 48], BuildingState.hatching, 50 * minutes)]
  const bobs = { name: bobsName, level: PlayerManager.instance.level + 1, items: [...items, { ...item(market, [53, 48]), collected: 0 }] }
  await commands.changePlayer(bob, clock.now, bobs, 'empty')
  await game.restart('started')
})

// One long story, in which each part needs the one before: meeting as strangers, friendship, a
// visit with coins and a speed-up, the way home, and the deletion.
test('two players meet, become friends, visit and part', async () => {
  const { level, coin, buildings } = PlayerManager.instance
  // The ids are copied, because the map of buildings is compared again after the visit and the
  // player must then have his own park back.
  const own = [...buildings.keys()]
  const copy = vi.spyOn(Plat.instance, 'copyToClipboard')
  await openSocialWindow(game)
  await game.tap('copyBtn', 100)
  expect(copy).toHaveBeenCalledWith(String(me))

  await tab(SocialTab.strangers)
  expect(page('stangerList')).toContain(bobsName)
  await game.tap(((find('stangerList/list') as List).childAt(0) as Component).child('visitBtn')!)
  await game.arrive()
  // The market has coins, but to a stranger it shows no tip.
  expect(tipsOf(market)).toEqual([])
  await game.tap('visitPanel/addBtn')
  await asBob('/friend/response', `friendId=${me}&agree=true`)

  await game.tap('visitPanel/socialBtn')
  expect(page('friendList')).toContain(bobsName)
  await tab(SocialTab.card)
  expect(words(find('info/levelText'))).toEqual([String(level)])
  await tab(SocialTab.friends)
  await travel('friendList/visitBtn')
  expect(page('visitPanel/addBtn')).toEqual(['删除好友'])
  await tapItem(game, market)
  // The sum is read from the server's reply, so that the purse and the log can be checked against
  // the same number.
  const taken = Number(game.asked('/friend/stole')[0].reply?.changeGold)
  expect(taken).toBeGreaterThan(0)
  await showCell(game, 43, 50)
  await game.tap(accButton(Model.hatchingCentre)!)
  expect([words(), accButton(Model.hatchingCentre)]).toEqual([expect.arrayContaining([text('acc_ok')]), undefined])
  await game.tap('yesBtn', 2500)
  expect(words()).toContain('观看1次视频')
  await game.tap('sureBtn')

  await travel('visitPanel/backBtn')
  // Level and coins are the player's own again, and the purse has grown by just what was taken
  // from Bob.
  expect(PlayerManager.instance).toMatchObject({ level, coin: coin + taken, visitId: undefined })
  expect([...PlayerManager.instance.buildings.keys()]).toEqual(own)
  await openSocialWindow(game)
  await tab(SocialTab.log)
  // The newest entry stands first. The speed-up isn't among the player's own entries, but in Bob's
  // log, as the end of the test shows.
  expect(page('messageList').join('')).toBe(`你收集了${bobsName}${taken}金币。你已成功添加了${bobsName}为好友。`)
  await tab(SocialTab.friends)
  await game.tap('deleteBtn')
  await game.tap('yesBtn')
  expect([page('friendList').includes(bobsName), page('friendNumberDisplay')]).toEqual([false, ['0/100']])
  expect(await bobsLog()).toEqual([Log.wasDeleted, Log.helpedHatch, Log.lostCoins, Log.befriended])
})

// The loop declines the first request and accepts the second, so Bob is a friend for the part
// after it.
test('requests are answered and sent by code; a late list brings none back, and leaves the others their rows', async () => {
  for (const [button, news] of [
    ['disagreeBtn', Log.wasDeclined],
    ['agreeBtn', Log.befriended],
  ] as const) {
    await asBob('/friend/req', `invitedCode=${me}`)
    await openSocialWindow(game)
    await tab(SocialTab.requests)
    expect(hasDot()).toBe(true)
    // The list is asked for while Bob is still in it, and its reply is held until he has been
    // answered. When it arrives at last, neither his row nor the dot may return.
    const arrive = game.holdReply('/friend/getReqList')
    game.send(NoteName.GET_INVITER_LIST)
    await game.tap(button, 100)
    arrive()
    await game.play(100)
    expect([page('inviteList'), hasDot(), (await bobsLog())[0]]).toEqual([[text('no_invite_tips')], false, news])
    await game.tap('closeButton', 2600)
  }
  await openSocialWindow(game)
  await tab(SocialTab.friends)
  // Replies for two other tabs arrive while the friends are shown, and Bob's row has to survive
  // them. The tap with an empty field must send no request.
  game.send(NoteName.GET_INVITER_LIST)
  game.send(NoteName.GET_SOCIAL_MESSAGE_LIST)
  await game.tap('friendList/addBtn', 100)
  expect([page('friendList'), game.asked('/friend/req')]).toEqual([expect.arrayContaining([bobsName]), []])
  expect(words()).toContain('先写下好友的邀请码吧')

  const code = find('friendList/idText') as TextInput
  code.text = '7'
  await game.tap('friendList/addBtn', 100)
  expect(words()).toContain(text('add_friend_refused'))
  await game.play(2600)

  code.text = '1001'
  // Only the first of the two taps gets this refusal; the second reaches the server with the same
  // code still in the field. Hence the two alerts in this order, each found exactly once.
  game.answerNext('/friend/req', { ret: codes.theirRequestsFull })
  for (const alert of ['对方好友申请已达上限，无法添加好友。', text('add_friend_succ')]) {
    await game.tap('friendList/addBtn', 900)
    expect(words().filter((line) => line === alert)).toHaveLength(1)
    await game.tap('yesBtn', 2000)
  }
})

// First the dot on the button outside the window, which comes without any tap, then the dot for
// the log inside it.
test('a request marks the way to it within a minute, and what has happened is new until it is read', async () => {
  const hasNews = () => Boolean(find('SocialWin/n5'))
  expect(isCalled()).toBe(false)
  await asBob('/friend/req', `invitedCode=${me}`)
  // One second more than a minute, so that a check made once a minute has had its turn.
  await game.play(61_000)
  expect(isCalled()).toBe(true)
  await openSocialWindow(game)
  await tab(SocialTab.requests)
  expect(hasNews()).toBe(false)
  await game.tap('agreeBtn')
  await game.tap('closeButton', 2600)
  expect(isCalled()).toBe(false)

  // In the first round the log is new until its tab is opened. In the second the same entries have
  // been read, so the dot is out from the start.
  for (const isNew of [true, false]) {
    await openSocialWindow(game)
    await tab(SocialTab.friends)
    expect(hasNews()).toBe(isNew)
    await tab(SocialTab.log)
    expect([page('messageList').join(''), hasNews()]).toEqual([expect.stringContaining(bobsName), false])
    await game.tap('closeButton', 2600)
  }
})

// Bob's request is already waiting when the player enters Bob's id, so the alert tells of a
// finished friendship instead of a request sent. Both lists must change without a turn of the tab.
test('whoever asks somebody that has asked him sees the new friend, and nothing left to answer', async () => {
  await asBob('/friend/req', `invitedCode=${me}`)
  await openSocialWindow(game)
  await tab(SocialTab.friends)
  expect([page('friendList'), hasDot()]).toEqual([expect.arrayContaining([text('no_friend_tips')]), true])
  ;(find('friendList/idText') as TextInput).text = String(bob)
  await game.tap('friendList/addBtn')
  expect(words()).toContain(text('add_friend_done'))
  await game.tap('yesBtn', 2000)
  expect([page('friendList'), hasDot()]).toEqual([expect.arrayContaining([bobsName]), false])
  expect(page('friendList')).not.toContain(text('no_friend_tips'))
  await game.tap('deleteBtn')
  await game.tap('yesBtn')
  expect(page('friendList')).toContain(text('no_friend_tips'))
})

// The reply says that the session has expired. The game has to log in again and repeat the request
// by itself, and success must be heard once, not twice.
test('a request that meets the end of a session is made in the next one', async () => {
  game.answerNext('/friend/req', { ret: codes.expired, sid: OwnerInfoManager.instance.sessionId })
  game.send(NoteName.ADD_FRIEND, 1002)
  await vi.waitUntil(() => game.asked('/login/changeCode').length)
  await game.play(2000)
  expect(game.heard(NoteName.ADD_FRIEND_OK)).toHaveLength(1)
})

// Each failure leaves the tip or the button in place, so the player can simply tap again.
test('on a bad line tip and button stay for another try, which plays no second video; a former friend gets no coins', async () => {
  await befriendAndVisit()
  game.answerNext('/friend/stole', new Error())
  await tapItem(game, market)
  expect(tipsOf(market)).toEqual(['Collect'])

  // Counts the videos over both taps: the one watched before the failed request still holds for
  // the second try, so the count stays 1.
  const video = vi.spyOn(Plat.instance, 'openRewardAD')
  game.answerNext('/friend/accelerate', new Error())
  await showCell(game, 43, 50)
  await game.tap(accButton(Model.hatchingCentre)!)
  expect(words()).toContain(text('net_error'))
  expect([words().includes(text('acc_fail')), Boolean(accButton(Model.hatchingCentre))]).toEqual([false, true])
  await game.tap(accButton(Model.hatchingCentre)!)
  expect([words().includes(text('acc_ok')), video.mock.calls.length]).toEqual([true, 1])
  await game.tap('yesBtn', 2500)
  await game.tap('sureBtn')

  // Bob ends the friendship while the player is still in his park, so the server refuses the coins
  // although the market is on screen.
  await asBob('/friend/delete', `userid=${me}`)
  await tapItem(game, market)
  expect(words()).toContain(text('stole_fail_des2'))
})

// A loss here means mostTries failed requests in a row. After one loss the speed-up still gets
// through before the deletion, so Bob's log has helpedHatch below wasDeleted. After two it is
// given up, the deletion goes ahead, and befriended is the entry below.
test.each([
  ['is done before that', 1, [Log.wasDeleted, Log.helpedHatch]],
  ['holds up nothing while the line stays bad', 2, [Log.wasDeleted, Log.befriended]],
])('what was earned at a friend who is then deleted, and got no answer, %s', async (_, losses, logged) => {
  await befriendAndVisit()
  game.answerNext('/friend/accelerate', new Error('lost'), losses * mostTries)
  await showCell(game, 43, 50)
  await game.tap(accButton(Model.hatchingCentre)!)
  game.send(NoteName.DELETE_FRIEND, [bob, DeleteScene.friendHome])
  await game.play(2500)
  expect((await bobsLog()).slice(0, 2)).toEqual(logged)
})

// Here the server has done its part and just the reply is lost, so the tip stays and the purse
// looks unchanged. The second tap brings the coins, and the comparison with the saved purse shows
// that they weren't counted twice.
test('coins whose reply was lost come with the next tap, once', async () => {
  await befriendAndVisit()
  const { coin } = PlayerManager.instance
  game.loseReply('/friend/stole')
  await tapItem(game, market)
  expect([tipsOf(market), PlayerManager.instance.coin]).toEqual([['Collect'], coin])
  await tapItem(game, market)
  expect(PlayerManager.instance.coin).toBeGreaterThan(coin)
  expect(PlayerManager.instance.coin).toBe((await game.saved()).coins)
})

// The second tap is on the tab that is already open, which is enough to ask again.
test('a list that was lost is asked for by a tap on its tab', async () => {
  await openSocialWindow(game)
  game.answerNext('/friend/recommend', new Error('lost'))
  await tab(SocialTab.strangers)
  await game.play(1000)
  expect([page('stangerList'), words()]).toEqual([[], expect.arrayContaining([text('net_error')])])
  await tab(SocialTab.strangers)
  expect(page('stangerList')).toContain(bobsName)
})

// The four types and the four words below are in the same order, and each line must pair them. The
// entries carry the field names of the server's log, not those of SocialMessageVO.
test('the log names what a friend has sped up', async () => {
  const helps = [Log.helpedBuild, Log.helpedEgg, Log.helpedNest, Log.helpedHatch]
  const log = helps.map((logtype) => ({ friendnickname: 'Ann', logtype, buldingid: dino, buildingtype: 1, value: 0 }))
  await game.change({ friends: { ids: [], log } })
  await openSocialWindow(game)
  await tab(SocialTab.log)
  expect(page('messageList').join('')).toBe(['建造', '生产', '筑巢', '孵化'].map((work) => `Ann已成功为剑龙${work}加速。`).join(''))
})

// Opening scenes is replaced by an empty function, so just the choice of scene is tested. The
// second visit starts before any return and must not overwrite where the first began. The first
// way back leads to the tribe, and another one after it no longer does.
test('a visit that began in the tribe leads back there, also by way of another park', () => {
  const open = vi.spyOn(SceneManager.instance, 'open').mockImplementation(() => {})
  UnionManager.instance.isUnion = true
  for (const id of [1001, 1002]) game.send(NoteName.VISIT, [id, VisitFrom.stranger])
  expect(UnionManager.instance.isUnion).toBe(false)
  game.send(NoteName.BACK_HOME)
  expect([open.mock.lastCall, UnionManager.instance.isUnion]).toEqual([[SceneName.UnionLoadingScene], true])
  game.send(NoteName.BACK_HOME)
  expect([open.mock.lastCall, UnionManager.instance.isUnion]).toEqual([[SceneName.VisitLoadingScene], false])
  open.mockRestore()
})

// The name consists of characters that mean something in a regular expression, so it must be found
// as plain text. In the first case it opens the line and no empty coloured piece may precede it;
// in the second it stands in the middle and gives three pieces.
test.each([
  [Log.wasDeleted, '[color=#FFFFFF]a.*[/color][color=#E35038]已将你从好友中删除。[/color]'],
  [Log.befriended, '[color=#9AD940]你已成功添加了[/color][color=#FFFFFF]a.*[/color][color=#9AD940]为好友。[/color]'],
])('the log colours a line of type %i', (logType, markup) => {
  expect(logLine({ friendNickname: 'a.*', logType, buildingId: 0, buildingType: 0, value: 0 })).toBe(markup)
})
