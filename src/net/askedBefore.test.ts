/*
 * Sends a request, holds back or loses its answer, and meanwhile takes the player to another
 * window, row, tribe or park. The answer is then let in, and the case checks that it changed only
 * what it was about. A few cases have no late answer and check instead that a message or a choice
 * turns up in the right place. The cases are a table from title to function, run one after another
 * in a single shared game, so the clean-up after each one matters to the next.
 */
import { afterEach, expect, test } from 'vitest'
import { commands } from 'vitest/browser'
import { NoteName } from '../core/NoteName'
import { text } from '../core/text'
import { windows } from '../core/windows'
import { clock } from '../engine'
import type { List, TextInput } from '../kit'
import { PlayerManager } from '../model/PlayerManager'
import { codes, LostCentreTaskStatus } from '../model/rules'
import { UnionManager } from '../model/UnionManager'
import { VisitFrom } from '../model/vo'
import { find, startGame, words } from '../testing/game'
import { homeView } from '../testing/home'
import { layOut, mode, offer } from '../testing/placing'
import { friend, visit } from '../testing/tiles'
import {
  askAside,
  beFree,
  enterAsChief,
  enterAsMember,
  goHome,
  isInVillage,
  reachVillage,
  rowOf,
  tapBuilding,
  theirs,
} from '../testing/union'
import { topKind, topUi } from '../testing/windows'
import type { UI_AppointmentWin, UI_listItem, UI_ManagerListItem, UI_UnionItem } from '../ui'
import { SceneState } from '../view/home/modes'

/** When an answer comes, the player can be at the next of the same, or at something else. It is still about what he had asked. */

const game = await startGame()
const [otherFriend, otherFollower] = [2002, 1002]
/**
 * Sets the text on the input itself, without typing. Object.assign throws if nothing is found
 * under that path, so a wrong path fails at once.
 */
const write = (field: string, text: string) => Object.assign(find(field) as TextInput, { text })

/** In the list of tribes. */
async function join(name: string): Promise<void> {
  write('input', name)
  // The search has to be answered before the first row is taken, or the button would belong to
  // another tribe.
  await game.tap('searchBtn', 400)
  await game.tap(rowOf<UI_UnionItem>('unionList/list', 0).m_joinBtn, 900)
}

async function askToJoinInVain(): Promise<void> {
  // Leaves the list of tribes open, with a request to join whose answer never came. The callers go
  // on from that window without opening it again.
  await game.restart('started', { level: 9 })
  await beFree(game)
  await game.tap('union')
  game.loseReply('/guild/joinReq')
  await join('化石')
  await game.play(2500)
}

/** From one friend's park into another's. */
async function goOn(from: VisitFrom): Promise<void> {
  await commands.changePlayer(otherFriend, clock.now, {})
  // The visit starts in the first friend's park, without going home in between.
  game.send(NoteName.VISIT, [otherFriend, from])
  await game.play(1200)
  await game.arrive()
}

/**
 * Looked up at each use, since the player may be in another park by then.
 */
const visitButton = () => homeView().ui.m_visitPanel.m_addBtn

// Runs after a failed case too. Windows and the visit are cleared first, then the tribe, and only
// then does the player go home or load the park anew, so the next case finds no trace of this one.
afterEach(async () => {
  windows.clearViews()
  PlayerManager.instance.visitId = undefined
  await beFree(game)
  await (isInVillage() ? goHome(game) : game.reload())
})

const cases: Record<string, () => Promise<void>> = {
  'who has asked one tribe in vain joins another': async () => {
    await askToJoinInVain()
    await join('篝火')
    await reachVillage(game)
    expect(UnionManager.instance.unionId).toBe(theirs.open)
  },

  'who has asked a tribe in vain founds his own': async () => {
    await askToJoinInVain()
    // The first tap opens the form and the second, on the button of the same name, sends it. The
    // lost request to join must not get in the way.
    await game.tap('createBtn', 1600)
    write('n6/name', '一家人')
    write('n13/des', '你好')
    await game.tap('createBtn', 300)
    await reachVillage(game)
    expect(await askAside('/guild/getSelfInfo')).toMatchObject({ name: '一家人' })
  },

  'a search is shown, and not the list that was asked for before': async () => {
    await beFree(game)
    await game.tap('union')
    const arrive = game.holdReply('/guild/recommend')
    await game.tap('refreshBtn', 300)
    write('input', '化石')
    await game.tap('searchBtn', 300)
    // The older answer comes in last, after the search has been shown. A count of 1 means that it
    // didn't replace the result.
    arrive()
    await game.play(300)
    expect((find('unionList/list') as List).count).toBe(1)
  },

  'a new name stays when the sign is changed before the answer, and after a lost one': async () => {
    await enterAsChief(game)
    await tapBuilding(game, 'unionHall')
    // Ends with the window opened again, so that changeSign can go straight on in it.
    const rename = async (name: string) => {
      await game.tap('changeNameBtn')
      write('ChangeNameWin/name', name)
      await game.tap('saveBtn', 3000)
      await game.tap('ChangeNameWin/n20')
      await game.tap('changeNameBtn')
    }
    const changeSign = async (sign: number) => {
      await game.tap('showList', 300)
      await game.tap(rowOf('ChangeNameWin/list', sign), 300)
      await game.tap('saveBtn')
      return askAside('/guild/getSelfInfo')
    }
    const arrive = game.holdReply('/guild/modify/info')
    await rename('大脚印')
    arrive()
    await game.play(1200)
    // The name is checked along with the sign: a save that still carried the name from before
    // would undo the renaming.
    expect(await changeSign(9)).toMatchObject({ name: '大脚印', icon: 9 })
    game.loseReply('/guild/modify/info')
    await rename('新脚印')
    expect(await changeSign(8)).toMatchObject({ name: '新脚印', icon: 8 })
  },

  'each box of the activity hall is opened for itself': async () => {
    await enterAsChief(game)
    await commands.joinTribe(clock.now, UnionManager.instance.unionId, otherFollower, 50_000)
    await tapBuilding(game, 'unionTask')
    game.loseReply('/guild/activity/pointReward')
    await game.tap('box1')
    await game.tap('recBtn', 3000)
    await game.tap('UnionActivityAwardWin/closeBtn')
    await game.tap('box2')
    await game.tap('recBtn')
    // The first two boxes are done with, the first although its reply was lost, and the third can
    // still be tapped. Had the second request been taken for a repeat of the first, box 2 would
    // still be open.
    expect([topKind(), [1, 2, 3].map((box) => find(`box${box}`)!.touchable)]).toEqual(['unionActivity', [false, false, true]])
  },

  'each like is for its tribe': async () => {
    await enterAsMember(game)
    await game.tap('unionRankBtn')
    const like = (row: number) => rowOf<UI_listItem>('UnionRankWin/list', row).m_favorBtn
    game.loseReply('/guild/activity/rank/like')
    await game.tap(like(0), 3000)
    await game.tap(like(1))
    // After the lost reply up to two alerts may lie over the list. Each is confirmed only if it is
    // really there.
    for (const _ of [1, 2]) if (topKind() === 'alertWin') await game.tap('yesBtn', 2000)
    expect([0, 1, 2].map((row) => like(row).enabled)).toEqual([false, false, true])
  },

  'the window for one member stays when another has got his job': async () => {
    await enterAsChief(game)
    // Besides the chief there must be two members, in rows 1 and 2, so that one can be appointed
    // while the other's answer is still out.
    await commands.joinTribe(clock.now, UnionManager.instance.unionId, otherFollower)
    await tapBuilding(game, 'unionHall')
    const appoint = async (member: number) => {
      await game.tap(rowOf('memberList', member))
      await game.tap('appointmentBtn', 1600)
    }
    await appoint(1)
    await game.tap((topUi() as UI_AppointmentWin).m_n4, 200)
    const arrive = game.holdReply('/guild/changeJob')
    await game.tap('okBtn', 300)
    await game.tap((topUi() as UI_AppointmentWin).m_n20)
    await appoint(2)
    // The first member's answer arrives while the second one's window is open, and must not close
    // it.
    arrive()
    await game.play(1200)
    expect(topKind()).toBe('AppointWin')
  },

  'who asks a member for friendship hears of it, though he has closed that window': async () => {
    await enterAsChief(game)
    await tapBuilding(game, 'unionHall')
    await game.tap(rowOf('memberList', 1))
    const arrive = game.holdReply('/friend/req')
    await game.tap('addFriendBtn')
    await game.tap('UnionOpratWin/closeBtn')
    arrive()
    await game.play(300)
    // The window he closed doesn't come back: the hall is on top, and the success is told over it.
    expect([topKind(), words().includes(text('add_friend_succ'))]).toEqual(['lookSelfUnionInfo', true])
  },

  'who has left his tribe goes home from any window': async () => {
    await enterAsChief(game)
    await tapBuilding(game, 'unionHall')
    // The first row is the player himself, so its window offers to leave.
    await game.tap(rowOf('memberList', 0))
    const arrive = game.holdReply('/guild/exit')
    await game.tap('leaveBtn')
    await game.tap('yesBtn', 2000)
    await game.tap('UnionOpratWin/closeBtn')
    arrive()
    // Going home hangs on the answer alone, as the window from which he left is closed by now.
    await game.until(() => !isInVillage(), 3000)
    await game.arrive()
    expect(UnionManager.instance.unionId).toBe(0)
  },

  'who was expelled while he places something goes on placing': async () => {
    await beFree(game)
    await layOut(game, [], { authorised: true })
    await commands.joinTribe(clock.now, theirs.open, (await game.saved()).id)
    // He was put into the tribe on the server only; the game learns of it by loading anew.
    await game.reload()
    await game.tap('openBtn', 300)
    await game.tap('tab_union', 300)
    write('inputPanel/inputLabel', '大家好')
    // Expels him behind the game's back: only the id changes and the rest of the saved tribe is
    // kept. The answer to his chat message is the first the game can hear of it.
    await game.change({ union: { ...(await game.saved()).union, id: 0 } })
    const arrive = game.holdReply('/chat/sendMsg')
    await game.tap('chat/send', 300)
    await offer(game, 30001)
    arrive()
    await game.play(5000)
    expect(mode(game)).toBe(SceneState.EditingMode)
    // Once placing is over, the game may catch up with the expulsion and arrive in a park without
    // a tribe.
    await game.tap('cancelBtn', 300)
    await game.arrive()
    expect(UnionManager.instance.unionId).toBe(0)
  },

  'a video that fails at the altar is told there': async () => {
    await enterAsMember(game)
    await tapBuilding(game, 'unionAltar')
    await game.tap('goldBtn', 900)
    game.watchesVideos = false
    await game.tap('freeDonateBtn')
    // Set back before anything is checked, so that a failing check doesn't leave later cases
    // without videos.
    game.watchesVideos = true
    expect(words()).toContain('视频广告拉取失败，请稍后重试!')
    await game.tap('yesBtn', 2000)
    expect(topKind()).toBe('ALTAR')
  },

  "a figure that is found in a friend's park thanks him there": async () => {
    await game.restart('started', { lost: { task: 1, status: LostCentreTaskStatus.Accept, until: 0, skips: 0 } })
    await visit(game, {})
    game.send(NoteName.CLICK_NPC_ON_MAP, 1)
    await game.play(1200)
    expect(topKind()).toBe('lostCentreWin')
    await game.tap('confirmBtn')
    expect([topKind(), mode(game)]).toEqual([undefined, SceneState.NormalMode])
  },

  'a dinosaur to be shared goes along to the tab of the tribe': async () => {
    await beFree(game)
    await commands.joinTribe(clock.now, theirs.open, (await game.saved()).id)
    await game.reload()
    game.send(NoteName.OPEN_CHAT_WINDOW_WITH_SHARE_DINOSAUR, 40001)
    await game.play(600)
    // The dinosaur was chosen before the change of tab, and the message must still carry it.
    await game.tap('tab_union', 300)
    await game.tap('chat/send', 3500)
    expect(words(find('union_list'))).toContain(' [梁龙]')
  },

  'what is written about the tribe stays when it is refused, and while applicants are answered': async () => {
    await enterAsChief(game)
    // Logs in a second player, whose session id then goes with each request made in his name,
    // while the game stays the chief's.
    const applicant = await askAside('/login/changeCode', { code: '10000009.applicant' })
    const asApplicant = (path: string, fields = {}) => askAside(path, { sid: String(applicant.sid), ...fields })
    await asApplicant('/guild/joinReq', { id: UnionManager.instance.unionId })
    await tapBuilding(game, 'unionHall')
    await game.tap('manageBtn')
    write('UnionManagerWin/des', '欢迎')
    await game.tap('levelRightBtn', 300)
    // Only the next save is refused. The text and the level limit are not entered again after
    // this.
    game.answerNext('/guild/modify/setup', { ret: codes.badIntro })
    await game.tap('saveManagerBtn', 300)
    expect(words()).toContain('这段介绍不能用，换一段吧')
    // Turning the applicant down changes the list in the same window, which must leave the unsaved
    // text alone.
    await game.tap(rowOf<UI_ManagerListItem>('reqList', 0).m_noBtn)
    await game.tap('saveManagerBtn')
    // The second save brings both: the text, and the limit of 1 from the single tap on
    // levelRightBtn.
    expect(await askAside('/guild/getReqList')).toMatchObject({ intro: '欢迎', levelLimit: 1 })
  },

  "what has been asked in one friend's park leaves the next one's button alone": async () => {
    // Both friends are visited in the same relation, so the second park must show the very button
    // that the first one had before the request.
    for (const [path, from, button] of [
      ['/friend/delete', VisitFrom.friend, '删除好友'],
      ['/friend/req', VisitFrom.stranger, '添加好友'],
    ] as const) {
      await game.restart('started')
      await visit(game, {})
      PlayerManager.instance.visitFrom = from
      const arrive = game.holdReply(path)
      game.send(from === VisitFrom.friend ? NoteName.DELETE_FRIEND : NoteName.ADD_FRIEND, from === VisitFrom.friend ? [friend, 2] : friend)
      await goOn(from)
      arrive()
      await game.play(1000)
      // The answer about the first friend came in the second one's park. Applied there, it would
      // have hidden the button or changed its label.
      expect([visitButton().visible, words(visitButton())]).toEqual([true, [button]])
    }
  },
}

test.each(Object.entries(cases))('%s', (_, play) => play())
