/*
 * Turns the reply to a like, a claimed rank award or a ticket purchase into lines of what was
 * gained, and shows them once the player has his hands free. A single class serves these notes,
 * and a claimed rank award is also passed on under a second note.
 */
import { type CommandRow, type Notification, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { alertAwardWhenFree, awardLines } from '../alerts'

type Award = Partial<Record<'addGold' | 'addDiamond' | 'addDonate' | 'addNum' | 'addHpFoodNum', number>>

/** Tells what a like, a claimed award or a purchase of tickets has brought. The amounts themselves come as totals. */
class RecAwardCmd<Brought extends keyof Award> extends SimpleCommand {
  execute({ name, body }: Notification<[reply: Pick<Award, Brought>, which: number]>): void {
    // Widened to the full type, so fields that this reply lacks read as undefined. `awardLines`
    // drops those and zeros: addGold 100 with addDiamond 0 gives just "金币 X 100".
    const { addGold, addDiamond, addDonate, addNum, addHpFoodNum }: Award = body[0]
    const lines = awardLines({ 金币: addGold, 钻石: addDiamond, 贡献: addDonate, 技能券: addNum, 食物: addHpFoodNum })
    // Sent before the alert, which may have to wait.
    if (name === NoteName.COLOSSEUM_RANK_REWARD_OK) this.sendNotification(NoteName.COLOSSEUM_RANK_REWARD_OK1, body)
    alertAwardWhenFree(lines)
  }
}

export const awardCommands = [
  [NoteName.COLOSSEUM_RANK_LIKE_OK, RecAwardCmd<'addGold'>],
  [NoteName.COLOSSEUM_RANK_REWARD_OK, RecAwardCmd<'addGold' | 'addDiamond' | 'addHpFoodNum'>],
  [NoteName.BUY_SKILL_POINT_OK, RecAwardCmd<'addNum'>],
] satisfies CommandRow[]
