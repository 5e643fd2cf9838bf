import { lettersOf } from '../engine'

const isNarrow = (letter: string) => letter <= '~' || (letter >= '\uff60' && letter <= '\uff9f')

/** The width on the screen, counted in narrow letters. */
export function getStringLength(value?: string | null): number {
  let width = 0
  for (const letter of lettersOf(value ?? '')) width += letter.length > 1 ? 2.5 : isNarrow(letter) ? 1 : 2
  return width
}

/** The start of a text that fills a width, counted in wide letters; at least one letter. */
export function subStringWithCertain(value?: string | null, limit = 0): string {
  let start = ''
  let width = 0
  for (const letter of lettersOf(value ?? '')) {
    start += letter
    width += isNarrow(letter) ? 0.5 : 1
    if (width >= limit) break
  }
  return start
}

/** Foreign words for a place that has no room for line breaks. */
export const oneLine = (words: string) => words.replace(/[\p{Cc}\p{Zl}\p{Zp}]+/gu, ' ')

/** Longer names end in "..". */
export function changeName(name: string, keep = 5): string {
  const letters = lettersOf(name)
  return letters.length > keep ? `${letters.slice(0, keep).join('')}..` : name
}

const pictographs = [
  '[\\uD83C-\\uD83E][\\uDC00-\\uDFFF][\\u200D\\uFE0F]?',
  '[0-9*#]\\uFE0F\\u20E3',
  '[0-9#]\\u20E3',
  '[\\u203C-\\u3299]\\uFE0F\\u200D?',
  '[\\u2122-\\u2B55\\u303D\\u3030\\u00A9\\u00AE]',
]
const pictograph = new RegExp(pictographs.join('|'), 'g')

export const removeMoji = (name: string) => name.replace(pictograph, '')
