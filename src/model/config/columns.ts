import { getArray1ByString, getArray2ByString } from '../../core/Utils'

/** A row of the configuration file by its column names. */
export type Row = Readonly<Record<string, unknown>>

/** How a column of the file becomes a field of a record. */
export class Column<T> {
  constructor(
    readonly convert: (value: never) => T = structuredClone,
    readonly name?: string,
    readonly otherwise?: T,
  ) {}

  /** For a field that is called otherwise than its column. */
  from(name: string): Column<T> {
    return new Column(this.convert, name, this.otherwise)
  }

  /** What the field holds where the row says nothing. */
  or(otherwise: T): Column<T> {
    return new Column(this.convert, this.name, otherwise)
  }
}

export type Columns = Record<string, Column<unknown>>
export type RecordOf<C extends Columns> = { readonly [Field in keyof C]: C[Field] extends Column<infer T> ? T : never }

/** What a row lacks stays empty. */
export function readRow<C extends Columns>(columns: C, row: Row): RecordOf<C> {
  const fields = Object.entries(columns).map(([field, { convert, name = field, otherwise }]) => {
    const value = row[name]
    const empty = value === undefined || (value === '' && otherwise !== undefined)
    return [field, empty ? otherwise : convert(value as never)]
  })
  return Object.fromEntries(fields)
}

export const number = new Column<number>()
export const text = new Column<string>()
export const flag = new Column<boolean>()
export const list = new Column<readonly number[]>()
/** Horizontal and vertical scale. */
export const pair = new Column<readonly [number, number]>()
/** Seconds in the file. */
export const ms = new Column((seconds: number) => 1000 * seconds)
/** The side of a footprint, of which the file has the number of cells. */
export const side = new Column(Math.sqrt)
/** The name of a picture; " .png" is none. */
export const png = new Column((name: string) => `${name}.png`)
/** "3;5" */
export const packedList = new Column<readonly number[]>(getArray1ByString)
/** "1,100;2,5" */
export const packedRows = new Column<readonly (readonly number[])[]>(getArray2ByString)
