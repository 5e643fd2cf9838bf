/** Numbers of the rules and of the screen's layout that several features share. Lengths are in stage pixels. */
export const ConstForGame = {
  /** The instance id of what is being bought, until the server has given it one. */
  BUYING_BUILDING_ID: -1,
  Size_button_width: 140,
  Distance_button_H: 5,
  Pos_X_ActivityPanel: 25,
  Pos_X_ActivityPanel_IphoneX: 75,
  /** From this level on there are daily tasks. */
  Level_Task_Show: 7,
  /** Speed-ups by video of each new construction. */
  MaxTimes_WatchAdVideo: 3,
  /** ms between two festival monsters. */
  NianCreateInterval: 7_200_000,
  /** Dinosaur food that opens a patrol slot. */
  ReleaseDinnerSlotCost: 5,
  FriendCeiling: 100,
  /** So often a day a video ends the wait for the next lost thing; then it takes coins. */
  FreeLostTaskSkips: 3,
  /** Seconds from one random diamond to the next. */
  Interval_Random_Diamond: 300,
  /** Health that one fight food restores. */
  FIGHT_FOOD_TO_HP_FACTOR: 50,
  /** Diamonds for another opponent. */
  FIGHT_MATCHING_REFRESH_COST: 20,
  /** A fighter's full power. */
  FIGHT_MAX_POWER: 3,
  /** ms between two draws of the dinosaurs' coin bonus. */
  AD_COIN_TIME: 360_000,
  /** ms after which a shelter shows its coins, however few. */
  COIN_SHOW: 180_000,
  /** Random diamonds a day. */
  MAX_RAND_DIAMOND_TIMES: 10,
  /** Videos a day that give diamonds. */
  MAX_DIAMOND_VIDEOS: 3,
} as const

/** Numbers of the arena and of sharing. */
export const Const = {
  /** Health that a fighter regains in an hour. */
  ResumeHp: 200,
  MaxSkillLevel: 10,
  /** Health that one feeding adds. */
  AddFoodHP: 50,
  /** Fights a day. */
  MaxFightTime: 5,
  /** How many of the screenshots are shared the first of two ways. */
  ShareToWXFriendRate: 0.7,
} as const
