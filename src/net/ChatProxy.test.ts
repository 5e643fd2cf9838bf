/*
 * Runs `ChatProxy` against a scripted server and a clock that the tests step by hand, and checks
 * what it keeps, sends again and announces. The earlier tests cover the merging of messages and
 * ticker lines, the later ones the repeating of polls and the renewal of an ended session. Each
 * test starts with a new server and proxy and the session 'old', and its scripted answer decides
 * what the proxy meets. Repeated polls wait for the clock, so they run only once `frames` has
 * stepped it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import { ChatChannel, codes } from '../model/rules'
import { UnionManager } from '../model/UnionManager'
import { Plat } from '../platform/Plat'
import { type Answer, settled, testServer } from '../testing/testServer'
import { ChatProxy } from './ChatProxy'
import { OwnerInfoManager } from './OwnerInfoManager'

const { world, tribe } = ChatChannel
/**
 * Read at load, before a test changes the mode, so that `afterEach` can put it back.
 */
const edition = Global.PLAT_MODE
let server: ReturnType<typeof testServer>
let chat: ChatProxy

beforeEach(() => {
  server = testServer()
  chat = new ChatProxy(ProxyName.CHAT_PROXY)
  OwnerInfoManager.instance.sessionId = 'old'
})
afterEach(() => {
  Global.PLAT_MODE = edition
  vi.restoreAllMocks()
})

function poll(answer: Answer, channel = world): Promise<void> {
  // The answer stays after this poll, so repeats get it too until a test sets another.
  server.answer = () => answer
  return chat.getNewMessage(channel, 0, 0)
}
const messages = (...ids: number[]) => ({ ret: 0, msgs: ids.map((id) => ({ id })) })
const idsOf = (list: { chatId: number }[]) => list.map(({ chatId }) => chatId)

/** What the player has begun with is over, and its renewal gets this answer. */
function endSession(edition: PlatMode, ret = 0): void {
  Global.PLAT_MODE = edition
  vi.spyOn(Plat.instance, 'login').mockResolvedValue({} as never)
  vi.spyOn(Plat.instance, 'loginSilent').mockResolvedValue({ token: 'token' } as never)
  // Apart from the renewal itself, requests that still carry 'old' find their session expired. One
  // sent with 'new' gets ret 0, which also ends the repeating.
  server.answer = (path, body) =>
    path === '/login/changeCode'
      ? { ret, userId: 1, sid: 'new' }
      : body.startsWith('sid=old')
        ? { ret: codes.expired, sid: 'old' }
        : { ret: 0 }
}

async function frames(count: number): Promise<void> {
  // A repeat books the next one only after its reply has been handled, so the replies must settle
  // between steps. A single step of 150 would not give three polls.
  for (let left = count; left > 0; left -= 50) {
    clock.step(50)
    await settled()
  }
}

test('messages are kept in order, each once, the newest hundred', async () => {
  await poll(messages(3, 1))
  await poll(messages(2, 3))
  expect([idsOf(chat.worldMessageList), server.heard(NoteName.CHAT_GET_NEW_MESSAGE_OK)]).toEqual([
    [1, 2, 3],
    [chat.worldMessageList, world],
  ])
  // Three are held and ids 4 to 102 arrive: 3 + 99 - 100 = 2, so the oldest two go and 3 comes
  // first.
  await poll(messages(...Array.from({ length: 99 }, (_, i) => 4 + i)))
  expect([chat.worldMessageList.length, chat.worldMessageList[0].chatId]).toEqual([100, 3])
})

test("a new tribe's messages replace the former one's, from the first on", async () => {
  UnionManager.instance.unionId = 5
  await poll(messages(1, 2), tribe)
  await poll(messages(3), tribe)
  expect(idsOf(chat.unionMessageList)).toEqual([1, 2, 3])
  UnionManager.instance.unionId = 6
  // Message 1 comes only if the poll starts from 0, although the caller passes 3.
  server.answer = (_, body) => messages(...(body.includes('maxId=0') ? [1] : []))
  await chat.getNewMessage(tribe, 3, 0)
  expect(idsOf(chat.unionMessageList)).toEqual([1])
})

test('lines of the ticker are queued in order and once; a welcome only sets where they stand', async () => {
  const lines = (...all: [id: number, type: number][]) => ({ ret: 0, scrollMsg: all.map(([id, type]) => ({ id, type })) })
  const state = () => [chat.getAllLoopBroadcast().map(({ id }) => id), chat.getBroadcastMaxId()]
  await poll(lines([40, 1], [39, 2], [40, 1]), tribe)
  expect(state()).toEqual([[39, 40], 40])
  // Type 99 is the welcome: it isn't queued, and it sets the position even backwards, from 40 to
  // 5.
  await poll(lines([5, 99]))
  expect(state()).toEqual([[39, 40], 5])
})

test('after empty replies one poll of each channel goes on being repeated', async () => {
  await Promise.all([poll(undefined), poll(undefined), poll(undefined, tribe)])
  server.sent.length = 0
  await frames(150)
  const asked = (what: string) => server.sent.filter((request) => request.includes(what)).length
  expect([asked('channel=1&maxId'), asked('channel=2&maxId')]).toEqual([3, 3])
  // Ret 0 lets the two waiting repeats run out, so that none is booked again.
  server.answer = () => ({ ret: 0 })
  await frames(50)
})

test.each<[string, Answer, string[]]>([
  ['no answer', new Error('lost'), [NoteName.CHAT_GET_NEW_MESSAGE_FAIL]],
  ['a refusal', { ret: 7 }, []],
  ["another session's end", { ret: codes.expired, sid: 'older' }, []],
])('%s shows nothing and repeats nothing', async (_, answer, notes) => {
  await poll(answer)
  await frames(100)
  expect([server.sent.length, server.shown, server.names()]).toEqual([1, [], notes])
})

test.each([
  [PlatMode.ANDROID_TOVIK, 0, 'new', 1],
  [PlatMode.Web, 0, 'new', 1],
  [PlatMode.Web, codes.refused, 'old', 0],
])('edition %i, its renewal answered with %i, has the session "%s" and repeats %i polls', async (mode, ret, session, repeats) => {
  endSession(mode, ret)
  await chat.getNewMessage(world, 0, 0)
  await frames(100)
  // The two requests taken off are the expired poll and the renewal.
  expect([OwnerInfoManager.instance.sessionId, server.sent.length - 2, chat.changingCode]).toEqual([session, repeats, false])
})

test.each([PlatMode.ANDROID_TOVIK, PlatMode.Web])('in edition %i a message outlives its session, also beside a poll', async (mode) => {
  endSession(mode)
  // Neither call is awaited, so both are under way when the session turns out to be over.
  void chat.sendNewMessage(world, 'hi')
  void chat.getNewMessage(world, 0, 0)
  await frames(100)
  expect(server.sent.filter((request) => request.includes('msg=hi'))).toEqual(
    ['old', 'new'].map((sid) => `/chat/sendMsg sid=${sid}&channel=1&msg=hi`),
  )
  expect([chat.draftsIn(world), server.shown]).toEqual([[], []])
})

test('after a silent login that failed, the next poll renews the session', async () => {
  vi.spyOn(Plat.instance, 'login').mockResolvedValue({} as never)
  // Only the first silent login fails; later calls get the token.
  const silent = vi.spyOn(Plat.instance, 'loginSilent').mockRejectedValueOnce(new Error('no network'))
  silent.mockResolvedValue({ token: 'token' } as never)
  server.answer = (path) => (path === '/login/changeCode' ? { ret: 0, userId: 1, sid: 'new' } : { ret: codes.expired, sid: 'old' })
  const sessions = []
  for (let polls = 0; polls < 2; polls++) {
    await chat.getNewMessage(world, 0, 0)
    sessions.push(OwnerInfoManager.instance.sessionId)
  }
  expect(sessions).toEqual(['old', 'new'])
})
