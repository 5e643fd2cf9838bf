/*
 * Checks what is left on disk when one of two server processes on the same data folder is killed.
 * The second process runs the text in `program` with the folder, clock and flags of the server
 * inside the test, and prints its address once it listens. The tests send requests to both, kill
 * the child from outside or let it kill itself at a chosen write, and then judge the records
 * through the server that is left.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { expect, onTestFinished, test } from 'vitest'
import { DonationType } from '../src/model/rules'
import { diamondPacks } from './offers/reply'
import { enter, post, sessionBody, type startServer } from './testing'
import { everything, flaws } from './testing/flaws'
import { ownServer } from './testing/ownServer'

const flags = ['--park', 'started', '--neighbours', 'quiet', '--offers', 'yes']

/** With WRITES, it is killed when a request has written so many records. */
const program = `
  import { GameServer } from './server/GameServer.ts'
  import { createHttp } from './server/http.ts'
  import { readSettings } from './server/settings.ts'
  const { DATA, NOW, WRITES } = process.env
  const settings = { ...readSettings(['--data', DATA, ...${JSON.stringify(flags)}]), clock: NOW - Date.now() }
  const game = new GameServer(settings)
  const write = game.store.write.bind(game.store)
  let left = Number(WRITES)
  game.store.write = (...record) => {
    write(...record)
    if (--left === 0) process.kill(process.pid, 'SIGKILL')
  }
  console.log(await createHttp(settings, game).listen({ host: '127.0.0.1', port: 0 }))
`

type Server = Awaited<ReturnType<typeof startServer>>

/** A process of its own, on the same folder. */
async function startBeside({ data, now }: Server, writes?: number) {
  // Without a count, WRITES becomes the text 'undefined' and then NaN in the child. NaN less one
  // is never 0, so such a child lives until the test kills it.
  const child = spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '-e', program], {
    env: { ...process.env, DATA: data, NOW: String(now()), WRITES: String(writes) },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  onTestFinished(() => void child.kill())
  // Listening starts before anything can kill the child, because `once` would wait forever for an
  // exit that has already passed.
  const died = once(child, 'exit')
  const [line] = await once(child.stdout, 'data')
  return { child, died, address: String(line).trim() }
}

test('two processes on one folder lose nothing that they have acknowledged, also when one is killed', async () => {
  const server = await ownServer(...flags, '--park', 'empty')
  const { child, died, address } = await startBeside(server)
  const [here, there] = [await server.enter('ann'), await enter(address, 'ann')]
  await here.park()

  const acknowledged: unknown[] = []
  // Even numbers go to the child, odd ones to this server. The spots fill three rows of 16, so no
  // two purchases want the same place: number 20 stands at x 44, y 41.
  const buying = Array.from({ length: 48 }, async (_, i) => {
    const spot = { x: 40 + (i % 16), y: 40 + Math.floor(i / 16), orientation: 1, timestamp: i }
    const { ret, serid } = await (i % 2 ? here : there).send('/building/buy', { goodsid: 31001, ...spot })
    if (ret === 0) acknowledged.push(serid)
    if (i === 20) child.kill('SIGKILL')
  })
  // Requests that the child leaves unanswered reject, and that must not end the test.
  await Promise.allSettled(buying)
  await died
  expect(new Set(acknowledged).size).toBe(acknowledged.length)
  // This server gets only 24 of the 48, so a higher count shows that the child acknowledged some
  // too.
  expect(acknowledged.length).toBeGreaterThan(24)
  // More items than these may be saved, since a purchase can be written while its reply is lost.
  expect(server.saved(here.login).items.map(({ id }) => id)).toEqual(expect.arrayContaining(acknowledged))
})

test('a process that is killed in the middle of an act of two players or of a tribe leaves none of it', async () => {
  const server = await ownServer(...flags)
  const [ann, bob] = [await server.enter('ann'), await server.enter('bob')]
  const [{ id: product, price }] = diamondPacks
  const { id } = await ann.send('/guild/create', { name: '不倒翁', intro: '你好', icon: 1 })
  await bob.send('/guild/joinReq', { id })
  await bob.send('/friend/req', { invitedCode: ann.login.userId })
  await ann.send('/arena/formation/setup', { place1: 40001, place2: 0, place3: 0, place4: 0 })
  await ann.send('/arena/getInfo')

  const acts = {
    '/friend/response': { friendId: bob.login.userId, agree: true },
    '/guild/joinResponse': { userid: bob.login.userId, agree: true },
    '/guild/donate/buy': { type: DonationType.free },
    '/payment/report': { orderid: 'a', productid: product, price },
    '/arena/fight': { speedFeed: false },
  }
  // One child for each act, as none outlives its act. Each dies right after its second write, when
  // an act of several records is only partly written.
  const doomed = await Promise.all(Object.keys(acts).map(() => startBeside(server, 2)))
  const records = () => server.desk(everything)
  for (const [i, [path, fields]] of Object.entries(acts).entries()) {
    const before = records()
    await expect(post(doomed[i].address, path, sessionBody(ann.login.sid, fields)), path).rejects.toThrow()
    // The records are read only after the process has ended, so nothing can still be on its way to
    // the folder.
    await doomed[i].died
    expect(records(), path).toEqual(before)
    // The same request now succeeds here, so the broken attempt neither used the act up nor blocks
    // it.
    expect(await ann.send(path, fields), path).toMatchObject({ ret: 0 })
  }
  expect(server.desk(flaws)).toEqual([])
})
