const texts = new Map<string, string>()

/** Takes in the table of the game's language, once it has been loaded. */
export function fillTexts(table: Record<string, string>): void {
  texts.clear()
  for (const [key, value] of Object.entries(table)) texts.set(key, value)
}

/** The game's text for a key; what is no key comes back unchanged. `{{vo.name}}` takes the field `name` of `vo`. */
export function text(key: string, values?: { vo: object }): string {
  const found = texts.get(key)
  if (found === undefined || !values) return found ?? key
  return found.replace(/{{vo\.(\w+)}}/g, (_, field) => String((values.vo as Record<string, unknown>)[field] ?? ''))
}
