/*
 * Drives the chat panel of a running game with taps, keys and notes, and checks what is shown,
 * what is asked of the server and what stays in the input. One game and one second player serve
 * all the tests, so messages and screens carry over from test to test. The second player posts
 * straight to the server, and his words reach the panel with a later poll. Failures are queued
 * before the request that they are to strike. Before each test the panel is opened, the wait
 * between messages is sat out and the logs are emptied; tests that join a tribe restart the game
 * at their end.
 */
import { beforeEach, expect, test } from 'vitest'
import { commands, userEvent } from 'vitest/browser'
import { textureCount } from '../../../../tools/bench/gpu'
import { Facade } from '../../../core/facade'
import { Global } from '../../../core/Global'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { text } from '../../../core/text'
import { clock, Picture, stage, Words } from '../../../engine'
import { codes } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import { startCensus } from '../../../testing/census'
import { find, shown, startGame, words } from '../../../testing/game'
import { homeView, screen, screens } from '../../../testing/home'
import { pointOf } from '../../../testing/screen'
import type { UI_HomeChatItem } from '../../../ui/home'
import { formatNameString, formatTimeStamp } from './messageRow'

const game = await startGame()
const [poll, send] = ['/chat/getMsg', '/chat/sendMsg']

/** The poll that goes with a message can overtake it; the next one brings it for sure. */
const nextPoll = 3500

/**
 * Looked up anew at each use, because going home or restarting can put another panel in place of
 * the one seen before.
 */
const panel = () => homeView().ui.m_panel_bottom.m_chat
const input = () => panel().m_inputPanel.m_inputLabel
const isOpen = () => find('send') !== undefined
const lastRow = () => panel().m_world_list.childAt(panel().m_world_list.count - 1) as UI_HomeChatItem
const lastMessage = () => words(lastRow().m_contextLabel).join('')
/**
 * A link shows itself as words with a hit area of their own; plain pieces of a message have none,
 * so an empty result means nothing can be tapped.
 */
const links = () => shown(lastRow().m_contextLabel.node).filter((node) => node instanceof Words && node.hitArea)

/** A second real player. */
const login = `nickname=[url=1]{a=b}&image=&scene=0&ver=1&channelId=1&time=0&paramJson={"sid":"10000002.bob"}&code=&plat=android&inviterId=0&inviteId=0`
/**
 * The server gets the game's clock with each request, so both sides agree on the time of a
 * message.
 */
const bob = (await commands.askServer('/login/channel', login, clock.now)) as { sid: string; userId: number }
const asBob = (path: string, fields: string) => commands.askServer(path, `sid=${bob.sid}&${fields}`, clock.now)

/**
 * Waiting 3500 ms outlasts the three seconds between two polls of the open panel, so the message
 * is in the list when this returns.
 */
async function bobSays(message: string): Promise<void> {
  await asBob(send, `channel=1&msg=${encodeURIComponent(message)}`)
  await game.play(nextPoll)
}

// The 5100 ms let the five seconds after the last test's message run out. The logs are emptied
// last, since opening and waiting cause polls that would spoil the counts.
beforeEach(async () => {
  OwnerInfoManager.instance.authorization = true
  input().text = ''
  if (!isOpen()) await game.tap('openBtn')
  await game.play(5100)
  game.requests.length = game.notes.length = 0
})

test('the player types and sends with Enter, the other reads it; the next message has to wait five seconds', async () => {
  await game.tap('inputLabel')
  await userEvent.keyboard('你好 hi{Enter}')
  await game.play(nextPoll)
  expect([lastMessage(), input().text, game.asked(send).length]).toEqual(['你好 hi', '', 1])
  expect(await asBob(poll, 'channel=1&maxId=0&maxScrollMsgId=0')).toMatchObject({ msgs: [{ msg: '你好 hi' }] })

  // Only 3500 ms have passed since the first message, so this one is refused: it stays in the
  // input and the count of requests stays 1. Another 300 and 1500 ms make 5300, and the same text
  // goes out.
  input().text = '太快了'
  await game.tap('send', 300)
  expect([words().includes('操作过于频繁，请稍后！'), input().text, game.asked(send).length]).toEqual([true, '太快了', 1])
  await game.play(1500)
  await game.tap('send', nextPoll)
  expect(lastMessage()).toBe('太快了')
  // The last row is the player's own message, and his own name offers no buttons.
  await game.tap(lastRow().m_addFriendBtn)
  expect(find('addPanel')).toBeUndefined()
})

// Each failure strikes once and must be made up for unseen. The description doubles as the
// message, so each case looks for a line that no other case has written.
test.each([
  ['gets lost on its way', () => game.answerNext(send, new Error('lost'), 1)],
  ['gets no reply', () => game.loseReply(send, 1)],
  ['meets the end of the session', () => game.answerNext(send, { ret: codes.expired, sid: OwnerInfoManager.instance.sessionId })],
])('a message that %s arrives once', async (what, happens) => {
  happens()
  input().text = what
  await game.tap('send', nextPoll)
  expect([words(find('world_list')).filter((line) => line === what), input().text]).toEqual([[what], ''])
})

/**
 * Compares whole pieces of text. A shared dinosaur is a piece of its own, so the words beside it
 * are counted without it.
 */
const timesShown = (message: string) => words(find('world_list')).filter((line) => line === message).length

test.each([false, true])(
  'a message that is lost comes back to its writer, also when he has gone on (%j), and can be sent at once',
  async (goesOn) => {
    // The note puts the dinosaur's bracketed name into the input, and the words are added behind
    // it, as a player would do.
    const write = () => {
      game.send(NoteName.OPEN_CHAT_WINDOW_WITH_SHARE_DINOSAUR, 40001)
      input().text += `看！${goesOn}`
    }
    // The same was said before, and arrived.
    write()
    await game.tap('send', 5100)
    // Queued only after the first, identical message has arrived. Were the two told apart by their
    // text alone, the lost one would pass for delivered and never come back.
    game.answerNext(send, new Error('lost'))
    write()
    await game.tap('send', 300)
    // The input is emptied on sending, before the outcome is known; the text returns only with the
    // failure.
    expect(input().text).toBe('')
    if (goesOn) game.send(NoteName.BACK_HOME)
    await game.until(() => words().includes(text('net_error')), 2000)
    if (goesOn) {
      await game.arrive()
      await game.tap('openBtn')
    }
    // The dinosaur is back as its bracketed name, not as the token that travelled. It must also
    // still count as shared, or it would go out as mere text.
    expect(input().text).toBe(`[梁龙]看！${goesOn}`)
    await game.tap('send', nextPoll)
    expect([timesShown(`看！${goesOn}`), input().text]).toEqual([2, ''])
  },
)

test.each([false, true])('a message of which only the answers are lost is there once, also when it is sent again (%j)', async (again) => {
  const message = `在吗${again}`
  // The server has the message, but the writer's side can't know. Losing one poll as well keeps
  // the list from showing it early, so the text first returns to the input; a later poll then
  // finds the message and clears the input again.
  game.loseReply(send)
  game.answerNext(poll, new Error('lost'), 1)
  input().text = message
  await game.tap('send', 0)
  await game.until(() => input().text === message, 2000)
  if (again) await game.tap('send', 0)
  await game.play(nextPoll)
  expect([timesShown(message), input().text]).toEqual([1, ''])
})

test('open it polls every three seconds; a tap on the park closes it, then it polls every ten and Enter sends nothing', async () => {
  await game.play(30_000)
  expect(game.asked(poll)).toHaveLength(10)
  // Gives Enter something to send, so that the empty list of requests below shows that the folded
  // panel ignores the key.
  input().text = '没发'
  game.send(NoteName.CHAT_CLOSE_TAP_MAP)
  game.send(NoteName.PRESS_ENTER)
  await game.play(30_100)
  // The count runs on from the first half: 14 less 10 leaves four polls for the folded half
  // minute, where the open pace would have added ten.
  expect([isOpen(), game.asked(poll).length, game.asked(send)]).toEqual([false, 14, []])
})

test('a dinosaur is shared from its window, and its link opens that window for the reader', async () => {
  game.send(NoteName.CHAT_CLOSE_TAP_MAP)
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  game.send(NoteName.OPEN_DINOSAUR_INFO_WINDOW, 40001)
  await game.play(1200)
  await game.tap('shareToChatBtn')
  expect([screen(), input().text]).toEqual([screens.normal, '[梁龙]'])
  await game.tap('send', nextPoll)
  // The row draws a space before the bracketed name, which the input doesn't have, while the
  // request carries the token with the id 40001.
  expect([lastMessage(), game.asked(send)[0].body]).toEqual([' [梁龙]', expect.stringContaining(encodeURIComponent('%#d#%40001%#d#%'))])

  // One that the reader doesn't have.
  await bobSays('看%#d#%40077%#d#%')
  const [link] = links()
  await game.tap(link.toStage(link.width / 2, link.height / 2))
  expect([screen(), words().join()]).toEqual([screens.window, expect.stringContaining('甜蜜翼龙')])
  await game.tap('closeButton')
  expect([screen(), isOpen()]).toEqual([screens.normal, false])
})

// Covers markup for colours, links and pictures, a backslash that ends up right before the closing
// colour tag, a token with more than digits in it, one whose id names no dinosaur, and replacement
// patterns. Line breaks alone are changed: each becomes a space.
test.each([
  '[color=#FF0000]红[/color][url=40001]链[/url]',
  '[img]res/icons/head.png[/img]\\',
  '%#d#%40001][img]res/icons/head.png[/img]%#d#%',
  '%#d#%99%#d#% {a=b} $& 😀 龘',
  '一\n二\n三\n四',
])('%j is shown as text, like the name of its writer', async (message) => {
  await bobSays(message)
  const pictures = shown(lastRow().m_contextLabel.node).filter((node) => node instanceof Picture)
  expect([lastMessage(), lastRow().m_name.text, links(), pictures]).toEqual([message.replaceAll('\n', ' '), '[url=1]{a=b}', [], []])
})

test("a writer's name leads to asking him for friendship, and to his park", async () => {
  const said = formatTimeStamp(clock.now)
  await bobSays('来玩呀')
  expect([lastRow().m_levelLabel.text, lastRow().m_timeLabel.text]).toEqual(['lv10', said])
  // Whoever taps beside it wants neither, in the folded panel too.
  for (const isFolded of [false, true]) {
    // In the second round the panel is folded already, and the name must still open the buttons.
    // One tap on the park then closes whatever is open.
    await game.tap(lastRow().m_addFriendBtn)
    expect([isOpen(), find('addPanel')]).toEqual([!isFolded, expect.anything()])
    game.send(NoteName.CHAT_CLOSE_TAP_MAP)
    expect([isOpen(), find('addPanel')]).toEqual([false, undefined])
  }
  await game.tap('openBtn')
  await game.tap(lastRow().m_addFriendBtn)
  await game.tap('btnPanel/addFriendBtn')
  expect([game.heard(NoteName.ADD_FRIEND), find('addPanel')]).toEqual([[bob.userId], undefined])

  // Makes the writer a friend in the saved game; with his next message the buttons offer the visit
  // alone.
  await game.change({ friends: { ...(await game.saved()).friends, ids: [bob.userId] } })
  await bobSays('我们是好友了')
  await game.tap(lastRow().m_addFriendBtn)
  expect(words(find('btnPanel'))).toEqual(['[url=1]{a=b}', '拜访'])
  await game.tap('btnPanel/visitBtn')
  expect(game.heard(NoteName.VISIT)).toEqual([[bob.userId, 1]])
  await game.arrive()
  expect(words()).toContain('有小恐龙正在巡逻\n要小心哦!')
  // Leaves the other park, since the next test expects the player's own home.
  game.send(NoteName.BACK_HOME)
  await game.play(100)
  await game.arrive()
})

test('new messages are followed, unless the player has scrolled back', async () => {
  const list = panel().m_world_list
  // The distance from the lower edge of the view to the end of the list: 0 while the newest
  // message is in sight, more once the player has scrolled back.
  const below = () => Math.round(list.contentSize - list.viewSize - list.position)
  for (let i = 0; i < 6; i++) await asBob(send, `channel=1&msg=${i}`)
  await bobSays('很多')
  expect(below()).toBe(0)
  const { x, y } = list.toStage(300, 20)
  // The finger stays down while the message arrives. Dragging it down by 100 has scrolled the list
  // back, and the newcomer must not pull it to the end under the finger.
  stage.touches.down(x, y)
  for (const by of [20, 60, 100]) stage.touches.move(x, y + by)
  await bobSays('手指还在')
  expect(below()).toBeGreaterThan(100)
  stage.touches.up(x, y + 100)
  for (let i = 0; i < 4; i++) await game.tap('chat/up', 400)
  const { position } = list
  await bobSays('又一条')
  expect([list.position, below() > 150]).toEqual([position, true])
  list.toBottom()
})

test('whoever reads further up keeps his place while the oldest messages go', async () => {
  const chat = Facade.instance.retrieveProxy(ProxyName.CHAT_PROXY)
  const hear = async (from: number, count: number) => {
    const msgs = Array.from({ length: count }, (_, i) => from + i).map((id) => {
      // Gives the rows three heights. The texts are 1, 21 or 41 characters, counted as 2, 42 or 82
      // narrow letters; at 36 to a line that makes one, two or three lines.
      return { id, userId: id, level: 9, nickname: `名${id}`, msg: '嗨'.repeat(1 + (id % 3) * 20), msgTime: 0 }
    })
    game.answerNext(poll, { ret: 0, msgs })
    await chat.getNewMessage(1, 0, 0)
    await game.play(500)
  }
  await hear(700, 100)
  const { m_world_list: list } = panel()
  list.position = list.contentSize / 2
  await game.play(100)
  const read = () => {
    const row = list.childAt(list.first + 1) as UI_HomeChatItem
    return [words(row), Math.round(row.toStage().y)]
  }
  const before = read()
  // The second batch repeats 801 and 802, so only 803 is new in it. Neither repeats nor rows
  // dropped at the top may move the row being read.
  for (const from of [800, 801, 804]) await hear(from, 3)
  expect(read()).toEqual(before)
  list.toBottom()
})

test('whoever taps a name just as the next message comes gets no other writer', async () => {
  const chat = Facade.instance.retrieveProxy(ProxyName.CHAT_PROXY)
  const hear = async (...ids: number[]) => {
    const msgs = ids.map((id) => ({ id, userId: id, level: 9, nickname: `名${id}`, msg: '嗨', msgTime: 0 }))
    game.answerNext(poll, { ret: 0, msgs })
    await chat.getNewMessage(1, 0, 0)
  }
  await hear(...Array.from({ length: 12 }, (_, i) => 500 + i))
  await game.play(1000)
  const { m_world_list: list } = panel()
  // The spot is measured before the next message shifts the rows. By the time of the tap another
  // writer's name may lie there, so the tap must open nothing.
  const name = pointOf((list.childAt(list.count - 3) as UI_HomeChatItem).m_addFriendBtn)
  await hear(600)
  await game.tap(name)
  expect(find('addPanel')).toBeUndefined()
})

test("the tribe's tab answers only those who have one, and then polls and sends in its channel", async () => {
  UnionManager.instance.unionId = 0
  await game.tap('tab_union')
  expect(find('union_list')).toBeUndefined()
  UnionManager.instance.unionId = (await game.change({ union: { ...(await game.saved()).union, id: 1 } })).union.id
  await game.tap('tab_union')
  input().text = '自己人'
  await game.tap('send', nextPoll)
  expect(words(find('union_list'))).toContain('自己人')
  await game.tap('tab_world')
  expect(words(find('world_list'))).not.toContain('自己人')
  await game.restart('started')
})

test('a lost message comes back only where it was written, each by itself, and what is being written there stays', async () => {
  UnionManager.instance.unionId = (await game.change({ union: { ...(await game.saved()).union, id: 1 } })).union.id
  await game.tap('tab_union')
  // Both messages below are to be given up for lost. A single loss would be made up for, as the
  // tests above show, so four are queued for the two.
  game.answerNext(send, new Error('lost'), 4)
  input().text = '甲'
  await game.tap('send', 300)
  input().text = '乙'
  await game.until(() => words().includes(text('net_error')), 2000)
  expect(input().text).toBe('乙')
  // The second message leaves the input empty, which makes room for the first to return. The
  // second, lost as well, waits until the first is sent again.
  await game.tap('send', 3000)
  expect(input().text).toBe('甲')

  await game.tap('tab_world')
  expect(input().text).toBe('')
  input().text = '大家好'
  game.send(NoteName.BACK_HOME)
  await game.play(100)
  await game.arrive()
  await game.tap('openBtn')
  expect(input().text).toBe('大家好')
  await game.tap('tab_union')
  expect(input().text).toBe('甲')
  await game.tap('send', 5100)
  expect(input().text).toBe('乙')
  await game.tap('send', nextPoll)
  expect([input().text, words(find('union_list')).filter((line) => '甲乙'.includes(line))]).toEqual(['', ['甲', '乙']])
  await game.tap('tab_world')
  expect(input().text).toBe('大家好')
  await game.restart('started')
})

test('without authorization the button asks for it; the debug inputs switch and send nothing', async () => {
  // Switches on first and off second, so the debug display is gone for the tests that follow.
  // Within the loop `text` is the typed word and hides the imported function.
  for (const [text, isOn] of [[Global.debugOpenInput, true] as const, [Global.debugCloseInput, false] as const]) {
    input().text = text
    await game.tap('send')
    expect([Global.SELF_DEBUG, !!find('testInfo'), input().text, game.asked(send)]).toEqual([isOn, isOn, '', []])
  }
  game.send(NoteName.CHAT_CLOSE_TAP_MAP)
  OwnerInfoManager.instance.authorization = false
  await game.tap('openBtn')
  expect(screen()).toBe(screens.window)
  await game.tap('close')
  expect([screen(), isOpen()]).toEqual([screens.normal, false])
})

test('the ticker shows its lines one after the other, skips one without a text, and hides again', async () => {
  const strip = () => find('broadcastPanel')
  const line = () => words(strip()).sort()
  expect(strip()).toBeUndefined()
  // The middle entry yields no text and must take up no time. The first brings markup, a template
  // and a line break in its name, which are shown literally but for the break.
  const scrollMsg = [
    { id: 1001, type: 2, param1: '[b]{a=b}\n$&', param2: 10097 },
    { id: 1002, type: 1, param1: 'nobody', param2: 7 },
    { id: 1003, type: 10, param1: 'Ann', param2: '10001' },
  ]
  game.answerNext(poll, { ret: 0, scrollMsg })
  await game.until(strip)
  const { m_container } = homeView().ui.m_broadcastPanel
  // After 9.5 seconds the first line has run out on the left, and one second later the next is
  // there in its own colour.
  await game.play(9500)
  expect(line()).toEqual(['恭喜', '[b]{a=b} $&', '完成所有每日任务,获得', '50钻石奖励', '!'].sort())
  expect([m_container.x < -m_container.width / 2, m_container.m_frontLabel.colour]).toEqual([true, '#FFFFFF'])
  await game.play(1000)
  expect([line(), m_container.m_frontLabel.colour]).toEqual([['恭喜', 'Ann', '成功购买', '60钻石', '!'].sort(), '#FF9600'])
  await game.play(10_000)
  expect(strip()).toBeUndefined()
})

test('a long talk leaves no more objects or textures than its beginning', async () => {
  const census = startCensus()
  const chat = Facade.instance.retrieveProxy(ProxyName.CHAT_PROXY)
  let id = 1000
  // No frame passes, so the park's figures neither come nor go.
  async function talk(rounds: number) {
    // Twelve rounds of ten bring 120 new messages, each with a fresh id. The first run fills the
    // list and its stock of rows; the second must then end with the very same counts, and with
    // message 1240 last.
    for (let round = 0; round < rounds; round++) {
      const msgs = Array.from({ length: 10 }, () => ({
        id: ++id,
        level: 9,
        nickname: `名${id}`,
        msg: `第${id}条%#d#%40001%#d#%`,
        msgTime: 0,
      }))
      game.answerNext(poll, { ret: 0, msgs })
      await chat.getNewMessage(1, 0, 0)
      panel().m_world_list.toBottom()
      stage.draw()
    }
    const { objects, listeners } = census()
    return { objects, listeners, textures: textureCount() }
  }
  // By then all rows that take turns have been drawn.
  const before = await talk(12)
  expect(await talk(12)).toEqual(before)
  expect(lastMessage()).toBe(`第${id}条 [梁龙]`)
})

test('long names are cut, and messages of other days show their date', () => {
  // Wide characters count two: eight make 16 and are cut to six, seven make 14 and stay. Of
  // sixteen narrow letters, twelve remain.
  expect(['一二三四五六七八', '一二三四五六七', 'abcdefghijklmnop'].map(formatNameString)).toEqual([
    '一二三四五六...',
    '一二三四五六七',
    'abcdefghijkl...',
  ])
  const today = new Date(clock.now)
  // Minute -1 of hour 0 is 23:59 of the day before, which holds across the ends of months and
  // years too.
  const yesterday = new Date(today.setHours(0, -1))
  expect(formatTimeStamp(new Date(clock.now).setHours(9, 5))).toBe('09:05')
  expect(formatTimeStamp(+yesterday)).toBe(`${yesterday.getMonth() + 1}月${yesterday.getDate()}日`)
})
