/*
 * Describes the requests that deal with dinosaurs, and what follows their replies. Each operation
 * gives a row with the command, the notification for a failure, the body for the server and, where
 * the game needs it afterwards, a value beside the body. Rows that touch the same thing carry the
 * same subject text through `about`, whatever their command is. The second table gives the rule
 * for each command's reply, with the notification that tells of success. A new operation needs its
 * command in that table or in another one like it.
 */
import { NoteName } from '../../core/NoteName'
import { PlayerManager } from '../../model/PlayerManager'
import type { FightRecordType } from '../../model/rules'
import { NetCommand } from '../NetCommand'
import { OwnerInfoManager } from '../OwnerInfoManager'
import { about, ask, both, kept, type Operations, type ReplyRules, replied, request } from './rows'

/**
 * The keys are the names by which callers reach the operations, as in `server.makeDate(child, 1)`,
 * and `satisfies` keeps each one's own parameters for the type check.
 */
export const dinosaurOperations = {
  // Growth, breeding and stray dinosaurs
  /** From one stage of growth to the next. */
  upgradeDinosaur: (id: number, index = 0) =>
    about(`stage of ${id}`, ask(NetCommand.UpgradeDinosaur, NoteName.UPGRADE_DINOSAUR_FAIL, { id, index }, id)),
  // Has the same subject as the beginning of a stage and its end for diamonds: for 40005 all three
  // say `stage of 40005`. The text must stay the same in all of them, or they no longer count as
  // being about one thing.
  finishUpgradeDinosaur: (id: number) =>
    about(`stage of ${id}`, ask(NetCommand.FinishUpgradeDinosaur, NoteName.FINISH_UPGRADE_DINOSAUR_FAIL, { id }, id)),
  finishUpgradeDinosaurWithDiamond: (id: number) =>
    about(
      `stage of ${id}`,
      ask(NetCommand.FinishUpgradeDinosaurWithDiamond, NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND_FAIL, { id }, id),
    ),
  // The index is given twice: in the body for the server, and beside it for those who hear the
  // outcome.
  unlockOneSlotOfHatchingCentre: (index: number) =>
    ask(NetCommand.UnlockOneHatchSlot, NoteName.HATCHING_CENTRE_UNLOCK_SLOT_FAIL, { index }, index),
  // The subject names the dinosaur and not the slot. Asked for 40011 in slot 1 and then in slot 2,
  // both rows are about `date for 40011`, so a second wish after a lost reply finds the first date
  // instead of beginning another.
  makeDate: (id: number, index: number) =>
    about(`date for ${id}`, ask(NetCommand.MakeDate, NoteName.MAKE_DATE_FAIL, { index, id }, [id, index])),
  unlockDateSlot: (index: number) => ask(NetCommand.UnlockDateSlot, NoteName.UNLOCK_DATE_SLOT_FAIL, { index }, index),
  /** Puts the newborn on the map, for diamonds while its time still runs. */
  finishDate: (usediamond: boolean, model: number, stamp: number, index: number, x: number, y: number, orientation: number) => ({
    ...ask(NetCommand.FinishDate, NoteName.FINISH_DATE_FAIL, { usediamond, index, x, y, orientation }, [model, index, stamp]),
    // The answer is for the item with this stamp alone.
    about: `child ${[stamp, x, y, orientation]}`,
    places: true,
  }),
  // Sends no body and has nothing to remember, so its success rule below is one that works with
  // the reply alone.
  strayDinosaurCreate: () => request(NetCommand.StrayDinosaurCreate, NoteName.STRAY_DINOSAUR_CREATE_FAIL),
  /** Helps a stray in the own park or in a friend's. */
  strayDinosaurHelp: (serid: number) =>
    about(
      `stray ${serid}`,
      ask(
        NetCommand.StrayDinosuarHelp,
        NoteName.STRAY_DINOSAUR_HELP_FAIL,
        { userid: PlayerManager.instance.visitId ?? OwnerInfoManager.instance.userId },
        serid,
      ),
    ),

  // Kitchen, patrols and training trips
  buyFoodForDinosaur: (id: number) =>
    ask(NetCommand.BuyDinosaurFood, NoteName.DINOSAUR_KITCHEN_BUY_FOOD_FAIL, { id }, id, { isOfDay: true }),
  releaseDinosaurPolice: (id: number) => ask(NetCommand.ReleasePoliceSlot, NoteName.RELEASE_DINOSAUR_POLICE_SLOT_FAIL, { id }, id),
  // Unlike its neighbours it keeps nothing beside the body, so its rule has only the reply to go
  // by.
  feedDinosaurPolice: (id: number, num: number) => ask(NetCommand.FeedPolice, NoteName.FEED_DINOSAUR_POLICE_FAIL, { id, num }),
  // The subject is the slot of the trip. Start, end for diamonds and cancelling share it, so that
  // the three are seen as dealing with one trip, whichever dinosaur is on it.
  dinosaurExplore: (trainId: number, dinosaurId: number) =>
    about(
      `trip ${trainId}`,
      ask(NetCommand.DinosaurExplore, NoteName.COLOSSEUM_START_EXPLORE_FAIL, { trainId, dinosaurId }, [trainId, dinosaurId]),
    ),
  /** The flag tells whether the window of the trips asked, and not the map. */
  dinosaurExploreFinishWithGem: (trainId: number, inWindow: boolean) =>
    about(
      `trip ${trainId}`,
      ask(NetCommand.DinosaurExploreFinfishWithDiamond, NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND_FAIL, { trainId }, [
        trainId,
        inWindow,
      ]),
    ),
  // Sends the slot only. What the trip has brought is for the server to say, also when the trip
  // runs out while this request is under way.
  dinosaurExploreCancel: (trainId: number) =>
    about(`trip ${trainId}`, ask(NetCommand.DinosaurExploreCancel, NoteName.COLOSSEUM_EXPLORE_CANCEL_FAIL, { trainId }, trainId)),

  // Arena
  dinosaurGetMatchingInfo: () => ask(NetCommand.DinosaurGetMatchingInfo, NoteName.COLOSSEUM_GET_MATCHING_INFO_FAIL),
  /** Asks for another opponent than this one. */
  dinosaurRefreshMatchingInfo: (opponent?: string) => ({
    ...ask(NetCommand.DinosaurRefreshMatchingInfo, NoteName.COLOSSEUM_REFRESH_MATCHING_INFO_FAIL, { opponent }),
    refused: NoteName.COLOSSEUM_GET_MATCHING_INFO,
  }),
  // Names no dinosaur and no amount: the server has to work out both.
  dinosaurQuickFeed: () => ask(NetCommand.DinosaurQuickFeedForColosseum, NoteName.COLOSSEUM_QUICK_FEED_FAIL),
  // The subject has no opponent in it, so this fight and a revenge are about the same `fight`. A
  // refusal has its own notification beside the one for failure, and it is the same as for a
  // refused change of opponent.
  dinosaurStartFight: (speedFeed: boolean, opponent?: string) => ({
    ...about('fight', ask(NetCommand.DinosaurStartFight, NoteName.COLOSSEUM_START_FIGHT_FAIL, { speedFeed, opponent })),
    refused: NoteName.COLOSSEUM_GET_MATCHING_INFO,
  }),
  // Only a question, so it has no subject.
  dinosuarGetRecords: () => ask(NetCommand.DinosaurGetFightRecords, NoteName.COLOSSEUM_GET_RECORDS_FAIL),
  // The type isn't sent. It stays beside the body, so that the game still knows at the reply which
  // kind of record was chosen.
  dinosaurFightReplay: (id: number, type: FightRecordType) =>
    ask(NetCommand.DinosaurFightReplay, NoteName.COLOSSEUM_FIGHT_REPLAY_FAIL, { id }, type),
  /** What a lost one has cost the day shows before the next fight, of either kind. */
  dinosaurFightRevenge: (id: number, speedFeed: boolean) =>
    about('fight', ask(NetCommand.DinosaurFightRevenge, NoteName.COLOSSEUM_FIGHT_REVENGE_FAIL, { id, speedFeed }, id)),
} satisfies Operations

/**
 * The rule must fit the row. Operations above that keep a value beside the body have `both` or
 * `kept` here, and those without one have `replied`. Whoever adds or drops such a value has to
 * look at the rule as well. The rules from DinosaurLevelUp on are for commands that the table
 * above doesn't use.
 */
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
  [NetCommand.DinosaurFightReplay]: both(NoteName.COLOSSEUM_FIGHT_REPLAY_OK),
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
