/*
 * Drives a running server over HTTP and checks accounts, sessions, unreadable input, foreign
 * origins and the served JSON. Nearly all tests share one server and its stored players, so what a
 * test does to an account is still there for the next, and the first login of `ann` must come
 * before any other. The expiry test starts a server of its own, because it moves the clock.
 */
import { get } from 'node:http'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { DailyTaskTarget } from '../src/model/rules'
import { goodsOf, tasks } from './tables'
import { codeOf, loginBody, post, sessionBody, startServer } from './testing'

let server: Awaited<ReturnType<typeof startServer>>
beforeAll(async () => {
  server = await startServer()
})
afterAll(() => server.close())

test('an account is found again by its code, and only by it', async () => {
  const first = await server.enter('ann')
  const again = await server.enter('ann')
  const other = await server.enter('bob')
  expect(first.login).toMatchObject({ ret: 0, fresh: true, auth: false, nickname: 'Ann' })
  expect(again.login).toMatchObject({ ret: 0, fresh: false, userId: first.login.userId })
  expect(other.login.userId).not.toBe(first.login.userId)
  // The number in front is that of `ann`, so `byCode` finds her record, but the hash of the whole
  // code differs. It must be refused, and not fall back to the guest.
  expect(await post(server.address, '/login/channel', loginBody(`${first.login.userId}.guessed`))).toEqual({ ret: 9999 })
  expect(await first.park()).toMatchObject({ ret: 0, gold: 5000, level: 1, keeper: 1, usedkeeper: 0 })
})

test('everybody without a code is the one guest, who needs no authorisation', async () => {
  // A code that lacks the form of eight digits, a dot and a secret opens account 1000 at either
  // door. The nickname ends in that same number.
  const [browser, app] = await Promise.all(['/login/testwx', '/login/channel'].map((path) => post(server.address, path, loginBody('', ''))))
  expect(browser).toMatchObject({ userId: app.userId, auth: true, nickname: '游客1000' })
})

test('the browser edition can invite nobody: it asks for no friends, and sells what they would bring', async () => {
  const { login } = await server.enter('gil')
  server.change(login, { level: 9, land: [{ slot: 28, order: 1, open: true, until: 0, speedUps: 0 }] })
  // Logs the same account in through the given door and returns its id, whether it is authorised,
  // whether a daily task asks for invitations, and the codes of two purchases. The purchases run
  // one after the other, as each is awaited inside the list.
  async function ask(door: string) {
    const { userId, auth, sid } = await post(server.address, door, loginBody(codeOf('gil')))
    const send = (path: string, fields = {}) => post(server.address, path, sessionBody(sid, fields))
    const { dailyTaskInfo } = await send('/user/getDailyTask')
    // The reply names tasks by id only, so the target comes from the table.
    const isAsked = (dailyTaskInfo as { taskid: number }[]).some(({ taskid }) => tasks.get(taskid)?.target === DailyTaskTarget.inviteView)
    const hut = { goodsid: goodsOf.get(20009)!.goodsId, x: 53, y: 53, orientation: 1, timestamp: 9 }
    return [userId, auth, isAsked, (await send('/map/buy', { id: 22 })).ret, (await send('/building/buy', hut)).ret]
  }
  // This door has to come first: here both purchases are refused, while the second round really
  // makes them.
  expect(await ask('/login/channel')).toEqual([login.userId, false, true, 9999, 1093])
  server.change(login, { coins: 99_999 })
  expect(await ask('/login/testwx')).toEqual([login.userId, true, false, 0, 0])
})

test('an authorised name stays at the next login, bounded and with a picture of the game', async () => {
  const { send } = await server.enter('cleo')
  expect(await send('/login/auth', { nickname: `克莉奥&\n${'长'.repeat(9999)}`, image: 'http://a/b.png' })).toEqual({ ret: 0 })
  // The line break has become a space and the name ends after 12 characters: 克莉奥& are 4, the space
  // 1, and 7 more follow. The & must survive the form body, where it would otherwise begin a new
  // field.
  expect((await server.enter('cleo')).login).toMatchObject({ auth: true, nickname: '克莉奥& 长长长长长长长', image: 'res/icons/head.png' })
  await send('/login/auth', { nickname: `${'长'.repeat(9)}👨‍👩‍👧`, image: '' })
  // Nine characters leave room for three, but the family emoji is made of three faces and two
  // joiners. It is dropped whole and not cut into a smaller family.
  expect((await server.enter('cleo')).login.nickname).toBe('长'.repeat(9))
})

test('an account that begins with a renewal has a name, and nobody has a face that the game lacks', async () => {
  // A renewal sends no nickname, so the name is made from the account's number.
  const login = await post(server.address, '/login/changeCode', `sid=undefined&code=${codeOf('finn')}`)
  expect(server.saved(login).name).toBe(`游客${login.userId}`)
  const wear = async (face: string) => {
    await post(server.address, '/login/auth', `sid=${login.sid}&nickname=Finn&image=res/icons/${face}.png`)
    return server.saved(login).picture
  }
  // The second face falls back to the standard picture, not to `face_7` that was worn just before.
  expect([await wear('face_7'), await wear('face_99')]).toEqual(['res/icons/face_7.png', 'res/icons/head.png'])
})

test('the player is taken from the session alone', async () => {
  const [ann, bob] = [await server.enter('ann'), await server.enter('bob')]
  // The foreign `userid` is ignored: the reply is about the player whose session it is.
  expect(await bob.send('/login/getUserInfo', { userid: ann.login.userId })).toMatchObject({ ret: 0, userId: bob.login.userId })
  expect(await post(server.address, '/login/getUserInfo', `sid=undefined&userid=${ann.login.userId}`)).toEqual({ ret: 9999 })
  // This has the form of a session id, so `playerOf` reads the number of `ann` from it, but
  // `holds` finds no such key. The answer is then 11 with the same sid, as for an expired session,
  // whereas a sid without that form gets 9999.
  const forged = `${ann.login.userId}.${'0'.repeat(32)}`
  expect(await post(server.address, '/login/getUserInfo', `sid=${forged}&userid=${ann.login.userId}`)).toEqual({ ret: 11, sid: forged })
})

test('sessions that expire are renewed by the code', async () => {
  const short = await startServer('--session', '60s')
  const { login, park } = await short.enter('dan')
  const guest = await post(short.address, '/login/testwx', loginBody(''))
  // One second more than the 60 s that a session holds, as `holds` asks for `now < until`.
  short.wait(61_000)
  expect(await park()).toEqual({ ret: 11, sid: login.sid })
  const renewed = await post(short.address, '/login/changeCode', `sid=${login.sid}&code=${codeOf('dan')}`)
  expect(renewed).toMatchObject({ ret: 0, userId: login.userId })
  expect(await post(short.address, '/login/getUserInfo', `sid=${renewed.sid}&userid=${login.userId}`)).toMatchObject({ ret: 0 })
  // `park-keeper` has no number in front, so it leads to the guest again, and his renewal keeps
  // the same account.
  expect(await post(short.address, '/login/changeCode', `sid=${guest.sid}&code=park-keeper`)).toMatchObject({ userId: guest.userId })
  await short.close()
})

test('answers what it cannot read or does not know, and goes on', async () => {
  const log = [vi.spyOn(console, 'warn').mockReturnValue(), vi.spyOn(console, 'error').mockReturnValue()]
  const { send, login } = await server.enter('eve')
  expect(await send('/no/such')).toEqual({ ret: 9999 })
  // The bodies fail at different depths: no JSON at all, broken JSON, a word for a number, null in
  // a list, 9999 nested brackets, and an object that throws when it is turned into a number or
  // text, because its `valueOf` and `toString` are no functions. Each has to end as an ordinary
  // refusal.
  for (const [path, body] of [
    ['/login/channel', 'rubbish'],
    ['/login/channel', loginBody('').replace('paramJson=', 'paramJson={')],
    ['/building/buy', `sid=${login.sid}&goodsid=one`],
    ['/map/move', `sid=${login.sid}&movebuilding=[null]`],
    ['/building/sell', '\0'],
    ['/map/move', `sid=${login.sid}&movebuilding=${'['.repeat(9999)}${']'.repeat(9999)}`],
    ['/building/sell', `sid=${login.sid}&serid=1&key={"valueOf":1,"toString":1}`],
  ])
    expect(await post(server.address, path, body)).toEqual({ ret: 9999 })
  const lines = log.flatMap(({ mock }) => mock.calls.flat())
  // A fault of the server's own would be told with its trace.
  expect(lines.filter((line) => typeof line !== 'string')).toEqual([])
  const said = lines.join()
  expect(said).toContain('/no/such')
  // Whoever has the sid can play as its player, so it must not stand in a log.
  expect(said).not.toContain(login.sid)
  vi.restoreAllMocks()
  expect(await send('/eventlog', { name: '建筑加速', param: 'msg_null& time:undefined', id: 0 })).toEqual({ ret: 0 })
})

/** Own headers need the plain client: the other one forbids these. */
const statusFor = (path: string, headers: Record<string, string>) =>
  new Promise((done) => get(server.address + path, { headers }, (reply) => done(reply.resume().statusCode)))

test('pages of other origins get nothing', async () => {
  // `host` includes the port, which `hostname` would leave out.
  const { host } = new URL(server.address)
  const path = '/DinosaurServerFree/enterlog?id=1&scene=0&usetime=5'
  expect(await statusFor(path, { host })).toBe(200)
  expect(await statusFor(path, { host, origin: `http://${host}` })).toBe(200)
  expect(await statusFor(path, { host, origin: 'http://example.org' })).toBe(403)
  // Browsers send the word `null` as origin for pages such as sandboxed frames.
  expect(await statusFor(path, { host, origin: 'null' })).toBe(403)
  expect(await statusFor(path, { host: 'example.org' })).toBe(403)
})

test('news and settings lie where the game looks for them', async () => {
  // The query must not keep the file from being found.
  const read = async (path: string) => (await fetch(`${server.address}/${path}?v=1`)).json()
  expect(await read('virirudureze/android_tovik/config/dino_config.json')).toMatchObject({ forceLevel: 10, forceTime: 300 })
  expect((await read('dinosaur/notice/announcementConfig.json')).announcement[0].version).toBe('1')
})
