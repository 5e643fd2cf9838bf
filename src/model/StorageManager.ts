/** Values that are kept while the game runs. */
export class StorageManager {
  private static only?: StorageManager
  static get instance(): StorageManager {
    StorageManager.only ??= new StorageManager()
    return StorageManager.only
  }

  private readonly values = new Map<string, unknown>()

  /** What isn't there yet begins with `initial`. */
  getItem<T>(key: string, initial?: T): T {
    if (!this.values.has(key)) this.values.set(key, initial)
    return this.values.get(key) as T
  }

  setItem(key: string, value: unknown): void {
    this.values.set(key, value)
  }
}
