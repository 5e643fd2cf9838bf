import { type CommandRow, type Notification, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { RegistryCmd } from '../../core/RegistryCmd'
import { UnionManager } from '../../model/UnionManager'
import type { BaseInfoAnswer, UnionAward } from '../../model/vo'
import { authorizationCommands } from '../../net/commands'
import { alertAward, awardLines } from '../alerts'
import { ParkCommand } from '../ParkCommand'
import { GetWindowDataCmd } from '../shop/GetWindowDataCmd'
import { BackHomeCmd } from '../social/friends/visits'

class RefreshUnionTechCmd extends ParkCommand {
  execute(): void {
    this.server.refreshTechs()
  }
}

class UpdateUnionBaseInfoCmd extends SimpleCommand {
  execute({ body }: Notification<BaseInfoAnswer>): void {
    UnionManager.instance.takeBaseInfo(Array.isArray(body) ? body[0] : body)
  }
}

/** Lists what a gift, the key box or a like has brought. */
class UnionAwardCmd extends SimpleCommand {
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

export class RegisterUnionSceneCmd extends RegistryCmd {
  rows = villageCommands
}
