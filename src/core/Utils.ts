import { clock } from '../engine'
import { Global } from './Global'
import { getRandomValue } from './numbers'
import { localDay, two } from './times'

export * from './names'
export * from './numbers'
export * from './times'

/** A new order id for each purchase: the date, the end of the time, and a random digit. */
export function getPaymentId(): string {
  const { year, month, day } = localDay(clock.now)
  return `${year}${two(month)}${two(day)}${String(clock.now % 100_000_000).padStart(8, '0')}${getRandomValue(0, 9)}`
}

// Pictures of the map's tiles: the name before its first "_" is the kind, and each kind has an atlas.

export const getAtlasByFilename = (name: string) => `tile_${name.slice(0, Math.max(0, name.indexOf('_')))}`
export const getTileUrlByFilename = (name: string) => `${getAtlasByFilename(name)}/${name}`
export const getAtlasUrlByFilename = getTileUrlByFilename

/** A deep copy; objects keep their class. */
export function clone<T>(value: T): T {
  if (value === null || typeof value !== 'object') return value
  if (value instanceof Date) return new Date(value) as T
  if (value instanceof RegExp) return new RegExp(value) as T
  const copy = Array.isArray(value) ? [] : Object.create(Object.getPrototypeOf(value))
  for (const [key, member] of Object.entries(value)) copy[key] = clone(member)
  return copy
}

export const log = (line: unknown) => {
  if (Global.DEBUG) console.log(line)
}

export const getRichTextByImage = (url: string) => `<img src="${url}"/>`

export const getRichTextByColor = (content: string, color: string, frontBlank = false, behindBlank = false) =>
  `${frontBlank ? '&nbsp;' : ''}[color=${color}]${content}[/color]${behindBlank ? '&nbsp;' : ''}`
