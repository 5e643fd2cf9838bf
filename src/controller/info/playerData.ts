/*
 * Gathers the data for the level-up and player info windows. Both commands read the managers
 * directly, change nothing and answer with one notification.
 */
import { type Notification, SimpleCommand } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingType } from '../../model/rules'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'

/** Never listed among what a level unlocks. */
const arena = 20017

export class GetPlayerLevelUpInfoCmd extends SimpleCommand {
  execute({ body: level }: Notification<number>): void {
    const config = GameConfigManager.instance
    const record = config.getLevelData(level)
    // A level that the config doesn't know gets no answer at all.
    if (!record) return
    const models = [...config.dinosaurInfo.values(), ...config.buildingInfo.values()]
    // The level must match exactly: a model that needs level 5 is listed for 5 and not for 6.
    // Dinosaurs come before buildings, in the order of the maps.
    const builidngs = models.filter(({ id, needLevel }) => needLevel === level && id !== arena).map(({ id }) => id)
    this.sendNotification(NoteName.GET_PLAYER_LEVEL_UP_DATA_OK, { coin: record.coinReward, diamond: record.diamondReward, builidngs })
  }
}

/** What is in the warehouse counts too. */
export class GetPlayerInfoWindDataCmd extends SimpleCommand {
  execute(): void {
    const config = GameConfigManager.instance
    const { coin, diamond, level, xp, buildings } = PlayerManager.instance
    const { avatar, nickName } = OwnerInfoManager.instance
    // Undefined when the level has no record. That case, like a need of 0, shows as 100 percent
    // below and avoids a division by it. Otherwise the share is rounded down: 119 of 120 gives 99.
    const needXP = config.getLevelData(level)?.needXP
    // Counts owned instances and not distinct models, so two of the same decoration count as 2.
    const count = (type: BuildingType) => buildings.filter(({ cfgId }) => config.getBuildingType(cfgId) === type).length
    this.sendNotification(NoteName.GET_PLAYER_INFO_WINDOW_DATA_OK, {
      image: avatar,
      nickname: nickName,
      level,
      exp: xp,
      expProcess: needXP ? Math.floor((100 * xp) / needXP) : 100,
      list: [
        { name: '金币数量', value: coin },
        { name: '钻石数量', value: diamond },
        { name: '恐龙', value: count(BuildingType.dinosaur) },
        { name: '功能建筑', value: count(BuildingType.normalBuilding) },
        { name: '装饰品', value: count(BuildingType.decoration) },
        { name: '饲养员小屋', value: count(BuildingType.keeper) },
      ],
    })
  }
}
