import { event } from '../../engine'

/** What a mediator raises on its view when something of the player's has changed, so that the view draws that counter again. */
export const PlayerEvent = {
  UPDATE_COIN: event<[coins: number]>('UPDATE_COIN'),
  UPDATE_DIAMOND: event<[diamonds: number]>('UPDATE_DIAMOND'),
  UPDATE_XP: event<[xp: number, level: number]>('UPDATE_XP'),
  UPDATE_KEEPER: event<[free: number, owned: number, extraLeft: number]>('UPDATE_KEEPER'),
  UPDATE_LEVEL: event<[level: number]>('UPDATE_LEVEL'),
  UPDATE_TASK: event<[unfinished: number]>('UPDATE_TASK'),
  UPDATE_DONATE: event<[points: number]>('UPDATE_DONATE'),
  UPDATE_DINOSAUR_FOOD: event('UPDATE_DINOSAUR_FOOD'),
}
