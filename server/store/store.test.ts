/*
 * Checks the store from three sides: through `Desk` and `Store` directly, through servers that are
 * spoken to as a player would, and by changing the SQLite file behind their backs with `sql`. The
 * small cases use the kind `pot`, declared here so that its blank and its upgrade are in plain
 * sight; the larger ones spoil the rows of players. Tests on a bare store take a new folder from
 * `folder`, so their ids begin at 1.
 */
import { copyFileSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import Database from 'libsql'
import { expect, onTestFinished, test, vi } from 'vitest'
import { players } from '../park/players'
import { codeOf, enter, loginBody, morning, ownFolder, post, startServer } from '../testing'
import { flaws } from '../testing/flaws'
import { ownServer } from '../testing/ownServer'
import { atDesk } from './Desk'
import { kind } from './kind'
import { fileIn, Store } from './Store'

/**
 * Declaring the kind also puts it into `kinds`, so a store opened afterwards lays out a table
 * `pot` and its index. One upgrade makes 2 the present version.
 */
const pots = kind({
  name: 'pot',
  blank: (id) => ({ id, soup: { litres: 0, salt: 1 } }),
  indexes: ['soup.litres'],
  upgrades: [({ litres }) => ({ soup: { litres } })],
})

/**
 * Call it only while a test runs: the cleanup is tied to that test's end.
 */
function folder() {
  const made = ownFolder()
  onTestFinished(() => rmSync(made, { recursive: true }))
  return made
}

/** Goes at the file as another program would. */
function sql(data: string, statement: string, ...values: (string | number)[]) {
  const db = new Database(fileIn(data))
  const prepared = db.prepare(statement)
  const rows = statement.startsWith('select') ? prepared.raw().all(values) : prepared.run(values)
  // Brings what still sits in the write-ahead log into the main file, for tests that go on to read
  // or overwrite its bytes.
  db.exec('pragma wal_checkpoint(truncate)')
  db.close()
  return rows
}

test('a transaction keeps all of its records or none, and an attempt fails alone', () => {
  const store = new Store(folder())
  const litres = () => atDesk(store, 0, (desk) => desk.select(pots, { by: 'id' }, 9).map(({ id, soup }) => [id, soup.litres]))
  atDesk(store, 0, (desk) => {
    // `add` has already written the blank pot; the litres set afterwards reach the table with the
    // next `keep`.
    desk.add(pots).soup.litres = 1
    const spill = () => {
      // Pot 1 was written with 1 litre before the savepoint, so the rollback brings back 1, not 0.
      // The second pot vanishes along with its id, which is why the next `add` gets 2 again.
      desk.open(pots, 1)!.soup.litres = 5
      desk.add(pots)
      throw new Error('spilt')
    }
    expect(() => desk.attempt(spill)).toThrow('spilt')
    desk.add(pots).soup.litres = 2
  })
  const burn = () =>
    atDesk(store, 0, (desk) => {
      desk.remove(pots, 1)
      desk.open(pots, 2)!.soup.litres = 9
      // `count` writes pending changes before it asks, so the 9 litres are found though nothing is
      // committed. The throw then undoes both this and the removal.
      expect(desk.count(pots, { by: 'soup.litres', is: 9 }, 9)).toBe(1)
      throw new Error('burnt')
    })
  expect(burn).toThrow('burnt')
  expect(litres()).toEqual([
    [1, 1],
    [2, 2],
  ])
  atDesk(store, 0, (desk) => desk.remove(pots, 2))
  // The table remembers the highest id that was committed, so 2 isn't given again although its pot
  // is gone.
  expect(atDesk(store, 0, (desk) => desk.add(pots).id)).toBe(3)
})

test('records are found by an index, also as the same transaction has changed them', () => {
  atDesk(new Store(folder()), 0, (desk) => {
    for (const litres of [3, 7, 5, 7, 1]) desk.add(pots).soup.litres = litres
    const ids = (query: object, most = 9) => desk.select(pots, { by: 'soup.litres', ...query }, most).map(({ id }) => id)
    // Pots 1 to 5 hold 3, 7, 5, 7 and 1 litres. The two with 7 come in the order of their ids even
    // with the highest first, then pot 3 with 5.
    expect(ids({ highestFirst: true }, 3)).toEqual([2, 4, 3])
    expect(ids({ from: 3, to: 5 })).toEqual([1, 3])
    // The text is bound as a value and never becomes part of the statement, so it equals no number
    // of litres.
    expect(ids({ is: "7' or 1 --" })).toEqual([])
  })
})

test('an older record is upgraded and gets what it lacks; its key says whose it is', () => {
  const data = folder()
  const store = new Store(data)
  // A row of version 1: the upgrade makes `{soup: {litres: 2}}` of it, the blank adds salt 1, and
  // the key 4 takes the place of the 9.
  sql(data, 'insert into pot values (4, 1, ?)', '{"id":9,"litres":2}')
  expect(store.read(pots, 4)).toEqual({ id: 4, soup: { litres: 2, salt: 1 } })
})

test('a request that changes nothing writes nothing, also while fighters recover', async () => {
  const server = await ownServer('--park', 'started')
  const { park } = await server.enter('ann')
  await park()
  // Commits go to the log first, so its time of change betrays any write.
  const written = () => statSync(`${fileIn(server.data)}-wal`, { bigint: true }).mtimeNs
  const before = written()
  // `settle` runs before the desk notes the text to compare with, so what a minute brings to the
  // record doesn't count as a change.
  server.wait(60_000)
  expect(await park()).toMatchObject({ ret: 0 })
  expect(written()).toBe(before)
})

test('nor do the polls of the chat between the turns of lively neighbours', async () => {
  const server = await ownServer('--neighbours', 'lively')
  const { send } = await server.enter('ann')
  const polled = async (second: number) => {
    server.wait(morning + 1000 * second - server.now())
    await send('/chat/getMsg', { channel: 1, maxId: 0, maxScrollMsgId: 0 })
    return statSync(`${fileIn(server.data)}-wal`, { bigint: true }).mtimeNs
  }
  // The first poll may still write, as its time is taken after it; from there to second 31 nothing
  // may.
  expect(await polled(1)).toBe(await polled(31))
})

test('two servers on one folder know the same sessions', async () => {
  const first = await ownServer()
  const second = await startServer('--data', first.data)
  // Four logins of one player overlap, two on each server, and each must still get its park once
  // all are through.
  const logins = await Promise.all([first, second, first, second].map(({ address }) => enter(address, 'ann')))
  for (const { park } of logins) expect(await park()).toMatchObject({ ret: 0 })
  await second.close()
})

// Text cut short, a string and a list with a null as `items`, and valid JSON that is no object:
// `restore` gives nothing for any of them.
test.each(['{"id":1,"coi', '{"honour":9999,"items":"none"}', '{"honour":9999,"items":[null]}', 'null'])(
  'the record %s is kept aside and reported, and harms nobody else',
  async (body) => {
    const server = await ownServer()
    const error = vi.spyOn(console, 'error').mockReturnValue()
    onTestFinished(() => error.mockRestore())
    const [ann, fay] = [await server.enter('ann'), await server.enter('fay')]
    const id = Number(fay.login.userId)
    sql(server.data, 'update player set body = ? where id = ?', body, id)
    // Where the body can be parsed, honour 9999 puts the spoilt row first and this search runs
    // into it. The other two have no honour to be found by, so the visit below is the first to
    // open them.
    const best = server.desk((desk) => desk.select(players, { by: 'honour', highestFirst: true }, 50))
    expect(best.map((player) => player.id)).toEqual([ann.login.userId])
    expect(await ann.send('/friend/visit', { userid: id })).toEqual({ ret: 9999 })
    expect((await server.enter('fay')).login).toMatchObject({ ret: 0, userId: id, fresh: true })
    expect(sql(server.data, 'select id, body from damaged')).toEqual([[id, body]])
    // The row is moved out when it is first met, so later requests find none and report nothing.
    expect(error).toHaveBeenCalledOnce()
  },
)

test('a record that could not be read again is not written', () => {
  const store = new Store(folder())
  atDesk(store, 0, (desk) => desk.add(pots))
  // JSON turns NaN into null, which isn't of the shape of the preset 1, so `write` throws and the
  // transaction is undone.
  expect(() => atDesk(store, 0, (desk) => Object.assign(desk.open(pots, 1)!.soup, { salt: Number.NaN }))).toThrow()
  expect(store.read(pots, 1)?.soup.salt).toBe(1)
})

test('after damage a neighbour moves in again, and a player finds his way back to his friend and his tribe', async () => {
  const server = await ownServer()
  const error = vi.spyOn(console, 'error').mockReturnValue()
  onTestFinished(() => error.mockRestore())
  const ann = await server.enter('ann')
  server.change(ann.login, { diamonds: 1000 })
  const { id } = await ann.send('/guild/create', { name: '老地方', intro: '你好', icon: 1 })
  async function meet() {
    const { login, send } = await server.enter('fay')
    await send('/friend/req', { invitedCode: ann.login.userId })
    await ann.send('/friend/response', { friendId: login.userId, agree: true })
    await send('/guild/joinReq', { id })
    await ann.send('/guild/joinResponse', { userid: login.userId, agree: true })
    expect(server.saved(login)).toMatchObject({ friends: { ids: [ann.login.userId] }, union: { id } })
    return Number(login.userId)
  }
  // The argument is evaluated first: fay has her friend and her tribe before her row and that of
  // neighbour 1004 are spoilt.
  sql(server.data, "update player set body = '{' where id in (?, 1004)", await meet())
  await meet()
  expect(await ann.send('/friend/visit', { userid: 1004 })).toMatchObject({ ret: 0, nickname: '豆豆' })
  expect(server.desk(flaws)).toEqual([])
})

test('what a later version has saved stays as it is', async () => {
  const server = await ownServer()
  await server.enter('fay')
  sql(server.data, 'update player set version = 1000')
  // The running server meets the version when it reads the row, a new store already when it
  // examines the file. Neither may set the row aside as damaged.
  expect(await post(server.address, '/login/channel', loginBody(codeOf('fay')))).toMatchObject({ ret: 9997, errormsg: expect.any(String) })
  expect(() => new Store(server.data)).toThrow(/park\.db was saved by a later version/)
  expect(sql(server.data, 'select version from player')).toEqual([[1000]])
})

test.each([
  ['of a later version', (data: string) => sql(data, 'pragma user_version = 99'), /later version/],
  ['that is something else', (data: string) => writeFileSync(fileIn(data), 'a letter'.repeat(99)), /is damaged.* the whole folder/],
  [
    'with holes',
    (data: string) => {
      sql(data, 'create table other (a)')
      // The first 4096 bytes, one page of SQLite's default size, stay whole. So the file still
      // passes for a database, and only the check of its pages finds the trouble.
      writeFileSync(fileIn(data), readFileSync(fileIn(data)).fill(7, 4096))
    },
    /is damaged.* the whole folder/,
  ],
])('a file %s stops the start and stays as it is', (_, spoil, line) => {
  const data = folder()
  spoil(data)
  const before = readFileSync(fileIn(data))
  expect(() => new Store(data)).toThrow(line)
  // Holds only as long as `examine` comes before the switch to the write-ahead log, which changes
  // the file.
  expect(readFileSync(fileIn(data))).toEqual(before)
})

test('who may not write to his file is not told to begin anew', () => {
  const data = folder()
  // A folder in the file's place can't be opened, which is neither of the error codes for damage.
  mkdirSync(fileIn(data))
  // Matches only a message in which "begin anew" starts nowhere.
  expect(() => new Store(data)).toThrow(/^((?!begin anew).)*$/)
})

test('once the game has ended, a copy of its one file is a copy of the game, also when it is put back', () => {
  const [data, copy] = [folder(), folder()]
  /** Adds a pot, and tells its id. */
  function cook(where: string) {
    // `close` empties the log into the file; without it the copy could lack the newest pot.
    const store = new Store(where)
    const pot = atDesk(store, 0, (desk) => desk.add(pots).id)
    store.close()
    return pot
  }
  cook(data)
  copyFileSync(fileIn(data), fileIn(copy))
  expect([cook(data), cook(copy)]).toEqual([2, 2])
  // The copy holds pots 1 and 2, and `data` has no log left that could mix with it, so the next id
  // is 3.
  copyFileSync(fileIn(copy), fileIn(data))
  expect(cook(data)).toBe(3)
})
