/*
 * Lists the commands that are available while the tribe's village is open, and types the bodies of
 * the tribe's notes. `RegisterUnionSceneCmd` offers the list to its base class as `rows`. Several
 * commands are borrowed from elsewhere, such as `BackHomeCmd`, which thus clears the visit and
 * leaves the scene just as it does from a park. Those defined here ask for the techs, hand base
 * info to `UnionManager` or show an award.
 */
import { type CommandRow, type Notification, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { RegistryCmd } from '../../core/RegistryCmd'
import { UnionManager } from '../../model/UnionManager'
import type {
  BaseInfoAnswer,
  BoardMessage,
  DonationInfo,
  MemberRanking,
  SelfUnionInfo,
  TribeLooks,
  TribeRanking,
  UnionActivityInfo,
  UnionApplicant,
  UnionAward,
  UnionDetails,
  UnionGift,
  UnionLogEntry,
  UnionSettings,
  UnionTechs,
  UnionVO,
} from '../../model/vo'
import { authorizationCommands } from '../../net/commands'
import { alertAward, awardLines } from '../alerts'
import { ParkCommand } from '../ParkCommand'
import { GetWindowDataCmd } from '../shop/GetWindowDataCmd'
import { BackHomeCmd } from '../social/friends/visits'

/**
 * Extends `ParkCommand` to reach `server`; the two commands after it only handle what has arrived
 * and need no more than `SimpleCommand`.
 */
class RefreshUnionTechCmd extends ParkCommand {
  execute(): void {
    this.server.refreshTechs()
  }
}

class UpdateUnionBaseInfoCmd extends SimpleCommand {
  execute({ body }: Notification<BaseInfoAnswer>): void {
    // The answer comes bare or as the first element of an array. An empty array would hand on
    // undefined.
    UnionManager.instance.takeBaseInfo(Array.isArray(body) ? body[0] : body)
  }
}

/** Lists what a gift, the key box or a like has brought. */
class UnionAwardCmd extends SimpleCommand {
  /**
   * Reads just these three amounts, so `UNION_LIKE_OK`, whose body also has a `rankIndex`, can
   * share the command with the two gift notes.
   */
  execute({ body: { addGold, addDiamond, addDonate } }: Notification<UnionAward>): void {
    alertAward(awardLines({ 金币: addGold, 钻石: addDiamond, 贡献: addDonate }))
  }
}

/** What the game can do while the village is open. */
export const villageCommands = [
  [NoteName.BACK_HOME, BackHomeCmd],
  [NoteName.LAUNCH_REFRESH_UNION_TECH, RefreshUnionTechCmd],
  ...authorizationCommands,
  [NoteName.GET_SELF_BASE_UNION_INFO, UpdateUnionBaseInfoCmd],
  [NoteName.GET_WINDOW_DATA, GetWindowDataCmd],
  [NoteName.REC_MAX_UNION_GIFT_OK, UnionAwardCmd],
  [NoteName.REC_UNION_GIFT_OK, UnionAwardCmd],
  [NoteName.UNION_LIKE_OK, UnionAwardCmd],
] satisfies CommandRow[]

/**
 * A field of a subclass is set after the base constructor has run, so `rows` is there for the
 * base's methods but not for its constructor.
 */
export class RegisterUnionSceneCmd extends RegistryCmd {
  rows = villageCommands
}

declare module '../../core/facade' {
  interface Notes {
    /** With what it was asked for: 0 on the way into the tribe, 1 for the list, or a search. */
    [NoteName.REQUEST_UNION_INFO]: [tribes: Required<UnionVO>[], asked: number | { name: string }]
    [NoteName.GET_UNION_INFO_OK]: UnionDetails
    [NoteName.JOIN_UNION_OK]: { directJoin: boolean; id: number }
    /** The server's code. */
    [NoteName.CREATE_UNION_FAIL]: { type: number }

    [NoteName.GET_SELF_UNION_INFO_OK]: SelfUnionInfo
    [NoteName.GET_SELF_UNION_INFO_REFRESH]: SelfUnionInfo
    [NoteName.GET_REQ_LIST_OK]: UnionSettings & { reqInfo: UnionApplicant[] }
    [NoteName.REQUEST_LOG_OK]: { logs: UnionLogEntry[] }

    /**
     * Entering and refreshing share one body type, so the same drawing code can take either; the
     * notes for donations follow suit.
     */
    [NoteName.ENTER_TECH]: UnionTechs
    [NoteName.REFRESH_TECH]: UnionTechs
    [NoteName.ENTER_ALTER]: DonationInfo
    [NoteName.REFRESH_ALTER]: DonationInfo
    /** Newest first. */
    [NoteName.UNION_BOARD_OK]: { msg: BoardMessage[] }
    [NoteName.REFRESH_UNION_BOARD_OK]: { msg: BoardMessage[] }

    // What was asked for.
    [NoteName.UNION_MODIFY_INFO_OK]: TribeLooks
    [NoteName.MODIFY_SETUP_OK]: UnionSettings
    [NoteName.DELETE_MESSAGE_OK]: { id: number }
    /**
     * The key has to repeat the enum's own spelling, `UINION`.
     */
    [NoteName.REC_UINION_ACTIVITY_AWARD_OK]: { index: number }
    [NoteName.UNION_LIKE_OK]: UnionAward & { rankIndex: number }

    [NoteName.GET_UNION_ACTIVITY_INFO_OK]: UnionActivityInfo
    /**
     * The intersection applies to both kinds of ranking, so `current` can be read before it is
     * known which of them has come.
     */
    [NoteName.UNION_ACTIVITY_RANK_INFO_OK]: (TribeRanking | MemberRanking) & { current: boolean }
    [NoteName.GET_UNION_GIFT_INFO_OK]: { keyNum: number; gifts: UnionGift[] }
  }
}
