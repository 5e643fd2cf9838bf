import { NoteName } from '../../core/NoteName'
import { beginHints } from '../../model/hints'
import { FriendWorkType, lastArenaStep } from '../../model/rules'
import { NetCommand } from '../NetCommand'
import { newKey } from '../Wish'
import {
  about,
  ask,
  askTakingNo,
  awaited,
  both,
  kept,
  note,
  type Operations,
  placed,
  placing,
  plain,
  type ReplyRules,
  replied,
  request,
  withFields,
} from './rows'

/** Where an item stands after editing. */
export interface MovedItem {
  readonly id: number
  readonly serid: number
  readonly x: number
  readonly y: number
  readonly orientation: number
}

/** What is to be speeded up in a friend's park. */
export type FriendWork = {
  readonly id: number
  readonly userid: number
  readonly type: FriendWorkType
  readonly serid: number
}

/** Its failure names the item, whose tip has gone already. */
const collecting = (serid: number) => ({ failBody: serid })

export const parkOperations = {
  // Loading a park
  /** The own park. */
  getUserInfo: (userid: number) => request(NetCommand.GetUserInfo, NoteName.GET_USER_INFO_FAIL, { userid }, undefined, awaited),
  getVisitFriendInfo: (userid: number) =>
    request(NetCommand.VisitFriend, NoteName.GET_VISIT_FRIEND_INFO_FAIL, { userid }, undefined, awaited),

  // Buildings, warehouse and coins
  /** The stamp marks the new item until the server has named it. */
  buyBuilding: (goodsid: number, x: number, y: number, orientation: number, timestamp: number) =>
    request(NetCommand.BuyBuilding, NoteName.BUY_BUILDING_FAIL, { goodsid, x, y, orientation, timestamp }, undefined, placing),
  /** Where items have been moved to. A refusal names the moves in its failure; of a request without a reply nothing is known. */
  editBuilding: (movebuilding: readonly MovedItem[]) =>
    askTakingNo(NetCommand.EditBuilding, NoteName.EDIT_BUILDING_FAIL, { movebuilding }, movebuilding, {
      refused: NoteName.EDIT_BUILDING_FAIL,
      isShown: true,
      // Each move is a wish of its own: there, back and there again are three.
      about: `edit ${newKey()}`,
    }),
  /** The type is 1 for a dinosaur's shelter and 0 for any other building, here and below. */
  collectCoin: (id: number, type: number, serid: number) =>
    askTakingNo(NetCommand.CollectCoin, NoteName.COLLECT_COIN_FAIL, { id, type, serid }, serid, collecting(serid)),
  finishBuildBuilding: (id: number, type: number, serid: number) =>
    about(`site ${serid}`, ask(NetCommand.FinishBuildBuilding, NoteName.FINISH_BUILD_BUILDING_FAIL, { id, type, serid }, serid)),
  finishBuildBuildingWithDiamond: (id: number, type: number, serid: number) =>
    about(
      `site ${serid}`,
      ask(NetCommand.FinishBuildBuildingWithDiamond, NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_FAIL, { id, type, serid }, serid),
    ),
  sellBuilding: (serid: number) => about(`place of ${serid}`, ask(NetCommand.SellBuilding, NoteName.SELL_BUILDING_FAIL, { serid }, serid)),
  putBuildingToWareHouse: (id: number, type: number, serid: number, orientation: number) =>
    about(
      `place of ${serid}`,
      ask(NetCommand.PutBuildingToWareHouse, NoteName.WAREHOUSE_PUT_IN_FAIL, { id, type, serid, orientation }, serid),
    ),
  takeBuildingOutFromWareHouse: (id: number, type: number, serid: number, x: number, y: number, orientation: number) =>
    withFields({
      ...request(NetCommand.TakeBuildingOutFromWareHouse, NoteName.WAREHOUSE_TAKE_OUT_FAIL, { id, type, serid, x, y, orientation }),
      ...placing,
    }),
  /** After a video. The type is 1 for a building, 2 for a dinosaur, 3 for land. */
  accMyBuilding: (type: number, id: number) => ask(NetCommand.AccMyBuilding, NoteName.ACC_BUILDING_FAIL, { type, id }),
  /** Collects everywhere at once. */
  quickReciv: () => askTakingNo(NetCommand.QuickReciv, undefined, {}),
  /** After a video. */
  collectAdCoin: () => ask(NetCommand.AdGold),
  getAdCoinInfo: () => ask(NetCommand.GetAdGoldInfo),
  /** Coins for diamonds. */
  purchaseCoin: (id: number) => ask(NetCommand.BuyGold, NoteName.RECHARE_COIN_FAIL, { id }, id),

  // Land expansion
  /** Each slot costs more than the last, so it says which the player believes that it is. */
  expandOneLand: (id: number, config?: number) => ({
    ...ask(NetCommand.ExpandLand, NoteName.EXPAND_LAND_FAIL, { id, config }, id),
    failBody: id,
  }),
  finishExpandLand: (id: number) => about(`land ${id}`, ask(NetCommand.FinishExpandLand, NoteName.FINISH_EXPAND_LAND_FAIL, { id }, id)),
  finishExpandLandWithDiamond: (id: number) =>
    about(`land ${id}`, ask(NetCommand.FinishExpandLandWithDiamond, NoteName.FINISH_EXPAND_LAND_WITH_DIAMOND_FAIL, { id }, id)),

  // Home scene
  /** Where the keepers are at work. */
  getUsedKeeperInfo: () => ask(NetCommand.GetUsedKeeperInfo, NoteName.GET_USED_KEEPER_INFO_FAIL),
  createMiniGame: (id: number) => request(NetCommand.CraeteFeedDinosaur, NoteName.MINI_GAME_CREATE_FAIL, { id }, id),
  finishMiniGame: (id: number, succ: boolean) => ({
    ...ask(NetCommand.FinishFeedDinosaur, NoteName.MINI_GAME_FINISH_FAIL, { id, succ }, id),
    about: `meal of ${id}`,
    isShown: true,
  }),

  // Friends' parks, tasks, tutorial and the rest
  collectFriendCoin: (friendid: number, serid: number, type: number) =>
    askTakingNo(NetCommand.CollectFriendCoin, NoteName.COLLECT_COIN_FAIL, { friendid, type, serid }, serid, collecting(serid)),
  /** After a video. */
  accFriendBuild: (work: FriendWork) => withFields(ask(NetCommand.AccFriendBuild, NoteName.ACC_FRIEND_BUILD_FAIL, work)),
  askForLostCentreTaskInfo: () => askTakingNo(NetCommand.AskForLostCentreTask, NoteName.ASK_NEW_LOST_CENTER_TASK_DATA_FAIL),
  acceptLostCentreTask: () => askTakingNo(NetCommand.AcceptLostCentreTask, NoteName.ACCEPT_LOST_CENTER_TASK_FAIL),
  finishLostCentreTask: () => askTakingNo(NetCommand.FinishLostCentreTask, NoteName.FINISH_LOST_CENTER_TASK_FAIL),
  /** Ends the wait for the next task, for coins unless a video has been watched for it. */
  flushLostCentreTask: (isFree: boolean) =>
    askTakingNo(NetCommand.FlushLostCentreTask, NoteName.FLUSH_LOST_CENTRE_TASK_FAIL, { isFree }, undefined, { isOfDay: true }),
  /** Asked for once a day, by the game itself. */
  askForDailyTaskInfo: () =>
    request(NetCommand.AskForDailyTaskData, NoteName.ASK_FOR_DAILY_TASK_DATA_FAIL, undefined, undefined, { insists: true }),
  saveGuideStep: (freshStep: number) =>
    request(NetCommand.SaveGuideStep, NoteName.SAVE_GUIDE_STEP_FAIL, { freshStep }, undefined, {
      onReply: (hasReply) => {
        if (hasReply && !freshStep) beginHints()
      },
      // The one brings the honour that he has won. The other ends the tutorial, and late it would end the next one, too.
      insists: freshStep === lastArenaStep || !freshStep,
      isPaid: freshStep === lastArenaStep,
    }),
  shareWx: (source?: number) => request(NetCommand.WxShare, NoteName.SHARE_WX_FAIL, { source }, undefined, { isEarned: true }),
  /** The name and the picture that the player lets the game use. It shows them already, and doesn't ask again. */
  playerAuthorization: (image: string, nickname: string) =>
    askTakingNo(NetCommand.PlayerAuthorization, NoteName.PLAYER_AUTHORIZATION_FAIL, { nickname, image }, undefined, {
      isEarned: true,
      onReply: (hasReply) => console.log(hasReply ? '授权成功：' : '授权失败：', nickname),
    }),
  eventLog: (name: string, param: string, id: number | string = 0) =>
    request(NetCommand.EventLog, NoteName.EVENT_LOG_FAIL, { name, param, id }, undefined, { unread: true }),
} satisfies Operations

export const parkReplies: ReplyRules = {
  [NetCommand.LoginChangeCode]: replied(NoteName.LOGIN_CHANGE_CODE_OK),
  [NetCommand.GetUserInfo]: replied(NoteName.GET_USER_INFO_OK),
  [NetCommand.VisitFriend]: replied(NoteName.GET_VISIT_FRIEND_INFO_OK),
  [NetCommand.BuyBuilding]: placed(NoteName.BUY_BUILDING_OK),
  [NetCommand.EditBuilding]: kept(NoteName.EDIT_BUILDING_OK),
  [NetCommand.CollectCoin]: both(NoteName.COLLECT_COIN_OK),
  [NetCommand.FinishBuildBuilding]: kept(NoteName.FINISH_BUILD_BUILDING_OK),
  [NetCommand.FinishBuildBuildingWithDiamond]: both(NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_OK),
  [NetCommand.SellBuilding]: both(NoteName.SELL_BUILDING_OK),
  [NetCommand.PutBuildingToWareHouse]: both(NoteName.WAREHOUSE_PUT_IN_OK),
  [NetCommand.TakeBuildingOutFromWareHouse]: both(NoteName.WAREHOUSE_TAKE_OUT_OK),
  [NetCommand.AccMyBuilding]: replied(NoteName.ACC_BUILDING_OK),
  [NetCommand.QuickReciv]: replied(NoteName.QUICK_RECIV_OK),
  [NetCommand.AdGold]: replied(NoteName.AD_GOLD_OK),
  [NetCommand.GetAdGoldInfo]: plain(NoteName.REFRESH_AD_GOLD),
  [NetCommand.BuyGold]: both(NoteName.RECHARE_COIN_OK),
  [NetCommand.ExpandLand]: both(NoteName.EXPAND_LAND_OK),
  [NetCommand.FinishExpandLand]: both(NoteName.FINISH_EXPAND_LAND_OK),
  [NetCommand.FinishExpandLandWithDiamond]: both(NoteName.FINISH_EXPAND_LAND_WITH_DIAMOND_OK),
  [NetCommand.GetUsedKeeperInfo]: replied(NoteName.GET_USED_KEEPER_INFO_OK),
  [NetCommand.CraeteFeedDinosaur]: both(NoteName.MINI_GAME_CREATE_OK),
  [NetCommand.FinishFeedDinosaur]: both(NoteName.MINI_GAME_FINISH_OK),
  [NetCommand.CollectFriendCoin]: both(NoteName.COLLECT_FRIEND_COIN_OK),
  [NetCommand.AccFriendBuild]: ({ leftAccetimes, isOver }, work: FriendWork) =>
    note(work.type === FriendWorkType.hatcher ? NoteName.ACC_FRIEND_HATCH_OK : NoteName.ACC_FRIEND_BUILD_OK, [leftAccetimes, work, isOver]),
  [NetCommand.AskForLostCentreTask]: ({ taskid }) => note(NoteName.ASK_NEW_LOST_CENTRE_TASK_DATA_OK, taskid),
  [NetCommand.AcceptLostCentreTask]: replied(NoteName.ACCEPT_LOST_CENTRE_TASK_OK),
  [NetCommand.FinishLostCentreTask]: replied(NoteName.FINISH_LOST_CENTRE_TASK_OK),
  [NetCommand.FlushLostCentreTask]: replied(NoteName.FLUSH_LOST_CENTRE_TASK_OK),
  [NetCommand.AskForDailyTaskData]: replied(NoteName.ASK_FOR_DAILY_TASK_DATA_OK),
  [NetCommand.SaveGuideStep]: plain(NoteName.SAVE_GUIDE_STEP_OK),
  [NetCommand.WxShare]: replied(NoteName.SHARE_WX_OK),
  [NetCommand.PlayerAuthorization]: replied(NoteName.PLAYER_AUTHORIZATION_OK),
}
