import { event } from '../../engine'
import type { DinosaurExploreConfigVO } from '../../model/config'
import type { RankAwardType } from '../../model/rules'
import type { DinosaurInColosseumFightRecordVO, DinosaurInColosseumVO } from '../../model/vo'

/** What the windows of the arena and of the training trips raise for their mediators. */
export const ColosseumWindowEvent = {
  OpenExploreSelectWin: event<[trip: number]>('OpenExploreSelectWin'),
  StartExplore: event<[trip: DinosaurExploreConfigVO, fighter: DinosaurInColosseumVO]>('StartExplore'),
  FinishExploreWithDiamond: event<[trip: number]>('FinishExploreWithDiamond'),
  CancelExplore: event<[trip: number]>('CancelExplore'),
  OpenRankWin: event('OpenRankWin'),
  StartFight: event<[heals: boolean]>('StartFight'),
  FeedDinosaur: event<[dinosaur: number, portions: number]>('FeedDinosaur'),
  /** The same name, raised for all fighters at once. */
  FeedTeam: event<[portions: number]>('FeedDinosaur'),
  ChangeFromation: event('ChangeFromation'),
  LookingForNewAdversary: event<[refreshes: number]>('LookingForNewAdversary'),
  RankPageClick: event('RankPageClick'),
  AwardPageClick: event('AwardPageClick'),
  LevelUpFail: event('LevelUpFail'),
  LevelUpOK: event('LevelUpOK'),
  DinoLevelUp: event<[dinosaur: number]>('DinoLevelUp'),
  SAVE_FROMATION: event<[places: readonly number[]]>('SAVE_FROMATION'),
  RankLike: event<[index: number]>('RankLike'),
  RecRankAward: event<[RankAwardType]>('RecRankAward'),
  ShareFightResult: event('ShareFightResult'),
  StrengthenDinosaur: event('StrengthenDinosaur'),
  PurchaseFightTimes: event('PurchaseFightTimes'),
  FightEnd: event('FightEnd'),
  StartFightAndSpeedFeed: event<[food: number]>('StartFightAndSpeedFeed'),
  GetFightRecords: event('GetFightRecords'),
  ReplayFight: event<[DinosaurInColosseumFightRecordVO]>('ReplayFight'),
  RevengeFight: event<[record: number, heals: boolean, food: number]>('RevengeFight'),
  RevengeFightAndSpeedFeed: event('RevengeFightAndSpeedFeed'),
}
