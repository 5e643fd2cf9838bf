import { newPlayer } from '../../assets/tables/tables/start'
import { type BuildingState, LostCentreTaskStatus } from '../../src/model/rules'
import { blankArena } from '../arena/state'
import { blankEvents } from '../events/state'
import type { Page } from '../net/pages'
import { blankDated } from '../offers/dated/state'
import { blankOffers } from '../offers/state'
import type { LogEntry } from '../social/friendLog'
import { blankUnion } from '../union/state'

/** A building or a dinosaur. All times are server times in ms. */
export interface Item {
  /** A dinosaur's id is its model, since there is one of each. */
  id: number
  model: number
  state: BuildingState
  /** End of the running work, 0 without one. */
  until: number
  collected: number
  /** The corner of its square with the largest x and y. */
  x: number
  y: number
  direction: 1 | -1
  /** Times that a video may still speed up the running work. */
  speedUps: number
  /** Its state before it went into the warehouse. */
  before?: BuildingState
  /** For how long it had earned when it went into the warehouse. */
  earnedFor?: number
  /** No keeper was free for its construction, so it binds none. */
  unaided?: boolean
}

/** A block of forest that is being cleared, or has been. */
export interface Plot {
  slot: number
  /** Which opening it was; it names the row of prices and times, too. */
  order: number
  open: boolean
  until: number
  speedUps: number
}

/** A place in the hatching centre, the breeding centre or the dining room. */
export interface Place {
  unlocked: boolean
  /** Model of the dinosaur that it works for, 0 when it is empty. */
  dinosaur: number
  until: number
}

export interface Trip {
  slot: number
  dinosaur: number
  until: number
}

export interface Fighter {
  dinosaur: number
  level: number
  xp: number
  health: number
  skills: [number, number]
  /** When its health was last counted. */
  rested: number
}

const place = (): Place => ({ unlocked: false, dinosaur: 0, until: 0 })

/** Counters that begin anew each day. */
export const parkDay = () => ({
  done: {} as Record<number, number>,
  /** Purchases in the kitchen, by offer. */
  cooked: {} as Record<number, number>,
  /** Friends whose parks he has seen today, items there that coins were taken from, and works sped up. */
  visited: [] as number[],
  taken: [] as string[],
  helped: [] as string[],
  /** How many friends have taken coins from each of his own items. */
  takers: {} as Record<number, number>,
})

/** Everything that is kept of a player, as it begins. What a saved player lacks is taken from here. */
export const beginner = (id: number) => ({
  id,
  /** Hash of the login code that leads here, and of the sessions given out. The codes themselves are kept nowhere. */
  code: '',
  sessions: [] as { key: string; until?: number }[],
  name: '',
  picture: '',
  /** When he got his park. */
  begun: 0,
  authorised: false,
  /** Whether the edition in which he plays can invite friends. */
  canInvite: true,
  /** 0, or the kind of badge beside his name. It follows from his month card. */
  vipType: 0,
  friends: { ids: [] as number[], log: [] as LogEntry[] },
  union: blankUnion(),

  coins: newPlayer.coins,
  diamonds: newPlayer.diamonds,
  level: newPlayer.level,
  xp: newPlayer.xp,
  patrolFood: 5,
  fightFood: 0,
  tickets: 0,
  honour: 0,
  /** What he has given to tribes; it pays for their goods. */
  contribution: 0,

  /** Levels of the tribe's techs by their ids, as the game was last told them: so both sides count with the same. */
  techs: {} as Record<number, number>,
  /** When the month card and the extra keeper end. */
  cardUntil: 0,
  extraKeeperUntil: 0,
  /** The last turn that each habit of the neighbours has had with him. */
  turns: {} as Record<string, number>,

  /** Step of the tutorial, 0 when it is over. */
  step: 1,
  arenaTaught: false,
  arena: blankArena(),

  items: [] as Item[],
  lastId: 0,
  land: [] as Plot[],
  hatching: [place(), place(), place()],
  breeding: [place(), place()],
  patrols: [place(), place(), place(), place(), place()],
  trips: [] as Trip[],
  fighters: [] as Fighter[],
  formation: [0, 0, 0, 0],
  /** Ids of goods that awards have unlocked. */
  unlocked: [] as number[],

  /** Whose park he is looking at; 0 for his own. */
  visiting: 0,
  strays: 0,
  hungry: [] as number[],
  /** When the last stray came, and the last dinosaur got hungry or found a gift. */
  lastSpawn: { stray: 0, hunger: 0, gift: 0 },
  gifts: [] as number[],
  redGifts: [] as number[],
  /** A baby that would like to go home, asked for from a time on. */
  release: { from: 0, dinosaur: 0, double: false },
  beast: { here: false, since: 0 },
  events: blankEvents(),
  offers: blankOffers(),
  dated: blankDated(),

  /** The lost-and-found centre's task, the end of the wait that follows it, and how often he has skipped that today. */
  lost: { task: 1, status: LostCentreTaskStatus.Normal, until: 0, skips: 0 },

  /** The pages, in a browser or in the app, on which he has played of late. Only the last one may change anything. */
  pages: [] as Page[],
  /** Keys of what he has earned or paid for of late, on whatever page. Their answers are kept. */
  earned: [] as number[],
  /** Names of the totals that have changed since a reply last showed them. */
  unseen: [] as string[],
  /** Tasks that have moved on since a reply last told of them. */
  untold: [] as number[],
  /** He has just completed all daily tasks, and the ticker hasn't said so. */
  isCheerDue: false,

  /** The day that his daily counters are for. */
  day: 0,
  ...parkDay(),
})

export type Player = ReturnType<typeof beginner>
