/*
 * Pairs two tables for the purchases, awards and timed events of the game: one makes the requests,
 * the other turns their replies into notifications. Each operation only builds a plain `Request`,
 * with path, fields, failure name and handling flags; nothing is sent here. When a reply comes,
 * the rule under the same `NetCommand` in `offerReplies` makes the success note, from the reply
 * alone or with the `extra` that the request kept. So an operation and its rule have to agree on
 * what `extra` holds.
 */
import { NoteName } from '../../core/NoteName'
import { PlayerManager } from '../../model/PlayerManager'
import { noOrder } from '../../model/rules'
import { NetCommand } from '../NetCommand'
import { ask, both, type Operations, paid, placed, placing, type ReplyRules, replied, request, tapped, withFields } from './rows'

/**
 * `satisfies` checks that each entry returns a `Request`, yet keeps its exact parameters for
 * callers. Entries made with `ask` start out as awaited and tapped; those made with `request` have
 * only the flags given as fifth argument. The names must differ from those in the other feature
 * tables, because these are spread into one object: an offer would replace a park or dinosaur
 * operation of the same name, and a tribe operation would replace an offer.
 */
export const offerOperations = {
  // Baby-dinosaur release
  /** The baby dinosaur that can be released. The game also asks by itself. */
  askForNewFreeDinoBabyInfo: (isTapped = false) =>
    request(NetCommand.AskForNewViriRudurezeInfo, NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO_FAIL, undefined, undefined, { isTapped }),
  refreshFreeDinoBaby: () => ask(NetCommand.RefreshViriRudureze, NoteName.ACTIVITY_REFRESH_FREE_DINO_FAIL),
  // `refused` is added to what `ask` has set, so a no from the server has a notification of its
  // own besides the failure. No `extra` is kept here, so that notification has no body.
  freeDino: (babyid?: number) => ({
    ...ask(NetCommand.ViriRudureze, NoteName.ACTIVITY_FREE_DINO_FAIL, { babyid }),
    refused: NoteName.ACTIVITY_GET_FREE_DINO_INFO,
  }),

  // Paid purchases, once the host has reported the payment
  wxRecharge: (id: number, orderid: string) => request(NetCommand.WXCharge, NoteName.RECHARGE_DIAMOND_FAIL, { id, orderid }, id, paid),
  // The id is given twice: in the fields for the server, and as `extra` for the listeners. A
  // purchase of box 7 ends as RECHARGE_GIFTBOX_OK with [reply, 7]. The failure name is shared with
  // other purchases here, so by its name alone a listener can't tell which one failed.
  wxRechargeGiftBox: (id: number, orderid: string) =>
    request(NetCommand.BuyGiftBox, NoteName.RECHARGE_DIAMOND_FAIL, { id, orderid }, id, paid),
  // Made like the gift box, but its rule is `replied`, so the success carries the reply without
  // the id.
  wxTimeLimitActivity: (id: number, orderid: string) =>
    request(NetCommand.TimeLimitActivity, NoteName.RECHARGE_DIAMOND_FAIL, { id, orderid }, id, paid),
  // The field must be called `productid` here, not `id` as in the purchases above. The same number
  // comes back as second item of the MONTH_CARD_OK body.
  wxMonthCard: (productid: number, orderid: string) =>
    request(NetCommand.MonthCard, NoteName.RECHARGE_DIAMOND_FAIL, { productid, orderid }, productid, paid),
  // Has a failure name of its own, unlike the four purchases above. The `undefined` fills the
  // place of `extra`, so that `paid` arrives as the handling.
  buyTimeLimitedBundle: (id: number, orderid: string) =>
    request(NetCommand.TimeLimitedBundleBuy, NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_BUY_FAIL, { id, orderid }, undefined, paid),
  purchaseDailyRechargeBundle: (num: number, orderid: string) =>
    request(
      NetCommand.PurchaseDailyRechargeBundle,
      NoteName.ACTIVITY_PURCHASE_DAILY_RECHARGE_BUNDLE_FAIL,
      { num, orderid },
      undefined,
      paid,
    ),

  // Month card and trial month card
  requestMonthCardData: () => ask(NetCommand.RequestMonthCardData, undefined, {}),
  // Without a failure name nobody is notified by name when this goes wrong, although it still
  // counts as tapped and awaited.
  getMonthCardDiamond: () => ask(NetCommand.MonthCardDiamondCollect, undefined, {}),
  requestMonthCardExpInf: () => ask(NetCommand.RequestMonthCardExpData, NoteName.REQUEST_MONTH_CARD_EXP_DATA_FAIL),
  /** Each video counts towards the trial card. */
  monthCardExpWatchAD: () => ask(NetCommand.MonthCardExpWatchAD, NoteName.REQUEST_MONTH_CARD_EXP_AD_FAIL),

  // Awards that are placed on the map
  /** From a gift box. */
  receiveBuilding: (id: number, x: number, y: number, orientation: number, timestamp: number) =>
    request(NetCommand.GetGiftBoxBuilding, NoteName.BUY_BUILDING_FAIL, { id, x, y, orientation, timestamp }, undefined, placing),
  // The activity's id is read as the request is made, not as it is sent or answered. If the
  // current activity changes meanwhile, the request still names the old one.
  receiveTimeLimitActivityBuilding: (x: number, y: number, orientation: number, timestamp: number) =>
    request(
      NetCommand.GetTimeLimitBuilding,
      NoteName.BUY_BUILDING_FAIL,
      { id: PlayerManager.instance.curLimitActivityId, x, y, orientation, timestamp },
      undefined,
      placing,
    ),
  // Sends no id, only the place and the stamp. The stamp has to be the one under which the map
  // holds the new item, since the success note hands it back as the key.
  receiveMonthCardBuilding: (x: number, y: number, orientation: number, timestamp: number) =>
    request(NetCommand.GetMonthCardBuilding, NoteName.BUY_BUILDING_FAIL, { x, y, orientation, timestamp }, undefined, placing),
  // Succeeds under the same name as the month-card building above, but its rule also stores a new
  // end time first.
  receiveMonthCardExpBuilding: (x: number, y: number, orientation: number, timestamp: number) =>
    request(NetCommand.GetMonthCardExpReward, NoteName.BUY_BUILDING_FAIL, { x, y, orientation, timestamp }, undefined, placing),

  // Daily, free and launch rewards, invitations and dinosaur gifts
  /** Doubled after a video. */
  dailySignGetAward: (isDouble: boolean, award = 1) => ({
    ...ask(NetCommand.DailySign, NoteName.DAILY_SIGN_GET_AWARD_FAIL, { isDouble }, [isDouble, award]),
    about: 'sign-in',
    isOfDay: true,
  }),
  /** Some places that the game is launched from earn an award. */
  enterAwardScene: (id = 1) => request(NetCommand.EnterGameFromAwardScene, NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME_FAIL, { id }),
  // The default has to stay the same as in `enterAwardScene`, so that a caller who names no scene
  // means the same one in both steps.
  getAwardForEnterScene: (id = 1) => request(NetCommand.GetSceneAward, NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD_FAIL, { id }),
  // The two `undefined` stand for fields and `extra`. The flag is merged over the defaults of
  // `ask`, so the request stays tapped and awaited.
  getAwardForRandomDiamond: () =>
    ask(NetCommand.RandomDiamondGetAward, NoteName.RANDOM_DIAMOND_GET_AWARD_FAIL, undefined, undefined, { isOfDay: true }),
  /** After a video. */
  getFreeDiamond: () => ask(NetCommand.FreeDiamond, undefined, undefined, undefined, { isOfDay: true }),
  getCustomerServiceReward: () => request(NetCommand.GetAwardOfWxCustomerService, NoteName.CUSTOMER_SERVICE_GET_AWARD_FAIL),
  // Made with `ask`, while the first reward uses a bare `request`: here a refusal sends the
  // failure as well, there only a missing reply does.
  getCustomerServiceRewardAgain: () => ask(NetCommand.GetAwardOfWxCustomerServiceAgain, NoteName.CUSTOMER_SERVICE_GET_AWARD_AGAIN_FAIL),
  askForDailyInviteData: () => ask(NetCommand.GetDailyInviteInfo, NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA_FAIL),
  // The id is kept as `extra` because the rule is `both`: for invitation 3 the listeners get
  // [reply, 3].
  getDailyInviteAward: (id: number) => ask(NetCommand.GetDailyInviteAward, NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD_FAIL, { id }, id),
  /** The type is 1 for a gift and 2 for a red envelope. */
  createDinosaurGift: (id: number, type: number) =>
    withFields(request(NetCommand.CreateDinosaurGift, NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE_FAIL, { id, type })),
  /** Takes it, or lets it go. */
  getAwardOfDinosaurGift: (id: number, succ: boolean) => ({
    ...ask(NetCommand.GetDinosaurGiftAward, NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD_FAIL, { id, succ }, id),
    about: `gift of ${id}`,
    isShown: true,
  }),

  // Bundle, recharge bonus and festival monster
  /** The offer has been opened. */
  saveTimeLimitedBundleInfo: (id: number, starttime: number) =>
    request(NetCommand.TimeLimitedBundleSave, NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SAVE_FAIL, { id, starttime }, undefined, {
      isShown: true,
    }),
  fiveRechargeActGetInfo: () => ask(NetCommand.FiveRechargeActivityGetInfo, NoteName.ACTIVITY_FIVE_RECHARGE_GET_INFO_FAIL),
  // `withFields` makes the sent fields the `extra`, too. A call with 5 and 2 ends in [reply, {
  // activityId: 5, rewardId: 2 }], so renaming a field changes what listeners read as well as what
  // the server gets.
  fiveRechargeActGetAward: (activityId: number, rewardId: number) =>
    withFields(ask(NetCommand.FiveRechargeActivityGetAward, NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD_FAIL, { activityId, rewardId })),
  /** The new-year beast. */
  createNian: () => request(NetCommand.NianCreate, NoteName.ACTIVITY_NIAN_CREATE_FAIL),
  clickNian: () => ask(NetCommand.NianClick, NoteName.ACTIVITY_NIAN_CLICK_FAIL),

  // Red envelopes, piggy bank, moon-cake festival and lucky cat
  getRedBagInfo: () => ask(NetCommand.RedBagOfGetInfo, NoteName.RED_BAG_GET_INFO_FAIL),
  openRedBag: (type: number) => ask(NetCommand.RedBagOfOpen, NoteName.RED_BAG_OPEN_FAIL, { type }, type),
  // The type goes along as `extra`, as it does for opening, so a listener knows which kind of
  // envelope the reply belongs to.
  getRedBagReward: (type: number) => ask(NetCommand.RedBagOfGetAward, NoteName.RED_BAG_GET_REWARD_FAIL, { type }, type),
  /** What is newer than the entries already here. */
  flushRedBagList: (maxAdId: number, maxRechargeId: number) =>
    request(NetCommand.RedBagOfFreshList, NoteName.RED_BAG_FRESH_LIST_FAIL, { maxAdId, maxRechargeId }),
  getPiggyBankInfo: () => ask(NetCommand.PiggyBankOfGetInfo, NoteName.ACTIVITY_PIGGY_BANK_GET_INFO_FAIL),
  /** The type is 1 for coins and 2 for diamonds; the order is '-1' after a video. */
  getPiggyBankReward: (type: number, orderId: string) => ({
    ...request(NetCommand.PiggyBankOfGetReward, NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD_FAIL, { type, orderId }, type),
    ...(orderId === noOrder ? tapped : paid),
  }),
  midAutumnFestivalGetInfo: () => ask(NetCommand.MidAutumnFestival_GetInfo, NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_GETINFO_FAIL),
  midAutumnFestivalPurchaseMoonCake: (num: number) =>
    ask(NetCommand.MidAutumnFestival_Buy, NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY_FAIL, { num }),
  midAutumnFestivalExchange: (exchangeId: number) =>
    ask(NetCommand.MidAutumnFestival_Exchange, NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_FAIL, { exchangeId }),
  // Adding `places` to the result of `ask` gives the same flags as `placing`. Without it the
  // request would no longer be marked as one that puts an item on the map.
  midAutumnFestivalExchangeDinosaur: (exchangeId: number, x: number, y: number, orientation: number, timestamp: number) => ({
    ...ask(NetCommand.MidAutumnFestival_Exchange_Dinosaur, NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_DINOSAUR_FAIL, {
      exchangeId,
      x,
      y,
      orientation,
      timestamp,
    }),
    places: true,
  }),
  luckCatGetCurActId: () => ask(NetCommand.LuckCatGetId, NoteName.ACTIVITY_LUCK_CAT_GET_ID_FAIL),
  /** The next round, whose price has been seen. */
  luckCatPlay: (id: number) => ask(NetCommand.LuckCatPlay, NoteName.ACTIVITY_LUCK_CAT_PLAY_FAIL, { id }),
  /** What is newer than the entries already here. */
  luckCatRefreshList: (maxId: number) => request(NetCommand.LuckCatGetList, NoteName.ACTIVITY_LUCK_CAT_REFRESH_LIST_FAIL, { maxId }),
} satisfies Operations

/**
 * `replied` passes the reply alone, `both` passes [reply, extra], and `placed` passes [serid,
 * timestamp]. Under `both`, an operation that keeps no `extra` would leave the second item
 * undefined. Changing a rule from one kind to another changes the shape of the body, so its
 * listeners have to change with it.
 */
export const offerReplies: ReplyRules = {
  [NetCommand.AskForNewViriRudurezeInfo]: replied(NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO_OK),
  [NetCommand.RefreshViriRudureze]: replied(NoteName.ACTIVITY_REFRESH_FREE_DINO_OK),
  [NetCommand.ViriRudureze]: replied(NoteName.ACTIVITY_FREE_DINO_OK),
  [NetCommand.WXCharge]: both(NoteName.RECHARGE_DIAMOND_OK),
  [NetCommand.BuyGiftBox]: both(NoteName.RECHARGE_GIFTBOX_OK),
  [NetCommand.TimeLimitActivity]: replied(NoteName.TIME_LIMIT_ACTIVITY_OK),
  [NetCommand.PRE_PAY]: both(NoteName.PRE_PAY),
  [NetCommand.MonthCard]: both(NoteName.MONTH_CARD_OK),
  [NetCommand.TimeLimitedBundleBuy]: replied(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_BUY_OK),
  [NetCommand.PurchaseDailyRechargeBundle]: replied(NoteName.ACTIVITY_PURCHASE_DAILY_RECHARGE_BUNDLE_OK),
  [NetCommand.RequestMonthCardData]: replied(NoteName.REQUEST_MONTH_CARD_DATA),
  [NetCommand.MonthCardDiamondCollect]: replied(NoteName.DIAMOND_COLLECT_OK),
  [NetCommand.RequestMonthCardExpData]: replied(NoteName.REQUEST_MONTH_CARD_EXP_DATA_OK),
  [NetCommand.MonthCardExpWatchAD]: replied(NoteName.REQUEST_MONTH_CARD_EXP_AD_OK),
  [NetCommand.GetTimeLimitBuilding]: placed(NoteName.GET_TIME_LIMIT_ACTIVITY_BUILDING_OK),
  [NetCommand.GetMonthCardBuilding]: placed(NoteName.GET_MONTH_CARD_BUILDING_OK),
  // Written out because it does more than make a note: it also changes the player's state.
  [NetCommand.GetMonthCardExpReward]: (reply) => {
    // Stored before the note is returned, so whoever hears of the success already finds the new
    // end time.
    PlayerManager.instance.monthCardEndTime = reply.endtime
    // `placed` returns a rule, which is called at once with the same reply. A reply with serid 412
    // and timestamp 9000 gives the body [412, 9000].
    return placed(NoteName.GET_MONTH_CARD_BUILDING_OK)(reply)
  },
  [NetCommand.DailySign]: both(NoteName.DAILY_SIGN_GET_AWARD_OK),
  [NetCommand.EnterGameFromAwardScene]: replied(NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME_OK),
  [NetCommand.GetSceneAward]: replied(NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD_OK),
  [NetCommand.RandomDiamondGetAward]: replied(NoteName.RANDOM_DIAMOND_GET_AWARD_OK),
  [NetCommand.FreeDiamond]: replied(NoteName.FREE_DIAMOND_OK),
  [NetCommand.GetAwardOfWxCustomerService]: replied(NoteName.CUSTOMER_SERVICE_GET_AWARD_OK),
  [NetCommand.GetAwardOfWxCustomerServiceAgain]: replied(NoteName.CUSTOMER_SERVICE_GET_AWARD_AGAIN_OK),
  [NetCommand.GetDailyInviteInfo]: replied(NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA_OK),
  [NetCommand.GetDailyInviteAward]: both(NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD_OK),
  [NetCommand.CreateDinosaurGift]: both(NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE_OK),
  [NetCommand.GetDinosaurGiftAward]: both(NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD_OK),
  [NetCommand.FiveRechargeActivityGetInfo]: replied(NoteName.ACTIVITY_FIVE_RECHARGE_GET_INFO_OK),
  [NetCommand.FiveRechargeActivityGetAward]: both(NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD_OK),
  [NetCommand.NianCreate]: replied(NoteName.ACTIVITY_NIAN_CREATE_OK),
  [NetCommand.NianClick]: replied(NoteName.ACTIVITY_NIAN_CLICK_OK),
  [NetCommand.RedBagOfGetInfo]: replied(NoteName.RED_BAG_GET_INFO_OK),
  [NetCommand.RedBagOfOpen]: both(NoteName.RED_BAG_OPEN_OK),
  [NetCommand.RedBagOfGetAward]: both(NoteName.RED_BAG_GET_REWARD_OK),
  [NetCommand.RedBagOfFreshList]: replied(NoteName.RED_BAG_FRESH_LIST_OK),
  [NetCommand.PiggyBankOfGetInfo]: replied(NoteName.ACTIVITY_PIGGY_BANK_GET_INFO_OK),
  [NetCommand.PiggyBankOfGetReward]: both(NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD_OK),
  [NetCommand.MidAutumnFestival_GetInfo]: replied(NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_GETINFO_OK),
  [NetCommand.MidAutumnFestival_Buy]: replied(NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY_OK),
  [NetCommand.MidAutumnFestival_Exchange]: replied(NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_OK),
  [NetCommand.MidAutumnFestival_Exchange_Dinosaur]: placed(NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_DINOSAUR_OK),
  [NetCommand.LuckCatGetId]: replied(NoteName.ACTIVITY_LUCK_CAT_GET_ID_OK),
  [NetCommand.LuckCatPlay]: replied(NoteName.ACTIVITY_LUCK_CAT_PLAY_OK),
  [NetCommand.LuckCatGetList]: replied(NoteName.ACTIVITY_LUCK_CAT_REFRESH_LIST_OK),
}
