const isHighSurrogate = (code: number) => code >= 0xd800 && code <= 0xdbff
const isNarrow = (code: number) => (code >= 1 && code <= 126) || (code >= 0xff60 && code <= 0xff9f)

/** The characters of a text; a surrogate keeps its partner. */
function* characters(value: string) {
  for (let i = 0; i < value.length; i++) {
    const code = value.charCodeAt(i)
    const isPair = isHighSurrogate(code)
    yield { isPair, narrow: isNarrow(code), end: Math.min(i + (isPair ? 2 : 1), value.length) }
    if (isPair) i++
  }
}

/** The width on the screen, counted in narrow letters. */
export function getStringLength(value?: string | null): number {
  let width = 0
  for (const { isPair, narrow } of characters(value ?? '')) width += isPair ? 2.5 : narrow ? 1 : 2
  return width
}

/** The start of a text that fills a width, counted in wide letters; at least one letter. */
export function subStringWithCertain(value?: string | null, limit = 0): string {
  const whole = value ?? ''
  let width = 0
  for (const { narrow, end } of characters(whole)) {
    width += narrow ? 0.5 : 1
    if (width >= limit) return whole.slice(0, end)
  }
  return whole
}

/** Foreign words for a place that has no room for line breaks. */
export const oneLine = (words: string) => words.replace(/[\p{Cc}\p{Zl}\p{Zp}]+/gu, ' ')

/** Longer names end in "..". */
export const changeName = (name: string, keep = 5) => (name.length > keep ? `${name.slice(0, keep)}..` : name)

const pictographs = [
  '[\\uD83C-\\uD83E][\\uDC00-\\uDFFF][\\u200D\\uFE0F]?',
  '[0-9*#]\\uFE0F\\u20E3',
  '[0-9#]\\u20E3',
  '[\\u203C-\\u3299]\\uFE0F\\u200D?',
  '[\\u2122-\\u2B55\\u303D\\u3030\\u00A9\\u00AE]',
]
const pictograph = new RegExp(pictographs.join('|'), 'g')

export const removeMoji = (name: string) => name.replace(pictograph, '')
