/*
 * Turns command line flags and environment variables into one checked `Settings` object, and the
 * same table of presets into the help text. For each name a flag goes before the variable, and the
 * variable before the preset. The chosen text is then converted, and whatever can't be read throws
 * an error that quotes it, so no caller gets half-read settings.
 */
import { resolve } from 'node:path'
import { parseArgs } from 'node:util'

/** Every setting: a flag of `npm start -- --port 9000`, or an environment variable with PARK_ in front (PARK_PORT). */
const known = {
  port: { preset: '8170', help: 'port of the page; when it is taken, a free one. 0 takes any' },
  data: { preset: 'data', help: 'folder that keeps the parks' },
  park: { preset: 'new', help: 'park that new players begin with: new, empty (no tutorial), started or full' },
  clock: { preset: '0s', help: "shift of the server's clock, such as 90m, 3h or -2d" },
  date: { preset: '', help: 'day on which server and page begin, such as 2019-10-02; each month has parks of its own' },
  session: { preset: 'endless', help: 'how long a login holds, such as 60s, to see it renewed' },
  neighbours: { preset: 'lively', help: 'quiet: they only answer, and begin nothing by themselves' },
  offers: { preset: 'no', help: 'yes: paid offers and the month card can be tried, without money' },
  files: { preset: '', help: 'folder to serve as plain files in place of page and resources, such as dist' },
  live: { preset: 'no', help: 'yes: the page follows changes of the source at once, and its console says why a tap does nothing' },
}

/**
 * Serves both as the type of `Settings.park` and as the list that `oneOf` checks against.
 */
const parks = ['new', 'empty', 'started', 'full'] as const

export interface Settings {
  port: number
  data: string
  park: (typeof parks)[number]
  /** Times are in ms. */
  clock: number
  /** The page's clock is shifted too. */
  dated: boolean
  /**
   * Infinity for `endless`; `openSession` then stores no end at all.
   */
  session: number
  lively: boolean
  offers: boolean
  /**
   * An absolute path, or empty when no folder is given.
   */
  files: string
  live: boolean
}

const units = { s: 1000, m: 60_000, h: 3_600_000, d: 86_400_000 }

/**
 * Takes a whole number with one unit, and a sign if need be: `-2d` gives -2 * 86,400,000 =
 * -172,800,000 ms. `1.5h` or a bare `90` throws.
 */
function duration(text: string): number {
  const [, amount, unit] = /^([+-]?\d+)([smhd])$/.exec(text) ?? []
  if (!unit) throw new Error(`"${text}" is no duration such as 60s, 90m, 3h or 2d.`)
  return Number(amount) * units[unit as keyof typeof units]
}

/** From now to the same time of day on a local date. */
function shiftTo(date: string): number {
  // With a time the text is read as local; a date alone would be read as UTC and could fall on the
  // day before. Unreadable text gives NaN as its day, which equals nothing and so throws below.
  const noon = new Date(`${date}T12:00`)
  // The 30th of February would be read as a day in March.
  if (noon.getDate() !== Number(date.slice(8))) throw new Error(`"${date}" is no date such as 2019-10-02.`)
  const now = Date.now()
  // `setFullYear` returns the new time in ms, so the difference is negative for a past date. It
  // needn't be a multiple of 24 hours, since summer time may lie between.
  return new Date(now).setFullYear(noon.getFullYear(), noon.getMonth(), noon.getDate()) - now
}

function oneOf<T extends string>(text: string, ...choice: readonly T[]): T {
  if (!choice.includes(text as T)) throw new Error(`"${text}" is none of: ${choice.join(', ')}.`)
  return text as T
}

export const help = Object.entries(known)
  .map(([name, { preset, help }]) => `  --${name.padEnd(10)} ${help} (${preset})`)
  .join('\n')

export function readSettings(words: string[] = [], environment: NodeJS.ProcessEnv = {}): Settings {
  const options = Object.fromEntries(Object.keys(known).map((name) => [name, { type: 'string' as const }]))
  // `parseArgs` is strict by default, so an unknown flag throws. A misspelt variable goes
  // unnoticed.
  const { values } = parseArgs({ args: words, options })
  const text = (name: keyof typeof known) => values[name] ?? environment[`PARK_${name.toUpperCase()}`] ?? known[name].preset
  const port = Number(text('port'))
  if (!(Number.isInteger(port) && port >= 0 && port < 65536)) throw new Error(`"${text('port')}" is no port.`)
  const date = text('date')
  // The texts are compared, not the durations, so even `0m` counts as a shift beside a date.
  if (date && text('clock') !== known.clock.preset) throw new Error('Give either a date or a shift of the clock.')
  if (date && text('files')) throw new Error('Plain files are built already, and cannot be given a date.')
  // With `--date 2019-10-02` the default folder becomes `data/dated/2019-10`, shared by all days
  // of that month.
  return {
    port,
    // A park can be played on for days, but must not be sent back by weeks for another event.
    data: resolve(text('data'), date && `dated/${date.slice(0, 7)}`),
    park: oneOf(text('park'), ...parks),
    clock: date ? shiftTo(date) : duration(text('clock')),
    dated: date !== '',
    session: text('session') === 'endless' ? Number.POSITIVE_INFINITY : duration(text('session')),
    lively: oneOf(text('neighbours'), 'lively', 'quiet') === 'lively',
    offers: oneOf(text('offers'), 'yes', 'no') === 'yes',
    files: text('files') && resolve(text('files')),
    live: oneOf(text('live'), 'yes', 'no') === 'yes',
  }
}
