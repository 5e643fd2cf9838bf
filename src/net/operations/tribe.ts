/*
 * Holds the tribe's traffic with the server as two tables. One builds a request row from a
 * command, a note for failure and the fields to send; the other is keyed by the same commands and
 * turns a reply into a note for the screens. What a row carries for its reply, such as an entry
 * number or the fields sent, arrives in the reply rule as the second parameter, so both sides must
 * agree on its type. Neither table keeps state.
 */
import { NoteName } from '../../core/NoteName'
import type { DonationType } from '../../model/rules'
import { UnionActEvent, type UnionSceneOperationType } from '../../model/vo'
import { NetCommand } from '../NetCommand'
import { askTakingNo, entered, kept, note, type Operations, plain, type ReplyRules, replied, request, withFields } from './rows'

/**
 * `satisfies` checks the rows against the common shape but keeps their own parameter types, so a
 * caller still can't leave out the `id` of `joinUnion`.
 */
export const tribeOperations = {
  /** 0 asks on the way into the tribe, 1 for the list of tribes. */
  requestUnionInfo: (entry = 1) => askTakingNo(NetCommand.GetUnionRecommend, NoteName.UNION_OPERATE_FAIL, undefined, entry),
  /** A tribe that was founded with a lost reply is his, whatever he calls the next. */
  createUnion: (tribe: { name: string; intro: string; icon: number }) =>
    askTakingNo(NetCommand.CreateUnion, NoteName.CREATE_UNION_FAIL, tribe, undefined, { failBody: { type: 1 }, about: 'own tribe' }),
  /** Before a window opens in which the job decides what he can do. The reply goes on with the purpose, which tells the window. */
  askForOwnJob: (purpose: UnionSceneOperationType) => askTakingNo(NetCommand.GetSelfBaseUnionInfo, undefined, undefined, purpose),
  // The reply rule puts the search itself next to the guilds found, so the fields have to travel
  // with the row.
  searchUnion: (fields: { name: string }) => withFields(askTakingNo(NetCommand.SearchUnion, NoteName.SEARCH_UNION_FAIL, fields)),
  getUnionInfo: (id: number) => askTakingNo(NetCommand.GetUnionInfo, NoteName.UNION_OPERATE_FAIL, { id }),
  // A failure here is told by the same note as a failed search. The reply rule takes the `id` of
  // the joined tribe from the fields.
  joinUnion: (fields: { id: number }) => withFields(askTakingNo(NetCommand.JoinUnion, NoteName.SEARCH_UNION_FAIL, fields)),
  getReqList: () => askTakingNo(NetCommand.GetReqList, NoteName.GET_REQ_LIST_FAIL),
  // The label holds the applicant: userid 7 gives `applicant 7`, so answers to two applicants
  // differ in it, while every founding of a tribe carries the same `own tribe`.
  joinResponse: (fields: { userid: number; agree: boolean }) =>
    askTakingNo(NetCommand.JoinResponse, NoteName.UNION_OPERATE_FAIL, fields, undefined, { about: `applicant ${fields.userid}` }),
  /** Gives a member another job. */
  promotion: (fields: { userid: number; job: number }) =>
    askTakingNo(NetCommand.ChangeJob, NoteName.UNION_OPERATE_FAIL, fields, undefined, { refused: NoteName.UNION_OPERATE_FAIL }),
  exitUnion: () => askTakingNo(NetCommand.ExitUnion, NoteName.UNION_OPERATE_FAIL),
  forceExit: (fields: { userid: number }) => askTakingNo(NetCommand.ForceExit, NoteName.UNION_OPERATE_FAIL, fields),
  // Without an argument this counts as entering, and as tapped. Any other entry gives `isTapped:
  // false`, so a refresh must name its entry or it passes for a tap.
  getSelfUnionInfo: (entry = UnionActEvent.ENTER) =>
    request(NetCommand.GetSelfUnionInfo, NoteName.GET_SELF_UNION_INFO_FAIL, undefined, undefined, {
      entry,
      isTapped: entry === UnionActEvent.ENTER,
    }),
  /** The open list asks every second when a research ends, so a bad line isn't told each time. */
  refreshTechs: () => request(NetCommand.GetUnionSkillInfo, NoteName.UNION_OPERATE_FAIL),
  /** Each gift of diamonds costs more than the last, so it names the price that the player has seen. */
  donate: (type: DonationType, price?: number) =>
    askTakingNo(NetCommand.DonateBuy, undefined, { type, price }, undefined, { refused: NoteName.DONATE_REFUSED }),
  requestDailyRecord: () => askTakingNo(NetCommand.RequestLog, NoteName.UNION_OPERATE_FAIL),
  saveUnionInfo: (fields: { name: string; icon: number }) =>
    withFields(askTakingNo(NetCommand.UnionModifyInfo, NoteName.UNION_OPERATE_FAIL, fields)),
  saveUnionManagerSet: (fields: { levelLimit: number; needAgree: boolean; intro: string }) =>
    withFields(askTakingNo(NetCommand.UnionModifySetup, NoteName.UNION_OPERATE_FAIL, fields)),
} satisfies Operations

/**
 * The one field of the request that the two ranking rules read back.
 */
interface Period {
  current: boolean
}

/**
 * A command has one rule, whoever sent it. Some, such as `Board` and `RankLike`, are sent by none
 * of the operations above. Their sender must hand over what the rule takes apart: `RankLike` would
 * throw without a second parameter.
 */
export const tribeReplies: ReplyRules = {
  /** Somebody on the way into his tribe who has one goes on; all others see the list. */
  [NetCommand.GetUnionRecommend]: ({ guilds, guildid }, entry: number) =>
    note(entry === 0 && guildid !== 0 ? NoteName.REQUEST_UNION_INFO_SUC : NoteName.REQUEST_UNION_INFO, [guilds, entry]),
  [NetCommand.CreateUnion]: replied(NoteName.CREATE_UNION_OK),
  // The same note as for the open list, but its second element is the search record instead of the
  // entry number.
  [NetCommand.SearchUnion]: ({ guilds }, search: { name: string }) => note(NoteName.REQUEST_UNION_INFO, [guilds, search]),
  [NetCommand.GetUnionInfo]: replied(NoteName.GET_UNION_INFO_OK),
  // `id` stands after the spread, so the id that was asked for wins over one in the reply.
  [NetCommand.JoinUnion]: (reply, { id }: { id: number }) => note(NoteName.JOIN_UNION_OK, { ...reply, id }),
  [NetCommand.GetReqList]: replied(NoteName.GET_REQ_LIST_OK),
  [NetCommand.JoinResponse]: replied(NoteName.AGREE_OK),
  [NetCommand.ChangeJob]: plain(NoteName.CHANGE_JOB_OK),
  [NetCommand.ExitUnion]: plain(NoteName.EXIT_UNION_OK),
  [NetCommand.ForceExit]: replied(NoteName.FORCE_EXIT_OK),
  [NetCommand.GetSelfUnionInfo]: entered(NoteName.GET_SELF_UNION_INFO_OK, NoteName.GET_SELF_UNION_INFO_REFRESH),
  [NetCommand.RequestLog]: replied(NoteName.REQUEST_LOG_OK),
  [NetCommand.UnionModifyInfo]: kept(NoteName.UNION_MODIFY_INFO_OK),
  [NetCommand.UnionModifySetup]: kept(NoteName.MODIFY_SETUP_OK),
  [NetCommand.ClearUnionRequest]: plain(NoteName.CLEAR_OK),
  [NetCommand.DonateBuy]: replied(NoteName.REFRESH_ALTER),
  [NetCommand.GetDonateInfo]: entered(NoteName.ENTER_ALTER, NoteName.REFRESH_ALTER),
  [NetCommand.GetUnionSkillInfo]: entered(NoteName.ENTER_TECH, NoteName.REFRESH_TECH),
  [NetCommand.Board]: entered(NoteName.UNION_BOARD_OK, NoteName.REFRESH_UNION_BOARD_OK),
  [NetCommand.SendMessage]: plain(NoteName.SEND_MESSAGE_OK),
  [NetCommand.DeleteMessage]: kept(NoteName.DELETE_MESSAGE_OK),
  [NetCommand.GetUnionActivityInfo]: replied(NoteName.GET_UNION_ACTIVITY_INFO_OK),
  [NetCommand.RecUnionActivityAward]: kept(NoteName.REC_UINION_ACTIVITY_AWARD_OK),
  // Both rankings end in the same note; `current` from the request is what tells the listener
  // which period it got.
  [NetCommand.UnionActivityRankInfo]: (reply, { current }: Period) => note(NoteName.UNION_ACTIVITY_RANK_INFO_OK, { ...reply, current }),
  [NetCommand.UnionRankInfo]: (reply, { current }: Period) => note(NoteName.UNION_ACTIVITY_RANK_INFO_OK, { ...reply, current }),
  [NetCommand.RankLike]: (reply, { rankIndex }: { rankIndex: number }) => note(NoteName.UNION_LIKE_OK, { ...reply, rankIndex }),
  [NetCommand.GetUnionGiftInfo]: replied(NoteName.GET_UNION_GIFT_INFO_OK),
  [NetCommand.RecUnionGift]: replied(NoteName.REC_UNION_GIFT_OK),
  [NetCommand.DeleteUnionGift]: replied(NoteName.DELETE_UNION_GIFT_OK),
  [NetCommand.RecMaxUnionGift]: replied(NoteName.REC_MAX_UNION_GIFT_OK),
  // The body has two shapes: asker 0 gets the bare reply, any other a pair, so 3 gives `[reply,
  // 3]`. Listeners depend on this difference.
  [NetCommand.GetSelfBaseUnionInfo]: (reply, asker: number) =>
    note(NoteName.GET_SELF_BASE_UNION_INFO, asker === 0 ? reply : [reply, asker]),
}
