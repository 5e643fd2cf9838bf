/** The short form of a large number, as the game shows it everywhere. */
export const formatNumber = (value?: number | null, type = 'cn') => (type === 'cn' ? formatNumberForCN(value) : formatNumberForEN(value))

/** 9999, 1.2万, 123万, 1.2亿; cut, not rounded. */
export function formatNumberForCN(value?: number | null): string {
  if (!value) return '0'
  if (value < 10_000) return String(value)
  if (value < 200_000) return `${Math.floor(value / 1000) / 10}万`
  if (value < 100_000_000) return `${Math.floor(value / 10_000)}万`
  return `${Math.floor(value / 10_000_000) / 10}亿`
}

/** 999, 12.34K, 1.234M */
export function formatNumberForEN(value?: number | null): string {
  if (!value) return '0'
  if (value < 1000) return String(value)
  let size = 1
  while (value >= 1000 ** (size + 1)) size++
  if (size >= 5) return `${Math.floor(value / 1e14) / 10}P`
  return String(value / 1000 ** size).slice(0, 5) + ' KMGT'[size]
}

/** A whole number between both, these included. */
export const getRandomValue = (min: number, max: number) => Math.floor(Math.random() * (max - min + 1) + min)

/** One of so many, from 0 on, by a hash. It looks like chance, but is always the same for the same whole numbers. */
export function settledChoice(count: number, ...numbers: number[]): number {
  let mixed = 0
  for (const number of numbers) {
    mixed = Math.imul(mixed ^ number, 0x9e3779b1)
    mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b)
    mixed ^= mixed >>> 13
  }
  return (mixed >>> 0) % count
}

/** Whether something happens that does so in so many of a hundred cases. */
export const canRunByRate = (rate: number) => getRandomValue(0, 100) <= rate

/** Shuffles the list itself. */
export function shuffleArray<T>(list: T[]): T[] {
  for (let i = list.length - 1; i >= 0; i--) {
    const other = Math.floor(Math.random() * (i + 1))
    ;[list[i], list[other]] = [list[other], list[i]]
  }
  return list
}

/** "1;2;3" as numbers. */
export const getArray1ByString = (list: string, separator = ';') => list.split(separator).map(Number)

/** "1,2;3,4" as rows of numbers. */
export const getArray2ByString = (rows: string) => rows.split(';').map((row) => getArray1ByString(row, ','))
