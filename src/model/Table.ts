/** A map by whole numbers. It is always walked in ascending order, as it was when the walk began; what has gone since is left out. */
export class Table<T> extends Map<number, T> {
  private order?: readonly number[]

  override set(key: number, value: T): this {
    if (!this.has(key)) this.order = undefined
    return super.set(key, value)
  }

  override delete(key: number): boolean {
    this.order = undefined
    return super.delete(key)
  }

  override clear(): void {
    this.order = undefined
    super.clear()
  }

  override *entries(): MapIterator<[number, T]> {
    this.order ??= [...super.keys()].sort((a, b) => a - b)
    for (const key of this.order) if (this.has(key)) yield [key, this.get(key) as T]
  }

  override *keys(): MapIterator<number> {
    for (const [key] of this) yield key
  }

  override *values(): MapIterator<T> {
    for (const [, value] of this) yield value
  }

  override [Symbol.iterator](): MapIterator<[number, T]> {
    return this.entries()
  }

  override forEach(call: (value: T, key: number, table: Map<number, T>) => void): void {
    for (const [key, value] of this) call(value, key, this)
  }

  /** The first in ascending order for which this holds. */
  find(holds: (value: T, key: number) => boolean): T | undefined {
    for (const [key, value] of this) if (holds(value, key)) return value
  }

  filter(holds: (value: T, key: number) => boolean): T[] {
    return [...this].filter(([key, value]) => holds(value, key)).map(([, value]) => value)
  }
}
