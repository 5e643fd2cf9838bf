/** What holds keepers. */
export enum UsedKeeperInfoType {
  available = 0,
  building = 1,
  dinosaur = 2,
  expandLand = 3,
  dating = 4,
}

/** A line of the keepers' list. */
export interface UsedKeeperInfoVO {
  type: UsedKeeperInfoType
  /** The instance, the land slot or the date. */
  id: number
  usedNumber: number
  /** The model of a building or dinosaur that the park has. */
  cfgId?: number
}
