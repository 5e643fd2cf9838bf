import { NoteName } from '../../core/NoteName'
import { ConstForGame } from '../rules'
import { Duty } from './Duty'

/** Whether the last random diamond lies far enough back for another. */
export const isRandomDiamondDue = (now: number, last: number) => now - last >= 1000 * ConstForGame.Interval_Random_Diamond

/** Offers the random diamond, a number of times a day. */
export class RandomDiamond extends Duty {
  tick(): void {
    const { player, store } = this
    if (player.randomGemVisible || store.rndDiamondGiftTimes >= ConstForGame.MAX_RAND_DIAMOND_TIMES) return
    if (!isRandomDiamondDue(this.now, store.randomGemLastGetTimeStamp)) return
    player.randomGemVisible = true
    this.tell(NoteName.RANDOM_DIAMOND_BUTTON_SET_VISIBLE, true)
  }
}
