import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import Database from 'libsql'
import { type Kind, kinds, restore, versionOf } from './kind'

/** Thrown for what a later program saved. It stays as it is. */
export class TooNew extends Error {}
class Damaged extends Error {}

/** The library ends the whole process when it is given a boolean. */
type Value = number | string

/** Records in the order of one of their kind's indexes, or of their ids. Equal ones come in the order of their ids. */
export interface Query {
  by: string
  /** Only those with this value, or from and up to these. */
  is?: Value
  from?: Value
  to?: Value
  highestFirst?: boolean
}

/** Version of the tables themselves; records have their own. */
const layout = 1

export const fileIn = (folder: string) => join(folder, 'park.db')

const member = (path: string) => (path === 'id' ? 'id' : `iif(json_valid(body), body ->> '$.${path}', null)`)

/** What is wrong, and what to do about it. Only who has lost his parks is told to begin anew. */
function troubleWith(folder: string, error: Error & { code?: string }): string {
  if (error instanceof TooNew) return 'was saved by a later version: update the game, or choose another --data.'
  const isDamaged = error instanceof Damaged || ['SQLITE_CORRUPT', 'SQLITE_NOTADB'].includes(error.code ?? '')
  if (!isDamaged) return `can't be opened (${error.message}): see that the game may write to it and to its folder.`
  return `is damaged (${error.message}): put a copy of the whole folder ${folder} back, or move the folder away to begin anew.`
}

/** All that the server keeps, in one SQLite file. Several servers may use it at once: their transactions take turns. */
export class Store {
  private readonly db: Database.Database
  private readonly statements = new Map<string, Database.Statement>()
  /** Records that the running transaction has found damaged. */
  private damaged: { of: Kind; id: number }[] = []

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true })
    try {
      this.db = new Database(fileIn(folder))
      this.db.exec('pragma busy_timeout = 5000')
      this.examine()
      this.db.exec('pragma journal_mode = wal; pragma synchronous = full')
      this.transaction(() => this.layOut())
    } catch (error) {
      throw new Error(`${fileIn(folder)} ${troubleWith(folder, error as Error & { code?: string })}`)
    }
  }

  /** On return all of the work is on the disk; after a throw none of it. */
  transaction<T>(work: () => T): T {
    try {
      return this.between('begin immediate', work, 'commit', 'rollback')
    } finally {
      for (const { of, id } of this.damaged.splice(0))
        console.error(`The ${of.name} ${id} is damaged, and kept aside in the table "damaged".`)
    }
  }

  /** A part of a transaction that may fail by itself, behind a savepoint. */
  attempt(work: () => void) {
    this.between('savepoint part', work, 'release part', 'rollback to part; release part')
  }

  read<T extends { id: number }>(of: Kind<T>, id: number): T | undefined {
    const [version, body] = (this.rows(`select version, body from "${of.name}" where id = ?`, id)[0] ?? []) as [number?, string?]
    if (version === undefined) return undefined
    if (version > versionOf(of)) throw new TooNew()
    const record = restore(of, id, version, String(body))
    if (!record) {
      this.setAside(of, id)
      if (!this.damaged.some((one) => one.of === of && one.id === id)) this.damaged.push({ of, id })
    }
    return record
  }

  /** A slip such as NaN coins fails its request. Saved, it would cost the whole record. */
  write(of: Kind, id: number, body: string) {
    if (!restore(of, id, versionOf(of), body)) throw new Error(`The ${of.name} ${id} could not be read again.`)
    this.run(`insert or replace into "${of.name}" values (?, ?, ?)`, id, versionOf(of), body)
  }

  remove(of: Kind, id: number) {
    this.run(`delete from "${of.name}" where id = ?`, id)
  }

  /** Higher than any that the kind has ever had. */
  nextId(of: Kind): number {
    return 1 + Number(this.rows('select seq from sqlite_sequence where name = ?', of.name)[0]?.[0] ?? 0)
  }

  ids(of: Kind, query: Query, most: number): number[] {
    const { sql, values } = this.filter(of, query)
    const order = `${member(query.by)} ${query.highestFirst ? 'desc' : 'asc'}, id`
    return this.rows(`select id ${sql} order by ${order} limit ?`, ...values, most).map(([id]) => Number(id))
  }

  count(of: Kind, query: Query, most: number): number {
    const { sql, values } = this.filter(of, query)
    return Number(this.rows(`select count(*) from (select 1 ${sql} limit ?)`, ...values, most)[0][0])
  }

  /** Leaves everything in the one file, so that a copy of it is a copy of the game. By itself the log would stay. */
  close() {
    this.db.exec('pragma wal_checkpoint(truncate)')
    this.db.close()
  }

  private filter(of: Kind, { by, is, from = is, to = is }: Query) {
    if (by !== 'id' && !of.indexes?.includes(by)) throw new Error(`The kind ${of.name} has no index "${by}".`)
    const tests = [from === undefined ? 'is not null' : '>= ?', ...(to === undefined ? [] : ['<= ?'])]
    const values = [from, to].filter((value) => value !== undefined)
    return { sql: `from "${of.name}" where ${tests.map((test) => `${member(by)} ${test}`).join(' and ')}`, values }
  }

  private between<T>(begin: string, work: () => T, keep: string, undo: string): T {
    this.db.exec(begin)
    const known = this.damaged.length
    try {
      const result = work()
      this.db.exec(keep)
      return result
    } catch (error) {
      if (this.db.inTransaction) this.db.exec(undo)
      // The rollback has brought the damaged records back with the rest.
      for (const { of, id } of this.damaged.slice(known)) this.setAside(of, id)
      throw error
    }
  }

  private setAside(of: Kind, id: number) {
    this.run(`insert into damaged select ?, id, version, body from "${of.name}" where id = ?`, of.name, id)
    this.remove(of, id)
  }

  /** Only reads, so that a file which doesn't pass stays as it is. */
  private examine() {
    const [[verdict]] = this.rows('pragma quick_check(1)')
    if (verdict !== 'ok') throw new Damaged('it has holes')
    if (Number(this.rows('pragma user_version')[0][0]) > layout) throw new TooNew()
    const tables = this.rows("select name from sqlite_schema where type = 'table'").flat()
    const isLater = (of: Kind) => this.rows(`select 1 from "${of.name}" where version > ? limit 1`, versionOf(of)).length > 0
    if (kinds.some((of) => tables.includes(of.name) && isLater(of))) throw new TooNew()
  }

  private layOut() {
    this.db.exec(`pragma user_version = ${layout}; create table if not exists damaged (kind, id, version, body)`)
    for (const { name, indexes = [] } of kinds) {
      this.db.exec(
        `create table if not exists "${name}" (id integer primary key autoincrement, version integer not null, body text not null)`,
      )
      for (const path of indexes) this.db.exec(`create index if not exists "${name}.${path}" on "${name}" (${member(path)})`)
    }
  }

  private statement(sql: string) {
    if (!this.statements.has(sql)) this.statements.set(sql, this.db.prepare(sql))
    return this.statements.get(sql)!
  }

  private rows(sql: string, ...values: Value[]) {
    return this.statement(sql).raw().all(values) as Value[][]
  }

  private run(sql: string, ...values: Value[]) {
    this.statement(sql).run(values)
  }
}
