/*
 * Supplies the kitchen window with food stocks, prices and purchase records, and passes purchases
 * to the server. The reply updates the records before the window is refreshed from them.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { AlertErrorType, windows } from '../../core/windows'
import { GameConfigManager } from '../../model/config'
import type { DinosaurBuyFoodVO } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

class GetDinosaurKitchenWinDataCmd extends ParkCommand {
  execute(): void {
    const { player } = this
    this.sendNotification(NoteName.GET_DINOSAUR_KITCHEN_WIN_DATA_OK, {
      foodNumber: player.dinosaurFoodNumber,
      fightFoodNumber: player.fightDinosaurFoodNumber,
      config: GameConfigManager.instance.getKitchenConfig(),
      limited: player.getAllDinoFoodBuyInfo(),
    })
  }
}

class DinosaurKitchenBuyCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.server.buyFoodForDinosaur(id)
  }
}

class DinosaurKitchenBuyOkCmd extends ParkCommand {
  execute({ body: [reply, id] }: Notification<[{ foodBuyInfo?: DinosaurBuyFoodVO[] }, number]>): void {
    // A reply may come without records; the ones already held then stay and are sent again below.
    if (reply.foodBuyInfo) this.player.updateFoodBuyInfo(reply.foodBuyInfo)
    // Sends the full records, not just those in the reply, with the id of the food bought.
    this.sendNotification(NoteName.REFRESH_DINOSAUR_KITCHEN, { info: this.player.getAllDinoFoodBuyInfo(), id })
    // Despite its name, this call reports a success here.
    windows.showNetErrorTips(AlertErrorType.dinosaurBuyFoodOk)
  }
}

export const kitchenCommands = [
  [NoteName.GET_DINOSAUR_KITCHEN_WIN_DATA, GetDinosaurKitchenWinDataCmd],
  [NoteName.DINOSAUR_KITCHEN_BUY_FOOD, DinosaurKitchenBuyCmd],
  [NoteName.DINOSAUR_KITCHEN_BUY_FOOD_OK, DinosaurKitchenBuyOkCmd],
] satisfies CommandRow[]
