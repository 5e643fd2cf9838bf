/*
 * Plays the tribe's village through taps in one running game and compares the screen, the game's
 * own state and what the server has saved. All tests share that game, so each sets up its own
 * player, and a common step afterwards takes him out of the tribe and back home. Requests made
 * aside stand for other players or other devices, of which the game learns nothing directly.
 * Replies can be held back, lost or replaced, which fixes the order of events in the tests about
 * late or missing answers. The groups cover the way in and out, life in the village, and what the
 * tribe's techs change at home.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { commands } from 'vitest/browser'
import type { Player } from '../../../server/park/Player'
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { SceneManager, SceneName } from '../../core/SceneManager'
import { text } from '../../core/text'
import { convertSecondToDayHour } from '../../core/Utils'
import { windows } from '../../core/windows'
import { clock, EngineEvent, type Touch } from '../../engine'
import type { List, TextInput } from '../../kit'
import { type BuildingConfigVO, type DinoBuildingConfigVO, GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, Model, UnionLogType } from '../../model/rules'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { UnionManager } from '../../model/UnionManager'
import { type BoardMessage, VisitFrom } from '../../model/vo'
import { find, startGame, words } from '../../testing/game'
import { layOut, lifted, mode, offer } from '../../testing/placing'
import { cellOf, enter, expectPark, type Shop } from '../../testing/shops'
import { item, tapItem } from '../../testing/tiles'
import {
  askAside,
  beFree,
  enterAsChief,
  enterAsMember,
  follower,
  goHome,
  isInVillage,
  reachVillage,
  rowOf,
  tapBuilding,
  theirs,
} from '../../testing/union'
import { said, topKind, topUi } from '../../testing/windows'
import type { UI_AppointmentWin, UI_boardItem, UI_listItem, UI_ManagerListItem, UI_UnionItem } from '../../ui'
import { SceneState } from '../home/modes'
import { progressOf } from './contest/activityHall'

const game = await startGame()
const tribe = UnionManager.instance
const player = PlayerManager.instance
/**
 * Sets the text directly instead of typing it. The field has to be on display: if it isn't found,
 * the assignment throws.
 */
const write = (field: string, text: string) => Object.assign(find(field) as TextInput, { text })
/**
 * Gives the latest request to a path together with its reply. The path must have been asked
 * before.
 */
const last = (path: string) => game.asked(path).at(-1)!

/**
 * Opens the chat, turns to the tribe's tab and sends one message there. It needs the village on
 * screen, and leaves the chat open.
 */
async function writeToTribe() {
  for (const button of ['openBtn', 'tab_union']) await game.tap(button, 300)
  write('inputPanel/inputLabel', '大家好')
  await game.tap('chatPanel/send', 300)
}

/** Another real player, without a tribe. */
async function another(name: string) {
  // The code is made from the name, so 'yes' logs in with 10000003.yes. The same name gives the
  // same code in a later test.
  const { sid, userId } = await askAside('/login/changeCode', { code: `1000000${name.length}.${name}` })
  const ask = (path: string, fields = {}) => askAside(path, { sid: String(sid), ...fields })
  const id = Number(userId)
  // He may still be in a tribe from an earlier test.
  await ask('/guild/exit')
  // An empty change alters nothing and is used to read his tribe data. The next line writes it
  // back with the bar on joining lifted, and needs the other fields for that, because `union` is
  // given as a whole.
  const { union } = await commands.changePlayer(id, clock.now, {})
  await commands.changePlayer(id, clock.now, { level: 5, union: { ...union, barredUntil: 0 } })
  return { id, ask, tribe: async () => (await ask('/guild/getSelfBaseInfo')).id }
}

/**
 * A glow is a filter on the display object. No filters or an empty array count as not glowing.
 */
const glows = (name: string) => Boolean(find(name)!.node.view.filters?.length)

/** He founds a tribe, which this player asks to join. Gives what makes the founder take him in, and expel him. */
async function askSecondPlayer() {
  const { ask } = await another('chief')
  const userid = (await game.saved()).id
  // This player must be without a tribe before he asks to join the new one. That tribe's id comes
  // from the founder's reply.
  await beFree(game)
  await askAside('/guild/joinReq', { id: Number((await ask('/guild/create', { name: '别人家', intro: '你好', icon: 1 })).id) })
  return { takeIn: () => ask('/guild/joinResponse', { userid, agree: true }), expel: () => ask('/guild/forceExit', { userid }) }
}

// The game outlives each test, so open windows, a recorded visit and the membership are undone
// here before the next one starts.
afterEach(async () => {
  windows.clearViews()
  player.visitId = undefined
  await beFree(game)
  await (isInVillage() ? goHome(game) : game.reload())
})

describe('getting in and out', () => {
  test('a tribe says no, one asks to wait, and one lets him in at once', async () => {
    await game.restart('started', { level: 9 })
    await beFree(game)
    await game.tap('union')
    // Searching by name leaves the wanted tribe in the first row, so the button there belongs to
    // it.
    const join = async (name: string) => {
      write('input', name)
      await game.tap('searchBtn', 400)
      await game.tap(rowOf<UI_UnionItem>('unionList/list', 0).m_joinBtn, 900)
    }
    // The three tribes give the three possible outcomes in turn: refused for his level, waiting
    // for approval, and taken in.
    await join('霸王龙')
    expect(words()).toContain('等级不够，无法加入该部落')
    await join('化石')
    expect(said()).toContain('申请成功，等待批准')
    await game.tap('yesBtn', 2000)
    // A look at what a search has found leaves the list as it is.
    await game.tap(rowOf<UI_UnionItem>('unionList/list', 0).m_unionItemButton)
    await game.tap('UnionInfoWin/closeBtn')
    expect((find('unionList/list') as List).count).toBe(1)
    await join('篝火')
    await reachVillage(game)
    // Job 4 is that of a newcomer. A founder has job 1, as the founding test expects.
    expect(tribe).toMatchObject({ unionId: theirs.open, unionJob: 4, unionLevel: 2, isUnion: true })
    await goHome(game)
    // On leaving, the village takes its commands with it as well as the flag.
    expect([tribe.isUnion, Facade.instance.hasCommand(NoteName.UNION_LIKE_OK)]).toEqual([false, false])
    expectPark(game)
  })

  test('a late list of tribes comes once, and not over a placing', async () => {
    await beFree(game)
    // The reply stays on its way until `arrive` is called, so both taps fall into the waiting
    // time. One window must come of them.
    const arrive = game.holdReply('/guild/recommend')
    await game.tap('union', 300)
    await game.tap('union', 300)
    arrive()
    await game.play(1200)
    expect([windows.getViewSize(), topKind()]).toEqual([1, 'unionListWin'])
    await game.tap('CreateOrJoinUnionWin/closeBtn', 2600)

    // The same delay again, but now he has begun to place something when the list arrives. The
    // window must stay away and the placing go on.
    const arriveLate = game.holdReply('/guild/recommend')
    await game.tap('union', 300)
    await offer(game, 30001)
    arriveLate()
    await game.play(1200)
    expect([windows.getViewSize(), mode(game)]).toEqual([0, SceneState.EditingMode])
    await game.tap('cancelBtn')
  })

  test('founding is checked, and two taps found one tribe', async () => {
    await game.restart('started', { level: 4, diamonds: 1200 })
    await beFree(game)
    await game.tap('union')
    await game.tap('createBtn', 1600)
    write('n6/name', '一')
    await game.tap('createBtn', 200)
    expect(words()).toEqual(expect.arrayContaining(['部落名称太短', '500']))
    write('n6/name', '一家人')
    write('n13/des', '你好')
    await game.tap('arrowBtn', 200)
    await game.tap(rowOf('iconList', 7), 200)
    // The taps are raised directly, with nothing awaited between them, so the second comes before
    // any answer to the first.
    for (let i = 0; i < 2; i++) find('createBtn')!.raise(EngineEvent.tap, {} as Touch)
    await reachVillage(game)
    // Founding costs 500, so 700 of the 1200 diamonds left means that he paid once.
    expect([game.asked('/guild/create').length, player.diamond, tribe.unionJob]).toEqual([1, 700, 1])
    expect(await askAside('/guild/getSelfInfo')).toMatchObject({ name: '一家人', icon: 7 })
  })

  test('a tribe that is founded late tears nobody away from a placing', async () => {
    await game.restart('started', { level: 9 })
    await beFree(game)
    await game.tap('union')
    await game.tap('createBtn', 1600)
    write('n6/name', '一家人')
    write('n13/des', '你好')
    const arrive = game.holdReply('/guild/create')
    find('createBtn')!.raise(EngineEvent.tap, {} as Touch)
    // Waits until the server has answered while the game still hasn't heard. The tribe thus exists
    // before he closes the window and begins to place.
    await vi.waitUntil(() => last('/guild/create')?.reply)
    await game.tap('CreateUnionWin/closeBtn', 2600)
    await offer(game, 30001)
    arrive()
    await game.play(1200)
    expect(mode(game)).toBe(SceneState.EditingMode)
    await game.tap('cancelBtn')
    // The button now leads straight to the village, which shows that the founding counted although
    // its reply changed no scene.
    await game.tap('union')
    await reachVillage(game)
  })

  test('who is taken in while he founds his own comes into that tribe, and pays nothing', async () => {
    // 700 diamonds would pay for founding, so finding all of them afterwards means that he wasn't
    // charged, and not that he couldn't afford it.
    await game.restart('started', { level: 4, diamonds: 700 })
    const { takeIn } = await askSecondPlayer()
    await game.tap('union')
    await game.tap('createBtn', 1600)
    write('n6/name', '一家人')
    write('n13/des', '你好')
    // The acceptance falls between filling in the form and sending it, while the game still takes
    // him for free.
    await takeIn()
    await game.tap('createBtn', 300)
    expect(words()).toContain('你申请的部落已经接纳了你')
    await reachVillage(game)
    expect([await askAside('/guild/getSelfInfo'), player.diamond]).toMatchObject([{ name: '别人家', job: 4 }, 700])
  })

  // Entering the village asks both paths. Each fails once, so that neither failure can leave him
  // stuck on the way.
  test.each(['/login/getUserInfo', '/guild/getSelfBaseInfo'])('without an answer to %s the way leads home at once', async (path) => {
    await beFree(game)
    await askAside('/guild/joinReq', { id: theirs.open })
    game.answerNext(path, new Error('lost'))
    await game.tap('union', 0)
    await game.until(() => words().includes(text('net_error')), 3000)
    await game.play(100)
    expect([SceneManager.instance.currentSceneName, tribe.isUnion]).toEqual([SceneName.VisitLoadingScene, false])
    await game.arrive()
    // A second try without the failure must succeed, so the first may leave nothing behind that
    // blocks it.
    await game.tap('union')
    await reachVillage(game)
  })

  test("the way back from a member's park leads into the village; leaving leads home", async () => {
    await game.restart('started', { level: 6 })
    await commands.changePlayer(follower, clock.now, { patrols: [] })
    await enterAsChief(game)
    // Kept because `player.userId` changes to the follower's during the visit. It has to be this
    // one again after the return.
    const own = player.userId
    await tapBuilding(game, 'unionHall')
    await game.tap(rowOf('memberList', 1))
    await game.tap('addFriendBtn')
    expect(said()).toContain('申请已发送')
    await game.tap('yesBtn', 2000)
    await game.tap('visitBtn')
    await game.arrive()
    expect([player.userId, tribe.isUnion]).toEqual([follower, false])
    await game.tap('visitPanel/backBtn')
    await reachVillage(game)
    expect(player.userId).toBe(own)

    await tapBuilding(game, 'unionHall')
    await game.tap(rowOf('memberList', 0))
    await game.tap('leaveBtn')
    await game.tap('yesBtn')
    await game.arrive()
    expect(tribe).toMatchObject({ unionId: 0, unionLevel: 0, isUnion: false })
  })

  // Three different requests that a member can make in the village, each of which may be the first
  // to learn of the expulsion.
  test.each([
    ['altar', () => tapBuilding(game, 'unionAltar', 300)],
    ['techs', () => tapBuilding(game, 'unionTech', 300)],
    ['chat', writeToTribe],
  ])('who is expelled while in the village is brought home from the %s', async (_, use) => {
    const { takeIn, expel } = await askSecondPlayer()
    await takeIn()
    await game.tap('union')
    await reachVillage(game)
    // Happens on the server alone. The game still takes him for a member until its next request is
    // refused.
    await expel()
    await use()
    expect(words()).toContain('你已不在部落中')
    await game.arrive()
    expectPark(game)
    expect(tribe).toMatchObject({ unionId: 0, isUnion: false })
  })
})

describe('in the village', () => {
  // The short wait after closing is what is tested: the next building must already react, although
  // other tests allow more time here.
  test('the next building answers as soon as the window of the last one has closed', async () => {
    await enterAsMember(game)
    await tapBuilding(game, 'unionAltar', 700)
    await game.tap('AltarWin/closeBtn', 450)
    await game.tap('unionRankBtn')
    expect(topKind()).toBe('unionRankWin')
  })

  // One chief goes through all his powers in a row, and each step builds on the one before. The
  // wording at the end is read from the server, not from the window.
  test('the chief renames, appoints, expels and sets the terms', async () => {
    await enterAsChief(game)
    await tapBuilding(game, 'unionHall')
    await game.tap('changeNameBtn')
    write('ChangeNameWin/name', '大脚印')
    await game.tap('saveBtn')
    expect([topKind(), tribe.uinionvo?.name, said()]).toEqual(['lookSelfUnionInfo', '大脚印', expect.stringContaining('大脚印')])

    await game.tap(rowOf('memberList', 1))
    // The longer wait covers the delay between the tap and the coming of the window with the jobs.
    await game.tap('appointmentBtn', 1600)
    await game.tap((topUi() as UI_AppointmentWin).m_n3, 200)
    await game.tap('okBtn')
    expect([topKind(), words(rowOf('memberList', 1))]).toEqual(['lookSelfUnionInfo', expect.arrayContaining(['大祭司'])])

    // The job is changed in the game alone, to see which buttons each rank gets. Chief comes last
    // and keeps the window open, because the expulsion below goes on from it.
    for (const job of [4, 3, 2, 1]) {
      tribe.unionJob = job
      await game.tap(rowOf('memberList', 1))
      expect([find('outBtn')!.enabled, find('appointmentBtn')!.enabled]).toEqual([job === 1, job === 1])
      if (job > 1) await game.tap('UnionOpratWin/closeBtn', 2000)
    }
    await game.tap('outBtn')
    await game.tap('yesBtn')
    // The window stays after an expulsion, so it has to be closed before the member list can be
    // checked.
    await game.tap('UnionOpratWin/closeBtn', 2000)
    expect((find('memberList') as List).count).toBe(1)

    await game.tap('manageBtn')
    // Left and then right end at 1 whether the limit began at 0 or at 1, because it can't fall
    // below 0.
    for (const button of ['levelLeftBtn', 'levelRightBtn', 'needAgreeLeftBtn', 'saveManagerBtn']) await game.tap(button, 100)
    expect(['levelLimit', 'needAgree'].map((setting) => said(setting))).toEqual(['1', '否'])
    expect(await askAside('/guild/getReqList')).toMatchObject({ levelLimit: 1, needAgree: false, intro: '一步一个脚印。' })
  })

  test('a name that is refused stays to be mended, though an earlier one turns out to have been taken', async () => {
    await enterAsChief(game)
    await tapBuilding(game, 'unionHall')
    await game.tap('changeNameBtn')
    write('ChangeNameWin/name', '大脚印')
    // The server carries out the first renaming, but the game isn't told. The blank name tried
    // next is refused, and the window has to stay open while the game learns of the earlier
    // success.
    game.loseReply('/guild/modify/info')
    await game.tap('saveBtn', 4000)
    write('ChangeNameWin/name', ' ')
    await game.tap('saveBtn')
    expect([topKind(), tribe.uinionvo?.name]).toEqual(['changeUnionName', '大脚印'])
    await game.tap('ChangeNameWin/n20')
  })

  test('those who have asked to join hear what the chief has tapped; who has left meanwhile is shown no longer', async () => {
    await enterAsChief(game)
    // The two awaits run one after the other, and so do the requests to join below, which puts the
    // declined player in the first row.
    const [declined, accepted] = [await another('no'), await another('yes')]
    for (const { ask } of [declined, accepted]) await ask('/guild/joinReq', { id: tribe.unionId })
    await tapBuilding(game, 'unionHall')
    await game.tap('manageBtn')
    // Both taps go to row 0: once the first applicant is answered, the reloaded list has the
    // second in his place.
    for (const button of ['noBtn', 'yesBtn'] as const) await game.tap(rowOf<UI_ManagerListItem>('reqList', 0).child(button)!, 400)
    expect([(find('reqList') as List).count, await declined.tribe(), await accepted.tribe()]).toEqual([0, 0, tribe.unionId])
    await game.tap('UnionManagerWin/closeBtn', 2600)

    await tapBuilding(game, 'unionHall')
    await game.tap(rowOf('memberList', 2))
    await game.tap('appointmentBtn', 1600)
    // He leaves while the window with the jobs is open for him, so the appointment reaches the
    // server too late.
    await accepted.ask('/guild/exit')
    await game.tap((topUi() as UI_AppointmentWin).m_n4, 200)
    await game.tap('okBtn', 300)
    expect(words()).toContain('晚了一步，情况已经变了')
    await game.tap((topUi() as UI_AppointmentWin).m_n20)
    expect((find('memberList') as List).count).toBe(2)
  })

  // The second request comes after the window has loaded its list. Clearing names the first
  // applicant alone, and the reload that follows brings the second into view.
  test('who refuses all refuses those whom he sees, and then sees who has asked since', async () => {
    await enterAsChief(game)
    const [first, second] = [await another('first'), await another('second')]
    await first.ask('/guild/joinReq', { id: tribe.unionId })
    await tapBuilding(game, 'unionHall')
    await game.tap('manageBtn')
    await second.ask('/guild/joinReq', { id: tribe.unionId })
    await game.tap('clearBtn')
    expect([(find('reqList') as List).count, said('reqList')]).toEqual([1, expect.stringContaining(`${second.id}`)])
  })

  test("the chat writes to the tribe, and says that a writer's park can't be visited from here", async () => {
    await enterAsMember(game)
    await writeToTribe()
    await game.play(3200)
    expect(words(find('union_list'))).toContain('大家好')
    // Sends the note that a visit from the chat would send, without needing the writer's row.
    game.send(NoteName.VISIT, [follower, VisitFrom.stranger])
    await game.play(300)
    expect([isInVillage(), words()]).toEqual([true, expect.arrayContaining(['回到公园后才能使用'])])
  })

  test('the log shows names letter for letter', async () => {
    await enterAsMember(game)
    await tapBuilding(game, 'unionHall')
    expect(words(rowOf('memberList', 0))).toContain('总贡献：100\n今日贡献：0')
    // Brackets and backslashes in names could be swallowed if the line were read as markup. The
    // other two entries check that tech and goods numbers become their names.
    const logs = [
      { type: UnionLogType.expelled, name: '[/url', oppname: 'a\\', param1: 0, param2: 0 },
      { type: UnionLogType.researched, param1: 102, param2: 3 },
      { type: UnionLogType.purchase, name: '小满', param1: 71001, param2: 0 },
    ]
    game.answerNext('/guild/loglist/info', { ret: 0, logs })
    await game.tap('dailyRecordBtn')
    expect(logs.map((_, i) => words(rowOf('logList', i)).join(''))).toEqual([
      '[/url把a\\踢出本部落。',
      '科技恐龙摇篮提升到3级。',
      '小满购买了月卡体验。',
    ])
  })

  // The coins reach for one donation: 4999 of the 14,999 remain, so the last tap on gold has to
  // meet the message about too few.
  test('he donates in all three ways, also on a bad line, researches, and sees it end', async () => {
    await game.restart('started', { coins: 14_999, diamonds: 20 })
    await enterAsChief(game)
    await tapBuilding(game, 'unionAltar')
    expect(find('freeDonateBtn')).toBeUndefined()
    await game.tap('goldBtn', 900)
    for (const [button, next] of [
      ['diamondBtn', 'diamondBtn'],
      ['freeDonateBtn', 'goldBtn'],
    ]) {
      // The answer to a donation is lost, and the next tap follows in the same window. The totals
      // expected below show that nothing was counted twice.
      game.loseReply('/guild/donate/buy')
      await game.tap(button, 2600)
      await game.tap(next, 900)
    }
    await game.tap('goldBtn', 900)
    expect(words()).toEqual(expect.arrayContaining(['金币不足', '剩余8次', '400', '2900', '4999', '16', '6']))
    expect(find('freeDonateBtn')).toBeUndefined()
    await game.tap('AltarWin/closeBtn')

    await tapBuilding(game, 'unionTech')
    await game.tap(rowOf('techList', 0))
    await game.tap('voteBtn')
    // The vote is visible as soon as the list is back, which needs the refresh to wait for the
    // vote's answer.
    expect(words(rowOf('techList', 0))).toContain('1')
    await game.tap(rowOf('techList', 0))
    // At level 0 the present value is 0 and the next is 1. This tech counts in plain numbers, so
    // neither has a percent sign.
    expect([said('desValue1'), said('desValue2')]).toEqual(['0', '1'])
    await game.tap('researchBtn')
    expect(said()).toMatch(/升级中：[56].*:1100/)
    // Jumps past the end of the research, so that the next tick finds it finished.
    clock.now += 6 * 3_600_000
    // The list asks by itself, so it doesn't complain.
    const tips = vi.spyOn(windows, 'showNetErrorTips')
    // The first automatic question fails. Three seconds of play give the loop time to ask again,
    // and the finished level must appear without a tap.
    game.answerNext('/guild/skill/getinfo', new Error('lost'))
    await game.play(3000)
    expect(tips).not.toHaveBeenCalled()
    tips.mockRestore()
    expect(said()).toMatch(/部落大厅 Lv\.1\|积分：\d+/)
    expect(said()).not.toContain('未解锁')

    // The altar's video was a task, too.
    windows.clearViews()
    await goHome(game)
    await game.play(1000)
    expect(words()).toContain('观看1次视频')
    await game.tap('sureBtn')
  })

  test("the board takes messages, lets a member delete only his own, and shows none that are gone or another tribe's", async () => {
    await enterAsMember(game)
    await game.tap('messageBoard')
    for (const [message, objection] of [
      ['  ', '留言不能为空'],
      ['长'.repeat(31), '字数超过限制'],
    ]) {
      write('sendMessageCom/content', message)
      await game.tap('send')
      expect(said()).toContain(objection)
      await game.tap('yesBtn', 2000)
    }
    write('sendMessageCom/content', '大家好')
    await game.tap('send', 300)
    // A second tap directly after sending must not end in the complaint about an empty message.
    await game.tap('send')
    expect(said()).not.toContain('留言不能为空')
    // A function, because the rows have to be counted and fetched anew after each change of the
    // list.
    const rows = () => Array.from({ length: (find('messageList') as List).count }, (_, i) => rowOf<UI_boardItem>('messageList', i))
    // The first two messages were written by others, so he can delete the third alone.
    expect(rows().map((row) => row.m_delete.visible)).toEqual([false, false, true])
    await game.tap(rows()[2].m_delete)
    await game.tap('yesBtn', 2000)
    expect(rows()).toHaveLength(2)

    write('sendMessageCom/content', '再见')
    await game.tap('send')
    expect(rows()).toHaveLength(3)
    // From another device.
    const [{ id }] = last('/guild/msgBoard/getinfo').reply!.msg as BoardMessage[]
    await askAside('/guild/msgBoard/delete', { id })
    await game.tap('UnionMessageBoard/closeBtn', 2600)
    await game.tap('messageBoard')
    expect(rows().map((row) => row.m_content.text)).not.toContain('再见')
    expect(rows()).toHaveLength(2)

    windows.clearViews()
    await goHome(game)
    await enterAsChief(game)
    await tapBuilding(game, 'noticeBoard')
    // The chief belongs to another tribe, so nothing from the first board may be left over.
    expect(rows()).toEqual([])
  })

  test('a box opens once; a like pays; a late ranking of the other tab is ignored, and the last period has its own', async () => {
    await enterAsChief(game)
    // Taken before the box is opened, so that the reward shows as an increase.
    const coins = player.coin
    await tapBuilding(game, 'unionTask')
    await game.tap('box3', 900)
    // The third box opens its window but offers no button for taking the reward, since its goal
    // isn't reached.
    expect([find('recBtn'), words()]).toEqual([undefined, expect.arrayContaining(['目标未达成'])])
    await game.tap('UnionActivityAwardWin/closeBtn')
    expect(glows('box1')).toBe(true)
    await game.tap('box1')
    await game.tap('recBtn')
    expect([topKind(), find('box1')!.touchable, player.coin > coins, glows('box1')]).toEqual(['unionActivity', false, true, false])

    await game.tap('unionrankBtn')
    // Looked up at each use, because the row may have been drawn anew after the like.
    const like = () => rowOf<UI_listItem>('UnionRankWin/list', 1).m_favorBtn
    await game.tap(like())
    expect(said()).toContain('金币 X 100\n贡献 X 5')
    await game.tap('yesBtn', 2000)
    expect(like().enabled).toBe(false)
    await game.tap('UnionRankWin/unionRank')
    const members = said()
    // Plays the world ranking's earlier reply again while the members' ranking is open. The text
    // must stay as it was.
    game.send(NoteName.UNION_ACTIVITY_RANK_INFO_OK, last('/guild/activity/rank/worldRank').reply)
    expect([said(), members]).toEqual([members, expect.stringContaining('小满')])
    await game.tap('lastRankBtn')
    expect(said()).not.toContain('小满')

    // After a failed request the list has to be empty instead of showing the other tab's rows.
    // Tapping the same tab again asks once more.
    game.answerNext('/guild/activity/rank/worldRank', new Error('lost'))
    await game.tap('UnionRankWin/activityRank')
    const list = find('UnionRankWin/list') as List
    expect(list.count).toBe(0)
    await game.tap('UnionRankWin/activityRank')
    expect(list.count).toBeGreaterThan(0)
  })

  // The stages end at 100, 300 and 1000 points. 200 is one full third and half of the next, which
  // makes 50. 300 gives two thirds, cut down to 66, and 1001 stays at 100.
  test('each stage has a third of the bar', () => {
    expect([0, 100, 200, 300, 1000, 1001].map((points) => progressOf(points, [100, 300, 1000]))).toEqual([0, 33, 50, 66, 100, 100])
  })

  test("a gift's keys open the big box, also when the first reply is lost", async () => {
    await enterAsMember(game)
    // Gives gift 0 as already opened and gift 1 as still closed.
    const gifts = [true, false].map((isOpened, id) => ({ id, type: 2, row: 1, from: '一二三四五六七', isOpened }))
    // The keys are 50 short of the 20,000 for the big box. The gift must close that gap, and 50
    // are left after opening: 19,950 + 100 - 20,000.
    await game.change({ union: { ...(await game.saved()).union, gifts, keys: 19_950 } })
    await tapBuilding(game, 'giftBtn')
    // The giver's seven characters are cut to five, followed by two dots.
    expect(said()).toContain('一二三四五..')
    const openGift = () => game.tap(rowOf('UnionGiftWin/list', 0).child('recBtn')!, 2600)
    game.loseReply('/guild/gift/reward')
    await openGift()
    expect(topKind()).toBe('unionGift')
    // Opening it again must still show the reward, although the server may have booked it with the
    // first request.
    await openGift()
    expect(said()).toContain('金币 X 1000')
    await game.tap('yesBtn', 2000)
    expect(glows('maxGiftBtn')).toBe(true)
    await game.tap('maxGiftBtn')
    expect(said()).toContain('金币 X 20000\n钻石 X 20\n贡献 X 200')
    await game.tap('yesBtn', 2000)
    expect(glows('maxGiftBtn')).toBe(false)
    await game.tap('deleteBtn')
    expect(words(topUi())).toEqual(expect.arrayContaining(['50/20000', '礼物 0/100']))
  })
})

describe('at home', () => {
  // Puts the player at home as a member of the given tribe. He joins on the server alone, so the
  // reload must come last for the game to learn of it.
  async function liveIn(tribeId: number, fields: Partial<Player> = {}): Promise<void> {
    await beFree(game)
    await layOut(game, [], { authorised: true, ...fields })
    await commands.joinTribe(clock.now, tribeId, (await game.saved()).id)
    await game.reload()
  }

  // Each row names a shop, its goods, the price expected after the tribe's reduction, and the
  // share of the building time that remains. A share of 0 marks goods whose time isn't checked.
  test.each<[Shop, string, paid: number, share: number]>([
    ['buildingShop', '柠檬水摊', 145, 0.94],
    ['decorationShop', '花砖路', 73, 0],
    ['normalDinoShop', '梁龙', 288, 0.94],
  ])('%s: game and server agree on what the techs take off a %s', async (shop, name, paid, share) => {
    await liveIn(theirs.limited)
    await enter(game, shop)
    await game.tap(cellOf(name))
    const { cfgId } = lifted().vo
    await game.tap('certainBtn', 500)
    const { coins, items } = await game.saved()
    expect([coins, player.coin]).toEqual([10_000 - paid, 10_000 - paid])
    if (!share) return
    const shown = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).getBuildingByModelId(cfgId)!
    expect(Math.abs(shown.buildLeftTime - items[0].until)).toBeLessThan(1500)
    // A precision of -1 allows a difference of less than 5 milliseconds.
    expect(items[0].until - items[0].collected).toBeCloseTo(share * listedTime(cfgId), -1)
  })

  const raptor = 40005
  const free = { unlocked: true, dinosaur: 0, until: 0 }

  // The three buttons stand for the steps after building, and each state is the one in which its
  // button is offered.
  test.each<[string, BuildingState]>([
    ['upgrade_buildNestBtn', BuildingState.built],
    ['upgrade_layEggBtn', BuildingState.nestBuilt],
    ['upgrade_hatcherBtn', BuildingState.eggBuilt],
  ])('%s: both sides take 4 percent off the price and 6 off the time', async (button, state) => {
    const config = GameConfigManager.instance
    const [adult, baby] = [config.getDinosaurInfoById(raptor)!, config.getBabyDinosaurInfoById(raptor)!]
    // Nest and egg take their price from the adult's entry, hatching from the baby's.
    const [price, time] = {
      upgrade_buildNestBtn: [adult.upgradeCost, adult.buildingTime_2],
      upgrade_layEggBtn: [adult.upgradeCost, adult.buildingTime_3],
      upgrade_hatcherBtn: [baby.cost, baby.buildTime],
    }[button]!
    // Below the level of the daily tasks, one of which would pay for the egg.
    await liveIn(theirs.limited, {
      level: 6,
      items: [item(raptor, [43, 43], state), item(Model.hatchingCentre, [47, 43])],
      hatching: [free],
    })
    await tapItem(game, raptor)
    // The reduced price is rounded down, and both sides have to round alike or the balances would
    // differ.
    const paid = Math.floor(0.96 * price)
    // The button shows the full time from the tables with the two reductions beside it, whereas
    // the saved end time below already has 6 percent taken off.
    expect(words(find(button))).toEqual(expect.arrayContaining([convertSecondToDayHour(time / 1000, true), '-4%', '-6%']))
    await game.tap(button, 0)
    const { coins, items } = await game.saved()
    expect([coins, player.coin]).toEqual([10_000 - paid, 10_000 - paid])
    expect(items[0].until - clock.now).toBeCloseTo(0.94 * time, -2)
    // The game counts from its clock's last tick.
    expect(Math.abs(items[0].until - player.buildings.get(raptor)!.buildLeftTime)).toBeLessThanOrEqual(1000)
  })

  test.each([raptor, 20019])('what %i shows it has earned is what it pays, 6 percent more than without a tribe', async (model) => {
    const waiting = () => ScheduleProxy.instance.getOneCoinsObj(model)!.coins
    // The same items serve both measurements, so the tribe makes the difference between them.
    const items = [{ ...item(model, [43, 43]), collected: 0 }]
    await layOut(game, [], { items })
    const alone = waiting()
    await liveIn(theirs.limited, { items })
    const shown = waiting()
    await tapItem(game, model)
    // 50 coins would become 53. The margin of 1.1 leaves room for rounding on both sides.
    expect([shown > alone, Math.abs(shown - 1.06 * alone) < 1.1]).toEqual([true, true])
    expect([player.coin, (await game.saved()).coins]).toEqual([10_000 + shown, 10_000 + shown])
  })

  test('a patrol is fed for as long as the window says, and that is longer than without a tribe', async () => {
    await liveIn(theirs.limited, {
      patrolFood: 1,
      items: [item(Model.diningRoom, [43, 43])],
      patrols: [{ unlocked: true, dinosaur: 0, until: 0 }],
    })
    await tapItem(game, Model.diningRoom)
    await game.tap('dinnerBtn')
    await game.tap('feedBtn')
    // The promised minutes are read from the window and then expected again after feeding, so the
    // test needs no fixed figure beyond the 30 that hold without a tribe.
    const minutes = Number(/能巡逻(\d+)分钟/.exec(said())![1])
    expect(minutes).toBeGreaterThan(30)
    await game.tap('feed')
    expect(said()).toContain(`剩余工作时间:${minutes}分钟`)
  })

  test('the contribution that the shop asks for a dinosaur is enough, until he is expelled', async () => {
    async function buy(): Promise<void> {
      await enter(game, 'normalDinoShop')
      await game.tap('unionBtn')
      await game.tap(cellOf('无齿翼龙'))
      await game.tap('certainBtn', 300)
    }
    // 576 is exactly what the dinosaur costs him: the first purchase leaves a contribution of 0.
    const means = { contribution: 576, items: [item(20001, [41, 41]), item(20002, [41, 53])] }
    await liveIn(theirs.limited, means)
    await buy()
    expect([(await game.saved()).items.at(-1)?.model, tribe.donate]).toEqual([40013, 0])

    await liveIn(theirs.limited, means)
    // Takes him out of the tribe on the server and keeps the rest of his tribe data. The game
    // still offers the purchase, which must then be refused without costing anything.
    await game.change({ union: { ...(await game.saved()).union, id: 0 } })
    await buy()
    expect(words()).toContain('你已不在部落中')
    await game.play(1000)
    await game.arrive()
    expectPark(game)
    expect([tribe.unionId, tribe.donate, player.buildings.get(40013)]).toEqual([0, 576, undefined])
  })

  test("the village's shop leads to the park's, where goods cost contribution", async () => {
    await liveIn(theirs.open, { contribution: 200 })
    await game.tap('union')
    await reachVillage(game)
    await tapBuilding(game, 'unionShop')
    // The card shows the full price and the reduction apart from each other.
    expect(words(cellOf('部落大鼓'))).toEqual(['部落大鼓', '150', '-4%'])
    await game.tap(cellOf('部落大鼓'))
    await game.tap('yesBtn')
    await game.arrive()
    expect(topKind()).toBe('decorationShop')
    await game.tap(cellOf('部落大鼓'))
    await game.tap('certainBtn')
    // 150 less 4 percent is 144, which leaves 56 of the 200. The coins stay untouched, since
    // contribution pays for it.
    expect([await game.saved(), tribe.donate]).toMatchObject([{ contribution: 56, coins: 10_000, items: [{ model: 30051 }] }, 56])
    // Another costs more than what is left.
    expect(mode(game)).toBe(SceneState.SelectedMode)
  })
})

/**
 * Dinosaurs have one building time per stage and other buildings a single one, so the field itself
 * tells which kind of entry it is.
 */
function listedTime(id: number): number {
  const model = GameConfigManager.instance.getBuildingById(id) as BuildingConfigVO | DinoBuildingConfigVO
  return 'buildingTime_1' in model ? model.buildingTime_1 : model.buildingTime
}
