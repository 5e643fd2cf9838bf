/** Adds an entry at the end of a list that keeps only its latest. */
export function append<T>(list: T[], entry: NoInfer<T>, most: number) {
  list.push(entry)
  list.splice(0, list.length - most)
}

/** Of entries whose ids rise, those that a game which has seen this one lacks. */
export const after = <T extends { id: number }>(list: readonly T[], seen: number) => list.filter(({ id }) => id > seen)

/** An id for the next of them. The last entry always stays, so none comes twice. */
export const nextId = (list: readonly { id: number }[]) => (list.at(-1)?.id ?? 0) + 1
