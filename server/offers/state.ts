import { beforeFirstBox } from '../../src/model/rules'

/** A payment that the host has reported. */
export interface Order {
  id: string
  product: number
  /** In yuan. */
  price: number
  /** Once it has been delivered: what the game is told of it. */
  receipt?: { reply: Brought }
}

/** The amounts that a paid product has brought. Some bring something else. */
export type Brought = Partial<Record<'addGold' | 'addDiamond', number>>

/** What is kept of a player's paid offers. */
export const blankOffers = () => ({
  /** Whether he plays an edition that sells them. In the others a month card brings its house and nothing else. */
  areOn: false,
  orders: [] as Order[],
  /** Packs of diamonds that have been doubled for him. */
  packs: [] as number[],
  /** The last gift box bought; the next id is on offer. */
  giftBox: beforeFirstBox,
  bundle: { id: 0, since: 0, isBought: false },
  /** When he last bought a daily bundle, and took the card's gift. */
  lastDaily: 0,
  lastCardGift: 0,
  /** The day on which he last tried the house's harvest without a card. */
  tasteDay: 0,
  hadTestCard: false,
  /** The card that videos earn, in the activity that he has last watched one for. */
  trial: { activity: 0, videos: 0, isPlaced: false },
})
