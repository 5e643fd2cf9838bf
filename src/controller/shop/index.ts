import type { CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { RechargeItemConfigVO } from '../../model/config'
import type { GoodsData, RechargeItemVO, StoredBuilding } from '../../model/vo'
import { GetWindowDataCmd } from './GetWindowDataCmd'
import { packCommands } from './packs'
import { shortcutCommands } from './shortcuts'

/** The ways to the shops, their goods, and packs of coins. */
export const shopCommands = [[NoteName.GET_WINDOW_DATA, GetWindowDataCmd], ...shortcutCommands, ...packCommands] satisfies CommandRow[]

declare module '../../core/facade' {
  interface Notes {
    /** Of the kind that was asked for. */
    [NoteName.GET_WINDOW_DATA_OK]: GoodsData | StoredBuilding[]
    [NoteName.GET_RECHARGE_WIN_DATA_OK]: readonly RechargeItemConfigVO[] | readonly RechargeItemVO[]
  }
}
