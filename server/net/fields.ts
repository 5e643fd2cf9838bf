import { Malformed, type RawFields } from './body'

/** Turns a field as it arrived, text or JSON value, into what its endpoint declares. Anything else is refused. */
export type Reader<T> = (value: unknown, name: string) => T

export type Readers = Record<string, Reader<unknown>>
export type Values<R extends Readers> = { [Name in keyof R]: ReturnType<R[Name]> }

/** Which numbers are allowed is seen here alone. */
type Loose<T> = T extends number ? number : T extends object ? { readonly [Name in keyof T]: Loose<T[Name]> } : T
/** The same as the game sends it: all are named, also those without a value, and nothing else may come along. */
export type Sent<R extends Readers> = keyof R extends never ? Record<string, never> : Loose<Values<R>>

const refuse = (name: string): never => {
  throw new Malformed(`the field ${name}`)
}

export const whole: Reader<number> = (value, name) => {
  const number = typeof value === 'string' && /^-?\d+$/.test(value) ? Number(value) : value
  return Number.isSafeInteger(number) ? (number as number) : refuse(name)
}

export const text: Reader<string> = (value, name) => (typeof value === 'string' ? value : refuse(name))

/** A text that is kept: of so many letters at most. */
export const words =
  (most: number): Reader<string> =>
  (value, name) => {
    const given = text(value, name)
    return [...given].length <= most ? given : refuse(name)
  }

/** Without line breaks and the like. */
export const oneLine = (given: string) => given.replace(/[\p{Cc}\p{Cs}\p{Zl}\p{Zp}]/gu, ' ')

export const flag: Reader<boolean> = (value, name) =>
  value === 'true' || value === true ? true : value === 'false' || value === false ? false : refuse(name)

export const among =
  <T extends number>(...choice: T[]): Reader<T> =>
  (value, name) =>
    choice.find((one) => one === whole(value, name)) ?? refuse(name)

/** What the game says and this server knows better, or has no use for. */
export const unread: Reader<unknown> = (value) => value

/** Which way an item faces. */
export const facing = among(1, -1)

export const optional =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (value, name) =>
    value === undefined ? undefined : read(value, name)

export const listOf =
  <R extends Readers>(readers: R): Reader<Values<R>[]> =>
  (value, name) =>
    Array.isArray(value) ? value.map((entry) => readFields(readers, entry ?? refuse(name))) : refuse(name)

export const readFields = <R extends Readers>(readers: R, raw: RawFields) =>
  Object.fromEntries(Object.entries(readers).map(([name, read]) => [name, read(raw[name], name)])) as Values<R>
