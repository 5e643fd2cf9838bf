export type Saved = Record<string, unknown>

/** A migration: turns a record of one version into the next version's. */
export type Upgrade = (old: Saved) => Saved

/** A kind of record, such as players or tribes. Each has a table of its own. */
export interface Kind<T extends { id: number } = { id: number }> {
  name: string
  /** A record as it begins. What a saved one lacks is taken from here, at any depth. */
  blank(id: number): T
  /** Members by which records are looked up and ordered, such as 'honour' or 'union.id'. */
  indexes?: readonly string[]
  /** The step at i leads from version i + 1 to the next. Never change one that was in use. */
  upgrades?: readonly Upgrade[]
  /** Brings a record up to the present when it is opened. This alone is never saved, so it must come out the same each time. */
  settle?(record: T, now: number): void
}

/** All that are declared. */
export const kinds: Kind[] = []

export function kind<T extends { id: number }>(declared: Kind<T>): Kind<T> {
  kinds.push(declared)
  return declared
}

export const versionOf = ({ upgrades = [] }: Kind) => upgrades.length + 1

const shapeOf = (value: unknown) => (Array.isArray(value) ? 'list' : value === null ? 'null' : typeof value)

/** Throws where a saved value isn't of the shape of its preset. */
function withPresets(saved: unknown, preset: unknown): unknown {
  if (saved === undefined) return preset
  if (preset === undefined || preset === null) return saved
  if (shapeOf(saved) !== shapeOf(preset) || (Array.isArray(saved) && saved.includes(null))) throw new Error('not of its shape')
  if (shapeOf(preset) !== 'object') return saved
  const members = Object.entries(preset).map(([name, value]) => [name, withPresets((saved as Saved)[name], value)])
  return { ...saved, ...Object.fromEntries(members) }
}

/** The record that a saved text holds, or nothing if it is damaged. Its key says whose it is, not the id inside. */
export function restore<T extends { id: number }>(of: Kind<T>, id: number, version: number, body: string): T | undefined {
  try {
    const upgraded = (of.upgrades ?? []).slice(version - 1).reduce((old, upgrade) => upgrade(old), JSON.parse(body))
    return { ...(withPresets(upgraded, of.blank(id)) as T), id }
  } catch {
    return undefined
  }
}
