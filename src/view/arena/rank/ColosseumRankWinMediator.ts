/*
 * Stands between the ranking window and the server. The ranking is asked for once, on registering,
 * and likes and claims raised by the window become requests. The view marks a like or a claim only
 * when the OK answer arrives, so a failed request leaves it as it was.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import type { RankAwardType } from '../../../model/rules'
import { NetCommand } from '../../../net/NetCommand'
import { WindowMediator } from '../../windows/WindowMediator'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import type { ColosseumRankWinScript } from './ColosseumRankWinScript'

export class ColosseumRankWinMediator extends WindowMediator<ColosseumRankWinScript> {
  override onRegister(): void {
    this.hear(ColosseumWindowEvent.RankLike, this.like)
    this.hear(ColosseumWindowEvent.RecRankAward, this.claim)
    this.server.customAgreement(NetCommand.ColosseumRank, NoteName.COLOSSEUM_RANK_FAIL)
  }

  protected override answers(): Answers {
    return {
      [NoteName.COLOSSEUM_RANK_OK]: (ranking) => this.view.setData(ranking),
      [NoteName.COLOSSEUM_RANK_LIKE_OK]: ([, index]) => this.view.markLiked(index),
      [NoteName.COLOSSEUM_RANK_REWARD_OK1]: ([, type]) => this.view.markClaimed(type),
    }
  }

  private like(index: number): void {
    // Rows count from 0 and the server's places from 1: row 0 is sent as rankIndex 1. The plain
    // index goes along as the last argument, because markLiked needs the row.
    this.server.customAgreement(NetCommand.ColosseumRankLike, NoteName.COLOSSEUM_RANK_LIKE_FAIL, { rankIndex: index + 1 }, index)
  }

  private claim(type: RankAwardType): void {
    this.server.customAgreement(NetCommand.ColosseumRankReward, NoteName.COLOSSEUM_RANK_REWARD_FAIL, { type }, type)
  }
}
