import type { CommandRow, Notification } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { MediatorName } from '../../core/MediatorName'
import { NoteName } from '../../core/NoteName'
import { clone } from '../../core/Utils'
import { ViewType } from '../../core/ViewType'
import { isFighting, windows } from '../../core/windows'
import { clock } from '../../engine'
import { DinosaurInColosseumUtils } from '../../model/DinosaurInColosseumUtils'
import { summaryOf, tutorialFight } from '../../model/opponents'
import { type FightOutcome, FightRecordType, type FightReport, type Opponent, placesOfSide, WinStatus } from '../../model/rules'
import { startTime } from '../../model/schedule'
import type {
  DinosaurInColosseumAdversaryInfo,
  DinosaurInColosseumFightReportInfoVO,
  DinosaurInColosseumFightResultVO,
  MatchingInfo,
  PlaybackArguments,
} from '../../model/vo'
import { ParkCommand } from '../ParkCommand'
import { parseReport } from './report'

/** What the replies of fights change, and how they come to be played back, also when the arena has closed meanwhile. */

type Side = DinosaurInColosseumAdversaryInfo
type Outcome = FightOutcome & { addHonor: number }
/** What a fight's reply tells. The day's numbers in it are for the arena's window. */
type FightReply = Outcome &
  Partial<Pick<MatchingInfo, 'buyTimes' | 'leftFightTimes'>> & { fighterA?: Opponent; fighterB: Opponent; opp?: Opponent }
type ReplayReply = Omit<Outcome, 'report'> & { fighterA: Opponent; fighterB: Opponent; warReport: FightReport }

/** Whoever is asked about a fight as a lost one is told wants no second one. */
const questions = [ViewType.dinosaurPurchaseTimes, ViewType.dinosaurConfirmWin]

/** By then the playback covers the matching window, whose new health would give the end away. */
const redrawAfter = 1500

/** How a fight ended for the one who was attacked. */
const against = { [WinStatus.won]: WinStatus.lost, [WinStatus.lost]: WinStatus.won, [WinStatus.draw]: WinStatus.draw }

const resultRows = ({ formation }: Side, { oriHp, leftHp }: Pick<Outcome, 'oriHp' | 'leftHp'>): DinosaurInColosseumFightResultVO[] =>
  formation
    .filter(({ slotId }) => leftHp[slotId - 1] > 0)
    .sort((a, b) => a.slotId - b.slotId)
    .map(({ slotId, dinosaurId, level }) => ({
      dinoId: dinosaurId,
      slotId,
      originalHP: oriHp[slotId - 1],
      finalHP: leftHp[slotId - 1],
      MaxHP: DinosaurInColosseumUtils.getDinosaurMaxHP(dinosaurId, level),
    }))

/** Defenders begin whole, and only the report tells how they came out of it. */
function defenderRows(side: Side, rounds: DinosaurInColosseumFightReportInfoVO[]): DinosaurInColosseumFightResultVO[] {
  const health = new Map(
    rounds.flatMap(({ attackInfo, buffAfterRound }) => [
      ...attackInfo.flatMap(({ attackResult }) => attackResult.map(({ beAttackedSlot, finalHp }) => [beAttackedSlot, finalHp] as const)),
      ...buffAfterRound.map(({ affectedSlot, finalHp }) => [affectedSlot, finalHp] as const),
    ]),
  )
  const [oriHp, leftHp]: number[][] = [[], []]
  for (const { slotId, currentHP } of side.formation) {
    oriHp[slotId - 1] = currentHP
    leftHp[slotId - 1] = health.get(slotId + placesOfSide) ?? currentHP
  }
  return resultRows(side, { oriHp, leftHp })
}

abstract class PlaybackCmd extends ParkCommand {
  /** It gets copies, since the model's sides go on to the next fight. A replay has the kind of its line in the log. */
  protected play(attacker: Side, defender: Side, outcome: Outcome, replayed?: FightRecordType): void {
    const { oriHp, winStatus, addHonor } = outcome
    const left = clone(attacker)
    for (const member of left.formation) member.currentHP = oriHp[member.slotId - 1] || member.currentHP
    const { rounds, passiveSkills } = parseReport(outcome.report)
    const ending: [WinStatus, number, DinosaurInColosseumFightResultVO[]] =
      replayed === FightRecordType.wasAttacked
        ? [against[winStatus], 0, defenderRows(defender, rounds)]
        : [winStatus, addHonor, resultRows(left, outcome)]
    this.open([rounds, passiveSkills, left, clone(defender), ...ending, replayed !== undefined])
  }

  /** A fight is shown as soon as he has his hands free, also when he has left the arena meanwhile; a replay only there. */
  private open(args: PlaybackArguments): void {
    const isReplay = args.at(-1)
    if (!isReplay) whenFree('fight', Leisure.hands, () => this.show(args))
    else if (this.isArenaOpen && !isFighting()) this.show(args)
  }

  private show(args: PlaybackArguments): void {
    if (questions.some((kind) => windows.getTop()?.type === kind)) windows.removeTop(false)
    windows.openWindow(ViewType.dinosaurFightWin, false, ...args)
  }

  /** Its windows can still be sliding out. */
  private get isArenaOpen(): boolean {
    return windows.getViewSize() > 0 && this.facade.retrieveMediator(MediatorName.DinosaurMatchingWinMediator) !== undefined
  }

  /** Takes over honour, wounds and tasks, and tells who has fought, as they were before: a lost reply can be about an earlier line-up. */
  protected takeOver({ fighterA, leftHp, addHonor }: FightReply): Side {
    const own = this.player.getOwnFightInfo()
    const before = { ...own, formation: fighterA ? summaryOf(fighterA).formation : own.formation }
    this.player.changeHonor(addHonor)
    for (const { slotId, dinosaurId } of before.formation) {
      const fighter = this.player.getFightDinosaurInfoById(dinosaurId)
      if (!fighter) continue
      fighter.currentHP = leftHp[slotId - 1] || fighter.currentHP
      // The clock adds what has healed since a lost fight.
      fighter.lastRestoreHPTimeStamp = Math.min(fighter.lastRestoreHPTimeStamp, startTime())
    }
    return before
  }
}

class ColosseumFightOkCmd extends PlaybackCmd {
  execute({ body: reply }: Notification<FightReply>): void {
    this.player.updateAdversaryFightInfo(reply.fighterB)
    this.play(this.takeOver(reply), this.player.getAdversaryFightInfo(), reply)
    this.player.updateAdversaryFightInfo(reply.opp)
    clock.delay(redrawAfter, () => this.sendNotification(NoteName.COLOSSEUM_START_FIGHT_TV, true))
  }
}

class ColosseumRevengeFightOkCmd extends PlaybackCmd {
  execute({ body: [reply, id] }: Notification<[Omit<FightReply, 'opp'>, number]>): void {
    this.play(this.takeOver(reply), summaryOf(reply.fighterB), reply)
    this.sendNotification(NoteName.COLOSSEUM_FIGHT_REVENGE_TV, id)
  }
}

class ColosseumFightReplayOKCmd extends PlaybackCmd {
  execute({ body: [reply, type] }: Notification<[ReplayReply, FightRecordType]>): void {
    this.play(summaryOf(reply.fighterA), summaryOf(reply.fighterB), { ...reply, report: reply.warReport }, type)
  }
}

/** The tutorial's fight comes from a file, and wounds nobody. */
class ColosseumFakeFightOkCmd extends PlaybackCmd {
  execute(): void {
    const fight = tutorialFight()
    this.player.changeHonor(fight.addHonor)
    this.play(this.player.getOwnFightInfo(), this.player.getAdversaryFightInfo(), fight)
  }
}

export const fightCommands = [
  [NoteName.COLOSSEUM_START_FIGHT_OK, ColosseumFightOkCmd],
  [NoteName.COLOSSEUM_FIGHT_REVENGE_OK, ColosseumRevengeFightOkCmd],
  [NoteName.COLOSSEUM_FIGHT_REPLAY_OK, ColosseumFightReplayOKCmd],
] satisfies CommandRow[]

export const tutorialFightCommands = [[NoteName.COLOSSEUM_FAKE_FIGHT_OK, ColosseumFakeFightOkCmd]] satisfies CommandRow[]
