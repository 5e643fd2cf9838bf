/*
 * Plays two people, ann and bob, against a server that each test starts for itself, so chat and
 * ticker begin anew every time. What they write goes through `/chat/sendMsg` and is read back
 * through `/chat/getMsg`, where the highest id already seen serves as the cursor for the next
 * poll. Friendship, tribe and finished tasks are written straight into the server's data, as these
 * tests are about what chat and ticker make of them.
 */
import { expect, test } from 'vitest'
import { ChatChannel, DailyTaskTarget, LoopBroadcastType } from '../../../src/model/rules'
import { isNeighbour } from '../../neighbours/people'
import { addTickerLine } from '../../social/ticker'
import { tasks } from '../../tables'
import { ownServer } from '../../testing/ownServer'

const { world, tribe } = ChatChannel

/**
 * The part of a `/chat/getMsg` reply that the tests read. Messages and ticker lines have separate
 * ids, and so separate cursors.
 */
interface Poll {
  msgs: { id: number; userId: number; nickname: string; msg: string; friendType: number }[]
  scrollMsg: { id: number; type: number; param1: string; param2: number }[]
}

/**
 * `say` gives back only the result code, 0 meaning accepted. `poll` starts from 0 in both cursors,
 * as a newcomer does, unless the fields given override them.
 */
async function island(...flags: string[]) {
  const server = await ownServer(...flags)
  async function join(name: string) {
    const { login, send } = await server.enter(name)
    return {
      login,
      send,
      say: async (msg: string, channel = world) => (await send('/chat/sendMsg', { channel, msg })).ret,
      poll: async (fields = {}) =>
        (await send('/chat/getMsg', { channel: world, maxId: 0, maxScrollMsgId: 0, ...fields })) as unknown as Poll,
    }
  }
  return { server, ann: await join('ann'), bob: await join('bob') }
}

test('what one writes the other reads once, letter for letter, and knows whether a friend wrote it', async () => {
  const { server, ann, bob } = await island()
  // Each piece would suffer from some careless step: the tag in markup, `&` and `=` in a query
  // string, `$&` in a string replacement, the emoji where text is cut by UTF-16 units.
  const odd = '[b]&msg={1} $& 100% 😀'
  await ann.say(odd)
  const [first] = (await bob.poll()).msgs
  expect(first).toMatchObject({ userId: ann.login.userId, msg: odd, friendType: 0 })
  // Only bob's list gets the friend, because `friendType` is looked up in the reader's list and
  // not in the writer's.
  server.desk((desk) => desk.find(Number(bob.login.userId))!.friends.ids.push(first.userId))
  await ann.say('again')
  expect((await bob.poll({ maxId: first.id })).msgs).toMatchObject([{ msg: 'again', friendType: 1 }])
})

test('blank and endless messages are refused; a newcomer gets the last 20, and 100 are kept', async () => {
  const { server, ann } = await island()
  expect([await ann.say(' \n'), await ann.say('x'.repeat(10_000))]).not.toContain(0)
  for (let i = 1; i <= 105; i++) await ann.say(`${i}`)
  // Of the messages 1 to 105, a poll from 0 brings 86 to 105. A poll from 1 isn't cut to 20 and
  // brings all that are kept, 6 to 105.
  const [recent, kept] = [(await ann.poll()).msgs, (await ann.poll({ maxId: 1 })).msgs]
  expect([recent.length, recent[0].msg, kept.length, kept[0].msg]).toEqual([20, '86', 100, '6'])
  // Messages carry data about their writer, and his `code` must not be among it.
  expect(JSON.stringify(kept)).not.toContain(server.saved(ann.login).code)
})

test("a tribe's channel is read and written by its members alone", async () => {
  const { server, ann, bob } = await island()
  // Sets the tribe's id directly on the player, so no tribe has to be founded or joined first.
  const enrol = ({ login }: typeof ann, id: number) => server.desk((desk) => Object.assign(desk.find(Number(login.userId))!.union, { id }))
  const heard = async (channel: ChatChannel) => (await bob.poll({ channel })).msgs.map(({ msg }) => msg)
  expect(await ann.say('too early', tribe)).not.toBe(0)
  enrol(ann, 1)
  await ann.say('among us', tribe)
  expect([await heard(world), await heard(tribe)]).toEqual([[], []])
  enrol(bob, 2)
  // Being in some tribe isn't enough: bob is in 2 and the message belongs to 1. Once he moves to 1
  // he reads it, though it was written before he came.
  expect(await heard(tribe)).toEqual([])
  enrol(bob, 1)
  expect(await heard(tribe)).toEqual(['among us'])
})

test('the ticker brings the lines since the first poll, the very first one included, and no older ones', async () => {
  const { server, ann, bob } = await island()
  const [welcome] = (await bob.poll()).scrollMsg
  server.desk((desk) => addTickerLine(desk, LoopBroadcastType.Recharge, desk.find(1001)!, 10001))
  const { scrollMsg } = await bob.poll({ maxScrollMsgId: welcome.id })
  expect(scrollMsg).toMatchObject([{ type: 1, param1: '小满', param2: 10001 }])
  expect((await bob.poll({ maxScrollMsgId: scrollMsg[0].id })).scrollMsg).toEqual([])
  // A first poll brings a single line of type 99 that carries the id of the latest real line.
  // Polling on from that id therefore skips what was announced before ann came.
  expect((await ann.poll()).scrollMsg).toMatchObject([{ type: 99, id: scrollMsg[0].id }])
})

test('the last daily task brings 50 diamonds and a line, once, and waits for no share', async () => {
  const { server, ann, bob } = await island('--park', 'started')
  const [welcome] = (await bob.poll()).scrollMsg
  const open = [DailyTaskTarget.socialView, DailyTaskTarget.inviteView]
  // Every task is set as done, except that visiting and inviting each lack one step. The visits
  // below complete the first of these, and the 50 diamonds must come while the second is still
  // open.
  const done = Object.fromEntries([...tasks.values()].map(({ id, condition, target }) => [id, condition - Number(open.includes(target))]))
  const { diamonds, name } = server.change(ann.login, { done, xp: 0, friends: { ids: [1001, 1002], log: [] } })
  for (const userid of [1001, 1002]) await ann.send('/friend/visit', { userid })
  expect(server.saved(ann.login).diamonds).toBe(diamonds + 50)
  await ann.send('/system/share')
  // The share completes the last open task as well, yet there is still just the one line.
  expect((await bob.poll({ maxScrollMsgId: welcome.id })).scrollMsg).toMatchObject([{ type: 2, param1: name, param2: 10097 }])
})

test('neighbours say a few different things an hour, share their own dinosaurs, and now and then complete their tasks', async () => {
  const { server, ann } = await island('--neighbours', 'lively')
  const start = await ann.poll()
  expect(start.msgs.length).toBeGreaterThan(2)
  const hours = 12
  // Twelve hours in steps of ten minutes make 72 polls.
  for (let turn = 0; turn < hours * 6; turn++) {
    server.wait(10 * 60_000)
    await ann.poll()
  }
  // The poll starts from the last message seen before the wait, so it counts only the twelve
  // hours. Fewer than 8 an hour is at most 95 messages, which fits into the 100 that are kept.
  const { msgs, scrollMsg } = await ann.poll({ maxId: start.msgs.at(-1)!.id, maxScrollMsgId: start.scrollMsg[0].id })
  expect([msgs.length / hours > 2, msgs.length / hours < 8, scrollMsg.length > 2]).toEqual([true, true, true])
  expect(msgs.every(({ userId }) => isNeighbour(userId))).toBe(true)
  expect(new Set(msgs.slice(-15).map(({ msg }) => msg)).size).toBe(15)
  // The first five-digit number in a message is taken as the model of a shared dinosaur. Messages
  // without one fall out through the empty list, and the rest must name something that their
  // writer owns.
  const shared = msgs.flatMap(({ userId, msg }) => msg.match(/\d{5}/)?.map((id) => ({ userId, id: Number(id) })) ?? [])
  expect(shared.length).toBeGreaterThan(0)
  for (const { userId, id } of shared) expect(server.saved({ userId }).items.map(({ model }) => model)).toContain(id)
})
