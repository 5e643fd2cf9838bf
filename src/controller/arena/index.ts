/*
 * Joins the commands for fighters, fights, growth and awards into one list, and declares what the
 * arena's notes carry. The declarations exist for the type checker alone and do nothing at run
 * time.
 */
import type { CommandRow } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import type { Opponent, RankAwardType, Ranking } from '../../model/rules'
import type { DinosaurInColosseumFightRecordVO, DinosaurInColosseumVO, MatchingInfo } from '../../model/vo'
import { awardCommands } from './awards'
import { fighterCommands } from './fighters'
import { fightCommands } from './fights'
import { levelUpCommands } from './levelUp'

/** The arena's commands on the home scene; the matching window brings its requests. */
export const arenaCommands = [...fighterCommands, ...fightCommands, ...levelUpCommands, ...awardCommands] satisfies CommandRow[]

/**
 * Merges into the `Notes` interface of the facade, so that these entries stand beside those
 * declared elsewhere.
 */
declare module '../../core/facade' {
  interface Notes {
    [NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA_OK]: DinosaurInColosseumVO[]

    [NoteName.COLOSSEUM_GET_MATCHING_INFO_OK]: MatchingInfo
    [NoteName.COLOSSEUM_REFRESH_MATCHING_INFO_OK]: { opp?: Opponent }
    [NoteName.COLOSSEUM_PURCHASE_FIGHT_TIMES]: boolean
    [NoteName.COLOSSEUM_START_FIGHT_TV]: true
    [NoteName.COLOSSEUM_FIGHT_REVENGE_TV]: number
    [NoteName.COLOSSEUM_GET_RECORDS_TV]: DinosaurInColosseumFightRecordVO[]

    /**
     * The ids of the fighters that were fed.
     */
    [NoteName.COLOSSEUM_QUICK_FEED_TV]: number[]
    /**
     * Which of the two skills has risen, not its new level.
     */
    [NoteName.UPDATE_DINO_SKILL_LEVEL]: 1 | 2

    [NoteName.COLOSSEUM_RANK_OK]: Ranking
    /**
     * The body of COLOSSEUM_RANK_REWARD_OK, handed on unchanged by the award command.
     */
    [NoteName.COLOSSEUM_RANK_REWARD_OK1]: [reply: unknown, type: RankAwardType]
  }
}
