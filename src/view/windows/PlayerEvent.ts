/** What a mediator raises on its view when something of the player's has changed, so that the view draws that counter again. */
export const PlayerEvent = {
  UPDATE_COIN: 'UPDATE_COIN',
  UPDATE_DIAMOND: 'UPDATE_DIAMOND',
  UPDATE_XP: 'UPDATE_XP',
  UPDATE_KEEPER: 'UPDATE_KEEPER',
  UPDATE_LEVEL: 'UPDATE_LEVEL',
  UPDATE_TASK: 'UPDATE_TASK',
  UPDATE_DONATE: 'UPDATE_DONATE',
  UPDATE_DINOSAUR_FOOD: 'UPDATE_DINOSAUR_FOOD',
} as const
