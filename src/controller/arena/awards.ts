import { type CommandRow, type Notification, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import type { Reply } from '../../net/Reply'

const goods = { addGold: '金币', addDiamond: '钻石', addDonate: '贡献', addNum: '技能券', addHpFoodNum: '食物' }

/** Tells what a like, a claimed award or a purchase of tickets has brought. The amounts themselves come as totals. */
class RecAwardCmd extends SimpleCommand {
  execute({ name, body }: Notification<[Reply, unknown]>): void {
    const [reply] = body
    const lines = Object.entries(goods).flatMap(([field, caption]) => (reply[field] ? `${caption} X ${reply[field]}` : []))
    if (name === NoteName.COLOSSEUM_RANK_REWARD_OK) this.sendNotification(NoteName.COLOSSEUM_RANK_REWARD_OK1, body)
    windows.openWindow(ViewType.alertWin, false, text('dino_gift_award_display_title'), lines.join('\n'))
  }
}

export const awardCommands: readonly CommandRow[] = [
  [NoteName.COLOSSEUM_RANK_LIKE_OK, RecAwardCmd],
  [NoteName.COLOSSEUM_RANK_REWARD_OK, RecAwardCmd],
  [NoteName.BUY_SKILL_POINT_OK, RecAwardCmd],
]
