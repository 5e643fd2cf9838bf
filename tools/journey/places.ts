/** Where things are on a phone's screen, for a journey that opens with `phone`. */
export const phone = { width: 1334, height: 600 }

export const hud = {
  dinosaurs: [1132, 525],
  shop: [1262, 525],
  /** While something is being placed. */
  confirm: [1258, 528],
  /** In the row of a selected building site. */
  finishNow: [968, 528],
  /** In the row of a selected forest, and of one that is being cleared. */
  expand: [1258, 528],
  finishLandNow: [1258, 528],
} as const

export const doors = {
  normalDinosaurs: [350, 200],
  keepers: [667, 190],
  buildings: [985, 190],
} as const

/** The cards of a shop, from the left. */
export const cards = [
  [200, 250],
  [450, 250],
  [700, 250],
] as const

export const levelUpButton = [667, 497] as const

/** The view moves to whatever is bought. This is its tip: the tick when it is ready, later its coins. */
export const newestTip = [667, 190] as const
/** Stays empty in the first minutes. */
export const lawn = [1000, 400] as const

/** The new park once the first dinosaur, a hut and the second dinosaur stand where the game has offered them. */
export const firstPark = {
  firstDinosaurTip: [618, 362],
  forest: [1260, 170],
} as const
