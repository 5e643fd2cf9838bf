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

  private get ascending(): readonly number[] {
    this.order ??= [...Map.prototype.keys.call(this)].sort((a, b) => a - b)
    return this.order
  }

  override *entries(): MapIterator<[number, T]> {
    for (const key of this.ascending) if (this.has(key)) yield [key, this.get(key) as T]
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

  // The clock calls these three many times a second, so they do without iterators.

  override forEach(call: (value: T, key: number, table: Map<number, T>) => void): void {
    for (const key of this.ascending) {
      const value = this.get(key)
      if (value !== undefined) call(value, key, this)
    }
  }

  /** The first in ascending order for which this holds. */
  find(holds: (value: T, key: number) => boolean): T | undefined {
    for (const key of this.ascending) {
      const value = this.get(key)
      if (value !== undefined && holds(value, key)) return value
    }
  }

  filter(holds: (value: T, key: number) => boolean): T[] {
    const found: T[] = []
    this.forEach((value, key) => {
      if (holds(value, key)) found.push(value)
    })
    return found
  }
}
