import { NoteName } from '../../core/NoteName'
import { NetCommand } from '../NetCommand'
import type { Fields } from '../requestBody'
import { both, kept, type Operations, type ReplyRules, replied, request, tapped } from './rows'

/** By a tap in the arena. */
const asked = (to: string, fail: string, fields?: Fields) => request(to, fail, fields, undefined, tapped)

export const dinosaurOperations = {
  // Growth, breeding and stray dinosaurs
  /** From one stage of growth to the next. */
  upgradeDinosaur: (id: number, index = 0) =>
    request(NetCommand.UpgradeDinosaur, NoteName.UPGRADE_DINOSAUR_FAIL, { id, index }, id, tapped),
  finishUpgradeDinosaur: (id: number) =>
    request(NetCommand.FinishUpgradeDinosaur, NoteName.FINISH_UPGRADE_DINOSAUR_FAIL, { id }, id, tapped),
  finishUpgradeDinosaurWithDiamond: (id: number) =>
    request(NetCommand.FinishUpgradeDinosaurWithDiamond, NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND_FAIL, { id }, id, tapped),
  unlockOneSlotOfHatchingCentre: (index: number) =>
    request(NetCommand.UnlockOneHatchSlot, NoteName.HATCHING_CENTRE_UNLOCK_SLOT_FAIL, { index }, index, tapped),
  makeDate: (id: number, index: number) => request(NetCommand.MakeDate, NoteName.MAKE_DATE_FAIL, { index, id }, [id, index], tapped),
  unlockDateSlot: (index: number) => request(NetCommand.UnlockDateSlot, NoteName.UNLOCK_DATE_SLOT_FAIL, { index }, index, tapped),
  /** Puts the newborn on the map, for diamonds while its time still runs. */
  finishDate: (usediamond: boolean, model: number, stamp: number, index: number, x: number, y: number, orientation: number) =>
    request(NetCommand.FinishDate, NoteName.FINISH_DATE_FAIL, { usediamond, index, x, y, orientation }, [model, index, stamp], tapped),
  strayDinosaurCreate: () => request(NetCommand.StrayDinosaurCreate, NoteName.STRAY_DINOSAUR_CREATE_FAIL),
  /** Here or at a friend's: the server knows where the player is. */
  strayDinosaurHelp: (serid: number) => request(NetCommand.StrayDinosuarHelp, NoteName.STRAY_DINOSAUR_HELP_FAIL, undefined, serid, tapped),

  // Kitchen, patrols and training trips
  buyFoodForDinosaur: (id: number) => request(NetCommand.BuyDinosaurFood, NoteName.DINOSAUR_KITCHEN_BUY_FOOD_FAIL, { id }, id, tapped),
  releaseDinosaurPolice: (id: number) =>
    request(NetCommand.ReleasePoliceSlot, NoteName.RELEASE_DINOSAUR_POLICE_SLOT_FAIL, { id }, id, tapped),
  feedDinosaurPolice: (id: number, num: number) =>
    request(NetCommand.FeedPolice, NoteName.FEED_DINOSAUR_POLICE_FAIL, { id, num }, undefined, tapped),
  dinosaurExplore: (trainId: number, dinosaurId: number) =>
    request(NetCommand.DinosaurExplore, NoteName.COLOSSEUM_START_EXPLORE_FAIL, { trainId, dinosaurId }, [trainId, dinosaurId], tapped),
  /** The flag tells whether the window of the trips asked, and not the map. */
  dinosaurExploreFinishWithGem: (trainId: number, inWindow: boolean) =>
    request(
      NetCommand.DinosaurExploreFinfishWithDiamond,
      NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND_FAIL,
      { trainId },
      [trainId, inWindow],
      tapped,
    ),
  dinosaurExploreCancel: (trainId: number) =>
    request(NetCommand.DinosaurExploreCancel, NoteName.COLOSSEUM_EXPLORE_CANCEL_FAIL, { trainId }, trainId, tapped),

  // Arena
  dinosaurGetMatchingInfo: () => asked(NetCommand.DinosaurGetMatchingInfo, NoteName.COLOSSEUM_GET_MATCHING_INFO_FAIL),
  dinosaurRefreshMatchingInfo: () => asked(NetCommand.DinosaurRefreshMatchingInfo, NoteName.COLOSSEUM_REFRESH_MATCHING_INFO_FAIL),
  dinosaurQuickFeed: () => asked(NetCommand.DinosaurQuickFeedForColosseum, NoteName.COLOSSEUM_QUICK_FEED_FAIL),
  dinosaurStartFight: (speedFeed: boolean) => asked(NetCommand.DinosaurStartFight, NoteName.COLOSSEUM_START_FIGHT_FAIL, { speedFeed }),
  dinosuarGetRecords: () => asked(NetCommand.DinosaurGetFightRecords, NoteName.COLOSSEUM_GET_RECORDS_FAIL),
  dinosaurFightReplay: (id: number) => asked(NetCommand.DinosaurFightReplay, NoteName.COLOSSEUM_FIGHT_REPLAY_FAIL, { id }),
  /** Never sent again. */
  dinosaurFightRevenge: (id: number, speedFeed: boolean) =>
    request(NetCommand.DinosaurFightRevenge, NoteName.COLOSSEUM_FIGHT_REVENGE_FAIL, { id, speedFeed }, id, { ...tapped, once: true }),
} satisfies Operations

export const dinosaurReplies: ReplyRules = {
  [NetCommand.UpgradeDinosaur]: both(NoteName.UPGRADE_DINOSAUR_OK),
  [NetCommand.FinishUpgradeDinosaur]: both(NoteName.FINISH_UPGRADE_DINOSAUR_OK),
  [NetCommand.FinishUpgradeDinosaurWithDiamond]: both(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND_OK),
  [NetCommand.UnlockOneHatchSlot]: kept(NoteName.HATCHING_CENTRE_UNLOCK_SLOT_OK),
  [NetCommand.MakeDate]: kept(NoteName.MAKE_DATE_OK),
  [NetCommand.UnlockDateSlot]: kept(NoteName.UNLOCK_DATE_SLOT_OK),
  [NetCommand.FinishDate]: kept(NoteName.FINISH_DATE_OK),
  [NetCommand.StrayDinosaurCreate]: replied(NoteName.STRAY_DINOSAUR_CREATE_OK),
  [NetCommand.StrayDinosuarHelp]: both(NoteName.STRAY_DINOSAUR_HELP_OK),
  [NetCommand.BuyDinosaurFood]: both(NoteName.DINOSAUR_KITCHEN_BUY_FOOD_OK),
  [NetCommand.ReleasePoliceSlot]: both(NoteName.RELEASE_DINOSAUR_POLICE_SLOT_OK),
  [NetCommand.FeedPolice]: replied(NoteName.FEED_DINOSAUR_POLICE_OK),
  [NetCommand.DinosaurExplore]: both(NoteName.COLOSSEUM_START_EXPLORE_OK),
  [NetCommand.DinosaurExploreFinfishWithDiamond]: both(NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND_OK),
  [NetCommand.DinosaurExploreCancel]: kept(NoteName.COLOSSEUM_EXPLORE_CANCEL_OK),
  [NetCommand.DinosaurGetMatchingInfo]: replied(NoteName.COLOSSEUM_GET_MATCHING_INFO_OK),
  [NetCommand.DinosaurRefreshMatchingInfo]: replied(NoteName.COLOSSEUM_REFRESH_MATCHING_INFO_OK),
  [NetCommand.DinosaurQuickFeedForColosseum]: replied(NoteName.COLOSSEUM_QUICK_FEED_OK),
  [NetCommand.DinosaurStartFight]: replied(NoteName.COLOSSEUM_START_FIGHT_OK),
  [NetCommand.DinosaurGetFightRecords]: replied(NoteName.COLOSSEUM_GET_RECORDS_OK),
  [NetCommand.DinosaurFightReplay]: replied(NoteName.COLOSSEUM_FIGHT_REPLAY_OK),
  [NetCommand.DinosaurFightRevenge]: both(NoteName.COLOSSEUM_FIGHT_REVENGE_OK),
  [NetCommand.DinosaurLevelUp]: both(NoteName.COLOSSEUM_LEVEL_UP_OK),
  [NetCommand.DinosaurFeedForColosseum]: both(NoteName.COLOSSEUM_FEED_OK),
  [NetCommand.DinosaurSkillLevelUp]: both(NoteName.COLOSSEUM_SKILL_LEVEL_UP_OK),
  [NetCommand.ColosseumRank]: replied(NoteName.COLOSSEUM_RANK_OK),
  [NetCommand.ColosseumRankLike]: both(NoteName.COLOSSEUM_RANK_LIKE_OK),
  [NetCommand.ColosseumRankReward]: both(NoteName.COLOSSEUM_RANK_REWARD_OK),
  [NetCommand.DinosaurFormation]: kept(NoteName.COLOSSEUM_SAVE_FORMATION_OK),
  [NetCommand.BuySkillPoint]: both(NoteName.BUY_SKILL_POINT_OK),
}
