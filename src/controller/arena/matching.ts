/*
 * Passes the wishes of the matching window on to the server: an opponent, a fight, a revenge, a
 * replay, quick feeding or the log. Most commands only forward, adding what the model knows of the
 * current opponent. The log's reply is handled here too, and turned into records for display.
 * Replies of fights and feeding belong to other lists, which don't depend on this window.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { FightLogEntry } from '../../model/rules'
import type { DinosaurInColosseumFightRecordVO } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

/** The requests of the matching window, which exist only while it is open. */

class ColosseumGetMatchingInfoCmd extends ParkCommand {
  execute(): void {
    this.server.dinosaurGetMatchingInfo()
  }
}

class ColosseumRefreshMatchingInfoCmd extends ParkCommand {
  execute(): void {
    // The server is told the name of the opponent the model holds at this moment.
    this.server.dinosaurRefreshMatchingInfo(this.player.getAdversaryFightInfo().nickName)
  }
}

class ColosseumDinosaurQuickFeedCmd extends ParkCommand {
  execute(): void {
    this.server.dinosaurQuickFeed()
  }
}

class ColosseumFightCmd extends ParkCommand {
  execute({ body: speedFeed }: Notification<boolean>): void {
    // The name says whom the player means to fight. It is read when the note arrives, so the model
    // must still hold that opponent.
    this.server.dinosaurStartFight(speedFeed, this.player.getAdversaryFightInfo().nickName)
  }
}

class ColosseumGetRecordsCmd extends ParkCommand {
  execute(): void {
    this.server.dinosuarGetRecords()
  }
}

class ColosseumGetRecordsOkCmd extends ParkCommand {
  execute({ body: { logs } }: Notification<{ logs?: FightLogEntry[] }>): void {
    // A reply without logs sends nothing on; an empty list does go out, as an empty list.
    if (!logs) return
    // Newest first. `map` has made a new array, so sorting in place doesn't touch the reply.
    const records = logs.map(recordOf).sort((a, b) => b.timeStamp - a.timeStamp)
    this.sendNotification(NoteName.COLOSSEUM_GET_RECORDS_TV, records)
  }
}

/**
 * Gives the fields of a log entry the names that records use; the values stay as they are. Though
 * it stands below the class that uses it, it is set by the time a command runs.
 */
const recordOf = ({
  id,
  oppNickname,
  type,
  winStatus,
  addHonor,
  canRevenge,
  logTime,
}: FightLogEntry): DinosaurInColosseumFightRecordVO => ({
  id,
  playerName: oppNickname,
  type,
  status: winStatus,
  addedHonor: addHonor,
  canRevenge,
  timeStamp: logTime,
})

class ColosseumFightReplayCmd extends ParkCommand {
  /**
   * Takes a whole record but needs just two fields. The type matters for the playback: a fight in
   * which the player was attacked is shown with its result turned round.
   */
  execute({ body: { id, type } }: Notification<DinosaurInColosseumFightRecordVO>): void {
    this.server.dinosaurFightReplay(id, type)
  }
}

class ColosseumRevengeFightCmd extends ParkCommand {
  /**
   * The id is that of the log entry, not of the opponent.
   */
  execute({ body: [id, speedFeed] }: Notification<[number, boolean]>): void {
    this.server.dinosaurFightRevenge(id, speedFeed)
  }
}

/**
 * These are kept apart from `arenaCommands`, because they come and go with the window.
 */
export const matchingCommands = [
  [NoteName.COLOSSEUM_GET_MATCHING_INFO, ColosseumGetMatchingInfoCmd],
  [NoteName.COLOSSEUM_REFRESH_MATCHING_INFO, ColosseumRefreshMatchingInfoCmd],
  [NoteName.COLOSSEUM_QUICK_FEED, ColosseumDinosaurQuickFeedCmd],
  [NoteName.COLOSSEUM_START_FIGHT, ColosseumFightCmd],
  [NoteName.COLOSSEUM_GET_RECORDS, ColosseumGetRecordsCmd],
  [NoteName.COLOSSEUM_GET_RECORDS_OK, ColosseumGetRecordsOkCmd],
  [NoteName.COLOSSEUM_FIGHT_REPLAY, ColosseumFightReplayCmd],
  [NoteName.COLOSSEUM_FIGHT_REVENGE, ColosseumRevengeFightCmd],
] satisfies CommandRow[]
