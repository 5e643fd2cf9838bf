/** What waits at an item. The names are those of the icons. */
export enum TileBuildingTipType {
  BabyReady = 1,
  BuildNest = 2,
  Collect = 3,
  Date = 4,
  Exclamation = 5,
  FeedMG = 6,
  FindMG = 7,
  HatchEgg = 8,
  LayEgg = 9,
  MythicalReady = 10,
  DinoGift = 11,
  MthCrdDiamond = 12,
  Redbag = 13,
}
