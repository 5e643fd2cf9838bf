/** What the browser refuses to keep lasts at least until the page is closed. */
const refused = new Map<string, string>()

/** Texts by key that outlive the page. */
export const storage = {
  get(key: string): string | undefined {
    try {
      return refused.get(key) ?? localStorage.getItem(key) ?? undefined
    } catch {
      return undefined
    }
  },

  set(key: string, text: string): void {
    refused.delete(key)
    try {
      localStorage.setItem(key, text)
    } catch {
      refused.set(key, text)
    }
  },

  remove(key: string): void {
    refused.delete(key)
    try {
      localStorage.removeItem(key)
    } catch {}
  },
}
